import { getDeviceLanguage } from '@/platform/locale'
import { firstWeekdayIn } from '@/platform/weekInfo'
import { getDateLocale } from './dateLocale'
import { getCurrentLocale, languageOf } from './locale'

/** The day with which a calendar starts its weeks in the user's region. Sunday is 0. */
export function getFirstWeekday(locale = getCurrentLocale()): number {
  const device = getDeviceLanguage() ?? locale
  // A bare language takes the region of a device that speaks it. English is spoken everywhere.
  const tag = locale === 'en' || locale === languageOf(device) ? device : locale
  return firstWeekdayIn(tag) ?? getDateLocale(tag)?.options?.weekStartsOn ?? 0
}
