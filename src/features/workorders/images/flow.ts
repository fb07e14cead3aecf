/*
 * Brings the pictures of a draft to the service and back. Adding and removing change the editor's
 * list first, and then settle each picture in one queue per draft; downloads have a queue of their
 * own. A picture carries its own state: `fileId` for what the service has, `isRemoved` for what
 * the user wants, `sentAfter` while nobody knows whether an upload has arrived, and `uri` for its
 * file on the device. As the list may change during a call, each write starts from the list as it
 * is then.
 */
import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { errorLines } from '@/core/errors'
import { call, type Flow, put, select, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { attempt } from '@/core/kit/onRequest'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { showWhile } from '@/core/toasts/showWhile'
import { downloadFile } from '@/core/transfers'
import { actionCreators as editor } from '@/features/workorders/draft/actions'
import { fetchDraft, getOpenId, tellChange, turnsOf } from '@/features/workorders/draft/changes'
import { selectCurrentWorkOrderId, selectDraft, selectDrafts } from '@/features/workorders/draft/selectors'
import {
  endDraft,
  handleShowToast,
  offerRetry,
  offerToSendAgain,
  withdrawOffer,
} from '@/features/workorders/draft/toasts'
import type { Picture } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/images/actions'
import { isOf, isSettled, mayBe, toPicture } from '@/features/workorders/images/pictures'
import { untilLeft, waysOut } from '@/features/workorders/draft/leaving'
import { translate } from '@/localisation/translate'
import type { LocalFile } from '@/platform/localFile.types'
import { deleteFile, readAsBase64 } from '@/platform/temporaryFiles'
import type { WorkOrderImage } from '@/records/types/workOrders'
import { selectWorkOrderByIdSelectorFactory } from '@/records/workOrders/selectors'
import { isFinalized } from '@/records/workOrders/states'

/** The service wants this before every picture, also before a JPEG. */
const PICTURE_PREFIX = 'data:image/png;base64,'

/**
 * Counts on across batches and drafts, so that no two added pictures get the same id while the app
 * runs.
 */
let picturesAdded = 0

export function* workOrderImagesFlowWatcher(): Flow {
  yield* onEvery(actionCreators.addImages, ({ payload }) => handleAddImages(payload))
  yield* onEvery(actionCreators.removeImages, ({ payload }) => handleRemoveImages(payload))
  yield* onEvery(editor.sendAgain, ({ payload: id }) => sendPictures(id))
  yield* onEvery(editor.downloadImages, ({ payload: { id } }) => untilLeft(handleDownloadImages(id)))
  // Before somebody else removes one whose upload has no answer: it would be sent again.
  yield* onEvery(editor.downloadImages, ({ payload: { id } }) =>
    turnsOf(id, 'pictures').run(function* () {
      // An empty `sentAfter` counts as well, since an empty array is truthy. `findArrived` clears
      // the mark before it asks for downloads, so that its own request doesn't start this over.
      if ((yield* select(selectPictures, id)).some(({ sentAfter }) => sentAfter)) yield* attempt(findArrived(id))
    }),
  )
  yield* onEvery(waysOut, forgetFiles)
}

const selectFiles = (state: RootState, id: string) => selectWorkOrderByIdSelectorFactory(id)(state)?.images ?? []
const selectPictures = (state: RootState, id: string) => selectDraft(state, id)?.shown.images ?? []

/**
 * Reads the list right before it writes, so that a change made during a call isn't overwritten
 * with an older list.
 */
function* changePictures(id: string, change: (pictures: readonly Picture[]) => readonly Picture[]): Flow {
  yield* put(editor.setValues({ id, values: { images: change(yield* select(selectPictures, id)) } }))
}

const note = (id: string, picture: Picture, changes: Partial<Picture>): Flow =>
  changePictures(id, (pictures) => pictures.map((one) => (one.id === picture.id ? { ...one, ...changes } : one)))

/** A picture changes while it is on its way: the user may remove it, or somebody else. */
function* current(id: string, picture: Picture): Flow<Picture> {
  // One that is gone from the list counts as removed, so that an upload still waiting for its turn
  // is dropped.
  return (yield* select(selectPictures, id)).find((one) => one.id === picture.id) ?? { ...picture, isRemoved: true }
}

/** Only what the service doesn't have yet is still needed. */
function* forgetFiles(): Flow {
  for (const [id, { shown, end }] of Object.entries(yield* select(selectDrafts))) {
    for (const picture of shown.images ?? []) {
      // A removed picture whose upload has no answer is still needed too: only its bytes can tell
      // whether the service has to delete it.
      const isNeeded = !end && !picture.fileId && !isSettled(picture)
      if (!picture.uri || isNeeded) continue
      deleteFile(picture.uri)
      // Without `uri` a picture counts as missing, and the next download fetches it again.
      yield* note(id, picture, { uri: undefined })
    }
  }
}

function* handleAddImages(files: readonly LocalFile[]): Flow {
  const id = yield* getOpenId()
  const added = files.map(({ uri }): Picture => ({ id: `added:${(picturesAdded += 1)}`, uri }))
  yield* changePictures(id, (pictures) => [...pictures, ...added])
  yield* sendPictures(
    id,
    added.map((picture) => picture.id),
  )
}

function* handleRemoveImages(ids: readonly string[]): Flow {
  const id = yield* getOpenId()
  // They stay in the list, marked, because the call that deletes one needs its `fileId`. One that
  // was never sent is settled by the mark alone.
  yield* changePictures(id, (pictures) =>
    pictures.map((one) => (ids.includes(one.id) ? { ...one, isRemoved: true, error: undefined } : one)),
  )
  yield* sendPictures(id, ids)
}

/** Adds and removes what the service doesn't have as the user wants it, and tells what is left. */
export const sendPictures = (id: string, chosen?: readonly string[]): Flow =>
  turnsOf(id, 'pictures').run(function* () {
    // Read when the turn comes, not when it was asked for: a second removal of the same picture
    // finds it settled by then and makes no call.
    const { shown, end } = (yield* select(selectDraft, id)) ?? {}
    // What is no draft any more gets no second try. But whoever changes it has to hear why that fails.
    const pictures = end && !chosen ? [] : (shown?.images ?? [])
    const open = pictures.filter((picture) => !isSettled(picture) && (chosen?.includes(picture.id) ?? true))
    if (open.length > 0) yield* withdrawOffer(id, 'pictures')
    // `settle` keeps the error on the picture, so `attempt` can swallow it here and the next one
    // still gets its turn.
    for (const picture of open.filter(({ isRemoved }) => isRemoved)) yield* attempt(settle(id, picture))

    const added = open.filter(({ isRemoved }) => !isRemoved)
    const failed = yield* withProgress('work_orders.uploading_image', added, (picture) => settle(id, picture))
    const key = added.length > 1 ? 'images_uploaded_successfully' : 'image_uploaded_successfully'
    if (added.length > 0 && failed === 0) yield* handleShowToast(translate(`work_orders.${key}`))

    const isRefused = (picture: Picture) => isRefusal(picture.error) && !isSettled(picture)
    if ((yield* select(selectPictures, id)).some(isRefused)) yield* noticeEnd(id)
    // About all pictures of the draft, not only the chosen ones: if 'a' failed in one batch and
    // 'c' in the next, the offer speaks of 2 pictures.
    const failure = yield* select(describePictureFailures, id)
    yield* failure ? offerToSendAgain(id, 'pictures', failure) : withdrawOffer(id, 'pictures')
  })

/** A refusal may mean that somebody else has made it final: no other try would help then. */
function* noticeEnd(id: string): Flow {
  const read = yield* attempt(fetchDraft(id))
  const isFinal = 'value' in read && isFinalized(read.value)
  if (isFinal) yield* endDraft(id, 'gone')
  // Says nothing while the draft is still open: the offer to send again tells of the refusal then.
  if (!(yield* select(selectDraft, id))?.end) return
  yield* handleShowToast(
    isFinal ? translate('work_orders.already_finalised') : errorLines('error' in read && read.error).join(' '),
  )
}

/** Empty when there are none that still matter. */
export function describePictureFailures(state: RootState, id: string): string {
  const { shown, end } = selectDraft(state, id) ?? {}
  const failed = end ? [] : (shown?.images ?? []).filter((picture) => picture.error && !isSettled(picture))
  const { length: number } = failed.filter(({ isRemoved }) => !isRemoved)
  const uploads = translate(`work_orders.${number > 1 ? 'images' : 'image'}_failed_to_upload`, { number })
  const removals = failed.flatMap(({ isRemoved, error }) => (isRemoved ? errorLines(error, 'alert.error_delete') : []))
  // Equal reasons are told once: two removals refused with 'Locked' and two failed uploads give
  // 'Locked 2 pictures failed to upload'.
  return [...new Set(removals), ...(number > 0 ? [uploads] : [])].join(' ')
}

function* settle(id: string, picture: Picture): Flow {
  try {
    // Sending again before this is known could store the picture twice. If the draft can't be
    // read, nothing is sent and the mark stays for the next try.
    if ((yield* current(id, picture)).sentAfter) yield* findArrived(id)
    const now = yield* current(id, picture)
    if (!isSettled(now)) yield* now.isRemoved ? remove(id, now) : upload(id, now)
  } catch (error) {
    yield* note(id, picture, { error })
    throw error
  }
}

function* upload(id: string, picture: Picture): Flow {
  const image = PICTURE_PREFIX + (yield* call(readAsBase64, picture.uri ?? ''))
  if ((yield* current(id, picture)).isRemoved) return
  // What the service is known to have before the upload. With ['x'] noted, a file 'y' that turns
  // up later may be this picture, but 'x' can't be. It is noted before the call, so that it is
  // there when the answer gets lost.
  const sentAfter = (yield* select(selectPictures, id)).flatMap(({ fileId }) => fileId ?? [])
  yield* note(id, picture, { sentAfter })
  try {
    const { data } = yield* call(api.workOrders.attachImage, { image, id })
    yield* note(id, picture, { sentAfter: undefined, fileId: data.id })
  } catch (error) {
    // A refusal is an answer: the picture has not arrived and can simply be sent again. After any
    // other error the mark stays.
    if (isRefusal(error)) yield* note(id, picture, { sentAfter: undefined })
    throw error
  }
}

function* remove(id: string, { fileId = '', ...picture }: Picture): Flow {
  yield* call(api.workOrders.deleteImage, { file_id: fileId, id })
  // Only now is the removal settled. If the call fails, `fileId` stays and a later try can still
  // delete the file.
  yield* note(id, picture, { fileId: undefined })
}

/** Finds out which uploads without an answer have arrived. By their bytes: a new file may also be a colleague's. */
function* findArrived(id: string): Flow {
  yield* fetchDraft(id)
  for (const file of yield* select(selectFiles, id)) {
    // Read anew for each file, as the one before may just have been matched to a picture.
    const pictures = yield* select(selectPictures, id)
    const candidates = pictures.filter((picture) => mayBe(picture, file.id))
    if (candidates.length === 0 || pictures.some(isOf(file))) continue
    const uri = yield* download(file)
    try {
      const bytes = yield* call(readAsBase64, uri)
      for (const picture of candidates) {
        if ((yield* call(readAsBase64, picture.uri ?? '')) !== bytes) continue
        yield* note(id, picture, { sentAfter: undefined, fileId: file.id })
        // One file answers for one picture: of two equal pictures, the second needs a file of its
        // own.
        break
      }
    } finally {
      deleteFile(uri)
    }
  }
  // All files have been compared by now, so what is still unmatched has not arrived and may be
  // sent again. An error above ends the search earlier and leaves the marks.
  const pictures = (yield* select(selectPictures, id)).map((picture) => ({ ...picture, sentAfter: undefined }))
  const others = (yield* select(selectFiles, id)).filter((file) => !pictures.some(isOf(file)))
  yield* changePictures(id, () => [...pictures, ...others.map(toPicture)])
  if (others.length === 0) return
  yield* put(editor.downloadImages({ id }))
  yield* tellChange(id)
}

function* download({ id, location }: WorkOrderImage): Flow<string> {
  return (yield* downloadFile(location, { name: `img_${id}.jpg`, type: 'image/jpeg' })).uri
}

/** The files of what is on show and not on the device yet. */
function selectMissing(state: RootState, id: string): readonly WorkOrderImage[] {
  const missing = selectPictures(state, id).filter(({ uri, isRemoved }) => !uri && !isRemoved)
  return selectFiles(state, id).filter((file) => missing.some(isOf(file)))
}

function* handleDownloadImages(id: string): Flow {
  // "Retry" may be pressed while its toast is sliding away.
  if (id !== (yield* select(selectCurrentWorkOrderId))) return
  const turns = turnsOf(id, 'downloads')
  const number = yield* turns.run(function* () {
    // Chosen when the turn comes, so that a second request skips what the first has fetched.
    const files = yield* select(selectMissing, id)
    return yield* withProgress('work_orders.downloading_image', files, function* (file) {
      const uri = yield* download(file)
      // Somebody else may have removed it meanwhile.
      const picture = (yield* select(selectPictures, id)).find(isOf(file))
      if (picture) yield* note(id, picture, { uri })
      else deleteFile(uri)
    })
  })
  // The next one tries again what has failed.
  if (number === 0 || turns.isBusy) return
  const title = translate(`work_orders.${number > 1 ? 'images' : 'image'}_failed_to_download`, { number })
  // Until the next try, or until the draft is left.
  const retry = editor.downloadImages({ id })
  yield* showWhile({ title, ...offerRetry(retry), isUnsaved: false }, () => take(editor.downloadImages))
}

/** One after another, whatever becomes of the one before. Gives how many have failed. */
function* withProgress<Item>(
  key: 'work_orders.uploading_image' | 'work_orders.downloading_image',
  items: readonly Item[],
  work: (item: Item) => Flow,
): Flow<number> {
  if (items.length === 0) return 0
  const titleOf = (place: number) => translate(key, { image: place + 1, totalImages: items.length })
  const isUnsaved = key === 'work_orders.uploading_image'
  // The outcome gets a toast of its own, since that of a download can be closed.
  return yield* showWhile(
    { title: titleOf(0), isLoading: true, isClearable: !isUnsaved, isUnsaved },
    function* (timestamp) {
      // With 3 items of which the second fails, the title still goes on to the third, and the
      // result is 1.
      let failed = 0
      for (const [place, item] of items.entries()) {
        yield* put(toasts.updateToast({ timestamp, title: titleOf(place) }))
        if ('error' in (yield* attempt(work(item)))) failed += 1
      }
      return failed
    },
  )
}
