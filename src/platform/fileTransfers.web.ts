/*
 * Downloads into blobs and uploads from them, with the caller's signal handed to every request. A
 * refused download throws, while uploads give back whatever status came, for the caller to judge.
 */
import { blobAt, keepBlob } from '@/platform/blobs'
import type { FileLabel, FormPart, LocalFile, TransferReply } from '@/platform/localFile.types'
import { transfer, transferBlob } from '@/platform/transfer'

export async function getFile(address: string, label: FileLabel, stop: AbortSignal): Promise<LocalFile> {
  const answer = await transferBlob(address, { method: 'GET', signal: stop })
  // Without this, the text of an error page would be kept as the file.
  if (!answer.ok) throw new Error(`The download was refused: ${answer.status}`)
  return keepBlob(await answer.blob(), label)
}

export const postFile = async (address: string, uri: string, stop: AbortSignal) =>
  post(address, new Blob([blobAt(uri)], { type: 'application/octet-stream' }), stop)

export async function postForm(address: string, uri: string, { field, name, type }: FormPart, stop: AbortSignal) {
  const form = new FormData()
  form.append(field, new Blob([blobAt(uri)], { type }), name)
  // No content type is set here: the browser writes it, with the boundary between the parts.
  return post(address, form, stop)
}

async function post(address: string, body: Blob | FormData, signal: AbortSignal): Promise<TransferReply> {
  const answer = await transfer(address, { method: 'POST', body, signal })
  return { status: answer.status, body: await answer.text() }
}
