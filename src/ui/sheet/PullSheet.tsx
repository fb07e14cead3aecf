import { createContext, type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useState } from 'react'
import { Animated, type GestureResponderEvent, PanResponder, StyleSheet, View } from 'react-native'
import { noteViewChange } from '@/platform/doublePress'
import { useLatest } from '@/ui/kit/useLatest'
import { dragStyle, tween } from '@/ui/motion/tween'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'
import { clamp, CLOSED_HEIGHT, positionAfterDrag, pullsOf, type SheetPosition } from './pullSheetPositions'

const MOVE_MS = 200
const RESHAPE_MS = 50
const RETURN_MS = 100
/** No thumb lifts exactly where it landed. */
const TAP_SLACK = 4
/** The handle is 32 high and a thumb needs 44: it reaches this far above the sheet. */
const REACH = 12

interface Look {
  isOpen: boolean
  /** From the moment the sheet starts to open until its content has collapsed again. */
  showsBodies: boolean
}

interface PullSheetContent extends Look {
  /** From 0 for collapsed content to 100 for expanded. It changes its shape once, at the end of a move. */
  contentAnimation: Animated.Value
  /** Opens the sheet, and scrolls to this part of its content. */
  reveal: (child: View | null) => void
}

/** What the sheet tells its content. Outside a sheet that is expanded. */
export const PullSheetContext = createContext<PullSheetContent>({
  contentAnimation: new Animated.Value(100),
  isOpen: true,
  showsBodies: true,
  reveal: () => {},
})

export interface PullSheetHandle {
  /** `then` runs when the content has expanded. */
  open: (then?: () => void) => void
}

interface PullSheetProps {
  ref?: Ref<PullSheetHandle>
  /** What a screen reader calls the handle. */
  label: string
  /** The height of the open sheet. */
  parentHeight: number
  minimizedHeight: number
  /** Stands in place of the children. An empty sheet is closed, and stays so. */
  emptyView?: ReactNode
  /** The back button lowers the sheet first. */
  onBack: () => void
  /** The sheet has arrived below, minimized or closed, and its content starts to collapse. */
  onLowered: () => void
  /** It has collapsed. */
  onCollapsed: () => void
  scrollTo: (child: View | null) => void
  children: ReactNode
}

/** The panel at the foot of its parent, which a thumb pulls up by its handle. Its children read `PullSheetContext`. */
export function PullSheet(props: PullSheetProps) {
  const { ref, label, parentHeight, minimizedHeight, emptyView, onBack, children } = props
  const latest = useLatest(props)
  const [look, setLook] = useState<Look>({ isOpen: false, showsBodies: false })
  const [sheet] = useState(() => createSheet(latest, (change) => setLook((former) => ({ ...former, ...change }))))
  const { pullAnimation, contentAnimation, panHandlers, open, close, follow } = sheet

  const isEmpty = Boolean(emptyView)
  useEffect(() => {
    if (isEmpty) close()
  }, [close, isEmpty])
  useEffect(follow, [follow, parentHeight, minimizedHeight])
  useEffect(() => sheet.stop, [sheet])
  useImperativeHandle(ref, () => ({ open }), [open])
  useBackInFront(look.isOpen ? sheet.minimize : onBack)
  const forContent = useMemo(
    () => ({
      ...look,
      contentAnimation,
      reveal: (child: View | null) => open(() => latest.current.scrollTo(child)),
    }),
    [look, contentAnimation, open, latest],
  )

  const height = pullAnimation.interpolate({
    inputRange: [0, 1],
    outputRange: [CLOSED_HEIGHT + REACH, Math.max(CLOSED_HEIGHT, parentHeight) + REACH],
  })
  const opacity = contentAnimation.interpolate({ inputRange: [0, 100], outputRange: [0, 1] })
  return (
    <PullSheetContext value={forContent}>
      {look.showsBodies && <Animated.View {...panHandlers} style={[styles.backdrop, styles.grip, { opacity }]} />}
      <Animated.View style={[styles.box, { height }]}>
        <View testID="pull-sheet" style={styles.panel}>
          {emptyView || children}
        </View>
        {/* One view is both button and grip: a browser ends a drag when the press gives the focus to another view. */}
        <View
          {...panHandlers}
          // For keys and screen readers. React Native has the property; only its TypeScript types lack it.
          {...{ onClick: sheet.tap }}
          accessible
          focusable
          accessibilityRole="button"
          accessibilityLabel={label}
          aria-expanded={look.isOpen}
          style={[styles.handle, styles.grip]}
        >
          <View style={styles.bar} />
        </View>
      </Animated.View>
    </PullSheetContext>
  )
}

