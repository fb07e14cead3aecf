import { getCurrentLocale } from './locale'
import { findFormatter } from './numbers'

/** Without the dust of binary arithmetic, in which 0.07 * 100 is 7.000000000000001. */
const tidy = (number: number) => Number(number.toPrecision(15))

export const toPercent = (fraction: number) => tidy(fraction * 100)

export const toFraction = (percent: number) => tidy(percent / 100)

/** As people of that language write it: "5.5%", "5,5 %". A third is "33.33%"; a tax rate of 9.975% keeps its digits. */
export function formatPercent(fraction: number, locale = getCurrentLocale()) {
  const percent = toPercent(fraction)
  const maximumFractionDigits = Number(percent.toFixed(3)) === percent ? 3 : 2
  return findFormatter(locale, { style: 'percent', maximumFractionDigits })?.format(fraction) ?? `${percent}%`
}
