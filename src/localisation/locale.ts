import { getDeviceLanguage } from '@/platform/locale'
import { setPageLanguage } from '@/platform/pageLanguage'
import { getTexts, isLanguage, loadTexts } from './languages'

const defaultLocale = 'en'
let currentLocale = defaultLocale
let currentTexts = getTexts(defaultLocale)
let lastChange = 0

/** A language, perhaps with a region ("nl-BE"), exactly as the user's record holds it. */
export const getCurrentLocale = () => currentLocale

export const getCurrentTexts = () => currentTexts

/** Comes into force as soon as its texts are there. Screens show the new language when they are next drawn. */
export async function setLocale(locale: string): Promise<void> {
  const change = (lastChange += 1)
  await loadTexts(languageOf(locale))
  // A later change may have been quicker.
  if (change !== lastChange) return
  currentLocale = locale
  currentTexts = getTexts(languageOf(locale))
  // A language without texts of its own is shown in English.
  setPageLanguage(currentTexts === getTexts(defaultLocale) ? defaultLocale : locale)
}

/** The device's language as long as nobody has signed in. */
export function setDefaultLocale(): Promise<void> {
  const language = getDeviceLanguage()?.slice(0, 2) ?? defaultLocale
  return setLocale(isLanguage(language) ? language : defaultLocale)
}

/** "nl" of "nl-BE". */
export const languageOf = (locale: string) => locale.split('-', 1)[0] ?? locale
