import { call, type Flow } from '@/core/kit/flow'
import { getFile, postFile, postForm } from '@/platform/fileTransfers'
import type { FileLabel, FormPart, LocalFile, TransferReply } from '@/platform/localFile.types'
import { deleteFile } from '@/platform/temporaryFiles'

/**
 * Steps that move files to and from the addresses that a service hands out, without credentials. They throw unless the
 * status is 2xx. A transfer takes as long as it needs, and ends when nothing moves any more or its flow is cancelled.
 */

/** The file is the caller's, to delete when it has served. */
export const downloadFile = (address: string, label: FileLabel): Flow<LocalFile> =>
  run(
    address,
    (stop) => getFile(address, label, stop),
    ({ uri }) => deleteFile(uri),
  )

/** The bytes are the whole body. */
export function* uploadFile(address: string, uri: string): Flow {
  bodyOf(yield* run(address, (stop) => postFile(address, uri, stop)))
}

/** The file is the one part of a form. Gives the body of the reply. */
export function* uploadForm(address: string, uri: string, part: FormPart): Flow<string> {
  return bodyOf(yield* run(address, (stop) => postForm(address, uri, part, stop)))
}

function bodyOf({ status, body }: TransferReply): string {
  if (status < 200 || status >= 300) throw new Error(`The upload was refused: ${status}`)
  return body
}

function* run<R>(address: string, start: (stop: AbortSignal) => Promise<R>, discard?: (late: R) => void): Flow<R> {
  // The address comes from outside: it may be missing, or lead to a file of the phone.
  if (!/^https?:\/\//i.test(address)) throw new Error('The service gave no web address')
  const stop = new AbortController()
  const running = start(stop.signal)
  let result: { value: R } | undefined
  try {
    result = yield* call(() => running.then((value) => ({ value })))
    return result.value
  } finally {
    if (!result) {
      stop.abort()
      running.then(discard, () => {})
    }
  }
}
