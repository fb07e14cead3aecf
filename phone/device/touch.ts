/*
 * Turns a point on the screen into the view that takes it, and fires touch and scroll events at
 * the app through the phone's fabric. The hit test walks the tree from the front and reads places
 * from screen.boxOf. Scrolling runs from reveal, which works out an offset, to scrollTo, which
 * limits and stores it on the view and tells the app later.
 */
import type { Phone } from './phone'
import { type Box, clips, isAway, isScroll, lineOf, middleOf, type Point, scrollsDown, type View } from './views'

/**
 * The left and top edges count as inside, the right and bottom ones don't, so two adjoining boxes
 * without slop never both hold a point. With x 10, width 20 and a slop of 5, x runs from 5 to just
 * under 35.
 */
function holds({ x, y, width, height }: Box, point: Point, { props: { hitSlop = 0 } }: View) {
  const slop = (side: 'left' | 'top' | 'right' | 'bottom') =>
    typeof hitSlop === 'number' ? hitSlop : (hitSlop[side] ?? 0)
  return (
    point.x >= x - slop('left') &&
    point.x < x + width + slop('right') &&
    point.y >= y - slop('top') &&
    point.y < y + height + slop('bottom')
  )
}

/**
 * The filtered copy is what gets sorted and reversed, so the view's own children keep their order.
 * With equal zIndex the later sibling comes first.
 */
const fromFrontToBack = ({ children }: View) =>
  children
    .filter((child) => !isAway(child))
    .sort((a, b) => (a.props.zIndex ?? 0) - (b.props.zIndex ?? 0))
    .reverse()

const contentOf = (scroll: View) => scroll.children.find(({ name }) => !name.includes('Refresh'))!.box

/** How far a view can be scrolled. */
export function rangeOf(scroll: View): Point {
  const { width, height } = contentOf(scroll)
  return { x: Math.max(0, width - scroll.box.width), y: Math.max(0, height - scroll.box.height) }
}

/** What a phone does with a finger: finding the view under it, telling the app, scrolling. */
export class Touch {
  /** The view that has claimed the touch. */
  responder?: View

  constructor(private readonly phone: Phone) {}

  viewAt(point: Point, view = this.phone.screen.root): View | undefined {
    const { pointerEvents, display } = view.props
    if (pointerEvents === 'none') return undefined
    const isInside = holds(this.phone.screen.boxOf(view), point, view)
    // Without clipping, children may stick out of this box and still be hit.
    if (!isInside && clips(view)) return undefined
    for (const child of pointerEvents === 'box-only' ? [] : fromFrontToBack(view)) {
      const found = this.viewAt(point, child)
      if (found) return found
    }
    return isInside && pointerEvents !== 'box-none' && display !== 'contents' ? view : undefined
  }

  send(phase: 'Start' | 'Move' | 'End', view: View, { x, y }: Point) {
    const { screen, clock, fabric } = this.phone
    const box = screen.boxOf(view)
    const place = { pageX: x, pageY: y, locationX: x - box.x, locationY: y - box.y }
    const finger = { identifier: 0, target: view.tag, timestamp: clock.now, ...place }
    const event = { ...finger, changedTouches: [finger], touches: phase === 'End' ? [] : [finger] }
    fabric.fire(view, `topTouch${phase}`, event, phase === 'Move' ? 'continuous' : 'discrete')
  }

  /** Says whether it has moved. */
  scrollTo(scroll: View, wanted: Point) {
    const range = rangeOf(scroll)
    const offset = { x: Math.max(0, Math.min(wanted.x, range.x)), y: Math.max(0, Math.min(wanted.y, range.y)) }
    // Less than half a unit doesn't count as a move, which lets a caller that repeats reveal until
    // it returns false come to an end.
    if (Math.hypot(offset.x - scroll.scroll.x, offset.y - scroll.scroll.y) < 0.5) return false
    scroll.scroll = offset
    const event = {
      contentOffset: offset,
      contentSize: contentOf(scroll),
      layoutMeasurement: scroll.box,
      contentInset: { top: 0, left: 0, right: 0, bottom: 0 },
      velocity: { x: 0, y: 0 },
      responderIgnoreScroll: true,
    }
    this.phone.noteChange()
    this.phone.later(() => {
      this.phone.fabric.fire(scroll, 'topScroll', event)
      this.phone.fabric.fire(scroll, 'topMomentumScrollEnd', event)
    })
    return true
  }

  /** Scrolls a view to the middle of what can be seen of its lists: if it is cut off there, or always. */
  reveal(view: View, when: 'if cut off' | 'always' = 'if cut off') {
    const { screen } = this.phone
    const free = this.phone.freeArea()
    let hasMoved = false
    // From the inside out, with boxes read anew for each list, as scrolling an inner one can move
    // the view.
    for (const scroll of lineOf(view.parent).filter(isScroll)) {
      const [axis, size] = scrollsDown(scroll) ? (['y', 'height'] as const) : (['x', 'width'] as const)
      const [box, frame] = [screen.boxOf(view), screen.boxOf(scroll)]
      const start = Math.max(frame[axis], free[axis])
      const end = Math.min(frame[axis] + frame[size], free[axis] + free[size])
      if (when === 'if cut off' && box[axis] >= start - 1 && box[axis] + box[size] <= end + 1) continue
      // At offset 100, with the view's middle at 700 and a free stretch from 100 to 500, this
      // gives 100 + 700 - 300 = 500.
      const offset = scroll.scroll[axis] + middleOf(box)[axis] - (start + end) / 2
      if (this.scrollTo(scroll, { ...scroll.scroll, [axis]: offset })) hasMoved = true
    }
    return hasMoved
  }
}
