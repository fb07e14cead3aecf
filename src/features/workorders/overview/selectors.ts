import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import { getStartOfDay } from '@/localisation/dates'
import type { WorkOrder } from '@/records/types/workOrders'
import { selectWorkOrdersById } from '@/records/workOrders/selectors'
import type { StoredWorkOrder } from '@/records/workOrders/types'
import { actionCreators } from './actions'
import { type DateSection, SECTION_HEADER_TITLES, type Side, toDateSections } from './dates'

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
      section.title === SECTION_HEADER_TITLES.TODAY && sections.length > 1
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
