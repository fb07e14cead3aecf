/*
 * Shows the camera and hands what the user picks to the flow of the pictures. One pick dispatches
 * the pictures, tracks where they came from and closes the screen, without waiting for the
 * uploads: a toast tells their outcome.
 */
import { useDispatch } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { Camera } from '@/extensions/camera/Camera'
import { actionCreators } from '@/features/workorders/images/actions'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

const sources = { camera: SOURCES.WORK_ORDER.CAMERA, gallery: SOURCES.WORK_ORDER.CAMERA_GALLERY }

export function WorkOrdersCamera() {
  const dispatch = useDispatch()
  const close = useCloseScreen()
  return (
    <Camera
      onPicturesPicked={({ pictures, source }) => {
        dispatch(actionCreators.addImages(pictures))
        dispatch(track(EVENTS.WORK_ORDER.ADDED_PHOTOS, sources[source]))
        close()
      }}
    />
  )
}
