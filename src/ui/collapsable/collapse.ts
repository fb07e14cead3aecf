import { PanResponder, Platform, type GestureResponderHandlers, type ScrollViewProps } from 'react-native'
import { Easing, withTiming, type SharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { isAndroidLook } from '@/platform/device'

import { decideOnScroll, progressOfDrag } from './decide'

/** What the scrolling view below the area takes over: `<FlatList {...scrollProps} />`. */
export type ScrollProps = Pick<
  ScrollViewProps,
  'onScroll' | 'onMomentumScrollEnd' | 'onContentSizeChange' | 'onLayout' | 'scrollEventThrottle'
> &
  Partial<GestureResponderHandlers>

export interface Collapse {
  scrollProps: ScrollProps
  onAreaHeight: (height: number) => void
}

const DURATION_MS = 100
/** A browser doesn't say when a fling ends. A pause this long between its scroll events does. */
const BROWSER_REST_MS = 120

/**
 * Decides from scroll events, and on iOS from drags, when the area hides and comes back. Only the decisions are made
 * here: `progress` (0 hidden, 1 shown) runs on the interface's own thread.
 */
export function createCollapse(progress: SharedValue<number>, showThreshold: number): Collapse {
  let areaHeight = 0
  let listHeight = 0
  let contentHeight = 0
  let offset = 0
  let restingOffset = 0
  let restingProgress: 0 | 1 = 0
  let isAnimating = false
  let browserRest: ReturnType<typeof setTimeout> | undefined

  const easing = Easing.inOut(Easing.ease)
  const endAnimation = () => {
    isAnimating = false
    // The list may have reached its top meanwhile, and then no further event comes.
    if (offset === 0) animateOnce(1)
  }

  function animate(target: 0 | 1) {
    restingProgress = target
    progress.value = withTiming(target, { duration: DURATION_MS, easing })
  }

  /** For scroll events: a hundred may arrive during one animation, and none of them starts another. */
  function animateOnce(target: 0 | 1) {
    if (isAnimating || target === restingProgress) return
    isAnimating = true
    restingProgress = target
    progress.value = withTiming(target, { duration: DURATION_MS, easing }, () => {
      'worklet'
      scheduleOnRN(endAnimation)
    })
  }

  function comeToRest(y: number) {
    if (y === 0 && restingOffset - y >= 0) animateOnce(1)
    restingOffset = y
  }

  /** A list that can't scroll any more has no way to bring the area back. */
  function showAboveShortContent() {
    const isShort = contentHeight <= listHeight + Math.max(areaHeight - showThreshold, 0)
    if (isShort && listHeight > 0 && restingProgress === 0) animate(1)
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
      const decision = decideOnScroll({ y, restingOffset, areaHeight, showThreshold })
      if (decision) animateOnce(decision === 'show' ? 1 : 0)
    },
    onMomentumScrollEnd: (event) => comeToRest(event.nativeEvent.contentOffset.y),
  }

  const iosProps = (): ScrollProps => ({
    ...PanResponder.create({
      onPanResponderMove: (_event, { dy }) => {
        progress.value = progressOfDrag({ dy, restingProgress, areaHeight, showThreshold })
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
    onAreaHeight: (height) => {
      const isFirst = areaHeight === 0
      areaHeight = height
      if (!isFirst) return
      restingProgress = 1
      progress.value = 1
    },
  }
}
