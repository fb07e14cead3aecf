import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import {
  getMonth,
  getStartOfDay,
  isoToDate,
  isThisMonth,
  isThisWeek,
  isToday,
  isTomorrow,
  isYesterday,
} from '@/localisation/dates'
import type { WorkOrder } from '@/records/types/workOrders'
import { selectWorkOrdersById } from '@/records/workOrders/selectors'
import type { StoredWorkOrder } from '@/records/workOrders/types'
import { actionCreators } from './actions'

const holds = {
  today: isToday,
  tomorrow: isTomorrow,
  yesterday: isYesterday,
  this_week: isThisWeek,
  this_month: isThisMonth,
}

type NamedTitle = keyof typeof holds

interface DateSection<Row = WorkOrder> {
  /** A name, or the number of a month of any year: 0 for January. */
  readonly title: NamedTitle | `${number}`
  readonly data: readonly Row[]
}

const NAMED = {
  upcoming: ['today', 'tomorrow', 'this_week', 'this_month'],
  past: ['yesterday', 'this_week', 'this_month'],
} as const

export type Side = keyof typeof NAMED

/** A work order goes to the first named section that holds its start, else to its month. Months follow as they occur. */
function toDateSections(side: Side, workOrders: readonly WorkOrder[]): readonly DateSection[] {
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

/** Today's cards, side by side, as one row of the list. */
interface CardRow {
  readonly type: 'horizontal'
  readonly id: 'today'
  readonly data: readonly WorkOrder[]
}

export type Row = WorkOrder | CardRow

/** Sections are made anew when the day has changed. */
const selectToday = () => getStartOfDay(new Date()).getTime()

function sideSelectors(side: Side) {
  const list = pagedIdsSelectors((state: RootState) => state.workOrders.overview[side])
  // A deleted work order has no record any more, and so leaves the list.
  const selectRecords = createListSelector([selectWorkOrdersById, list.selectIds], pickRecords<StoredWorkOrder>)
  return {
    ...list,
    selectSections: createSelector([selectRecords, selectToday], (records) => toDateSections(side, records)),
  }
}

const upcoming = sideSelectors('upcoming')

/** Today's work orders share a row, unless there are no others: then they have the whole list. */
const _selectUpcomingOverviewSections = createSelector(
  [upcoming.selectSections],
  (sections): readonly DateSection<Row>[] =>
    sections.map((section) =>
      section.title === 'today' && sections.length > 1
        ? { ...section, data: [{ type: 'horizontal', id: 'today', data: section.data }] }
        : section,
    ),
)

export const workOrderLists = {
  upcoming: {
    ...upcoming,
    selectSections: _selectUpcomingOverviewSections,
    actions: actionCreators.fetchUpcomingWorkOrdersOverview,
  },
  past: { ...sideSelectors('past'), actions: actionCreators.fetchPastWorkOrdersOverview },
}
