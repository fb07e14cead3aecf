/*
 * Turns a flat list of history entries into titled sections and writes the date on a card. Both
 * count calendar days back from now, so the same entry can get another text on another day.
 */
import { iconOf } from '@/extensions/activity/kinds'
import type { Activity, ActivityRecord, ActivitySection } from '@/extensions/activity/types'
import {
  dateToDistanceString,
  dateToRelativeDistanceString,
  differenceInCalendarDays,
  format,
  formats,
  isoToDate,
} from '@/localisation/dates'
import { translate } from '@/localisation/translate'

/**
 * Calendar days, not spans of 24 hours: ten to midnight is "yesterday" twenty minutes later.
 * Future dates give a negative number.
 */
const daysSince = (date: Date) => differenceInCalendarDays(new Date(), date)

/** What lies ahead counts to the past week. */
export function dateToSectionHeaderFormatString(date: Date): string {
  const days = daysSince(date)
  if (days === 0) return translate('date.today')
  if (days === 1) return translate('date.yesterday')
  // The limits must stay in rising order, as the first match wins. 40 days fails 7 and 31 and
  // stops at 93, which gives "3 months".
  if (days < 7) return translate('date.past_week')
  if (days < 31) return translate('date.past_month')
  if (days < 93) return translate('date.past_multiple_months', { months: 3 })
  if (days < 186) return translate('date.past_multiple_months', { months: 6 })
  if (days < 365) return translate('date.past_year')
  return translate('date.past_multiple_years', { years: Math.ceil(days / 365) })
}

/** Empty for a date that can't be read. */
export function dateToActivityItemFormatString(date: Date, locale?: string): string {
  const days = daysSince(date)
  if (days === 0) return dateToDistanceString(date, new Date(), locale)
  if (days < 7) return dateToRelativeDistanceString(date, new Date(), locale)
  return format(date, formats.LOCAL_DATE_TIME, locale)
}

/** In the order in which their titles first come up. An entry without a readable date stays with the one before it. */
export function toSections(entries: readonly ActivityRecord[]): readonly ActivitySection[] {
  const sections = new Map<string | undefined, Activity[]>()
  // Lives outside the loop so that an entry without a readable date can reuse the last title.
  let title: string | undefined
  for (const entry of entries) {
    const time = isoToDate(entry.recordedAt)
    if (!Number.isNaN(time.getTime())) title = dateToSectionHeaderFormatString(time)
    const data = sections.get(title) ?? []
    data.push({ ...entry, ...iconOf(entry.type) })
    // Setting a key again leaves its place in the `Map` unchanged, so the sections keep the order
    // of their first entry.
    sections.set(title, data)
  }
  return Array.from(sections, ([sectionTitle, data]) => ({ title: sectionTitle, data }))
}
