/**
 * The second half of a double press must do nothing on what the first has brought up or uncovered. `PressGuard` reports
 * every press here and holds the stray ones back; whatever comes and goes over a screen calls `noteViewChange`. A button
 * that makes way for another ("Stop" for "Start", a removed row for the next) needs no call: it is missed here.
 */

/** Longer than a double press, shorter than it takes to read what has appeared and answer it. */
export const DOUBLE_PRESS_MS = 500

/** How far from the first half the second may land. */
const REACH = { finger: 30, mouse: 10 }

interface Press {
  by: keyof typeof REACH
  x: number
  y: number
  /** The event's own: a busy device handles it much later. */
  time: number
  /** The view under it. */
  target?: { readonly isConnected: boolean }
}

/** The last press that has counted. */
let last: Press | undefined
let hasViewChanged = false
let viewChanges = 0
let isSecond = false
let counts = true
/** By `performance.now()`: a dialog of the system says neither where nor when it was touched. */
let pressedAt = -Infinity
let answeredAt = -Infinity

const isRecent = (time: number) => performance.now() - time < DOUBLE_PRESS_MS

/** Something else may lie under the finger now. */
export function noteViewChange() {
  hasViewChanged = true
  viewChanges += 1
}

/** For a press that has to wait: whether the user still looks at what was pressed. */
export const countViewChanges = () => viewChanges

/** Whether the press being handled came quickly after another on the same spot. Never true for a key. */
export const isSecondPress = () => isSecond

export const isStrayPress = () => isSecond && hasViewChanged

export function beginPress(press: Press) {
  const isRepeated =
    last !== undefined &&
    press.time - last.time < DOUBLE_PRESS_MS &&
    Math.hypot(press.x - last.x, press.y - last.y) <= REACH[press.by]
  if (isRepeated && last?.target?.isConnected === false) hasViewChanged = true
  isSecond = isRepeated || isRecent(answeredAt)
  // A stray press prolongs nothing: who keeps pressing gets through.
  counts = !isStrayPress()
  if (!counts) return
  last = press
  hasViewChanged = false
}

/** The time to the next press counts from here. */
export function liftPress(time: number) {
  if (!last || !counts) return
  last.time = time
  pressedAt = performance.now()
}

/** What is activated from now on isn't activated by that press. */
export function endPress() {
  isSecond = false
}

/** Whether a dialog of the system was answered so soon after a press, or after another's answer, that nobody has read it. */
export const isStrayAnswer = () => isRecent(pressedAt) || isRecent(answeredAt)

/** A dialog of the system has closed under the finger. */
export function noteSystemAnswer() {
  answeredAt = performance.now()
  noteViewChange()
}
