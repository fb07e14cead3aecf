import { getCurrentLocale } from './locale'
import { findFormatter } from './numbers'

/** Older records hold the amount as a text. */
type MaybeMoney = { readonly amount?: number | string | null; readonly currency?: string | null } | null | undefined

/** The amount as people of that language write it: "€1,234.50", "€ 1.234,50". */
export function formatMoney(money: MaybeMoney, locale = getCurrentLocale()) {
  const amount = Number(money?.amount ?? Number.NaN)
  if (Number.isNaN(amount)) return ''
  const currency = money?.currency ?? ''
  const formatter = currency ? findFormatter(locale, { style: 'currency', currency }) : undefined
  if (formatter) return formatter.format(amount)
  // An amount that stands without its currency is still worth more than a failed screen.
  const plain =
    findFormatter(locale, { minimumFractionDigits: 2, maximumFractionDigits: 2 })?.format(amount) ?? amount.toFixed(2)
  return currency ? `${plain} ${currency}` : plain
}

/** Short labels to put beside a bare amount. */
export const currencyTypes = {
  BAM: 'KM',
  CAD: '$ (Canada)',
  CHF: 'CHF',
  CLP: '$ (Chile)',
  CNY: '¥ (China)',
  COP: '$ (COP)',
  CZK: 'Kč',
  DKK: 'kr',
  EUR: '€',
  GBP: '£',
  INR: 'INR',
  ISK: 'kr',
  JPY: '¥ (Japan)',
  MAD: 'MAD',
  MXN: '$ (Mexico)',
  NOK: 'kr',
  PEN: 'S/.',
  PLN: 'zł',
  RON: 'lei',
  SEK: 'kr',
  TRY: 'lira',
  USD: '$ (USA)',
  ZAR: 'R',
  DEFAULT: '€',
} as const

/** A currency without a label of its own is named by its code: a wrong sign would be a wrong amount. */
export function mapCurrencyToSymbol(code?: string | null): string {
  if (!code) return currencyTypes.DEFAULT
  const currency = code.toUpperCase()
  return currency in currencyTypes ? currencyTypes[currency as keyof typeof currencyTypes] : currency
}
