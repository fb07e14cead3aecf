/** A phone has no keyboard focus to keep in place. */
export const holdFocus =
  (_element: unknown): (() => void) =>
  () => {}
