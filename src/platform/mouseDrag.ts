/** A phone snaps only where a finger lets go. */
export function pauseSnapping(_scrollView: unknown) {}

/** A finger drags a phone's scroll view by itself. */
export const dragPagesByMouse =
  (_scrollView: unknown, _onGrab: () => void): (() => void) =>
  () => {}
