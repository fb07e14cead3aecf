import {
  dateToExtraLongDateString,
  dateToExtraLongDateStringWithoutYear,
  getYear,
  isToday,
  isTomorrow,
  isYesterday,
} from '@/localisation/dates'
import { translate } from '@/localisation/translate'

/** "Today", "Yesterday", "Tomorrow"; further away "Monday, January 5th", with its year when that isn't the present one. */
export function formatDateToHumanisedString(date: Date): string {
  if (isToday(date)) return translate('date.today')
  if (isYesterday(date)) return translate('date.yesterday')
  if (isTomorrow(date)) return translate('date.tomorrow')
  return getYear(date) === getYear(new Date())
    ? dateToExtraLongDateStringWithoutYear(date)
    : dateToExtraLongDateString(date)
}
