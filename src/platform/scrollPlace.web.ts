const lastScrolled = new WeakMap<HTMLElement, EventTarget>()

/**
 * For a screen that has come to the front. Gives back the function to call when it leaves the front.
 *
 * react-native-web reads a list's offset once more 100 ms after it was scrolled. A row that was pressed meanwhile has had
 * the screen covered, the offset reads 0, and the list would go on drawing its first rows, far out of sight. So it is
 * made to read again. This can go when the library leaves hidden lists alone.
 */
export function keepScrollPlace(screen: unknown): () => void {
  if (!(screen instanceof HTMLElement)) return () => {}
  const remember = ({ target }: Event) => {
    if (target) lastScrolled.set(screen, target)
  }
  screen.addEventListener('scroll', remember, true)
  const frame = requestAnimationFrame(() => lastScrolled.get(screen)?.dispatchEvent(new Event('scroll')))
  return () => {
    cancelAnimationFrame(frame)
    screen.removeEventListener('scroll', remember, true)
  }
}
