/*
 * Works on the blobs that stand in for files in a browser, found by their object URLs.
 */
import { blobAt, blobs } from '@/platform/blobs'

export async function readAsBase64(uri: string): Promise<string> {
  const bytes = new Uint8Array(await blobAt(uri).arrayBuffer())
  // Each byte becomes an argument of its own, and engines limit how many a call takes.
  const piece = 0x8000
  let text = ''
  for (let at = 0; at < bytes.length; at += piece) text += String.fromCharCode(...bytes.subarray(at, at + piece))
  return btoa(text)
}

export function deleteFile(uri: string) {
  if (blobs.delete(uri)) URL.revokeObjectURL(uri)
}

export function deleteTemporaryFiles() {
  for (const uri of blobs.keys()) deleteFile(uri)
}
