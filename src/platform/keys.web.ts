import type { KeyHandler } from '@/platform/keys'

/**
 * Hands over the keys pressed while the focus is inside one element, before anybody else hears of them. A key that the
 * handler has used does nothing more.
 */
export function onKeysIn(element: unknown, handler: KeyHandler): () => void {
  if (!(element instanceof HTMLElement)) return () => {}
  const press = (event: KeyboardEvent) => {
    if (!(event.target instanceof Node) || !element.contains(event.target)) return
    if (event.ctrlKey || event.altKey || event.metaKey || !handler(event.key, event.shiftKey)) return
    event.preventDefault()
    event.stopPropagation()
  }
  // On the window: `holdFocus` takes the up and down arrows at the document.
  window.addEventListener('keydown', press, true)
  return () => window.removeEventListener('keydown', press, true)
}
