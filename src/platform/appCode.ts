/** A phone has all of the app's code from the start. */
export function prepareCodeLoading(): void {}

export const fetchScreensQuietly = (): (() => void) => () => {}
