/**
 * The phone's back button in a browser: the browser's own one, and the Escape key. The handler registered last is asked
 * first; one that answers true has handled the press.
 */
const handlers: (() => boolean)[] = []

function pressBack() {
  for (const handler of handlers.toReversed()) if (handler()) return
}

const isTextField = (target: unknown) => target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement

window.addEventListener('keydown', (event) => {
  // Whoever has used the key itself has said so.
  if (event.key === 'Escape' && !event.defaultPrevented && !isTextField(event.target)) pressBack()
})

// A text field keeps its keys to itself, so this one is caught on its way there.
window.addEventListener('keydown', escapeFromField, true)

/**
 * On a phone the first press only puts the keyboard away. So here it only leaves the field, and no form goes with one
 * key. A dialog holds on to the focus, and closes at once.
 */
function escapeFromField(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.isComposing || !isTextField(event.target)) return
  // The browser would empty a search field.
  event.preventDefault()
  if (event.target.closest('[role=dialog]')) pressBack()
  else event.target.blur()
}

/** Marks an entry of the browser's history above the one that the page was opened with: going back from it leaves nothing. */
const ABOVE = 'above'
let isLeaving = false

function standAbove() {
  if (history.state !== ABOVE) history.pushState(ABOVE, '')
}

// Browsers pass over entries that a page adds before anybody has touched it.
window.addEventListener('pointerdown', standAbove)

window.addEventListener('popstate', () => {
  if (history.state === ABOVE) return
  isLeaving = false
  pressBack()
  // Without a connection there would be no way back to the page, and to what was typed in it.
  if (isLeaving && navigator.onLine) history.back()
  else standAbove()
})

export function onHardwareBack(handler: () => boolean): () => void {
  handlers.push(handler)
  return () => {
    const place = handlers.lastIndexOf(handler)
    if (place >= 0) handlers.splice(place, 1)
  }
}

/** Only the browser's own button leads out of the page: after the Escape key the app stays on its home screen. */
export const leaveApp = () => {
  isLeaving = true
}
