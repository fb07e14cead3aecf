/*
 * Collects finished strokes as path strings, turns them into a picture on request and finalizes
 * the open draft with it. The pad reports each stroke when it ends; the list in state goes back to
 * it as paths and also decides whether finishing is possible. Pressing finish asks the pad for a
 * PNG, and the rest happens in its callback. Meanwhile the screen steers the phone's orientation
 * and lays a passing hint over the pad.
 */
import { useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { animations, playTimes } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { objection } from '@/core/errors'
import { translate } from '@/localisation/translate'
import { reportError } from '@/platform/crashReports'
import { lockToLandscape, lockToPortrait, unlockOrientation } from '@/platform/orientation'
import { selectIsOutdated } from '@/features/workorders/draft/selectors'
import { Divider } from '@/ui/bars/Divider'
import { PressArea } from '@/ui/controls/PressArea'
import { SaveStatus } from '@/ui/feedback/SaveStatus'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/Header'
import { Header as ModalHeader } from '@/ui/header/ModalHeader'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { useIsScreenOpen } from '@/ui/navigation/useIsScreenOpen'
import { type PadHandle, SignaturePad } from '@/ui/signature/SignaturePad'
import { Body } from '@/ui/text/typography'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { useFinalize } from './useFinalize'

/** The customer signs with a finger, across the long side of the phone. */
export function SigningScreen() {
  const dispatch = useDispatch()
  const finalize = useFinalize()
  const close = useCloseScreen()
  const isOpen = useIsScreenOpen()
  const isOutdated = useSelector(selectIsOutdated)
  const pad = useRef<PadHandle>(null)
  // A ref rather than state: a change has to be visible at once to a callback that was created
  // before it, without waiting for a render.
  const isHandedIn = useRef(false)
  const [paths, setPaths] = useState<readonly string[]>([])
  useBackInFront(close)
  useLandscapeInFront()
  // Reaches past the clear button: its least height, two grid sizes for the strip below the area,
  // one for the button's distance from the area's edge, and one to spare.
  useToastClearance(CLEAR_HEIGHT + 4 * gridSize)

  const handleFinish = () =>
    pad.current?.toPng((base64) => {
      // The picture arrives by callback, so by then it may be empty, a second press may have asked
      // for another, or the screen may have closed. None of these may finalize the draft.
      if (!base64 || isHandedIn.current || !isOpen()) return
      isHandedIn.current = true
      // The pad gives bare Base64, so the data URI prefix is added here. Without an id in the
      // request, useFinalize takes the open draft's.
      finalize({ signature: `data:image/png;base64,${base64}` })
      dispatch(track(EVENTS.WORK_ORDER.SIGNED))
    })
  const title = translate('work_orders.signing_title')
  return (
    <ModalFrame>
      <ModalHeader title={title}>
        <Header.TextButton
          secondary
          title={translate('work_orders.finish')}
          disabled={paths.length === 0 || isOutdated}
          onPress={handleFinish}
        />
      </ModalHeader>
      <Divider wide />
      <SaveStatus isBusy={false} error={isOutdated && objection('work_orders.changed_elsewhere')} />
      <View style={styles.area}>
        <SignaturePad
          ref={pad}
          label={title}
          paths={paths}
          onStrokeEnd={(path) => setPaths((drawn) => [...drawn, path])}
        />
        <Hint />
        <PressArea onPress={() => setPaths([])} style={styles.clear}>
          <Body style={styles.clearText}>{translate('communication.clear')}</Body>
        </PressArea>
      </View>
      <Divider wide />
      <View style={styles.strip} />
    </ModalFrame>
  )
}

/** What covers the screen stands upright. When it is uncovered, as after a lost connection, it turns again. */
function useLandscapeInFront() {
  const isInFront = useIsScreenInFront()
  // Runs on opening and whenever the screen is covered or uncovered. A failed lock is only
  // reported, so signing goes on in whatever orientation the phone has.
  useEffect(() => {
    const lock = isInFront ? lockToLandscape : lockToPortrait
    lock().catch(reportError)
  }, [isInFront])
  // An effect of its own with no dependencies, so that the lock is released on unmount only. As
  // the cleanup of the effect above, it would also run at each change between front and back.
  useEffect(() => () => void unlockOrientation().catch(reportError), [])
}

/** Plays once. Who signs at once draws right through it. */
function Hint() {
  const [hasPlayed, setHasPlayed] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setHasPlayed(true), playTimes.signingHint)
    // Leaving before the hint is over cancels the timer, which would otherwise set state on an
    // unmounted component.
    return () => clearTimeout(timer)
  }, [])
  return hasPlayed ? null : (
    <View aria-hidden style={styles.hint}>
      <Image source={animations.signingHint} style={styles.hintPicture} />
    </View>
  )
}

/**
 * Must stay above the styles, which read both constants as the module loads. The components read
 * them later, when they render.
 */
const { gridSize } = Metrics
const CLEAR_HEIGHT = 44

const styles = StyleSheet.create({
  area: {
    flex: 1,
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderColor: Tints.neutral,
    backgroundColor: Tints.neutralLightest,
  },
  hint: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  hintPicture: { width: 120, height: 120 },
  clear: {
    position: 'absolute',
    right: gridSize,
    bottom: gridSize,
    minHeight: CLEAR_HEIGHT,
    justifyContent: 'center',
    padding: gridSize,
  },
  clearText: { color: Tints.ruby },
  strip: { height: 2 * gridSize },
})