/** The sheet's movements. Only the start and the end of one draw anything again. */
function createSheet(props: { readonly current: PullSheetProps }, setLook: (change: Partial<Look>) => void) {
  /** From 0 for closed to 1 for open. */
  const pullAnimation = new Animated.Value(0)
  const contentAnimation = new Animated.Value(0)
  /** Where the sheet rests, or is on its way to. */
  let position: SheetPosition = 'closed'
  let isAtRest = true
  let releasedAt = -Infinity

  const restingPull = () => pullsOf(props.current)[position]
  const pullAfter = (dy: number) => clamp(restingPull() - dy / (props.current.parentHeight || 1))

  function move(to: SheetPosition, then?: () => void) {
    if (props.current.emptyView && to !== 'closed') return
    const isOpen = to === 'open'
    if (to !== position) noteViewChange()
    position = to
    isAtRest = false
    setLook(isOpen ? { isOpen, showsBodies: true } : { isOpen })
    tween(pullAnimation, restingPull(), MOVE_MS, () => {
      isAtRest = true
      follow()
      if (!isOpen) props.current.onLowered()
      tween(contentAnimation, isOpen ? 100 : 0, RESHAPE_MS, () =>
        requestAnimationFrame(() => {
          if (position !== to) return
          if (isOpen) return then?.()
          setLook({ showsBodies: false })
          props.current.onCollapsed()
        }),
      )
    })
  }

  /** A minimized sheet keeps to the height of its content. */
  function follow() {
    if (isAtRest) tween(pullAnimation, restingPull(), RETURN_MS)
  }

  const toggle = () => move(position === 'open' ? 'minimized' : 'open')

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponderCapture: () => true,
    onPanResponderMove: (_event, { dy }) => pullAnimation.setValue(pullAfter(dy)),
    onPanResponderRelease({ timeStamp }, { dy }) {
      releasedAt = timeStamp
      if (props.current.emptyView) return move('closed')
      if (Math.abs(dy) < TAP_SLACK) return toggle()
      const { minimized } = pullsOf(props.current)
      move(positionAfterDrag({ from: position, pull: pullAfter(dy), isUpward: dy < 0, minimized }))
    },
    // A move that the finger has interrupted is finished.
    onPanResponderTerminate: () => (isAtRest ? follow() : move(position)),
  })

  return {
    pullAnimation,
    contentAnimation,
    panHandlers,
    follow,
    /**
     * For keys and screen readers. A browser also sends a click after a release, which has been dealt with. The
     * events' own times tell that: on a busy device the click is handled much later.
     */
    tap: ({ timeStamp }: GestureResponderEvent) => Math.abs(timeStamp - releasedAt) > MOVE_MS && toggle(),
    open: (then?: () => void) => move('open', then),
    minimize: () => move('minimized'),
    close: () => position !== 'closed' && move('closed'),
    stop: () => [pullAnimation, contentAnimation].forEach((value) => value.stopAnimation()),
  }
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colorString(Tints.tealDarkest, { alpha: 0.84 }) },
  box: { position: 'absolute', right: 0, bottom: 0, left: 0, paddingTop: REACH },
  panel: {
    flex: 1,
    overflow: 'hidden',
    paddingTop: 20,
    borderTopLeftRadius: Metrics.gridSize,
    borderTopRightRadius: Metrics.gridSize,
    backgroundColor: Tints.neutralLight,
  },
  handle: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    height: 32 + REACH,
    alignItems: 'center',
    paddingTop: 6 + REACH,
    cursor: 'pointer',
  },
  grip: dragStyle('none'),
  bar: { width: 36, height: 6, borderRadius: 4, backgroundColor: Tints.neutralDark },
})
