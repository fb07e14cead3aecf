import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native'
import { keepOutOfReach } from '@/platform/focus'
import { dragPagesByMouse, pauseSnapping } from '@/platform/mouseDrag'
import { useLatest } from '@/ui/kit/useLatest'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** So many pages are drawn on each side of the visible one. The others are empty space. */
const REACH = 4
/** A browser doesn't say when a fling ends. A pause this long on the edge of a page does, on phones too. */
const REST_MS = 80
/** A slide that has stood still for this long beside its page has gone astray. */
const ASTRAY_MS = 300

interface PagerProps {
  /** The pager slides to a neighbour, and jumps to any other page. */
  page: number
  count: number
  /** It has come to rest on another page. */
  onSwipe: (page: number) => void
  renderPage: (page: number) => ReactNode
}

/** Pages side by side, each as large as the pager. */
export function Pager(props: PagerProps) {
  const [size, setSize] = useState({ width: 0, height: 0 })
  return (
    // A screen that is covered may be measured as nothing.
    <View onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setSize(layout)} style={styles.pager}>
      {size.width > 0 ? <Pages {...props} width={size.width} height={size.height} /> : null}
    </View>
  )
}

function Pages({ page, count, onSwipe, renderPage, width, height }: PagerProps & { width: number; height: number }) {
  const scrollView = useRef<ScrollView>(null)
  const isInFront = useIsScreenInFront()
  const latest = useLatest({ page, onSwipe })
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  /** The page that it stands on or slides to. What a slide passes on its way is no swipe, however long it stalls. */
  const place = useRef({ page, isSliding: false })
  /** The user hasn't taken hold since the app last moved it. */
  const isSteered = useRef(false)
  /** Since it last came to rest. Taking hold counts once the pages move. */
  const swipes = useRef({ count: 0, isHeld: false })
  const contentWidth = useRef(0)
  const [firstOffset] = useState({ x: page * width, y: 0 })

  function jump() {
    clearTimeout(rest.current)
    place.current.isSliding = false
    scrollView.current?.scrollTo({ x: place.current.page * width, animated: false })
  }

  /** A browser also reports the padding's change at every turn, and would add what is left of the slide to a jump. */
  function resize(measured: number) {
    if (measured !== contentWidth.current) jump()
    contentWidth.current = measured
  }

  function grab() {
    swipes.current.isHeld = true
    isSteered.current = false
    place.current.isSliding = false
  }

  useLayoutEffect(() => {
    const from = place.current.page
    if (from === page) return
    const animated = Math.abs(page - from) === 1
    place.current = { page, isSliding: animated }
    isSteered.current = true
    swipes.current = { count: 0, isHeld: false }
    clearTimeout(rest.current)
    if (animated) pauseSnapping(scrollView.current?.getScrollableNode())
    scrollView.current?.scrollTo({ x: page * width, animated })
  }, [page, width])

  // A browser ignores the first offset and snaps to the first page that is drawn, which would pass for a swipe.
  useLayoutEffect(jump, [width])
  // A browser doesn't scroll what is covered.
  useEffect(jump, [isInFront, width])
  useEffect(() => () => clearTimeout(rest.current), [])
  useEffect(() => dragPagesByMouse(scrollView.current?.getScrollableNode(), grab), [])

  function follow({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) {
    clearTimeout(rest.current)
    if (swipes.current.isHeld) swipes.current = { count: swipes.current.count + 1, isHeld: false }
    const nearest = Math.round(contentOffset.x / width)
    const isOnEdge = Math.abs(contentOffset.x - nearest * width) < 2
    if (isOnEdge && nearest === place.current.page) place.current.isSliding = false
    if (isOnEdge && isInFront && !place.current.isSliding) rest.current = setTimeout(() => restOn(nearest), REST_MS)
    else rest.current = setTimeout(correct, ASTRAY_MS)
  }

  /** A browser adds what is left of a slide to a jump that interrupts it, and comes to rest between two pages. */
  function correct() {
    if (isSteered.current) scrollView.current?.scrollTo({ x: place.current.page * width, animated: false })
  }

  function restOn(reached: number) {
    const most = Math.max(swipes.current.count, 1)
    swipes.current.count = 0
    const turned = reached - latest.current.page
    if (turned === 0) return
    // No finger gets that far: the view has lost its offset.
    if (Math.abs(turned) > 5 * REACH) return jump()
    place.current = { page: reached, isSliding: false }
    // One swipe, one page: a slow browser lets a fling pass over the next, and the pager then slides back to it.
    latest.current.onSwipe(latest.current.page + Math.sign(turned) * Math.min(Math.abs(turned), most))
  }

  const first = Math.max(page - REACH, 0)
  const drawn = Array.from({ length: Math.min(page + REACH + 1, count) - first }, (_, index) => first + index)
  return (
    <ScrollView
      ref={scrollView}
      horizontal
      pagingEnabled
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      contentOffset={firstOffset}
      scrollEventThrottle={16}
      onScroll={follow}
      onScrollBeginDrag={grab}
      onContentSizeChange={resize}
      contentContainerStyle={{ width: count * width, paddingLeft: first * width }}
      style={StyleSheet.absoluteFill}
    >
      {drawn.map((number) => (
        <Page key={number} isShown={number === page} width={width} height={height}>
          {renderPage(number)}
        </Page>
      ))}
    </ScrollView>
  )
}

/** The keyboard and screen readers pass over the pages that wait at the sides. */
function Page({
  isShown,
  children,
  ...size
}: {
  isShown: boolean
  width: number
  height: number
  children: ReactNode
}) {
  const view = useRef<View>(null)
  useLayoutEffect(() => (isShown ? undefined : keepOutOfReach(view.current)), [isShown])
  return (
    <View ref={view} aria-hidden={!isShown} style={size}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  pager: { flex: 1 },
})
