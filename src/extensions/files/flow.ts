/*
 * Answers the requests for a subject's files: loading pages, uploading and opening. An upload
 * passes the checks of names, types and sizes, sends what is left side by side, tells the outcome
 * in a toast and reloads the list. Uploads share one set of names that were sent but aren't listed
 * yet, which a later upload to the same subject must avoid. Opening downloads a copy first and
 * gives up when the user leaves the files. A session reset deletes the temporary files.
 */
import { api } from '@/core/api/api'
import { camelCase, normalize } from '@/core/api/plugins'
import { serviceTitles } from '@/core/errors'
import { all, call, type Flow, put, race, select, takeWhen } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onOwnRequest, onPageRequest } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import { Interrupted } from '@/core/kit/requests'
import { resetState } from '@/core/session/actions'
import { actionCreators as toastActions } from '@/core/toasts/actions'
import { showWhile } from '@/core/toasts/showWhile'
import { downloadFile, uploadFile } from '@/core/transfers'
import { translate } from '@/localisation/translate'
import { openInViewer } from '@/platform/fileHandOver'
import { mimeTypeOf, withoutDirectionMarks } from '@/platform/fileNames'
import type { LocalFile } from '@/platform/localFile.types'
import { deleteFile, deleteTemporaryFiles } from '@/platform/temporaryFiles'
import { actionCreators, type OpenFile, type UploadFiles } from './actions'
import { trackView } from './analytics'
import { filesOfSubjectSelectorFactory } from './selectors'
import { type FilesRequest, type FileSubject, keyOfSubject, type LinkedFileRecord } from './types'
import { validateFileNames, validateFileTypeAndSize } from './validation'

/** The names of an upload are taken from its start, long before the list shows them. */
interface Unlisted {
  readonly subjectKey: string
  names: readonly string[]
}

export function* watchFilesFlow(): Flow {
  const unlisted = new Set<Unlisted>()
  yield* onPageRequest(actionCreators.fetchFiles, handleFetchFiles)
  yield* onEvery(actionCreators.uploadFiles.request, function* ({ payload }) {
    const own: Unlisted = { subjectKey: keyOfSubject(payload.subject), names: [] }
    // Names of other subjects are left out: an a.pdf on its way to a contact doesn't hinder a
    // company's.
    const taken = [...unlisted].flatMap(({ subjectKey, names }) => (subjectKey === own.subjectKey ? names : []))
    unlisted.add(own)
    try {
      yield* call(handleUploadFiles, payload, taken, own)
      // What succeeded stays taken until the subject's list has loaded again. A cancelled or
      // wholly failed upload holds no names and would wait here for nothing.
      if (own.names.length > 0)
        yield* takeWhen(
          actionCreators.fetchFiles.success,
          ({ meta }) => !!meta && keyOfSubject(meta.subject) === own.subjectKey,
        )
    } finally {
      unlisted.delete(own)
    }
  })
  yield* onOwnRequest(actionCreators.openFile, handleOpenFile)
  yield* onEvery(resetState, () => call(deleteTemporaryFiles), { outlivesUser: true })
}

/** A whole record passes for a subject too, and must not go out. */
const referenceTo = ({ type, id }: FileSubject) => ({ type, id })

function* handleFetchFiles({ subject, page }: FilesRequest): Flow<readonly LinkedFileRecord[]> {
  // The page comes last, so its number wins over 1; without a page the first one is asked for.
  const fields = { filter: { subject: referenceTo(subject) }, page: { size: PAGE_SIZE, number: 1, ...page } }
  const { files } = yield* call(api.files.list, fields, { plugins: { response: [normalize, camelCase] } })
  return [...(files?.values() ?? [])].map((file) => ({ ...file, name: withoutDirectionMarks(file.name ?? '') }))
}

function* handleUploadFiles({ subject, files }: UploadFiles, taken: readonly string[], own: Unlisted): Flow {
  try {
    const linked = yield* select(filesOfSubjectSelectorFactory(subject).selectRows)
    const namesInUse = [...linked.map(({ name }) => name), ...taken]
    // The inner call goes first: names are asked about before types and sizes, and the second
    // check sees just the files that the first let through.
    const accepted = yield* call(validateFileTypeAndSize, yield* call(validateFileNames, files, namesInUse))
    if (accepted.length === 0) return

    own.names = accepted.map(({ name }) => name)
    const failures = yield* uploadAll(subject, accepted)
    // Failures stand in the order of the files: an a.pdf that succeeded and a full.pdf that failed
    // leave just a.pdf taken, so full.pdf can be tried again.
    own.names = own.names.filter((_name, place) => !failures[place])
    const errors = failures.flatMap((failure) => (failure ? [failure.error] : []))
    const title = errors.length
      ? failureText(errors)
      : translate('file_upload.upload_successful', { count: accepted.length })
    yield* put(toastActions.showToast({ title }))
    if (errors.length === 0) yield* put(actionCreators.uploadFiles.success())
    // Asked for after failures too, since other files may have arrived, and the watcher waits for
    // this list to free their names.
    yield* put(actionCreators.fetchFiles.request({ subject: referenceTo(subject) }))
  } finally {
    // These are the picked files, not just the accepted ones, so refused ones go as well, also
    // when the flow is stopped halfway.
    for (const { uri } of files) deleteFile(uri)
  }
}

function failureText(errors: readonly unknown[]) {
  // A reason that several files share is told once.
  const reasons = new Set(errors.flatMap(serviceTitles))
  return [translate('file_upload.upload_error_message', { count: errors.length }), ...reasons].join(' ')
}

type Failure = { error: unknown } | undefined

/** Tells of each file whether it failed. */
function uploadAll(subject: FileSubject, files: readonly LocalFile[]): Flow<readonly Failure[]> {
  const title = translate('file_upload.upload_pending', { count: files.length })
  return showWhile({ title, isLoading: true, isClearable: false, isUnsaved: true }, () =>
    all(files.map((file) => handleUploadFile(subject, file))),
  )
}

function* handleUploadFile(subject: FileSubject, { name, uri }: LocalFile): Flow<Failure> {
  // Caught for each file, because an error that got out would end `all` and with it the other
  // uploads.
  try {
    const { data } = yield* call(api.files.upload, { subject: referenceTo(subject), name })
    yield* uploadFile(data.location, uri)
    return undefined
  } catch (error) {
    yield* put(actionCreators.uploadFiles.failure(error))
    return { error }
  }
}

function* handleOpenFile({ subject, file }: OpenFile): Flow {
  // Subjects are compared by key, since the one that is left may be another object than the one in
  // the request.
  const { copy } = yield* race({
    copy: downloadLinkedFile(file),
    left: takeWhen(actionCreators.stopOpening, ({ payload }) => keyOfSubject(payload) === keyOfSubject(subject)),
  })
  if (!copy) throw new Interrupted()
  yield* put(trackView(subject))
  yield* call(openInViewer, copy)
}

function* downloadLinkedFile({ id, name, mimeType }: LinkedFileRecord): Flow<LocalFile> {
  const { data } = yield* call(api.files.download, { id })
  // The name says more than "some bytes" does.
  const type = mimeType && mimeType !== 'application/octet-stream' ? mimeType : mimeTypeOf(name)
  return yield* downloadFile(data.location, { name, type })
}
