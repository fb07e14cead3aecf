import { hasThousandsMark, numberToText } from '@/localisation/numbers'

// A number text is what number fields report: digits with at most one point, such as "12.5", or "12." on the way there.

export const isValid = (text: string, isNegativeAllowed = false) =>
  (isNegativeAllowed ? /^-?[0-9.,]*$/ : /^[0-9.,]*$/).test(text)

export const isValidInteger = (text: string) => /^[0-9]+$/.test(text)

/** Groups of thousands with one mark, then the other mark and the decimals. */
const GROUPED = /^([1-9]\d{0,2}(?:([.,])\d{3})(?:\2\d{3})*)(?!\2)[.,](\d*)$/

/** Turns what was typed into a number text; null for nothing. "1.000.000" and "1,234,56" stay, to be refused. */
export function transformNumber(text: string): string | null {
  if (text === '') return null
  if (text.startsWith('-')) return `-${transformNumber(text.slice(1)) ?? ''}`
  const [, groups, , decimals] = GROUPED.exec(text) ?? []
  if (groups) return `${groups.replace(/\D/g, '')}.${decimals}`
  const [whole = '', ...rest] = text.split(/[.,]/)
  if (rest.length > 1 && hasThousandsMark(text)) return text
  const digits = whole.length > 1 ? whole.replace(/^0/, '') : whole || '0'
  return rest.length > 0 ? `${digits}.${rest.join('')}` : digits
}

/** The number that a number text stands for; null for none, and for a minus sign alone. */
export function readNumber(text: string | number | null | undefined): number | null {
  const number = Number.parseFloat(String(text))
  return Number.isFinite(number) ? number : null
}

export const textOfNumber = (value: string | number | null | undefined) =>
  typeof value === 'number' ? numberToText(value) : (value ?? '')

/** Whether something was put in or taken out anywhere but at the end. */
export function isEditInside(before: string, after: string): boolean {
  const [short, long] = before.length < after.length ? [before, after] : [after, before]
  const same = short.split('').findIndex((sign, place) => sign !== long[place])
  return same >= 0 && long.endsWith(short.slice(same))
}

/**
 * A field shows a point for a typed comma, so "1,000.50" typed key by key would never hold two different marks. This
 * puts the marks back as they were typed, for as long as the text only grows or shrinks at its end.
 */
export function withTypedMarks(text: string, typedBefore: string): string {
  const shown = transformNumber(typedBefore) ?? ''
  const firstMark = /^-?[1-9]\d{0,2}([.,])/.exec(typedBefore)?.[1]
  if (!firstMark || GROUPED.test(typedBefore.replace('-', ''))) return text
  if (text.startsWith(shown)) return typedBefore + text.slice(shown.length)
  return shown.startsWith(text) ? text.replace('.', firstMark) : text
}
