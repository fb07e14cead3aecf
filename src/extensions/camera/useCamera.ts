/*
 * Keeps the state of the camera screen and owns the files it obtains until they are handed over.
 * Taking and picking both go through obtain, which lets one of them run at a time. A taken picture
 * then waits as undelivered until it is used, retaken or left behind on closing, whereas files
 * from the gallery go straight to the receiver.
 */
import { useEffect, useRef, useState } from 'react'
import { useDispatch } from 'react-redux'
import { actionCreators as toastActions } from '@/core/toasts/actions'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import type { Shutter } from '@/platform/camera.types'
import { reportError } from '@/platform/crashReports'
import { noteViewChange } from '@/platform/doublePress'
import { pickPictures } from '@/platform/filePickers'
import type { LocalFile } from '@/platform/localFile.types'
import { deleteFile } from '@/platform/temporaryFiles'
import { CAMERA_PICK_SOURCES, type CameraProps } from './types'

const MOST_PICTURES = 30

/** What the camera screen does. A picture is either delivered, once, or deleted. */
export function useCamera({ allowVideo, onPicturesPicked, onTakePicture, onRetakePicture }: CameraProps) {
  const dispatch = useDispatch()
  const [picture, setPicture] = useState<LocalFile>()
  const [isBusy, setIsBusy] = useState(false)
  // Beside the state, because two presses can come before the next drawing.
  const now = useRef<{ isOpen: boolean; isBusy: boolean; undelivered?: LocalFile }>({ isOpen: true, isBusy: false })

  useEffect(() => {
    const screen = now.current
    // Set again here because React can run the cleanup and then the effect once more on the same
    // component, as Strict Mode does in development.
    screen.isOpen = true
    return () => {
      screen.isOpen = false
      // A delivered picture is no longer noted here, so closing the screen doesn't delete what the
      // receiver now owns.
      if (screen.undelivered) deleteFile(screen.undelivered.uri)
    }
  }, [])

  // Gives an empty list when another request is running, when this one fails and when the screen
  // has closed meanwhile, so callers need only check for a first file.
  async function obtain(getFiles: () => Promise<LocalFile[]>, failure: TranslationKey): Promise<LocalFile[]> {
    if (now.current.isBusy) return []
    // The ref changes at once and the state at the next drawing; a second press in between is
    // stopped by the ref.
    setIsBusy((now.current.isBusy = true))
    try {
      const files = await getFiles()
      if (now.current.isOpen) return files
      // The screen closed during the wait, so nobody is left to receive these files.
      for (const { uri } of files) deleteFile(uri)
    } catch (error) {
      reportError(error)
      if (now.current.isOpen) dispatch(toastActions.showToast({ title: translate(failure) }))
    } finally {
      setIsBusy((now.current.isBusy = false))
    }
    return []
  }

  // Reads and clears in one step, so a second press finds nothing and a picture can't be both
  // delivered and deleted.
  function takeUndelivered() {
    const { undelivered } = now.current
    now.current.undelivered = undefined
    return undelivered
  }

  return {
    picture,
    isBusy,
    take: async (shutter: Shutter) => {
      const [taken] = await obtain(async () => [await shutter.takePicture()], 'camera.picture_failed')
      if (!taken) return
      setPicture((now.current.undelivered = taken))
      onTakePicture?.()
    },
    retake: () => {
      if (now.current.isBusy) return
      // Empty after a delivery, since the picture stays on screen then; in that case the view is
      // reset and no file is deleted.
      const dropped = takeUndelivered()
      if (dropped) deleteFile(dropped.uri)
      noteViewChange()
      setPicture(undefined)
      onRetakePicture?.()
    },
    deliver: () => {
      // While busy the picture stays undelivered, so a later press can still deliver it.
      const taken = now.current.isBusy ? undefined : takeUndelivered()
      if (taken) onPicturesPicked({ pictures: [taken], source: CAMERA_PICK_SOURCES.CAMERA })
    },
    openGallery: async () => {
      const pick = () => pickPictures({ limit: MOST_PICTURES, allowVideo })
      const [first, ...others] = await obtain(pick, 'file.open_failed')
      // The check also proves to the compiler that the list isn't empty, as PickedPictures
      // demands.
      if (first) onPicturesPicked({ pictures: [first, ...others], source: CAMERA_PICK_SOURCES.GALLERY })
    },
  }
}
