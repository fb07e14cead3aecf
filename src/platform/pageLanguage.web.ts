/** Screen readers, hyphenation and the browser's offer to translate go by the page's language. */
export const setPageLanguage = (locale: string): void =>
  globalThis.document?.documentElement.setAttribute('lang', locale)
