/** A browser has no launch picture. */
export const keepSplash = () => {}

export const hideSplash = () => {}
