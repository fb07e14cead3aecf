interface WeekInfo {
  /** Monday is 1, Sunday 7. */
  firstDay: number
}

/** Sunday is 0. Not every browser knows, and older ones tell it in another way. */
export function firstWeekdayIn(locale: string): number | undefined {
  try {
    const known: { language: string; getWeekInfo?: () => WeekInfo; weekInfo?: WeekInfo } = new Intl.Locale(locale)
    const week = known.getWeekInfo?.() ?? known.weekInfo
    return week && week.firstDay % 7
  } catch {
    return undefined
  }
}
