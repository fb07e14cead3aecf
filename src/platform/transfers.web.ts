/*
 * Moves files over the network in a browser: a download is read in pieces and handed to the blob
 * store under its label, and an upload looks up a kept blob by its uri and sends it raw or as a
 * form. Both upload routes end in the same request helper. The watch passed in carries the abort
 * signal and is told of progress without amounts.
 */
import { blobAt, keepBlob } from '@/platform/blobs'
import type { FileLabel, FormPart, LocalFile, TransferReply, TransferWatch } from '@/platform/localFile.types'

export async function getFile(address: string, label: FileLabel, watch: TransferWatch): Promise<LocalFile> {
  // No copy may stay in the browser's cache.
  const response = await fetch(address, { signal: watch.signal, credentials: 'omit', cache: 'no-store' })
  if (!response.ok) throw new Error(`The download was refused: ${response.status}`)
  const reader = response.body?.getReader()
  const pieces: BlobPart[] = []
  // Ends at the first read without a value; a response without a body gives an empty blob.
  for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
    pieces.push(piece.value)
    watch.onProgress()
  }
  // An abort after the last piece must still fail, or a cancelled download would be kept.
  watch.signal.throwIfAborted()
  return keepBlob(new Blob(pieces), label)
}

export const postFile = async (address: string, uri: string, watch: TransferWatch) =>
  post(address, new Blob([blobAt(uri)], { type: 'application/octet-stream' }), watch)

export async function postForm(address: string, uri: string, { field, name, type }: FormPart, watch: TransferWatch) {
  const form = new FormData()
  form.append(field, new Blob([blobAt(uri)], { type }), name)
  return post(address, form, watch)
}

/** `fetch` doesn't tell how an upload is getting on. */
const post = (address: string, body: Blob | FormData, { signal, onProgress }: TransferWatch) =>
  new Promise<TransferReply>((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('POST', address)
    request.onprogress = request.upload.onprogress = () => onProgress()
    // A refusal resolves too: a 500 comes back as status 500 with its text, so callers must look
    // at the status.
    request.onload = () => resolve({ status: request.status, body: request.responseText })
    request.onerror = request.onabort = () => reject(new Error('The upload got no reply'))
    signal.addEventListener('abort', () => request.abort())
    request.send(body)
  })
