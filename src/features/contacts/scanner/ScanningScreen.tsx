/*
 * Covers the time in which a picture of the card is being read, and turns into an error message
 * when that fails. Everything shown follows from isSending and errorType in the store; the screen
 * keeps no state of its own. From here the user can cancel, which tells the store which side was
 * given up, or after a failure go back to the camera.
 */
import { Image, StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { animations, illustrations } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useIsScreenOpen } from '@/ui/navigation/useIsScreenOpen'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { actionCreators } from './actions'
import { BottomBar, LightButton, pills } from './buttons'
import { openCamera } from './navigation'
import { selectBusinessCardScanner } from './selectors'
import { errorTypes, scanTypes } from './types'

/**
 * The values of errorTypes serve three times: as keys here, as translation keys under
 * card_scanner, and with "_meta" added for the explanation. A new error type needs all three.
 */
const failures = {
  [errorTypes.UNABLE_TO_READ]: { picture: 'cardBlurred', source: SOURCES.BCS.FAILED_SCAN },
  [errorTypes.SERVICE_UNAVAILABLE]: { picture: 'broken', source: SOURCES.BCS.SCANNER_UNAVAILABLE },
} as const

/** While a side of the card is being read, and why it couldn't be. */
export function Scanning({ type, onSaved }: ScreenProps<typeof ROUTES.MENU_CONTACTS_SCANNER_SCANNING>) {
  const dispatch = useDispatch()
  const close = useCloseScreen()
  // A function, so that cancel learns whether the screen is open at the moment of the press and
  // not at the last render.
  const isOpen = useIsScreenOpen()
  const { isSending, errorType } = useSelector(selectBusinessCardScanner)
  // An error left from an earlier attempt must not show while the next picture is being sent.
  const failure = isSending ? null : errorType
  const source = failure ? failures[failure].source : SOURCES.BCS.CARD_SCANNER
  useBackInFront(cancel)

  function cancel() {
    // The card may just have been read, and this screen be on its way out.
    if (!isOpen()) return
    const isFront = type === scanTypes.FRONT
    // Each side has its own cancel action, as giving up the back must leave what was read from the
    // front to the form.
    dispatch(isFront ? actionCreators.cancelScanFrontSide() : actionCreators.cancelScanBackSide())
    close()
    // Only giving up the front side counts as closing the scanner. The source tells whether that
    // happened during the reading or after which failure.
    if (isFront) dispatch(track(EVENTS.BCS.CLOSED_SCANNER, source))
  }

  function tryAgain() {
    // Passes on the same side and the same onSaved, so a second attempt ends where the first would
    // have.
    openCamera(type, onSaved)
    dispatch(track(EVENTS.BCS.RETAKE_PICTURE, source))
  }

  return (
    <ModalFrame>
      <View role={failure ? 'alert' : 'status'} style={styles.message}>
        <Image
          source={failure ? illustrations[failures[failure].picture] : animations.scanningCard}
          style={styles.picture}
        />
        <Title numberOfLines={2} style={styles.text}>
          {translate(`card_scanner.${failure ?? 'scanning_card'}`)}
        </Title>
        {failure ? (
          <Meta numberOfLines={3} style={styles.text}>
            {translate(`card_scanner.${failure}_meta`)}
          </Meta>
        ) : null}
      </View>
      <BottomBar>
        <LightButton text={translate('cancel')} onPress={cancel} style={pills.inBar} />
        {failure ? (
          <PrimaryButton text={translate('card_scanner.try_again')} onPress={tryAgain} style={pills.inBar} />
        ) : null}
      </BottomBar>
    </ModalFrame>
  )
}

const styles = StyleSheet.create({
  message: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.gridSize,
    paddingHorizontal: 4 * Metrics.gridSize,
  },
  picture: { width: 120, height: 120, marginBottom: Metrics.gridSize },
  text: { textAlign: 'center' },
})
