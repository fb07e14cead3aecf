/*
 * Shows the camera for a business card, hands the uri of one picture to onTakePicture and then
 * closes the screen. Each stage is counted under the same analytics source.
 */
import { useDispatch } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { type AnalyticsEvent, EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { Camera } from '@/extensions/camera/Camera'
import { deleteFile } from '@/platform/temporaryFiles'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import type { CameraParams } from './types'

export function BusinessCardScannerCamera({ title, onTakePicture }: CameraParams) {
  const dispatch = useDispatch()
  const close = useCloseScreen()
  const count = (event: AnalyticsEvent) => dispatch(track(event, SOURCES.BCS.CARD_SCANNER))
  return (
    <Camera
      title={title}
      onTakePicture={() => count(EVENTS.BCS.TOOK_PICTURE)}
      onRetakePicture={() => count(EVENTS.BCS.RETAKE_PICTURE)}
      onPicturesPicked={({ pictures: [first, ...others] }) => {
        // Only one picture is read: of three picked, the first goes on and the files of the other
        // two are deleted, as nothing else receives their uri.
        for (const { uri } of others) deleteFile(uri)
        onTakePicture(first.uri)
        close()
        count(EVENTS.BCS.STARTED_SCAN)
      }}
    />
  )
}
