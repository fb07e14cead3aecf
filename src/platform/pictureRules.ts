import { splitFileName } from '@/platform/fileNames'
import type { FileLabel } from '@/platform/localFile.types'

/** Sharp enough to read a type plate, small enough for one bar of reception. */
export const PICTURE_WIDTH = 2000
export const PICTURE_QUALITY = 0.8

/** A GIF would stop moving. */
export const canBeShrunk = ({ type }: FileLabel) => type.startsWith('image/') && type !== 'image/gif'

/** A PNG stays one, for its see-through parts. Every other picture becomes a JPEG, which the service takes. */
export function labelOfShrunk({ name, type }: FileLabel): FileLabel {
  if (type === 'image/png' || type === 'image/jpeg') return { name, type }
  return { name: `${splitFileName(name)[0]}.jpg`, type: 'image/jpeg' }
}

/** Named as cameras do, by the moment: "IMG_20261012_093015.jpg". */
export function labelOfPhoto(): FileLabel {
  const now = new Date()
  const local = new Date(now.getTime() - now.getTimezoneOffset() * 60_000).toISOString()
  return { name: `IMG_${local.slice(0, 19).replace(/[-:]/g, '').replace('T', '_')}.jpg`, type: 'image/jpeg' }
}
