import type { Flow } from '@/core/kit/flow'
import { onLoad } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import { joinIds, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { type RequestActions, requestActions } from '@/core/kit/requests'
import { failed, idle, loaded, loading, type Loading } from '@/core/kit/requestState'
import { handleFetchCalendarEventList } from '@/records/events/flow'
import type { CalendarEventListFields } from '@/records/events/types'

/**
 * The older way to a customer's activity: the calendar events that have to do with them. No screen asks for it at
 * present; the tabs show the service's history.
 */

type Ids = readonly string[]

/** Takes the customer's id. */
const searchOf = (type: string) =>
  requestActions<string, Ids>({ domain: 'calendar-events', action: `calendar-events-${type}-activities-search` })

export const actionCreators = {
  searchContactActivities: searchOf('contact'),
  searchCompanyActivities: searchOf('company'),
}

const createSearchReducer = ({ request, success, failure }: RequestActions<string, Ids>) =>
  createReducer(
    slice<Loading & { ids: Ids }>({ ids: [], ...idle }),
    on(request, (state) => patch(state, loading)),
    on(success, (state, ids) => patch(state, { ...loaded, ids })),
    on(failure, (state, error) => patch(state, failed(error))),
  )

export const contactEventsReducer = createSearchReducer(actionCreators.searchContactActivities)
export const companyEventsReducer = createSearchReducer(actionCreators.searchCompanyActivities)

export const watchContactEventsSearch = (): Flow =>
  onLoad(actionCreators.searchContactActivities, (id) =>
    findEvents({ link: { type: 'contact', id } }, { attendee: { type: 'contact', id } }),
  )

export const watchCompanyEventsSearch = (): Flow =>
  onLoad(actionCreators.searchCompanyActivities, (id) => findEvents({ link: { type: 'company', id } }))

/** The first page of each filter, one after the other; every event once. */
function* findEvents(...filters: CalendarEventListFields['filter'][]) {
  let ids: Ids = []
  for (const filter of filters) {
    const result = yield* handleFetchCalendarEventList({ filter, page: { size: PAGE_SIZE, number: 1 } })
    if ('error' in result) return result
    ids = joinIds(ids, toIds(result.calendarEvents))
  }
  return ids
}
