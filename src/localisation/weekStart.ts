import { getDeviceLanguage } from '@/platform/locale'
import { getDateLocale } from './dateLocale'
import { getCurrentLocale, languageOf } from './locale'

interface WeekInfo {
  /** Monday is 1, Sunday 7. */
  firstDay: number
}

/** The day with which a calendar starts its weeks in the user's region. Sunday is 0. */
export function getFirstWeekday(locale = getCurrentLocale()): number {
  const device = getDeviceLanguage() ?? locale
  // A bare language takes the region of a device that speaks it. English is spoken everywhere.
  const tag = locale === 'en' || locale === languageOf(device) ? device : locale
  return (weekInfoOf(tag)?.firstDay ?? getDateLocale(tag)?.options?.weekStartsOn ?? 0) % 7
}

/** Not every browser knows, and older ones tell it in another way. */
function weekInfoOf(tag: string): WeekInfo | undefined {
  try {
    const locale: { language: string; getWeekInfo?: () => WeekInfo; weekInfo?: WeekInfo } = new Intl.Locale(tag)
    return locale.getWeekInfo?.() ?? locale.weekInfo
  } catch {
    return undefined
  }
}
