import { File, type UploadOptions, UploadType } from 'expo-file-system'
import type { FileLabel, FormPart, LocalFile, TransferReply, TransferWatch } from '@/platform/localFile.types'
import { deleteFile } from '@/platform/temporaryFiles'
import { newTemporaryFile } from '@/platform/temporaryFolder'

/** The phone moves the bytes between a file and the network by itself. Flows use the steps of `core/transfers`. */

/** Fails for every status outside 2xx, and then leaves nothing behind. */
export async function getFile(address: string, { name, type }: FileLabel, watch: TransferWatch): Promise<LocalFile> {
  const file = newTemporaryFile(name)
  try {
    // A background session of iOS would wait for a connection without end.
    await File.createDownloadTask(address, file, { ...watch, sessionType: 'foreground' }).downloadAsync()
    if (watch.signal.aborted || !file.exists) throw new Error('The download was stopped')
    return { uri: file.uri, name, type, size: file.size }
  } catch (error) {
    deleteFile(file.uri)
    throw error
  }
}

const post = (address: string, file: File, options: UploadOptions): Promise<TransferReply> =>
  file.upload(address, { ...options, httpMethod: 'POST', sessionType: 'foreground' })

export const postFile = async (address: string, uri: string, watch: TransferWatch) =>
  post(address, new File(uri), { ...watch, headers: { 'Content-Type': 'application/octet-stream' } })

export async function postForm(address: string, uri: string, part: FormPart, watch: TransferWatch) {
  // expo-file-system gives the part the name of its file.
  const copy = newTemporaryFile(part.name)
  try {
    await new File(uri).copy(copy)
    const form = { uploadType: UploadType.MULTIPART, fieldName: part.field, mimeType: part.type }
    return await post(address, copy, { ...watch, ...form })
  } finally {
    deleteFile(copy.uri)
  }
}
