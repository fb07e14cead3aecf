import { getCurrentLocale, languageOf } from './locale'

/** Making a formatter costs far more than using it, and lists show one amount a row. */
const formatters = new Map<string, Intl.NumberFormat | undefined>()

/** Undefined when the platform can't make it, as for a currency that it doesn't know. */
export function findFormatter(locale: string, options: Intl.NumberFormatOptions) {
  const language = languageOf(locale)
  const name = [language, ...Object.entries(options)].join(' ')
  if (!formatters.has(name)) formatters.set(name, makeFormatter(language, options))
  return formatters.get(name)
}

function makeFormatter(language: string, options: Intl.NumberFormatOptions) {
  try {
    // Greenland writes 1.234,50, but the texts of "kl" are English.
    return new Intl.NumberFormat(language === 'kl' ? 'en' : language, options)
  } catch {
    return undefined
  }
}

/** For a text, as people of that language write it: "12,345.5", "12.345,5". One that was typed as "62.50" keeps its zero. */
export function formatNumber(number: number | string, locale = getCurrentLocale()) {
  const text = typeof number === 'number' ? numberToText(number) : number
  const minimumFractionDigits = /\.(\d+)\s*$/.exec(text)?.[1]?.length ?? 0
  return findFormatter(locale, { minimumFractionDigits, maximumFractionDigits: 20 })?.format(Number(text)) ?? text
}

/** All of a number's digits, with a point: `String` alone writes 0.0000001 as "1e-7", which no number field takes. */
export function numberToText(number: number): string {
  const text = String(number)
  const [, sign, first, rest = '', exponent] = /^(-?)(\d)(?:\.(\d+))?e(.+)$/.exec(text) ?? []
  if (!exponent) return text
  const [digits, power] = [first + rest, Number(exponent)]
  return sign + (power < 0 ? `0.${'0'.repeat(-power - 1)}${digits}` : digits.padEnd(power + 1, '0'))
}

/** Of a typed number. "1,250" and "1.250" are more than a thousand to some people, and little more than one to others. */
export const hasThousandsMark = (typed: string) => /^-?[1-9]\d{0,2}[.,'\s]\d{3}([.,'\s][\d.,'\s]*)?$/.test(typed.trim())
