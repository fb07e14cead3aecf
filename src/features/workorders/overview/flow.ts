/*
 * Answers the page requests of both lists. Each handler adds its date bound, order and includes to
 * the filter and page it was given, and a shared step fetches the records and returns their ids.
 */
import type { Flow } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { dateToISO, getStartOfDay } from '@/localisation/dates'
import { handleFetchWorkOrders, type WorkOrderListFields } from '@/records/workOrders/flow'
import { actionCreators, type WorkOrdersRequest } from './actions'

export function* watchWorkOrdersOverviewFlow(): Flow {
  yield* onPageRequest(actionCreators.fetchUpcomingWorkOrdersOverview, handleFetchUpcomingWorkOrdersOverview)
  yield* onPageRequest(actionCreators.fetchPastWorkOrdersOverview, handleFetchPastWorkOrdersOverview)
}

/** All of the device's day counts as upcoming. */
const startOfToday = () => dateToISO(getStartOfDay(new Date()))

/**
 * The bound is spread in last, so a filter can't replace it. It is worked out per request, and so
 * follows the clock past midnight.
 */
const handleFetchUpcomingWorkOrdersOverview = ({ filter, page }: WorkOrdersRequest) =>
  fetchIds({
    filter: { ...filter, starts_after: startOfToday() },
    sort: [{ field: 'starts_at', order: 'asc' }],
    // Today's cards show who works on them.
    include: 'time.users,customer',
    includes: 'time',
    page,
  })

const handleFetchPastWorkOrdersOverview = ({ filter, page }: WorkOrdersRequest) =>
  fetchIds({
    filter: { ...filter, starts_before: startOfToday() },
    sort: [{ field: 'starts_at', order: 'desc' }],
    include: 'customer',
    page,
  })

/**
 * An error goes back unchanged; otherwise only ids do, because the selectors look up the records
 * by id.
 */
function* fetchIds(fields: WorkOrderListFields) {
  const result = yield* handleFetchWorkOrders(fields)
  return 'error' in result ? result : result.workOrders.map(({ id }) => id)
}
