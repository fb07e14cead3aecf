/**
 * A browser has no back button of the phone's kind: the Escape key stands in for it. The handler registered last is
 * asked first; one that answers true has handled the press.
 */
const handlers: (() => boolean)[] = []

function pressBack(event: KeyboardEvent) {
  // A text field or a dialog that has used the key itself has said so.
  if (event.key !== 'Escape' || event.defaultPrevented) return
  for (const handler of handlers.toReversed()) if (handler()) return
}

export function onHardwareBack(handler: () => boolean): () => void {
  if (handlers.length === 0) window.addEventListener('keydown', pressBack)
  handlers.push(handler)
  return () => {
    const place = handlers.lastIndexOf(handler)
    if (place >= 0) handlers.splice(place, 1)
    if (handlers.length === 0) window.removeEventListener('keydown', pressBack)
  }
}

/** A page can't leave the browser: the app stays on its home screen. */
export const leaveApp = () => {}
