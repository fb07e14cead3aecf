import type { FileLabel, LocalFile } from '@/platform/localFile.types'

/** A browser's temporary files: bytes that the page holds, by their address. */
export const blobs = new Map<string, Blob>()

export function keepBlob(bytes: Blob, { name, type }: FileLabel): LocalFile {
  // The browser shows a file by this type, so it is never the one that a server claimed.
  const blob = new Blob([bytes], { type })
  const uri = URL.createObjectURL(blob)
  blobs.set(uri, blob)
  return { uri, name, type, size: blob.size }
}

export function blobAt(uri: string): Blob {
  const blob = blobs.get(uri)
  if (!blob) throw new Error('The file is gone')
  return blob
}
