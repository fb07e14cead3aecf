/** Answers true when it has used the key. */
export type KeyHandler = (key: string, isShiftHeld: boolean) => boolean

/** Parts that are only drawn in a browser ask for this: a phone's keys don't reach them. */
export const onKeysIn =
  (_element: unknown, _handler: KeyHandler): (() => void) =>
  () => {}
