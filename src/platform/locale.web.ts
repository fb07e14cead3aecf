/** The first language that the user has chosen for the browser, such as "nl-BE". */
export const getDeviceLanguage = (): string | undefined => globalThis.navigator?.language || undefined
