import { translate } from '@/localisation/translate'

/** What a screen reader calls a picture: they have no names of their own. */
export const pictureName = (place: number, count: number) =>
  translate('work_orders.picture_of', { image: place + 1, totalImages: count })
