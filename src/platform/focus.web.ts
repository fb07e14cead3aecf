const REACHABLE = 'button, input, textarea, a[href], [tabindex]:not([tabindex="-1"])'

/**
 * Keeps the keyboard inside one element: Tab and the up and down arrows go round its buttons and fields. Gives back the
 * function that ends this and returns the focus to where it was.
 */
export function holdFocus(element: unknown): () => void {
  if (!(element instanceof HTMLElement)) return () => {}
  const before = document.activeElement
  const reachable = () => [...element.querySelectorAll<HTMLElement>(REACHABLE)]

  const move = (event: KeyboardEvent) => {
    const forward = event.key === 'ArrowDown' || (event.key === 'Tab' && !event.shiftKey)
    if (!forward && event.key !== 'ArrowUp' && event.key !== 'Tab') return
    event.preventDefault()
    const stops = reachable()
    const place = stops.indexOf(document.activeElement as HTMLElement)
    stops.at((place + (forward ? 1 : place < 0 ? 0 : -1)) % stops.length)?.focus()
  }

  document.addEventListener('keydown', move, true)
  if (!element.contains(document.activeElement)) reachable()[0]?.focus()
  return () => {
    document.removeEventListener('keydown', move, true)
    if (before instanceof HTMLElement && before.isConnected) before.focus()
  }
}
