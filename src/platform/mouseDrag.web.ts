/** Less than this is a press with an unsteady hand. */
const SLOP = 8
/** This much of a page's width turns it. */
const TURNS_AT = 0.15

/**
 * Before a slide, and until the user next takes hold. A browser snaps anew whenever a page is drawn, and a slow one then
 * adds what is left of the slide to that.
 */
export function pauseSnapping(scrollView: unknown) {
  if (scrollView instanceof HTMLElement) scrollView.style.scrollSnapType = 'none'
}

/**
 * A browser scrolls for a finger and a wheel, but not for a mouse that drags. This lets one drag a sideways scroll view
 * whose pages are as wide as itself, until the function that it gives back is called. `onGrab` tells that any of
 * the three has taken hold.
 */
export function dragPagesByMouse(scrollView: unknown, onGrab: () => void): () => void {
  if (!(scrollView instanceof HTMLElement)) return () => {}
  const { style } = scrollView
  const ending = new AbortController()
  const options = { capture: true, signal: ending.signal }
  let start: { x: number; offset: number } | undefined
  let hasDragged = false

  const begin = ({ pointerType, button, clientX }: PointerEvent) => {
    hasDragged = false
    start = pointerType === 'mouse' && button === 0 ? { x: clientX, offset: scrollView.scrollLeft } : undefined
    snapAgain()
  }

  const move = ({ clientX }: PointerEvent) => {
    if (!start || (!hasDragged && Math.abs(clientX - start.x) < SLOP)) return
    hasDragged = true
    // Snapping would take back every step.
    pauseSnapping(scrollView)
    getSelection()?.removeAllRanges()
    scrollView.scrollLeft = start.offset + start.x - clientX
  }

  const end = ({ clientX }: PointerEvent) => {
    const from = start
    start = undefined
    if (!from || !hasDragged) return
    const { width } = scrollView.getBoundingClientRect()
    const share = (from.x - clientX) / width
    const page = Math.round(from.offset / width) + (Math.abs(share) < TURNS_AT ? 0 : Math.sign(share))
    // react-native-web has put a `scrollTo` of its own on the element, with other arguments.
    scrollView.scroll({ left: page * width, behavior: 'smooth' })
  }

  // Only for the next finger, wheel or key: any earlier it would turn the slide back to the nearest page.
  const snapAgain = () => {
    onGrab()
    if (!start) style.scrollSnapType = ''
  }

  // The row moves with the mouse, so letting go would press it.
  const dropClick = (event: MouseEvent) => {
    if (hasDragged && event.detail > 0) event.stopPropagation()
  }

  scrollView.addEventListener('pointerdown', begin, options)
  scrollView.addEventListener('click', dropClick, options)
  scrollView.addEventListener('wheel', snapAgain, { ...options, passive: true })
  scrollView.addEventListener('keydown', snapAgain, options)
  window.addEventListener('pointermove', move, options)
  window.addEventListener('pointerup', end, options)
  return () => ending.abort()
}
