import { useEffect, useMemo, useState } from 'react'
import { Animated, type GestureResponderEvent, PanResponder } from 'react-native'
import {
  clamp,
  minimizedPull,
  positionAfterDrag,
  pullAt,
  type SheetPosition,
} from '@/features/workorders/editor/sheetGeometry'
import { noteViewChange } from '@/platform/doublePress'
import { useLatest } from '@/ui/kit/useLatest'
import { tween } from '@/ui/motion/tween'

const MOVE_MS = 200
const RESHAPE_MS = 50
const RETURN_MS = 100
/** No thumb lifts exactly where it landed. */
const TAP_SLACK = 4

export interface SheetOptions {
  /** The height of the open sheet. */
  parentHeight: number
  /** The height of the cards while they are collapsed. */
  smallContentHeight: number
  /** An empty sheet is closed, and stays so. */
  isEmpty: boolean
  /** The sheet has arrived below, minimized or closed, and its cards start to collapse. */
  onLowered: () => void
  /** They have collapsed. */
  onCollapsed: () => void
}

interface Look {
  /** Where the sheet rests, or is on its way to. */
  position: SheetPosition
  /** From the moment it starts to open until the cards have collapsed again. */
  showsBodies: boolean
}

function createSheet(options: { readonly current: SheetOptions }, setLook: (change: (look: Look) => Look) => void) {
  /** From 0 for closed to 1 for open. */
  const pullAnimation = new Animated.Value(0)
  /** From 0 for collapsed cards to 100 for expanded ones. They change their shape once, at the end of a move. */
  const contentAnimation = new Animated.Value(0)
  let position: SheetPosition = 'closed'
  let isAtRest = true
  let releasedAt = -Infinity

  const minimized = () => minimizedPull(options.current.smallContentHeight, options.current.parentHeight)
  const restingPull = () => pullAt(position, minimized())
  const pullAfter = (dy: number) => clamp(restingPull() - dy / (options.current.parentHeight || 1))

  function move(to: SheetPosition, then?: () => void) {
    if (options.current.isEmpty && to !== 'closed') return
    const opens = to === 'open'
    if (to !== position) noteViewChange()
    position = to
    isAtRest = false
    setLook(({ showsBodies }) => ({ position: to, showsBodies: showsBodies || opens }))
    tween(pullAnimation, restingPull(), MOVE_MS, () => {
      isAtRest = true
      follow()
      if (!opens) options.current.onLowered()
      tween(contentAnimation, opens ? 100 : 0, RESHAPE_MS, () =>
        requestAnimationFrame(() => {
          if (position !== to) return
          if (opens) return then?.()
          setLook((look) => ({ ...look, showsBodies: false }))
          options.current.onCollapsed()
        }),
      )
    })
  }

  /** A minimized sheet keeps to the height of its cards. */
  function follow() {
    if (isAtRest) tween(pullAnimation, restingPull(), RETURN_MS)
  }

  const toggle = () => move(position === 'open' ? 'minimized' : 'open')

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponderCapture: () => true,
    onPanResponderMove: (_event, { dy }) => pullAnimation.setValue(pullAfter(dy)),
    onPanResponderRelease({ timeStamp }, { dy }) {
      releasedAt = timeStamp
      if (options.current.isEmpty) return move('closed')
      if (Math.abs(dy) < TAP_SLACK) return toggle()
      move(positionAfterDrag({ from: position, pull: pullAfter(dy), isUpward: dy < 0, minimized: minimized() }))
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
    /** `then` runs when the cards have expanded. */
    open: (then?: () => void) => move('open', then),
    minimize: () => move('minimized'),
    close: () => move('closed'),
    stop: () => [pullAnimation, contentAnimation].forEach((value) => value.stopAnimation()),
  }
}

export type PullSheetControl = ReturnType<typeof usePullSheet>

/** The movements of a `PullSheet`. Only the start and the end of a move draw anything again. */
export function usePullSheet(options: SheetOptions) {
  const { isEmpty, parentHeight, smallContentHeight } = options
  const latest = useLatest(options)
  const [look, setLook] = useState<Look>({ position: 'closed', showsBodies: false })
  const [sheet] = useState(() => createSheet(latest, setLook))

  const mustClose = isEmpty && look.position !== 'closed'
  useEffect(() => {
    if (mustClose) sheet.close()
  }, [sheet, mustClose])
  useEffect(() => sheet.follow(), [sheet, parentHeight, smallContentHeight])
  useEffect(() => sheet.stop, [sheet])

  return useMemo(() => ({ ...sheet, ...look, parentHeight, isEmpty }), [sheet, look, parentHeight, isEmpty])
}
