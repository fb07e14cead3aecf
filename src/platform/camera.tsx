/*
 * Draws the native camera once its permission is granted, and gives the parent `takePicture`
 * through `ref`. Status flows the other way, through `onStatus`: "ready" from the camera view,
 * "unavailable" when the permission is refused, asking fails or the view can't start.
 */
import { Camera, CameraView } from 'expo-camera'
import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { AppState, PermissionsAndroid, Platform, StyleSheet } from 'react-native'
import type { LiveCameraProps } from '@/platform/camera.types'
import { reportError } from '@/platform/crashReports'
import type { PermissionPrompt } from '@/platform/localFile.types'
import { labelOfPhoto } from '@/platform/pictureRules'
import { shrinkPicture } from '@/platform/shrinkPicture'
import { adoptFile } from '@/platform/temporaryFolder'

/** What the back camera sees, filling its parent. It asks for its permission by itself. */
export function LiveCamera({ ref, prompt, onStatus }: LiveCameraProps) {
  const view = useRef<CameraView>(null)
  const [isAllowed, setIsAllowed] = useState(false)

  useEffect(() => {
    askPermission(prompt).then(
      (isGranted) => (isGranted ? setIsAllowed(true) : onStatus('unavailable')),
      () => onStatus('unavailable'),
    )
    // Whoever has refused may come back from the phone's settings.
    const returns = AppState.addEventListener('change', (state) => {
      // Only reads the permission, so coming back never brings up a question. A grant made in the
      // settings mounts the camera; a withdrawn one takes it away.
      if (state === 'active')
        Camera.getCameraPermissionsAsync().then(({ granted }) => setIsAllowed(granted), reportError)
    })
    // A new `prompt` or `onStatus` object would run the effect again and ask again, hence the
    // demand for stable props.
    return () => returns.remove()
  }, [prompt, onStatus])

  useImperativeHandle(ref, () => ({
    async takePicture() {
      // Without the permission no view is mounted, so this gives undefined and the call ends in
      // the error below.
      const photo = await view.current?.takePictureAsync()
      if (!photo) throw new Error('The camera gave no picture')
      return shrinkPicture(await adoptFile(photo.uri, labelOfPhoto()))
    },
  }))

  if (!isAllowed) return null
  return (
    <CameraView
      ref={view}
      facing="back"
      responsiveOrientationWhenOrientationLocked
      onCameraReady={() => onStatus('ready')}
      onMountError={() => onStatus('unavailable')}
      style={StyleSheet.absoluteFill}
    />
  )
}

async function askPermission(prompt: PermissionPrompt): Promise<boolean> {
  if (Platform.OS !== 'android') return (await Camera.requestCameraPermissionsAsync()).granted
  // Android can also answer "denied" or "never_ask_again"; both count as a refusal. `prompt` is
  // used here alone, as iOS takes its wording from the app's own configuration.
  return (await PermissionsAndroid.request('android.permission.CAMERA', prompt)) === 'granted'
}
