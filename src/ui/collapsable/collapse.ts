import { type GestureResponderHandlers, PanResponder, Platform, type ScrollViewProps } from 'react-native'
import { isAndroidLook } from '@/platform/device'
import { decideOnScroll, progressOfDrag } from './decide'

/** What the scrolling view below the area takes over: `<FlatList {...scrollProps} />`. */
export type ScrollProps = Pick<
  ScrollViewProps,
  'onScroll' | 'onMomentumScrollEnd' | 'onContentSizeChange' | 'onLayout' | 'scrollEventThrottle'
> &
  Partial<GestureResponderHandlers>

/** How the area stands. */
interface Fold {
  /** Height of the whole area; 0 until it is measured. */
  readonly areaHeight: number
  /** 0 hidden, 1 shown; between them only under a finger. */
  readonly progress: number
  /** Whether it glides there. Under a finger, and when it is measured, it is there at once. */
  readonly isGliding: boolean
}

export interface Collapse {
  scrollProps: ScrollProps
  setAreaHeight: (areaHeight: number) => void
  show: () => void
  /** The scrolling view has gone: the next one starts at its top, below the whole area. */
  startOver: () => void
  getFold: () => Fold
  subscribe: (listener: () => void) => () => void
}

export const FOLD_DURATION = 100
/** A browser doesn't say when a fling ends. A pause this long between its scroll events does. */
const BROWSER_REST_MS = 120

/** Decides from scroll events, and on iOS from drags, when the area hides and comes back. */
export function createCollapse(showThreshold: number): Collapse {
  let fold: Fold = { areaHeight: 0, progress: 0, isGliding: false }
  const listeners = new Set<() => void>()
  let listHeight = 0
  let contentHeight = 0
  let offset = 0
  let restingOffset = 0
  let restingProgress: 0 | 1 = 0
  let isAnimating = false
  let browserRest: ReturnType<typeof setTimeout> | undefined

  function setFold(change: Partial<Fold>) {
    fold = { ...fold, isGliding: false, ...change }
    listeners.forEach((listener) => listener())
  }

  function animate(target: 0 | 1) {
    restingProgress = target
    setFold({ progress: target, isGliding: true })
  }

  /** For scroll events: a hundred may arrive during one animation, and none of them starts another. */
  function animateOnce(target: 0 | 1) {
    if (isAnimating || target === restingProgress) return
    isAnimating = true
    animate(target)
    setTimeout(() => {
      isAnimating = false
      // The list may have reached its top meanwhile, and then no further event comes.
      if (offset === 0) animateOnce(1)
    }, FOLD_DURATION)
  }

  function comeToRest(y: number) {
    if (y === 0 && restingOffset - y >= 0) animateOnce(1)
    restingOffset = y
  }

  /** A list that can't scroll any more has no way to bring the area back. */
  function showAboveShortContent() {
    if (contentHeight <= listHeight && listHeight > 0 && restingProgress === 0) animate(1)
  }

  const common: ScrollProps = {
    scrollEventThrottle: 16,
    onContentSizeChange: (_width, height) => {
      contentHeight = height
      showAboveShortContent()
    },
    onLayout: (event) => {
      listHeight = event.nativeEvent.layout.height
      showAboveShortContent()
    },
  }

  const androidProps: ScrollProps = {
    ...common,
    onScroll: (event) => {
      const { y } = event.nativeEvent.contentOffset
      offset = y
      if (Platform.OS === 'web') {
        clearTimeout(browserRest)
        browserRest = setTimeout(() => comeToRest(y), BROWSER_REST_MS)
      }
      if (isAnimating) return
      const decision = decideOnScroll({ y, restingOffset, areaHeight: fold.areaHeight, showThreshold })
      if (decision) animateOnce(decision === 'show' ? 1 : 0)
    },
    onMomentumScrollEnd: (event) => comeToRest(event.nativeEvent.contentOffset.y),
  }

  const iosProps = (): ScrollProps => ({
    ...PanResponder.create({
      onPanResponderMove: (_event, { dy }) => {
        setFold({ progress: progressOfDrag({ dy, restingProgress, areaHeight: fold.areaHeight, showThreshold }) })
      },
      onPanResponderRelease: (_event, { dy }) => {
        if (dy > showThreshold) animate(1)
        else if (dy < 0) animate(0)
      },
      onPanResponderTerminate: () => animate(restingProgress),
      onPanResponderTerminationRequest: () => true,
      onShouldBlockNativeResponder: () => true,
    }).panHandlers,
    ...common,
    onScroll: (event) => {
      offset = event.nativeEvent.contentOffset.y
      if (offset === 0) animateOnce(1)
    },
  })

  return {
    scrollProps: isAndroidLook ? androidProps : iosProps(),
    setAreaHeight: (areaHeight) => {
      if (fold.areaHeight === 0) {
        restingProgress = 1
        setFold({ areaHeight, progress: 1 })
      } else if (areaHeight !== fold.areaHeight) setFold({ areaHeight })
    },
    show: () => {
      if (restingProgress === 0) animate(1)
    },
    startOver: () => {
      clearTimeout(browserRest)
      offset = 0
      restingOffset = 0
      if (restingProgress === 0) animate(1)
    },
    getFold: () => fold,
    subscribe: (listener) => {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}
