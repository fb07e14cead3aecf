import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { isMissing, isRefusal } from '@/core/api/error'
import { all, call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { attempt, onRequest } from '@/core/kit/onRequest'
import { isFailed, type Result } from '@/core/kit/result'
import { getActivityTypeId } from '@/records/activityTypes/flow'
import { actionCreators } from '@/records/events/actions'
import { handleDeleteLinkedWorkOrdersFlow } from '@/records/workOrders/flow'
import { getCalendarEventsInfo } from '@/records/events/olderActions'
import type {
  CalendarEventListFields,
  CancelCalendarEvent,
  SaveCalendarEvent,
  UpdateCalendarEvent,
} from '@/records/events/types'
import { sendChanges, type Written } from '@/records/kit/writeRecord'
import { saveIncludedData } from '@/records/included/actions'
import type { Attendee, CalendarEvent } from '@/records/types/calendar'

/**
 * What every area does with calendar events. Flows call these steps and go on with what they give back; screens start
 * them by the requests below.
 */

type EventsById = ReadonlyMap<string, CalendarEvent>

const normalised = { plugins: { response: [normalize] } } as const

export function* watchCalendarEventFlow(): Flow {
  yield* onEvery(actionCreators.fetchCalendarEvents.request, ({ payload }) =>
    handleFetchCalendarEventList(payload ?? {}),
  )
  yield* onEvery(actionCreators.fetchCalendarEvent.request, ({ payload }) => handleFetchCalendarEventInfo(payload))
  yield* onRequest(actionCreators.cancelCalendarEvent, handleCancelCalendarEvent)
}

export function* calendarEventFlowWatcher(): Flow {
  yield* onRequest(actionCreators.handleSaveCalendarEvent, handleAddCalendarEventFlow)
  yield* onRequest(actionCreators.handleUpdateCalendarEvent, handleUpdateCalendarEventFlow)
  yield* onEvery(actionCreators.deleteLinkedWorkOrders, handleDeleteLinkedWorkOrdersFlow)
}

/** Stores the events, and the customers and tasks that come with them. */
export function* handleFetchCalendarEventList(
  fields: CalendarEventListFields = {},
): Flow<Result<{ calendarEvents: EventsById }>> {
  try {
    const reply = yield* call(api.events.list, fields, normalised)
    const { events: calendarEvents = new Map<string, CalendarEvent>(), contacts, companies, todos } = reply
    yield* put(actionCreators.fetchCalendarEvents.success(calendarEvents, fields))
    if (contacts || companies || todos) yield* put(saveIncludedData({ contacts, companies, todos }))
    return { calendarEvents }
  } catch (error) {
    return { error }
  }
}

/** Gives the one event in a map, as the list gives its many. */
export function* handleFetchCalendarEventInfo(fields: { id: string }): Flow<Result<{ calendarEvent: EventsById }>> {
  try {
    const { events: calendarEvent = new Map<string, CalendarEvent>() } = yield* call(
      api.events.info,
      fields,
      normalised,
    )
    yield* put(actionCreators.fetchCalendarEvent.success(calendarEvent))
    return { calendarEvent }
  } catch (error) {
    return { error }
  }
}

function* handleCancelCalendarEvent({ id, workOrderIds }: CancelCalendarEvent): Flow<string> {
  yield* call(api.events.cancel, { id })
  if (workOrderIds?.length) yield* put(actionCreators.deleteLinkedWorkOrders(workOrderIds))
  return id
}

function* handleAddCalendarEventFlow({ activityType, calendarEvent }: SaveCalendarEvent): Flow<Result<{ id: string }>> {
  const known = calendarEvent.activity_type_id
  const kind = known ? { activityTypeId: known } : yield* getActivityTypeId(activityType)
  if ('error' in kind) return kind
  const { data } = yield* call(api.events.create, { ...calendarEvent, activity_type_id: kind.activityTypeId })
  return { id: data.id }
}

export function* handleUpdateCalendarEventFlow({ calendarEvent, before }: UpdateCalendarEvent, made: Written): Flow {
  const update = (event: typeof calendarEvent) => sendChanges({ update: api.events.update }, event, made, before)
  const { id, attendees } = calendarEvent
  const outcome = yield* attempt(update(calendarEvent))
  if (isFailed(outcome)) {
    // With somebody among them who has been deleted, the service takes nobody new.
    const present = attendees && isRefusal(outcome.error) ? yield* withoutDeleted(attendees) : attendees
    if (present?.length === attendees?.length) throw outcome.error
    yield* update({ ...calendarEvent, attendees: present })
  }
  // Waited for, so that the form doesn't close onto the values that it has just changed.
  yield* handleFetchCalendarEventInfo({ id })
  yield* put(getCalendarEventsInfo(id))
}

function* withoutDeleted(attendees: readonly Attendee[]): Flow<readonly Attendee[]> {
  const read = ({ type, id }: Attendee): Promise<unknown> => (type === 'user' ? api.users : api.contacts).info({ id })
  const reads = yield* all(attendees.map((attendee) => attempt(call(read, attendee))))
  return attendees.filter((_, place) => {
    const outcome = reads[place]
    return !(isFailed(outcome) && isMissing(outcome.error))
  })
}
