import { api } from '@/core/api/api'
import { call, type Flow, fork, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { getUsersListForIds } from '@/core/users/olderActions'
import { handleFetchCompaniesList } from '@/records/companies/flow'
import { handleFetchContactList } from '@/records/contacts/flow'
import { actionCreators } from '@/records/events/actions'
import { idsOf } from '@/records/events/helpers'
import * as actions from '@/records/events/olderActions'
import type { Reference } from '@/records/types/common'

/** An event is read again when it has been saved, with everybody in it. */
export const watchSavedEvents = (): Flow => onEvery(actions.getCalendarEventsInfo, getCalendarEventsInfoFlow)

function* getCalendarEventsInfoFlow({ id }: { id: string }): Flow {
  try {
    const reply = yield* call(() => api.events.info({ id }))
    // Who left the form during its save has a detail that asked too early, and would start the next edit from that.
    yield* put(actionCreators.fetchCalendarEvent.success([reply.data]))
    const { creator } = reply.data
    const links = reply.data.links ?? []
    const attendees = reply.data.attendees ?? []
    yield* fetchCustomers([...links, ...attendees])
    const userIds = attendees.filter(({ type }) => type !== 'contact').map((user) => user.id)
    if (userIds.length > 0) yield* put(getUsersListForIds(userIds))
    if (creator?.id) yield* put(getUsersListForIds([creator.id]))
    yield* put(actions.getCalendarEventsInfoSuccess(reply))
  } catch (error) {
    yield* put(actions.getCalendarEventsInfoFailure(error))
  }
}

/** Side by side with whatever the caller does next. */
export function* fetchCustomers(references: readonly Reference[]): Flow {
  const contactIds = idsOf(references, 'contact')
  const companyIds = idsOf(references, 'company')
  if (contactIds.length > 0) yield* fork(handleFetchContactList, { payload: { filter: { ids: contactIds } } })
  if (companyIds.length > 0) yield* fork(handleFetchCompaniesList, { payload: { filter: { ids: companyIds } } })
}
