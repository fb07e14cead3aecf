import type { Plural, TranslationKey } from './catalogue'
import { en } from './catalogues/en'
import { getCurrentTexts } from './locale'
import { formatNumber } from './numbers'

/** Fills the "{{name}}" places of a text; `count` also chooses between its one and other forms. */
export type Values = { readonly count?: number; readonly [name: string]: string | number | null | undefined }

let texts = getCurrentTexts()
/** Entries found since the language last changed: screens ask for the same few hundred at each drawing. */
const found = new Map<string, string | Plural>()

/**
 * The text of a key in the user's language, or else in English.
 * No key gives an empty text, so that a message without words needs no test of its own.
 */
export function translate(key: TranslationKey | '' | null | undefined, values?: Values): string {
  if (!key) return ''
  const entry = findEntry(key)
  if (entry === undefined) return `[missing "${key}" translation]`
  const text = typeof entry === 'string' ? entry : entry[values?.count === 1 ? 'one' : 'other']
  return text.includes('{{') ? fill(text, values) : text
}

export { translate as t }

/** For keys made from the service's data, such as the language code of a contact. */
export const isTranslationKey = (text: string): text is TranslationKey => findEntry(text) !== undefined

function findEntry(key: string) {
  if (texts !== getCurrentTexts()) {
    texts = getCurrentTexts()
    found.clear()
  }
  const known = found.get(key)
  if (known !== undefined) return known
  const entry = entryAt(texts, key) ?? entryAt(en, key)
  if (entry !== undefined) found.set(key, entry)
  return entry
}

function entryAt(tree: object, key: string) {
  let node: unknown = tree
  for (const name of key.split('.')) {
    // Own members only: a language code from outside may read "constructor".
    if (typeof node !== 'object' || node === null || !Object.hasOwn(node, name)) return undefined
    node = (node as Record<string, unknown>)[name]
  }
  return typeof node === 'string' || isPlural(node) ? node : undefined
}

const isPlural = (node: unknown): node is Plural => typeof node === 'object' && node !== null && 'other' in node

// One pass, so that braces or dollar signs in a customer's name stay what they are.
const fill = (text: string, values: Values = {}) =>
  text.replace(/\{\{(\w+)\}\}/g, (_place, name: string) => {
    const value = values[name] ?? ''
    return typeof value === 'number' ? formatNumber(value) : value
  })
