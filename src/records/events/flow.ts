import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery, onLatest } from '@/core/kit/listen'
import { oneAtATime } from '@/core/kit/oneAtATime'
import type { Request, Result } from '@/core/kit/result'
import { getActivityTypeId } from '@/records/activityTypes/flow'
import { actionCreators } from '@/records/events/actions'
import { handleDeleteLinkedWorkOrdersFlow } from '@/records/events/linkedWorkOrders'
import { getCalendarEventsInfo } from '@/records/events/olderActions'
import type {
  CalendarEventListFields,
  CancelCalendarEvent,
  SaveCalendarEvent,
  UpdateCalendarEvent,
} from '@/records/events/types'
import { saveIncludedData } from '@/records/included/actions'
import type { CalendarEvent } from '@/records/types/calendar'

/**
 * What every area does with calendar events. Flows call these steps and go on with what they give back; screens start
 * them by the requests below.
 */

type EventsById = ReadonlyMap<string, CalendarEvent>
type Done = Result<{ success: true }>

const normalised = { plugins: { response: [normalize] } } as const

export function* watchCalendarEventFlow(): Flow {
  yield* onEvery(actionCreators.fetchCalendarEventsRequest, ({ payload }) =>
    handleFetchCalendarEventList(payload ?? {}),
  )
  yield* onEvery(actionCreators.fetchCalendarEventRequest, ({ payload }) => handleFetchCalendarEventInfo(payload))
  yield* onEvery(actionCreators.cancelCalendarEventRequest, handleCancelCalendarEvent)
}

export function* calendarEventFlowWatcher(): Flow {
  yield* onEvery(actionCreators.handleSaveCalendarEventRequest, oneAtATime(handleAddCalendarEventFlow))
  yield* onLatest(actionCreators.handleUpdateCalendarEventRequest, handleUpdateCalendarEventFlow)
  yield* onEvery(actionCreators.deleteLinkedWorkOrders, handleDeleteLinkedWorkOrdersFlow)
}

/** Stores the events, and the customers and tasks that come with them. */
export function* handleFetchCalendarEventList(
  fields: CalendarEventListFields = {},
): Flow<Result<{ calendarEvents: EventsById }>> {
  try {
    const reply = yield* call(api.events.list, fields, normalised)
    const { events: calendarEvents = new Map<string, CalendarEvent>(), contacts, companies, todos } = reply
    yield* put(actionCreators.fetchCalendarEventsSuccess(calendarEvents))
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
    yield* put(actionCreators.fetchCalendarEventSuccess(calendarEvent))
    return { calendarEvent }
  } catch (error) {
    return { error }
  }
}

export function* handleCancelCalendarEvent({
  payload: { id, onSuccess, workOrderIds },
}: Request<CancelCalendarEvent>): Flow<Done> {
  try {
    yield* call(api.events.cancel, { id })
  } catch (error) {
    yield* put(actionCreators.cancelCalendarEventFailure(error))
    return { error }
  }
  yield* put(actionCreators.cancelCalendarEventSuccess(id))
  if (workOrderIds?.length) yield* put(actionCreators.deleteLinkedWorkOrders(workOrderIds))
  onSuccess?.()
  return { success: true }
}

export function* handleAddCalendarEventFlow({
  payload: { activityType, calendarEvent, onSaveSuccessful },
}: Request<SaveCalendarEvent>): Flow<Done> {
  const result = yield* createEvent(activityType, calendarEvent)
  if ('error' in result) {
    yield* put(actionCreators.handleSaveCalendarEventFailure(result.error))
    return result
  }
  onSaveSuccessful?.(result.id)
  yield* put(actionCreators.handleSaveCalendarEventSuccess())
  return { success: true }
}

function* createEvent(
  activityType: SaveCalendarEvent['activityType'],
  calendarEvent: SaveCalendarEvent['calendarEvent'],
): Flow<Result<{ id: string }>> {
  const known = calendarEvent.activity_type_id
  const kind = known ? { activityTypeId: known } : yield* getActivityTypeId(activityType)
  if ('error' in kind) return kind
  try {
    const body = { ...calendarEvent, activity_type_id: kind.activityTypeId }
    return { id: (yield* call(api.events.create, body)).data.id }
  } catch (error) {
    return { error }
  }
}

export function* handleUpdateCalendarEventFlow({
  payload: { calendarEvent, onSaveSuccessful },
}: Request<UpdateCalendarEvent>): Flow<Done> {
  try {
    yield* call(api.events.update, calendarEvent)
  } catch (error) {
    yield* put(actionCreators.handleUpdateCalendarEventFailure(error))
    return { error }
  }
  onSaveSuccessful?.()
  yield* put(getCalendarEventsInfo(calendarEvent.id))
  yield* put(actionCreators.handleUpdateCalendarEventSuccess())
  return { success: true }
}
