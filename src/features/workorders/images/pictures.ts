import type { Parts, Picture } from '@/features/workorders/draft/types'

/** The service has it, or has removed it, as the user wants. */
export const isSettled = ({ fileId, isRemoved, mayHaveArrived }: Picture) =>
  isRemoved ? !fileId && !mayHaveArrived : Boolean(fileId)

/** An upload without an answer may be this file. Only its bytes tell. */
export const mayBe = ({ fileId, mayHaveArrived, olderFiles }: Picture, file: string) =>
  !fileId && Boolean(mayHaveArrived) && !olderFiles?.includes(file)

export const picturesPart: Parts['images'] = {
  label: 'work_orders.images',
  read: ({ images }) => images?.map(({ id }) => ({ id, fileId: id })),
  gist: (pictures = []) => pictures.flatMap(({ id, isRemoved }) => (isRemoved ? [] : [id])),
  merge(shown = [], _before, held = []) {
    const isHeld = ({ fileId }: Picture) => held.some((file) => file.id === fileId)
    const isNew = ({ id }: Picture) => !shown.some((picture) => picture.fileId === id || mayBe(picture, id))
    const isLeft = (picture: Picture) => (picture.fileId ? isHeld(picture) : !picture.isRemoved || !isSettled(picture))
    return [...shown.filter(isLeft), ...held.filter(isNew)]
  },
}
