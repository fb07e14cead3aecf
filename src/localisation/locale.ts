import { getDeviceLanguage } from '@/platform/locale'

/** The languages that have a catalogue. "kl" is English in older words. */
export const languages = ['en', 'fr', 'nl', 'it', 'es', 'de', 'kl'] as const
export type Language = (typeof languages)[number]

export const isLanguage = (text: string): text is Language => (languages as readonly string[]).includes(text)

const defaultLocale: Language = 'en'
let currentLocale: string = defaultLocale

/** A language, perhaps with a region ("nl-BE"), exactly as the user's record holds it. */
export const getCurrentLocale = () => currentLocale

/** Screens show the new language when they are next drawn. */
export function setLocale(locale: string) {
  currentLocale = locale
}

/** The device's language as long as nobody has signed in. */
export function setDefaultLocale() {
  const language = getDeviceLanguage()?.slice(0, 2) ?? defaultLocale
  setLocale(isLanguage(language) ? language : defaultLocale)
}

/** "nl" of "nl-BE". */
export const languageOf = (locale: string) => locale.split('-', 1)[0] ?? locale
