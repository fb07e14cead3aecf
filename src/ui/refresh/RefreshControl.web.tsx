/*
 * Draws a pull-to-refresh disc over a scroll view and follows the touches that pull it.
 * `watchPulls` listens on the frame's DOM element and reports how far the disc has come, which is
 * kept in state and moves it. Letting go far enough down calls `onRefresh`; from then on the
 * `refreshing` prop holds the disc in place.
 */
import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { useLatest } from '@/ui/kit/useLatest'
import { glide } from '@/ui/motion/glide'
import { Tints } from '@/ui/tokens/tints'

const SIZE = 40
/** How far the disc has come down when letting go refreshes; it waits there too. */
const REFRESH_AT = 56
/**
 * The disc goes at half the finger's pace, so it stops here after 192 pixels of pulling.
 */
const FURTHEST = 96

/**
 * react-native-web's own control draws nothing and can't be pulled. This one is Android's: a disc that comes down over
 * the list. The scroll view hands itself in as the child.
 */
export function RefreshControl({ refreshing, onRefresh, enabled = true, children }: RefreshControlProps) {
  const frame = useRef<View>(null)
  const [pulled, setPulled] = useState(0)
  // The listeners are attached once and read the current props through this, so a new `onRefresh`
  // doesn't break off a pull under way.
  const latest = useLatest({ onRefresh, mayPull: enabled && !refreshing })

  useEffect(() => {
    const element: unknown = frame.current
    if (!(element instanceof HTMLElement)) return
    return watchPulls(element, {
      mayPull: () => latest.current.mayPull,
      onMove: setPulled,
      onRefresh: () => latest.current.onRefresh?.(),
    })
  }, [latest])

  const distance = refreshing ? REFRESH_AT : pulled
  return (
    <View ref={frame} style={styles.frame}>
      {children}
      <View
        aria-hidden={!refreshing}
        style={[
          styles.disc,
          { opacity: Math.min(distance / REFRESH_AT, 1), transform: [{ translateY: distance }] },
          glide({ transform: pulled ? 0 : 150, opacity: pulled ? 0 : 150 }),
        ]}
      >
        {distance > 0 && (
          <ActivityIndicator
            aria-label={translate('general.refreshing')}
            animating={refreshing}
            hidesWhenStopped={false}
            color={Tints.mint}
            style={{ transform: [{ rotate: `${4 * pulled}deg` }] }}
          />
        )}
      </View>
    </View>
  )
}

interface Pulls {
  mayPull: () => boolean
  onMove: (distance: number) => void
  onRefresh: () => void
}

/** A pull is one finger that starts downwards while the list is at its top. */
function watchPulls(frame: HTMLElement, { mayPull, onMove, onRefresh }: Pulls) {
  // Set only while a pull is followed; without it `move` does nothing.
  let start: Touch | undefined
  let distance = 0
  const moveTo = (next: number) => onMove((distance = next))
  const stop = () => {
    start = undefined
    moveTo(0)
  }
  // A second finger also fires `touchstart`, which ends the pull without a refresh. The first
  // child is the scroll view; its `scrollTop` can fall below 0 where a browser lets the page
  // bounce.
  const begin = ({ touches }: TouchEvent) => {
    stop()
    if (touches.length === 1 && mayPull() && (frame.firstElementChild?.scrollTop ?? 0) <= 0) start = touches[0]
  }
  const move = ({ touches }: TouchEvent) => {
    const touch = touches[0]
    if (!start || !touch) return
    const down = touch.clientY - start.clientY
    // Until the disc has moved, a touch that goes more sideways than down is given up until the
    // next `touchstart`: 5 down and 8 across ends it. Otherwise 120 down puts the disc at 60,
    // enough to refresh.
    if (distance === 0 && down < Math.abs(touch.clientX - start.clientX)) stop()
    else moveTo(Math.min(Math.max(down / 2, 0), FURTHEST))
  }
  // The distance must be read before `stop` sets it to 0. A cancelled touch goes straight to
  // `stop` and never refreshes.
  const end = () => {
    if (distance >= REFRESH_AT) onRefresh()
    stop()
  }

  // One signal takes off all four listeners. Being passive, they can't hold up the browser's own
  // scrolling.
  const ending = new AbortController()
  const options = { passive: true, signal: ending.signal }
  frame.addEventListener('touchstart', begin, options)
  frame.addEventListener('touchmove', move, options)
  frame.addEventListener('touchend', end, options)
  frame.addEventListener('touchcancel', stop, options)
  return () => ending.abort()
}

const styles = StyleSheet.create({
  frame: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' },
  disc: {
    position: 'absolute',
    top: -SIZE,
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Tints.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
    pointerEvents: 'none',
  },
})
