import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react'
import { Animated, PanResponder, Pressable, StyleSheet, TouchableOpacity, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { useLatest } from '@/ui/kit/useLatest'
import { dragStyle, timing, tween, useAnimatedNumber } from '@/ui/motion/tween'
import { Body } from '@/ui/text/typography'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** A touch that has gone this far sideways, and no further up or down, is a swipe. */
const CLAIM_DISTANCE = 25
/** The parts of the button's width that a swipe must cover. */
const TO_OPEN = 0.7
const TO_CLOSE = 0.6

interface SwipeRowProps {
  children: ReactNode
  /** Whether the button shows. The caller holds it, and may offer a way to the button that needs no swipe. */
  isOpen: boolean
  onOpenChange: (isOpen: boolean) => void
  /** Names a stop at the row's end that shows the button to those who use a keyboard or a screen reader. */
  openText?: string
  buttonText: string
  /** Drawn in place of the text, which then only names the button. */
  buttonContent?: ReactNode
  /** Without it the button is as wide as its text. */
  buttonWidth?: number
  buttonColor?: string
  onButtonPress: () => void
  /** The row slides out and folds away first. */
  foldsAway?: boolean
}

/** A row with a red button beyond its right end, which a swipe to the left brings in. */
export function SwipeRow(props: SwipeRowProps) {
  const { children, isOpen, onOpenChange, onButtonPress, foldsAway } = props
  const { buttonText, buttonContent, buttonWidth, buttonColor = Tints.ruby } = props
  const [reach, setReach] = useState(0)
  const [isHeld, setIsHeld] = useState(false)
  const [isLeaving, setIsLeaving] = useState(false)
  const size = useRef({ width: 0, height: 0 })
  const offset = useAnimatedNumber(0)
  const height = useAnimatedNumber(0)
  const latest = useLatest({ isOpen, reach, onOpenChange, onButtonPress })
  const handlers = useSwipe(offset, latest, setIsHeld)

  useEffect(() => {
    if (isHeld || isLeaving) return
    if (isOpen) Animated.spring(offset, { toValue: -reach, bounciness: 10, useNativeDriver: false }).start()
    else tween(offset, 0, 42)
    return () => offset.stopAnimation()
  }, [offset, isOpen, reach, isHeld, isLeaving])

  useEffect(() => {
    if (!isLeaving) return
    Animated.parallel([timing(offset, -size.current.width - reach, 120), timing(height, 0, 60, 60)]).start(() => {
      latest.current.onButtonPress()
      // In a list of equal entries it may be this very row that stays.
      latest.current.onOpenChange(false)
      setIsLeaving(false)
    })
    // oxlint-disable-next-line react/exhaustive-deps -- One press is one movement, whatever is measured meanwhile.
  }, [isLeaving])

  function press() {
    if (isLeaving) return
    if (!foldsAway) return onButtonPress()
    height.setValue(size.current.height)
    setIsLeaving(true)
  }

  return (
    <Animated.View style={[styles.clip, { height: isLeaving ? height : 'auto' }]}>
      <Animated.View
        {...handlers}
        onLayout={({ nativeEvent }) => void (size.current = nativeEvent.layout)}
        style={[styles.slide, { transform: [{ translateX: offset }] }]}
      >
        {/* A browser would take the end of a swipe with the mouse for a click. */}
        <View collapsable={false} style={isHeld && styles.deaf}>
          {children}
          {(isOpen || props.openText) && (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={isOpen ? translate('alert.cancel') : props.openText}
              onPress={() => onOpenChange(!isOpen)}
              style={isOpen ? StyleSheet.absoluteFill : [styles.stop, styles.deaf]}
            />
          )}
        </View>
      </Animated.View>
      <Animated.View
        aria-hidden={!isOpen}
        style={[
          styles.beyond,
          { backgroundColor: buttonColor, transform: [{ translateX: offset }] },
          !isOpen && styles.deaf,
        ]}
      >
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={buttonText}
          disabled={!isOpen}
          onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setReach(layout.width)}
          onPress={press}
          style={[styles.button, { width: buttonWidth }]}
        >
          {buttonContent ?? <Body style={styles.text}>{buttonText}</Body>}
        </TouchableOpacity>
      </Animated.View>
    </Animated.View>
  )
}

type Row = Pick<SwipeRowProps, 'isOpen' | 'onOpenChange'> & { reach: number }

/** The offset is written straight into the number: nothing is drawn again while the finger moves. */
const useSwipe = (offset: Animated.Value, row: { readonly current: Row }, onHold: (isHeld: boolean) => void) =>
  useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) =>
          Math.abs(dx) > CLAIM_DISTANCE && Math.abs(dy) <= CLAIM_DISTANCE,
        onPanResponderGrant: () => onHold(true),
        onPanResponderMove: (_event, { dx }) =>
          offset.setValue(Math.min(0, dx - (row.current.isOpen ? row.current.reach : 0))),
        onPanResponderRelease(_event, { dx }) {
          const { isOpen, reach, onOpenChange } = row.current
          if (isOpen ? dx > TO_CLOSE * reach : -dx > TO_OPEN * reach) onOpenChange(!isOpen)
          onHold(false)
        },
        onPanResponderTerminate: () => onHold(false),
      }).panHandlers,
    [offset, row, onHold],
  )

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  slide: dragStyle('pan-y'),
  stop: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 44 },
  deaf: { pointerEvents: 'none' },
  // As wide as the row, so that the red goes on however far the row is pulled.
  beyond: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: '100%',
    width: '100%',
    flexDirection: 'row',
  },
  button: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 2 * Metrics.gridSize },
  text: {
    color: Tints.white,
    ...FontStyles.bold,
    fontSize: 14,
    textTransform: 'uppercase',
  },
})
