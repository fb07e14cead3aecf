import { api } from '@/core/api/api'
import { ApiError } from '@/core/api/error'
import { errorLines } from '@/core/errors'
import { call, type Flow, put, select, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { dispatch } from '@/core/store'
import { actionCreators as toasts, newToastTimestamp } from '@/core/toasts/actions'
import { downloadFile } from '@/core/transfers'
import { type Draft, getOpenDraft } from '@/features/workorders/draft/drafts'
import { tellFailure } from '@/features/workorders/draft/failures'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import { handleShowToast, offerRetry } from '@/features/workorders/draft/toasts'
import type { DraftImage } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/images/actions'
import { untilLeft, waysOut } from '@/features/workorders/lifecycle/leaving'
import { translate } from '@/localisation/translate'
import type { LocalFile } from '@/platform/localFile.types'
import { deleteFile, readAsBase64 } from '@/platform/temporaryFiles'
import type { WorkOrderImage } from '@/records/types/workOrders'

/** The service wants this before every picture, also before a JPEG. */
const PICTURE_PREFIX = 'data:image/png;base64,'

/** The files behind the pictures of the open draft. */
const shownFiles: string[] = []

export function* workOrderImagesFlowWatcher(): Flow {
  yield* onEvery(actionCreators.addImages, function* ({ payload: pictures }) {
    yield* handleUploadImages(yield* getOpenDraft(), pictures)
  })
  yield* onEvery(actionCreators.removeImages, function* ({ payload: fileIds }) {
    yield* handleDeleteImages(yield* getOpenDraft(), fileIds)
  })
  yield* onEvery(actionCreators.downloadImages, ({ payload }) =>
    untilLeft(handleDownloadImages(payload.id, payload.images)),
  )
  yield* onEvery(waysOut, () => call(() => shownFiles.splice(0).forEach((uri) => deleteFile(uri))))
}

const handleUploadImages = (draft: Draft, pictures: readonly LocalFile[]): Flow =>
  draft.pictures.run(function* () {
    if (pictures.length === 0) return
    const { failed, error } = yield* withProgress('work_orders.uploading_image', pictures, function* ({ uri }) {
      const image = PICTURE_PREFIX + (yield* call(readAsBase64, uri))
      const { data } = yield* call(api.workOrders.attachImage, { image, id: draft.id })
      yield* show(draft.id, { id: data.id, uri })
    })
    if (failed.length === 0) {
      const key = pictures.length > 1 ? 'images_uploaded_successfully' : 'image_uploaded_successfully'
      return yield* handleShowToast(translate(`work_orders.${key}`))
    }
    const key = failed.length > 1 ? 'images_failed_to_upload' : 'image_failed_to_upload'
    const title = translate(`work_orders.${key}`, { number: failed.length })
    yield* tellFailure(draft, title, { error, isSeen: false, again: () => handleUploadImages(draft, failed) })
  })

function* handleDownloadImages(id: string, images: readonly WorkOrderImage[]): Flow {
  // "Retry" may be pressed while its toast is sliding away.
  if (id !== (yield* select(selectCurrentWorkOrderId))) return
  const { failed } = yield* withProgress('work_orders.downloading_image', images, function* (image) {
    const { uri } = yield* downloadFile(image.location, { name: `img_${image.id}.jpg`, type: 'image/jpeg' })
    yield* show(id, { id: image.id, uri })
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

const handleDeleteImages = (draft: Draft, fileIds: readonly string[]): Flow =>
  draft.pictures.run(function* () {
    const { failed, error } = yield* tryEach(fileIds, (fileId) => deleteImage(draft, fileId))
    if (failed.length === 0) return
    const title = errorLines(error, 'alert.error_delete').join(' ')
    yield* tellFailure(draft, title, { error, isSeen: false, again: () => handleDeleteImages(draft, failed) })
  })

function* deleteImage({ id, deletedPictures }: Draft, file_id: string): Flow {
  // A picture can be marked again while its removal waits for its turn.
  if (deletedPictures.has(file_id)) return
  try {
    yield* call(api.workOrders.deleteImage, { file_id, id })
  } catch (error) {
    // An earlier try, whose answer was lost, has done it.
    if (!(error instanceof ApiError && error.status === 404)) throw error
  }
  deletedPictures.add(file_id)
  yield* put(actionCreators.removeImage(file_id))
}

function* show(workOrderId: string, image: DraftImage): Flow {
  if (workOrderId !== (yield* select(selectCurrentWorkOrderId))) return deleteFile(image.uri)
  shownFiles.push(image.uri)
  yield* put(actionCreators.storeImage({ workOrderId, image }))
}

/** One after another, whatever becomes of the one before. Gives those that failed, and the last reason. */
function* tryEach<Item>(items: readonly Item[], work: (item: Item, place: number) => Flow) {
  const outcome: { failed: Item[]; error?: unknown } = { failed: [] }
  for (const [place, item] of items.entries()) {
    try {
      yield* work(item, place)
    } catch (error) {
      outcome.failed.push(item)
      outcome.error = error
    }
  }
  return outcome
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
