/** A browser's window is turned by nobody but its user. */
export const lockToPortrait = async () => {}
export const lockToLandscape = async () => {}
export const unlockOrientation = async () => {}
