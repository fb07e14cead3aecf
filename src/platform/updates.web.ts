/** A browser loads the newest version with the page. */
export const syncUpdates = (_options: { staging: boolean }) => {}
