import type { Parts, Picture } from '@/features/workorders/draft/types'
import { translate } from '@/localisation/translate'
import type { WorkOrderImage } from '@/records/types/workOrders'

/** What a screen reader calls a picture: they have no names of their own. */
export const pictureName = (place: number, count: number) =>
  translate('work_orders.picture_of', { image: place + 1, totalImages: count })

/** One that the service has. */
export const toPicture = ({ id }: WorkOrderImage): Picture => ({ id, fileId: id })

export const isOf =
  (file: WorkOrderImage) =>
  ({ fileId }: Picture) =>
    fileId === file.id

/** The service has it, or has removed it, as the user wants. */
export const isSettled = ({ fileId, isRemoved, sentAfter }: Picture) =>
  isRemoved ? !fileId && !sentAfter : Boolean(fileId)

/** An upload without an answer may be this file. Only its bytes tell. */
export const mayBe = ({ fileId, sentAfter }: Picture, file: string) => !fileId && sentAfter?.includes(file) === false

export const picturesPart: Parts['images'] = {
  label: 'work_orders.images',
  read: ({ images }) => images?.map(toPicture),
  gist: (pictures = []) => pictures.flatMap(({ id, isRemoved }) => (isRemoved ? [] : [id])),
  merge(mine = [], _from, held = []) {
    const isHeld = ({ fileId }: Picture) => held.some((file) => file.id === fileId)
    const isNew = ({ id }: Picture) => !mine.some((picture) => picture.fileId === id || mayBe(picture, id))
    const isLeft = (picture: Picture) => (picture.fileId ? isHeld(picture) : !picture.isRemoved || !isSettled(picture))
    return [...mine.filter(isLeft), ...held.filter(isNew)]
  },
}
