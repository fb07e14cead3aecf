/*
 * Opens the camera for pictures and video, and hands what was taken to the callback in the route's
 * parameters before it closes the screen.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { Camera } from '@/extensions/camera/Camera'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export function LinkedFilesCamera({ onFilesPicked }: ScreenProps<typeof ROUTES.MODALS_LINKED_FILES_CAMERA>) {
  const close = useCloseScreen()
  return (
    <Camera
      allowVideo
      onPicturesPicked={({ pictures }) => {
        onFilesPicked(pictures)
        close()
      }}
    />
  )
}
