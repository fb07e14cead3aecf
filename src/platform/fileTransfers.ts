import { File, type UploadOptions, UploadType } from 'expo-file-system'
import type { FileLabel, FormPart, LocalFile, TransferReply } from '@/platform/localFile.types'
import { deleteFile } from '@/platform/temporaryFiles'
import { newTemporaryFile } from '@/platform/temporaryFolder'
import { untilStalled } from '@/platform/transfer'

/** The phone moves the bytes between a file and the network by itself. Flows use the steps of `core/transfers`. */

/** Fails for every status outside 2xx, and then leaves nothing behind. */
export async function getFile(address: string, { name, type }: FileLabel, stop: AbortSignal): Promise<LocalFile> {
  const file = newTemporaryFile(name)
  try {
    const isWhole = await untilStalled((moved, stalled) =>
      File.createDownloadTask(address, file, { ...session(stop, stalled), onProgress: () => moved() }).downloadAsync(),
    )
    if (!isWhole) throw new Error('The download was stopped')
    return { uri: file.uri, name, type, size: file.size }
  } catch (error) {
    deleteFile(file.uri)
    throw error
  }
}

export const postFile = async (address: string, uri: string, stop: AbortSignal) =>
  post(address, new File(uri), { headers: { 'Content-Type': 'application/octet-stream' } }, stop)

export async function postForm(address: string, uri: string, { field, name, type }: FormPart, stop: AbortSignal) {
  // expo-file-system gives the part the name of its file.
  const copy = newTemporaryFile(name)
  try {
    await new File(uri).copy(copy)
    return await post(address, copy, { uploadType: UploadType.MULTIPART, fieldName: field, mimeType: type }, stop)
  } finally {
    deleteFile(copy.uri)
  }
}

const post = (address: string, file: File, options: UploadOptions, stop: AbortSignal): Promise<TransferReply> =>
  untilStalled((moved, stalled) =>
    file.upload(address, { ...options, ...session(stop, stalled), onProgress: ({ bytesSent }) => moved(bytesSent) }),
  )

/** Ends at the first of the signals. A background session of iOS would wait for a connection without end. */
const session = (...signals: AbortSignal[]) =>
  ({ signal: AbortSignal.any(signals), sessionType: 'foreground' }) as const
