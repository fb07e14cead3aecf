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

/** Neither keys nor presses reach what is in the element, until the function that this gives back is called. */
export function keepOutOfReach(element: unknown): () => void {
  if (!(element instanceof HTMLElement)) return () => {}
  element.inert = true
  return () => {
    element.inert = false
  }
}

/** A press on "Save" has taken the focus from the field with the cursor. */
let moved: { from: EventTarget | null; to: EventTarget | null } | undefined
window.addEventListener('focusout', ({ target, relatedTarget }) => {
  moved = { from: target, to: relatedTarget }
})

/** Takes the cursor out of what is being locked. Gives back what puts it where it was. */
export function liftCursor(element: unknown): () => void {
  const focused = document.activeElement
  const holder = [focused, moved?.to === focused ? moved?.from : null].find(
    (one) => one instanceof HTMLElement && element instanceof HTMLElement && element.contains(one),
  ) as HTMLElement | undefined
  holder?.blur()
  return () => holder?.focus({ preventScroll: true })
}

const lastFocused = new WeakMap<HTMLElement, HTMLElement>()

const isInReach = (element?: Element | null): element is HTMLElement =>
  element instanceof HTMLElement && element !== document.body && element.isConnected && !element.closest('[inert]')

/** A button may go and come again while its screen is renewed, as "Edit" does. */
function findAgain(screen: HTMLElement, element?: HTMLElement) {
  if (!element?.ariaLabel || element.isConnected) return element
  return [...screen.querySelectorAll(REACHABLE)].find((one) => one.ariaLabel === element.ariaLabel && isInReach(one))
}

/**
 * For a screen that has come to the front. Until the user does something, a focus that loses its place goes to where it
 * last was in this screen, or to the screen's start. Gives back the function to call when the screen leaves the front.
 */
export function takeFocus(screen: unknown): () => void {
  if (!(screen instanceof HTMLElement)) return () => {}
  const remember = ({ target }: FocusEvent) => {
    if (target instanceof HTMLElement && target !== screen) lastFocused.set(screen, target)
  }
  const place = () => {
    if (isInReach(document.activeElement) && document.activeElement !== screen) return
    const last = findAgain(screen, lastFocused.get(screen))
    // On a touch screen a text field would bring its keyboard up unasked.
    const opensKeyboard = last?.matches('input, textarea') && matchMedia('(pointer: coarse)').matches
    if (isInReach(last) && !opensKeyboard) last.focus({ preventScroll: true })
    if (isInReach(document.activeElement)) return
    // Only for the moment: a press on the screen's background must not take the focus from a field.
    screen.tabIndex = -1
    screen.addEventListener('blur', () => screen.removeAttribute('tabindex'), { once: true })
    screen.focus({ preventScroll: true })
  }
  const changes = new MutationObserver(place)
  const inFront = new AbortController()
  const options = { capture: true, signal: inFront.signal }
  screen.addEventListener('focusin', remember, options)
  for (const type of ['keydown', 'pointerdown']) screen.addEventListener(type, () => changes.disconnect(), options)
  // By the next frame the screens around this one are in reach too, and a field that wants the focus has taken it.
  const frame = requestAnimationFrame(() => {
    place()
    changes.observe(screen, { childList: true, subtree: true })
  })
  return () => {
    cancelAnimationFrame(frame)
    changes.disconnect()
    inFront.abort()
  }
}

/** Not `selectTextOnFocus`, which selects by a timer: on a busy device that comes after the first key, and takes it. */
export const selectsOnFocus = { dataSet: { selectsOnFocus: true } }

window.addEventListener('focusin', ({ target }) => {
  if (!(target instanceof HTMLInputElement) || !target.dataset['selectsOnFocus']) return
  target.select()
  // Safari places its cursor after the focus.
  const again = setTimeout(() => target.select())
  for (const type of ['keydown', 'input', 'blur'])
    target.addEventListener(type, () => clearTimeout(again), { once: true })
})

/** A press would put the cursor into the field that has the focus already, and a full field takes no key there. */
function keepSelected(event: MouseEvent) {
  const { target } = event
  if (!(target instanceof HTMLInputElement) || !target.dataset['selectsOnFocus']) return
  if (target !== document.activeElement || target.value.length !== target.maxLength) return
  event.preventDefault()
  target.select()
}
window.addEventListener('mousedown', keepSelected, true)
