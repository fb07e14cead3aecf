import type { LocalFile } from '@/platform/localFile.types'

export const CAMERA_PICK_SOURCES = { CAMERA: 'camera', GALLERY: 'gallery' } as const

interface PickedPictures {
  /** They are the receiver's now, to read (`readAsBase64`) when it needs them and to delete afterwards. */
  readonly pictures: readonly [LocalFile, ...LocalFile[]]
  readonly source: (typeof CAMERA_PICK_SOURCES)[keyof typeof CAMERA_PICK_SOURCES]
}

export interface CameraProps {
  title?: string
  /** The gallery offers videos too. */
  allowVideo?: boolean
  /** The screen stays open: closing it is up to the receiver. */
  onPicturesPicked: (picked: PickedPictures) => void
  onTakePicture?: () => void
  onRetakePicture?: () => void
}
