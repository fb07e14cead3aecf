/** Less than this is a press with an unsteady hand. */
const SLOP = 8
/** This much of a page's width turns it. */
const TURNS_AT = 0.15

/**
 * A browser scrolls for a finger and a wheel, but not for a mouse that drags. This lets one drag a sideways scroll view
 * whose pages are as wide as itself, until the function that it gives back is called.
 */
export function dragPagesByMouse(scrollView: unknown): () => void {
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
    style.scrollSnapType = 'none'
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

  // Only for the next finger or wheel: any earlier it would turn the slide back to the nearest page.
  const snapAgain = () => {
    if (!start) style.scrollSnapType = ''
  }

  // The row moves with the mouse, so letting go would press it.
  const dropClick = (event: MouseEvent) => {
    if (hasDragged && event.detail > 0) event.stopPropagation()
  }

  scrollView.addEventListener('pointerdown', begin, options)
  scrollView.addEventListener('click', dropClick, options)
  scrollView.addEventListener('wheel', snapAgain, { ...options, passive: true })
  window.addEventListener('pointermove', move, options)
  window.addEventListener('pointerup', end, options)
  return () => ending.abort()
}
