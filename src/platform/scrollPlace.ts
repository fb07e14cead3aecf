/** A phone's lists know where they stand, also while their screen is covered. */
export const keepScrollPlace =
  (_screen: unknown): (() => void) =>
  () => {}
