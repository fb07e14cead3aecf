/*
 * Lays out the camera screen over the state and actions of useCamera. LiveCamera reports its
 * status and fills the shutter ref, which a press on the shutter button hands to take. Once there
 * is a picture it covers the running camera, and the bar below swaps the shutter for retake and
 * use. The gallery button stays in the header throughout, so pictures can also be picked when the
 * camera is unavailable.
 */
import { useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { LiveCamera } from '@/platform/camera'
import type { CameraStatus, Shutter } from '@/platform/camera.types'
import { reportError } from '@/platform/crashReports'
import { isAndroidLook } from '@/platform/device'
import { lockToPortrait, unlockOrientation } from '@/platform/orientation'
import { Spinner } from '@/ui/feedback/Spinner'
import { Header } from '@/ui/header/Header'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { ControlBar, ShutterButton, TextButton } from './controls'
import type { CameraProps } from './types'
import { useCamera } from './useCamera'

/** A whole screen: take one picture, look at it, use it or take another; or pick several from the gallery. */
export function Camera(props: CameraProps) {
  const { picture, isBusy, take, retake, deliver, openGallery } = useCamera(props)
  const close = useCloseScreen()
  // Null until LiveCamera fills it, so the shutter button checks it at the press although it is
  // drawn only when the status is ready.
  const shutter = useRef<Shutter>(null)
  // Begins as starting, so that a spinner shows until LiveCamera reports something else.
  const [status, setStatus] = useState<CameraStatus>('starting')
  // Passing the function itself makes React call it for the first drawing and keep the result, so
  // LiveCamera gets the same prompt object at every drawing.
  const [prompt] = useState(permissionPrompt)
  useScreenStatusBar(Tints.trueBlack, 'light')
  // The lock lasts as long as the screen does, and the cleanup gives rotation back. A failure of
  // either call is reported and leaves the screen usable.
  useEffect(() => {
    lockToPortrait().catch(reportError)
    return () => void unlockOrientation().catch(reportError)
  }, [])

  // The cases in the stage exclude each other, and the spinner comes first. The text about missing
  // access gives way to a picture. The cancel button is left out in the Android look, where the
  // bar holds the shutter alone.
  return (
    <SafeAreaView style={styles.screen}>
      <Header style={styles.black}>
        <Header.Row style={styles.black}>
          <Header.Left>
            <Header.Button
              icon={icons.gallery}
              color={Tints.neutralLightest}
              accessibilityLabel={translate('camera.open_gallery')}
              onPress={openGallery}
            />
          </Header.Left>
          <Header.TitleGroup>{props.title ? <Header.Title>{props.title}</Header.Title> : null}</Header.TitleGroup>
        </Header.Row>
      </Header>
      <View style={styles.stage}>
        {/* It runs on under the picture, so that "Retake" needn't wait for it. */}
        <LiveCamera ref={shutter} prompt={prompt} onStatus={setStatus} />
        {picture ? (
          <Image source={{ uri: picture.uri }} resizeMode="contain" style={[StyleSheet.absoluteFill, styles.black]} />
        ) : null}
        {isBusy || status === 'starting' ? (
          <Spinner size="large" color={Tints.neutralLightest} />
        ) : status === 'unavailable' && !picture ? (
          <Body numberOfLines={6} style={styles.noAccess}>
            {translate('camera.no_access')}
          </Body>
        ) : null}
      </View>
      {picture ? (
        <ControlBar
          left={<TextButton title={translate('card_scanner.retake_picture')} onPress={retake} />}
          right={<TextButton title={translate('card_scanner.use_picture')} onPress={deliver} />}
        />
      ) : (
        <ControlBar left={isAndroidLook ? null : <TextButton title={translate('cancel')} onPress={close} />}>
          {status === 'ready' ? <ShutterButton onPress={() => shutter.current && take(shutter.current)} /> : null}
        </ControlBar>
      )}
    </SafeAreaView>
  )
}

/**
 * A function and not a constant, so that the texts are translated when the screen opens and not
 * when the module is loaded.
 */
const permissionPrompt = () => ({
  title: translate('camera.camera_permission_title'),
  message: translate('camera.camera_permission_message'),
  buttonPositive: translate('alert.ok'),
})

/**
 * The black style also lies behind the picture: contain can leave bars beside it, through which
 * the running camera would show.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.trueBlack },
  black: { backgroundColor: Tints.trueBlack },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  noAccess: { width: 32 * Metrics.gridSize, lineHeight: 24, textAlign: 'center', color: Tints.neutralLightest },
})
