/** Tells screen readers which language the app speaks. On a phone they go by the phone's own. */
export const setPageLanguage = (_locale: string): void => {}
