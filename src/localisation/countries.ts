import { getTexts } from './languages'

/** Names by two capital letters, in the order in which they are offered. */
export type Countries = Readonly<Record<string, string>>

/** The names that French addresses have always shown; the catalogue has newer ones. */
const frenchNames = { MK: 'Macédoine', SZ: 'Swaziland', CZ: 'République tchèque' }

const tables = new WeakMap<object, Countries>()

/**
 * Countries are named in Dutch, French or else English. The names are the catalogue's, so a language's texts must have
 * been loaded, as the user's own are.
 */
export function mapCountriesForDeviceLanguage(language = 'en'): Countries {
  const known = ['nl', 'fr'].find((code) => code === language.toLowerCase().split('-')[0]) ?? 'en'
  const texts = getTexts(known)
  const table =
    tables.get(texts) ??
    createTable({ ...texts, ...(texts !== getTexts('en') && known === 'fr' && frenchNames) }, known)
  tables.set(texts, table)
  return table
}

function createTable(texts: object, language: string): Countries {
  const { compare } = new Intl.Collator(language, { sensitivity: 'base' })
  const names = Object.entries(texts).filter((entry): entry is [string, string] => /^[A-Z]{2}$/.test(entry[0]))
  return Object.fromEntries(names.sort(([, one], [, other]) => compare(one, other)))
}

export const getCountriesList = (language?: string) =>
  Object.entries(mapCountriesForDeviceLanguage(language)).map(([code, name]) => ({ code, name }))

export function getCountryNameForCode(code: string | null | undefined, language?: string): string | undefined {
  if (!code) throw new Error('countryCode must be provided.')
  return mapCountriesForDeviceLanguage(language)[code.toUpperCase()]
}

export function getCountryForCode(code: string | null | undefined, language?: string) {
  const name = getCountryNameForCode(code, language)
  return code && name ? { code: code.toUpperCase(), name } : null
}
