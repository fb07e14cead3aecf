/*
 * Carries out the logging of calls. A planned call is completed by its event's id; for an
 * unplanned one the customer's name is found, an event is created under that name, and then that
 * event is completed. Either way the call is read again before the asker gets its answer. The
 * steps for an unplanned call hand failures back as results, and each stops at the first one. What
 * has been made is remembered between tries, so a retry doesn't create a second event.
 */
import { api } from '@/core/api/api'
import { actionCreators as callDetection } from '@/core/callDetection/actions'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { ask, attempt, onRequest } from '@/core/kit/onRequest'
import { isFailed, type Result } from '@/core/kit/result'
import { getEntityName } from '@/core/users/entityName'
import { readCall } from '@/features/calls/detail/flow'
import { selectIsOnThePhone } from '@/features/calls/detection/selectors'
import { actionCreators, type CreateAndCompleteCall } from '@/features/calls/log/actions'
import { addMinutes, dateToISO, getStartOfMinute } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { handleFetchCompany } from '@/records/companies/flow'
import { handleFetchContact } from '@/records/contacts/flow'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { actionCreators as events } from '@/records/events/actions'
import { partlyAdded } from '@/records/kit/writeRecord'
import type { CustomerReference, Identified } from '@/records/types/common'

export function* watchLogCall(): Flow {
  yield* onRequest(actionCreators.completeCall, function* (planned) {
    // Comes first, so a refused completion leaves the detected phone call as it was and it can
    // still be logged.
    yield* call(api.calls.complete, planned)
    // Logged while still talking: hanging up offers no second log.
    if (yield* select(selectIsOnThePhone, planned.event_id)) yield* put(callDetection.resetCall())
    return yield* readLogged(planned.event_id)
  })
  yield* onRequest(actionCreators.createAndCompleteCall, handleCreateAndLogCall)
}

/** Waited for, so that "Continue" doesn't lead to a call that is still to be done. */
function* readLogged(id: string): Flow<Identified> {
  yield* readCall(id)
  return { id }
}

interface MadeCall {
  id: string
  title: string
}

/** When only the completion fails, the next try finds the event made. */
function* handleCreateAndLogCall(phoneCall: CreateAndCompleteCall, made: Partial<MadeCall>): Flow<Result<Identified>> {
  // `made` gets its id and title together, and only after the event was saved. If finding the name
  // or saving fails, it stays empty and the next try starts over with `createEvent`.
  if (made.id === undefined) {
    const event = yield* createEvent(phoneCall)
    if (isFailed(event)) return event
    Object.assign(made, event)
  }
  const event_id = made.id ?? ''
  // `attempt` turns a refusal into a result, so that the title of the event that does exist by now
  // can be told along with the error.
  const logged = yield* attempt(call(api.calls.complete, { event_id, ...phoneCall.outcome }))
  return isFailed(logged) ? partlyAdded(made.title, logged) : yield* readLogged(event_id)
}

function* createEvent({ customer: { id, type }, ...times }: CreateAndCompleteCall): Flow<Result<MadeCall>> {
  // The name is needed for the title, so it is looked up before anything is saved: a customer that
  // can't be loaded leaves no event behind.
  const named = yield* findName({ id, type })
  if (isFailed(named)) return named
  const { startedAt, endedAt } = correctEventDates(times.startedAt, times.endedAt)
  const title = translate('call.with', { customer: named.name })
  const saved = yield* ask(events.handleSaveCalendarEvent, {
    activityType: 'call',
    calendarEvent: {
      title,
      starts_at: dateToISO(startedAt),
      ends_at: dateToISO(endedAt),
      links: [{ id, type }],
    },
  })
  return isFailed(saved) ? saved : { id: saved.value.id, title }
}

/** A deal or a work order has a call button even when the store doesn't hold its customer. */
function* findName(customer: CustomerReference): Flow<Result<{ name: string }>> {
  // Asks the service only when the store lacks the customer, which also spares a retry the
  // request. A reference of any type but contact is loaded as a company.
  const selectCustomer = customerByIdAndTypeSelectorFactory(customer)
  if (!(yield* select(selectCustomer))) {
    const request = { payload: customer.id }
    const loaded = yield* customer.type === 'contact' ? handleFetchContact(request) : handleFetchCompany(request)
    if (isFailed(loaded)) return loaded
  }
  // Selected anew, because the first look may have been before the customer was loaded.
  return { name: getEntityName(yield* select(selectCustomer)) }
}

/** The calendar counts in whole minutes, and an event lasts at least one. */
function correctEventDates(start: Date, end: Date) {
  // Both ends are cut to the minute before they are compared: 10:00:59 to 10:01:01 becomes 10:00
  // to 10:01 and stays so, while 10:00:05 to 10:00:55 would last no time and is made to end at
  // 10:01.
  const [startedAt, endedAt] = [getStartOfMinute(start), getStartOfMinute(end)]
  return { startedAt, endedAt: endedAt > startedAt ? endedAt : addMinutes(startedAt, 1) }
}
