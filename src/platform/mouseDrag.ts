/** A finger drags a phone's scroll view by itself. */
export const dragPagesByMouse =
  (_scrollView: unknown): (() => void) =>
  () => {}
