import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { errorLines } from '@/core/errors'
import { call, type Flow, put, select, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { dispatch } from '@/core/store'
import { actionCreators as toasts, newToastTimestamp } from '@/core/toasts/actions'
import { downloadFile } from '@/core/transfers'
import { actionCreators as editor } from '@/features/workorders/draft/actions'
import { readDraft } from '@/features/workorders/draft/changes'
import {
  allDrafts,
  type Draft,
  getDraft,
  getOpenDraft,
  isSettled,
  type Picture,
} from '@/features/workorders/draft/drafts'
import { offerToSendAgain, withdrawOffer } from '@/features/workorders/draft/offers'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import { handleShowToast, offerRetry } from '@/features/workorders/draft/toasts'
import { actionCreators } from '@/features/workorders/images/actions'
import { untilLeft, waysOut } from '@/features/workorders/lifecycle/leaving'
import { translate } from '@/localisation/translate'
import type { LocalFile } from '@/platform/localFile.types'
import { deleteFile, readAsBase64 } from '@/platform/temporaryFiles'
import type { WorkOrderImage } from '@/records/types/workOrders'

/** The service wants this before every picture, also before a JPEG. */
const PICTURE_PREFIX = 'data:image/png;base64,'

/** The files that were downloaded for the open draft. */
const shownFiles: string[] = []
let picturesAdded = 0

export function* workOrderImagesFlowWatcher(): Flow {
  yield* onEvery(actionCreators.addImages, ({ payload }) => handleAddImages(payload))
  yield* onEvery(actionCreators.removeImages, ({ payload }) => handleRemoveImages(payload))
  yield* onEvery(editor.sendAgain, ({ payload: id }) => sendPictures(getDraft(id)))
  yield* onEvery(actionCreators.downloadImages, ({ payload }) =>
    untilLeft(handleDownloadImages(payload.id, payload.images)),
  )
  yield* onEvery(waysOut, () => call(forgetFiles))
}

/** A draft that is read from now on tells of every picture that is settled. */
function forgetFiles() {
  for (const uri of shownFiles.splice(0)) deleteFile(uri)
  for (const { pictures, end } of allDrafts()) {
    for (const picture of pictures) {
      if (!isSettled(picture) && !end) continue
      pictures.delete(picture)
      if (picture.uri) deleteFile(picture.uri)
    }
  }
}

function* handleAddImages(files: readonly LocalFile[]): Flow {
  const draft = yield* getOpenDraft()
  const pictures: Picture[] = []
  for (const { uri } of files) {
    const image = { id: `added:${(picturesAdded += 1)}`, uri }
    const picture: Picture = { ...image, isWanted: true, onService: 'no', olderFiles: draft.loadedFiles }
    pictures.push(picture)
    draft.pictures.add(picture)
    yield* put(actionCreators.storeImage({ workOrderId: draft.id, image }))
  }
  yield* withdrawOffer(draft, 'finalizing')
  yield* sendPictures(draft, pictures)
}

function* handleRemoveImages(ids: readonly string[]): Flow {
  const draft = yield* getOpenDraft()
  const pictures = ids.map((id): Picture => {
    const known = [...draft.pictures].find((picture) => picture.id === id)
    return Object.assign(known ?? { id, fileId: id, onService: 'yes' as const }, { isWanted: false, error: undefined })
  })
  for (const picture of pictures) draft.pictures.add(picture)
  for (const id of ids) yield* put(actionCreators.removeImage(id))
  yield* withdrawOffer(draft, 'finalizing')
  yield* sendPictures(draft, pictures)
}

/** Adds and removes what the service doesn't have as the user wants it, and tells what is left. */
export const sendPictures = (draft: Draft, pictures: readonly Picture[] = [...draft.pictures]): Flow =>
  draft.pictureTurns.run(function* () {
    const open = pictures.filter((picture) => !isSettled(picture) && !draft.end)
    const [added, removed] = [open.filter(({ isWanted }) => isWanted), open.filter(({ isWanted }) => !isWanted)]
    if (open.length > 0) yield* withdrawOffer(draft, 'pictures')
    yield* tryEach(removed, (picture) => settle(draft, picture))
    if (added.length > 0) {
      const failed = yield* withProgress('work_orders.uploading_image', added, (picture) => settle(draft, picture))
      const key = added.length > 1 ? 'images_uploaded_successfully' : 'image_uploaded_successfully'
      if (failed.length === 0) yield* handleShowToast(translate(`work_orders.${key}`))
    }
    const failure = describePictureFailures(draft)
    yield* failure ? offerToSendAgain(draft, 'pictures', failure) : withdrawOffer(draft, 'pictures')
  })

/** Empty when there are none. */
export function describePictureFailures({ pictures }: Draft): string {
  const failed = [...pictures].filter((picture) => picture.error && !isSettled(picture))
  const { length: number } = failed.filter(({ isWanted }) => isWanted)
  const uploads = translate(`work_orders.${number > 1 ? 'images' : 'image'}_failed_to_upload`, { number })
  const removals = failed.flatMap(({ isWanted, error }) => (isWanted ? [] : errorLines(error, 'alert.error_delete')))
  return [...new Set(removals), ...(number > 0 ? [uploads] : [])].join(' ')
}

function* settle(draft: Draft, picture: Picture): Flow {
  try {
    if (picture.onService === 'perhaps') yield* lookFor(draft, picture)
    if (!isSettled(picture)) yield* picture.isWanted ? upload(draft, picture) : remove(draft, picture)
  } catch (error) {
    picture.error = error
    throw error
  }
}

function* upload({ id }: Draft, picture: Picture): Flow {
  const image = PICTURE_PREFIX + (yield* call(readAsBase64, picture.uri ?? ''))
  if (!picture.isWanted) return
  picture.onService = 'perhaps'
  try {
    const { data } = yield* call(api.workOrders.attachImage, { image, id })
    Object.assign(picture, { onService: 'yes', fileId: data.id })
  } catch (error) {
    if (isRefusal(error)) picture.onService = 'no'
    throw error
  }
}

function* remove({ id }: Draft, picture: Picture): Flow {
  yield* call(api.workOrders.deleteImage, { file_id: picture.fileId ?? '', id })
  picture.onService = 'no'
}

/** Finds out whether an upload without an answer has arrived. */
function* lookFor(draft: Draft, picture: Picture): Flow {
  for (const file of (yield* readDraft(draft)).images ?? []) {
    if (!mayBe(draft, picture, file)) continue
    const uri = yield* download(file)
    try {
      yield* recognise(draft, file, uri)
    } finally {
      deleteFile(uri)
    }
  }
  if (picture.onService === 'perhaps') picture.onService = 'no'
}

const isOwn = ({ pictures }: Draft, file: WorkOrderImage) => [...pictures].some(({ fileId }) => fileId === file.id)

const mayBe = (draft: Draft, { onService, olderFiles }: Picture, file: WorkOrderImage) =>
  onService === 'perhaps' && !olderFiles?.includes(file.id) && !isOwn(draft, file)

/** By its bytes: a file that is new on the draft may also be a colleague's. */
function* recognise(draft: Draft, file: WorkOrderImage, uri: string): Flow {
  for (const picture of draft.pictures) {
    if (!picture.uri || !mayBe(draft, picture, file)) continue
    const isSame = (yield* call(readAsBase64, uri)) === (yield* call(readAsBase64, picture.uri))
    if (isSame && mayBe(draft, picture, file)) Object.assign(picture, { onService: 'yes', fileId: file.id })
  }
}

function* download({ id, location }: WorkOrderImage): Flow<string> {
  return (yield* downloadFile(location, { name: `img_${id}.jpg`, type: 'image/jpeg' })).uri
}

function* handleDownloadImages(id: string, images: readonly WorkOrderImage[]): Flow {
  // "Retry" may be pressed while its toast is sliding away.
  if (id !== (yield* select(selectCurrentWorkOrderId))) return
  const draft = getDraft(id)
  // What the user has added is on show already, and what they have removed stays away.
  const failed = yield* withProgress('work_orders.downloading_image', images, function* (file) {
    if (isOwn(draft, file)) return
    const uri = yield* download(file)
    shownFiles.push(uri)
    yield* recognise(draft, file, uri)
    if (!isOwn(draft, file)) yield* put(actionCreators.storeImage({ workOrderId: id, image: { id: file.id, uri } }))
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
