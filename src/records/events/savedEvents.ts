/*
 * Answers a request for an event's details from the store instead of asking the service for the
 * event. It then starts loading the contacts, companies and users that the event refers to, and
 * ends with a success or a failure action.
 */
import { type Flow, fork, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { getUsersListForIds } from '@/core/users/olderActions'
import { handleFetchCompaniesList } from '@/records/companies/flow'
import { handleFetchContactList } from '@/records/contacts/flow'
import { idsOf } from '@/records/events/helpers'
import * as actions from '@/records/events/olderActions'
import { eventByIdSelectorFactory } from '@/records/events/selectors'
import type { Reference } from '@/records/types/common'

/** An event that has been saved is in the store again. This brings everybody in it. */
export const watchSavedEvents = (): Flow => onEvery(actions.getCalendarEventsInfo, getCalendarEventsInfoFlow)

function* getCalendarEventsInfoFlow({ id }: { id: string }): Flow {
  try {
    const event = yield* select(eventByIdSelectorFactory(id))
    // Thrown inside the try, so a missing event ends in the failure action like other errors.
    if (!event) throw new Error('The event was not stored')
    const { creator } = event
    const links = event.links ?? []
    const attendees = event.attendees ?? []
    yield* fetchCustomers([...links, ...attendees])
    // Whatever is not a contact counts as a user here; the contacts have been handled by
    // fetchCustomers.
    const userIds = attendees.filter(({ type }) => type !== 'contact').map((user) => user.id)
    if (userIds.length > 0) yield* put(getUsersListForIds(userIds))
    if (creator?.id) yield* put(getUsersListForIds([creator.id]))
    // Success does not wait for the customers, because fork returns at once.
    yield* put(actions.getCalendarEventsInfoSuccess({ data: event }))
  } catch (error) {
    yield* put(actions.getCalendarEventsInfoFailure(error))
  }
}

/** Side by side with whatever the caller does next. */
export function* fetchCustomers(references: readonly Reference[]): Flow {
  const contactIds = idsOf(references, 'contact')
  const companyIds = idsOf(references, 'company')
  // Without ids nothing is fetched, so no filter goes out with an empty list.
  if (contactIds.length > 0) yield* fork(handleFetchContactList, { payload: { filter: { ids: contactIds } } })
  if (companyIds.length > 0) yield* fork(handleFetchCompaniesList, { payload: { filter: { ids: companyIds } } })
}
