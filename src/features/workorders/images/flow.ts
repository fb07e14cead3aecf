import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { errorLines } from '@/core/errors'
import { call, type Flow, put, select, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import type { RootState } from '@/core/root/rootState'
import { dispatch } from '@/core/store'
import { actionCreators as toasts, newToastTimestamp } from '@/core/toasts/actions'
import { downloadFile } from '@/core/transfers'
import { actionCreators as editor } from '@/features/workorders/draft/actions'
import { fetchDraft, getOpenId, turnsOf } from '@/features/workorders/draft/changes'
import { selectCurrentWorkOrderId, selectDraft, selectDrafts } from '@/features/workorders/draft/selectors'
import { handleShowToast, offerRetry, offerToSendAgain, withdrawOffer } from '@/features/workorders/draft/toasts'
import type { Picture } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/images/actions'
import { isSettled, mayBe } from '@/features/workorders/images/pictures'
import { untilLeft, waysOut } from '@/features/workorders/draft/leaving'
import { translate } from '@/localisation/translate'
import type { LocalFile } from '@/platform/localFile.types'
import { deleteFile, readAsBase64 } from '@/platform/temporaryFiles'
import type { WorkOrderImage } from '@/records/types/workOrders'
import { selectWorkOrderByIdSelectorFactory } from '@/records/workOrders/selectors'

/** The service wants this before every picture, also before a JPEG. */
const PICTURE_PREFIX = 'data:image/png;base64,'

let picturesAdded = 0

export function* workOrderImagesFlowWatcher(): Flow {
  yield* onEvery(actionCreators.addImages, ({ payload }) => handleAddImages(payload))
  yield* onEvery(actionCreators.removeImages, ({ payload }) => handleRemoveImages(payload))
  yield* onEvery(editor.sendAgain, ({ payload: id }) => sendPictures(id))
  yield* onEvery(actionCreators.downloadImages, ({ payload }) =>
    untilLeft(handleDownloadImages(payload.id, payload.images)),
  )
  yield* onEvery(editor.changedElsewhere, ({ payload: id }) => untilLeft(showNewPictures(id)))
  yield* onEvery(waysOut, forgetFiles)
}

const selectPictures = (state: RootState, id: string) => selectDraft(state, id)?.shown.images ?? []
const selectByFile = (state: RootState, id: string, file: WorkOrderImage) =>
  selectPictures(state, id).find(({ fileId }) => fileId === file.id)

function* changePictures(id: string, change: (pictures: readonly Picture[]) => readonly Picture[]): Flow {
  yield* put(editor.setValues({ id, values: { images: change(yield* select(selectPictures, id)) } }))
}

const note = (id: string, picture: Picture, changes: Partial<Picture>): Flow =>
  changePictures(id, (pictures) => pictures.map((one) => (one.id === picture.id ? { ...one, ...changes } : one)))

/** Only what the service doesn't have yet is still needed. */
function* forgetFiles(): Flow {
  for (const [id, { shown, end }] of Object.entries(yield* select(selectDrafts))) {
    const isNeeded = (picture: Picture) => !end && !picture.fileId && !isSettled(picture)
    const files = (shown.images ?? []).filter((picture) => picture.uri && !isNeeded(picture))
    if (files.length === 0) continue
    for (const { uri = '' } of files) deleteFile(uri)
    yield* changePictures(id, (all) =>
      all.map((picture) => (files.includes(picture) ? { ...picture, uri: undefined } : picture)),
    )
  }
}

function* handleAddImages(files: readonly LocalFile[]): Flow {
  const id = yield* getOpenId()
  const olderFiles = (yield* select(selectPictures, id)).flatMap(({ fileId }) => fileId ?? [])
  const added = files.map(({ uri }): Picture => ({ id: `added:${(picturesAdded += 1)}`, uri, olderFiles }))
  yield* changePictures(id, (pictures) => [...pictures, ...added])
  yield* sendPictures(
    id,
    added.map((picture) => picture.id),
  )
}

function* handleRemoveImages(ids: readonly string[]): Flow {
  const id = yield* getOpenId()
  yield* changePictures(id, (pictures) =>
    pictures.map((one) => (ids.includes(one.id) ? { ...one, isRemoved: true, error: undefined } : one)),
  )
  yield* sendPictures(id, ids)
}

/** Adds and removes what the service doesn't have as the user wants it, and tells what is left. */
export const sendPictures = (id: string, chosen?: readonly string[]): Flow =>
  turnsOf(id, 'pictures').run(function* () {
    const pictures = yield* select(selectPictures, id)
    const isOver = Boolean((yield* select(selectDraft, id))?.end)
    const open = pictures.filter(
      (picture) => !isOver && !isSettled(picture) && (chosen ?? [picture.id]).includes(picture.id),
    )
    const added = open.filter(({ isRemoved }) => !isRemoved)
    if (open.length > 0) yield* withdrawOffer(id, 'pictures')
    yield* tryEach(
      open.filter(({ isRemoved }) => isRemoved),
      (picture) => settle(id, picture),
    )
    if (added.length > 0) {
      const failed = yield* withProgress('work_orders.uploading_image', added, (picture) => settle(id, picture))
      const key = added.length > 1 ? 'images_uploaded_successfully' : 'image_uploaded_successfully'
      if (failed.length === 0) yield* handleShowToast(translate(`work_orders.${key}`))
    }
    const failure = yield* select(describePictureFailures, id)
    yield* failure && !(yield* select(selectDraft, id))?.end
      ? offerToSendAgain(id, 'pictures', failure)
      : withdrawOffer(id, 'pictures')
  })

/** Empty when there are none. */
export function describePictureFailures(state: RootState, id: string): string {
  const failed = selectPictures(state, id).filter((picture) => picture.error && !isSettled(picture))
  const { length: number } = failed.filter(({ isRemoved }) => !isRemoved)
  const uploads = translate(`work_orders.${number > 1 ? 'images' : 'image'}_failed_to_upload`, { number })
  const removals = failed.flatMap(({ isRemoved, error }) => (isRemoved ? errorLines(error, 'alert.error_delete') : []))
  return [...new Set(removals), ...(number > 0 ? [uploads] : [])].join(' ')
}

/** Its state changes while it waits: the user may remove a picture that is on its way. */
function* current(id: string, picture: Picture): Flow<Picture> {
  return (yield* select(selectPictures, id)).find((one) => one.id === picture.id) ?? { ...picture, isRemoved: true }
}

function* settle(id: string, picture: Picture): Flow {
  try {
    if ((yield* current(id, picture)).mayHaveArrived) yield* lookFor(id, picture)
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
  yield* note(id, picture, { mayHaveArrived: true })
  try {
    const { data } = yield* call(api.workOrders.attachImage, { image, id })
    yield* note(id, picture, { mayHaveArrived: false, fileId: data.id })
  } catch (error) {
    if (isRefusal(error)) yield* note(id, picture, { mayHaveArrived: false })
    throw error
  }
}

function* remove(id: string, { fileId = '', ...picture }: Picture): Flow {
  yield* call(api.workOrders.deleteImage, { file_id: fileId, id })
  yield* note(id, picture, { fileId: undefined })
}

/** Finds out whether an upload without an answer has arrived. */
function* lookFor(id: string, picture: Picture): Flow {
  for (const file of (yield* fetchDraft(id)).images ?? []) {
    if (!mayBe(yield* current(id, picture), file.id) || (yield* select(selectByFile, id, file))) continue
    const uri = yield* download(file)
    try {
      yield* recognise(id, file, uri)
    } finally {
      deleteFile(uri)
    }
  }
  if (!(yield* current(id, picture)).fileId) yield* note(id, picture, { mayHaveArrived: false })
}

/** By its bytes: a file that is new on the draft may also be a colleague's. */
function* recognise(id: string, file: WorkOrderImage, uri: string): Flow {
  for (const picture of yield* select(selectPictures, id)) {
    if (!picture.uri || !mayBe(picture, file.id)) continue
    const isSame = (yield* call(readAsBase64, uri)) === (yield* call(readAsBase64, picture.uri))
    if (!isSame || !mayBe(yield* current(id, picture), file.id)) continue
    return yield* note(id, picture, { mayHaveArrived: false, fileId: file.id })
  }
}

function* download({ id, location }: WorkOrderImage): Flow<string> {
  return (yield* downloadFile(location, { name: `img_${id}.jpg`, type: 'image/jpeg' })).uri
}

const selectFiles = (state: RootState, id: string) => selectWorkOrderByIdSelectorFactory(id)(state)?.images ?? []

/** It should be on show, and isn't. Somebody else may have removed it from the draft meanwhile. */
function selectIsMissing(state: RootState, id: string, file: WorkOrderImage): boolean {
  const picture = selectByFile(state, id, file)
  return picture ? !picture.uri && !picture.isRemoved : selectFiles(state, id).some((one) => one.id === file.id)
}

/** Those that somebody else has added. */
function* showNewPictures(id: string): Flow {
  const pictures = yield* select(selectPictures, id)
  const files = yield* select(selectFiles, id)
  const missing = files.filter((file) => !pictures.some(({ fileId, uri }) => fileId === file.id && uri))
  if (missing.length > 0) yield* handleDownloadImages(id, missing)
}

function* handleDownloadImages(id: string, images: readonly WorkOrderImage[]): Flow {
  // "Retry" may be pressed while its toast is sliding away.
  if (id !== (yield* select(selectCurrentWorkOrderId))) return
  const failed = yield* withProgress('work_orders.downloading_image', images, function* (file) {
    if (!(yield* select(selectIsMissing, id, file))) return
    const uri = yield* download(file)
    if (!(yield* select(selectByFile, id, file))) yield* recognise(id, file, uri)
    const picture = yield* select(selectByFile, id, file)
    if (!(yield* select(selectIsMissing, id, file))) deleteFile(uri)
    else if (picture) yield* note(id, picture, { uri })
    else yield* changePictures(id, (pictures) => [...pictures, { id: file.id, fileId: file.id, uri }])
  })
  if (failed.length === 0) return
  const key = failed.length > 1 ? 'images_failed_to_download' : 'image_failed_to_download'
  const title = translate(`work_orders.${key}`, { number: failed.length })
  const timestamp = newToastTimestamp()
  yield* put(
    toasts.showToast({ timestamp, title, ...offerRetry(actionCreators.downloadImages({ id, images: failed })) }),
  )
  // The offer stands until it is taken, or the draft is left.
  try {
    yield* take(actionCreators.downloadImages)
  } finally {
    dispatch(toasts.hideToast(timestamp))
  }
}

/** One after another, whatever becomes of the one before. Gives those that failed. */
function* tryEach<Item>(items: readonly Item[], work: (item: Item, place: number) => Flow): Flow<Item[]> {
  const failed: Item[] = []
  for (const [place, item] of items.entries()) {
    try {
      yield* work(item, place)
    } catch {
      failed.push(item)
    }
  }
  return failed
}

/** The same under a toast that counts along. The outcome gets a toast of its own, since this one can be closed. */
function* withProgress<Item>(
  key: 'work_orders.uploading_image' | 'work_orders.downloading_image',
  items: readonly Item[],
  work: (item: Item) => Flow,
) {
  const timestamp = newToastTimestamp()
  try {
    return yield* tryEach(items, function* (item, place) {
      const title = translate(key, { image: place + 1, totalImages: items.length })
      const tell = place === 0 ? toasts.showToast : toasts.updateToast
      yield* put(tell({ timestamp, title, isLoading: true, hideAfterTimeout: false }))
      yield* work(item)
    })
  } finally {
    // Not by `put`: a run that is being stopped would go on in its caller after yielding here.
    dispatch(toasts.hideToast(timestamp))
  }
}
