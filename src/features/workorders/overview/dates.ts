import { getMonth, isoToDate, isThisMonth, isThisWeek, isToday, isTomorrow, isYesterday } from '@/localisation/dates'
import type { WorkOrder } from '@/records/types/workOrders'

export const SECTION_HEADER_TITLES = {
  TODAY: 'today',
  TOMORROW: 'tomorrow',
  YESTERDAY: 'yesterday',
  THIS_WEEK: 'this_week',
  THIS_MONTH: 'this_month',
} as const

type NamedTitle = (typeof SECTION_HEADER_TITLES)[keyof typeof SECTION_HEADER_TITLES]

export interface DateSection<Row = WorkOrder> {
  /** A name, or the number of a month of any year: 0 for January. */
  readonly title: NamedTitle | `${number}`
  readonly data: readonly Row[]
}

const holds: Record<NamedTitle, (date: Date) => boolean> = {
  today: isToday,
  tomorrow: isTomorrow,
  yesterday: isYesterday,
  this_week: isThisWeek,
  this_month: isThisMonth,
}

const NAMED = {
  upcoming: ['today', 'tomorrow', 'this_week', 'this_month'],
  past: ['yesterday', 'this_week', 'this_month'],
} as const

export type Side = keyof typeof NAMED

/** A work order goes to the first named section that holds its start, else to its month. Months follow as they occur. */
export function toDateSections(side: Side, workOrders: readonly WorkOrder[]): readonly DateSection[] {
  const named: readonly NamedTitle[] = NAMED[side]
  const sections = new Map<DateSection['title'], WorkOrder[]>(named.map((title) => [title, []]))
  // All rows come by here whenever a page joins them, so each day is placed once.
  const titlesByDay = new Map<number, DateSection['title']>()
  for (const workOrder of workOrders) {
    const day = isoToDate(workOrder.starts_at).setHours(0, 0, 0, 0)
    const title = titlesByDay.get(day) ?? named.find((name) => holds[name](new Date(day))) ?? `${getMonth(day)}`
    titlesByDay.set(day, title)
    const rows = sections.get(title) ?? []
    rows.push(workOrder)
    sections.set(title, rows)
  }
  return [...sections].flatMap(([title, data]) => (data.length > 0 ? { title, data } : []))
}
