import type { Ref } from 'react'
import type { LocalFile, PermissionPrompt } from '@/platform/localFile.types'

/** "unavailable": refused, missing, or in use by another app. */
export type CameraStatus = 'starting' | 'ready' | 'unavailable'

export interface Shutter {
  takePicture: () => Promise<LocalFile>
}

export interface LiveCameraProps {
  ref: Ref<Shutter>
  /** The same object at every drawing. */
  prompt: PermissionPrompt
  /** The same function at every drawing. */
  onStatus: (status: CameraStatus) => void
}
