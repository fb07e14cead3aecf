import { api } from '@/core/api/api'
import { errorLines } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { dispatch } from '@/core/store'
import { actionCreators as toasts, newToastTimestamp } from '@/core/toasts/actions'
import type { NewToast } from '@/core/toasts/types'
import { downloadFile } from '@/core/transfers'
import { type Draft, getDraft, getOpenDraft } from '@/features/workorders/draft/drafts'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import { BRIEFLY, offerRetry } from '@/features/workorders/draft/toasts'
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
  yield* onEvery(actionCreators.addImagesAgain, ({ payload }) =>
    handleUploadImages(getDraft(payload.id), payload.pictures),
  )
  yield* onEvery(actionCreators.removeImagesAgain, ({ payload }) =>
    handleDeleteImages(getDraft(payload.id), payload.fileIds),
  )
  yield* onEvery(actionCreators.downloadImages, ({ payload }) =>
    untilLeft(handleDownloadImages(payload.id, payload.images)),
  )
  yield* onEvery(waysOut, () => call(() => shownFiles.splice(0).forEach((uri) => deleteFile(uri))))
}

const handleUploadImages = (draft: Draft, pictures: readonly LocalFile[]): Flow =>
  draft.pictures.run(() =>
    withProgress('work_orders.uploading_image', pictures, {
      *each({ uri }) {
        try {
          const image = PICTURE_PREFIX + (yield* call(readAsBase64, uri))
          const { data } = yield* call(api.workOrders.attachImage, { image, id: draft.id })
          yield* show(draft.id, { id: data.id, uri })
        } catch (error) {
          draft.lastFailure = { error }
          throw error
        }
      },
      ending(failed) {
        if (failed.length === 0) {
          const key = pictures.length > 1 ? 'images_uploaded_successfully' : 'image_uploaded_successfully'
          return { title: translate(`work_orders.${key}`), ...BRIEFLY }
        }
        const key = failed.length > 1 ? 'images_failed_to_upload' : 'image_failed_to_upload'
        return {
          title: translate(`work_orders.${key}`, { number: failed.length }),
          ...offerRetry(actionCreators.addImagesAgain({ id: draft.id, pictures: failed })),
        }
      },
    }),
  )

function* handleDownloadImages(id: string, images: readonly WorkOrderImage[]): Flow {
  // "Retry" may be pressed long after the draft was left.
  if (id !== (yield* select(selectCurrentWorkOrderId))) return
  yield* withProgress('work_orders.downloading_image', images, {
    *each({ id: fileId, location }) {
      const { uri } = yield* downloadFile(location, { name: `img_${fileId}.jpg`, type: 'image/jpeg' })
      yield* show(id, { id: fileId, uri })
    },
    ending(failed) {
      if (failed.length === 0) return undefined
      const key = failed.length > 1 ? 'images_failed_to_download' : 'image_failed_to_download'
      return {
        title: translate(`work_orders.${key}`, { number: failed.length }),
        ...offerRetry(actionCreators.downloadImages({ id, images: failed })),
      }
    },
  })
}

const handleDeleteImages = (draft: Draft, fileIds: readonly string[]): Flow =>
  draft.pictures.run(function* () {
    const failed: string[] = []
    for (const file_id of fileIds) {
      // A picture can be marked again while its removal waits for its turn.
      if (draft.deletedPictures.has(file_id)) continue
      try {
        yield* call(api.workOrders.deleteImage, { file_id, id: draft.id })
        draft.deletedPictures.add(file_id)
        yield* put(actionCreators.removeImage(file_id))
      } catch (error) {
        draft.lastFailure = { error }
        failed.push(file_id)
      }
    }
    if (failed.length === 0) return
    yield* put(
      toasts.showToast({
        title: errorLines(draft.lastFailure?.error, 'alert.error_delete').join(' '),
        ...offerRetry(actionCreators.removeImagesAgain({ id: draft.id, fileIds: failed })),
      }),
    )
  })

function* show(workOrderId: string, image: DraftImage): Flow {
  if (workOrderId !== (yield* select(selectCurrentWorkOrderId))) return deleteFile(image.uri)
  shownFiles.push(image.uri)
  yield* put(actionCreators.storeImage({ workOrderId, image }))
}

interface Batch<Item> {
  /** Throws when this one fails; the next is tried all the same. */
  each(item: Item): Flow
  /** The toast that takes the place of the progress. */
  ending(failed: readonly Item[]): NewToast | undefined
}

/** One picture after another, under a toast that counts along. */
function* withProgress<Item>(
  key: 'work_orders.uploading_image' | 'work_orders.downloading_image',
  items: readonly Item[],
  batch: Batch<Item>,
): Flow {
  if (items.length === 0) return
  const timestamp = newToastTimestamp()
  const failed: Item[] = []
  try {
    for (const [place, item] of items.entries()) {
      const title = translate(key, { image: place + 1, totalImages: items.length })
      const tell = place === 0 ? toasts.showToast : toasts.updateToast
      yield* put(tell({ timestamp, title, isLoading: true, hideAfterTimeout: false }))
      try {
        yield* batch.each(item)
      } catch {
        failed.push(item)
      }
    }
  } finally {
    // Not by `put`: a run that is being stopped would go on in its caller after yielding here.
    dispatch(toasts.hideToast(timestamp))
  }
  // A toast of its own: whoever closed the progress must still hear of a failure.
  const ending = batch.ending(failed)
  if (ending) yield* put(toasts.showToast({ isClearable: true, ...ending }))
}
