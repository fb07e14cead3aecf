/*
 * Answers each request for a day's calendar events: it lists the events that touch the span, asks
 * for the contacts and companies they link to, and then reports success or failure. The filter
 * takes events that end after `endsAfter` and start before `startsBefore`, so one that began
 * earlier and still runs is included. Whatever throws inside the `try`, from the call to the
 * reading of the dates, ends in the failure action.
 */
import { api } from '@/core/api/api'
import type { Payload } from '@/core/kit/actions'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { selectCurrentUserId } from '@/core/users/selectors'
import { isoToDate } from '@/localisation/dates'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import type { CalendarEvent } from '@/records/types/calendar'
import type { DateTime } from '@/records/types/common'
import { actionCreators, type Day, type DayEvent } from '@/shell/dashboard/startUpEvents/actions'

/** Start-up opens the home screen when this fetch has ended, well or badly; the client's time limit ends it at last. */
export function* watchCalendarEvents(): Flow {
  yield* onEvery(actionCreators.fetchCalendarEventsRequest, fetchCalendarEventsFlow)
}

function* fetchCalendarEventsFlow({ payload: { endsAfter, startsBefore } }: Payload<Day>): Flow {
  try {
    // One page of at most 100 events is asked for; no second page follows.
    const fields = {
      page: { size: 100 },
      filter: {
        user_id: yield* select(selectCurrentUserId),
        ends_after: endsAfter,
        starts_before: startsBefore,
      },
    }
    const { data: events } = yield* call(() => api.events.list(fields))
    yield* fetchCustomers(events)
    yield* put(actionCreators.fetchCalendarEventsSuccess(events.map(readMoments)))
  } catch (error) {
    yield* put(actionCreators.fetchCalendarEventsFailure(error))
  }
}

/** The contacts and companies of the day go their own way into their stores. */
function* fetchCustomers(events: readonly CalendarEvent[]): Flow {
  // An event without links adds nothing, and a customer linked to two events is listed twice.
  const links = events.flatMap((event) => event.links ?? [])
  const idsOf = (type: string) => links.flatMap((link) => (link.type === type ? [link.id] : []))
  const contactIds = idsOf('contact')
  const companyIds = idsOf('company')
  if (contactIds.length > 0) yield* put(contacts.fetchContacts.request({ filter: { ids: contactIds } }))
  if (companyIds.length > 0) yield* put(companies.fetchCompanies.request({ filter: { ids: companyIds } }))
}

/**
 * A missing or empty moment becomes the current time, since `DayEvent` gets a date in both places.
 */
const readMoment = (text: DateTime | null | undefined) => (text ? isoToDate(text) : new Date())

const readMoments = (event: CalendarEvent): DayEvent => ({
  ...event,
  starts_at: readMoment(event.starts_at),
  ends_at: readMoment(event.ends_at),
})
