import { api } from '@/core/api/api'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { selectCurrentUserId } from '@/core/users/selectors'
import * as actions from '@/records/events/olderActions'
import type { OlderEvent } from '@/records/events/olderActions'
import { fetchCustomers } from '@/records/events/savedEvents'

/** These requests are still answered; no screen sends them. */
export function* watchCalendarEvents(): Flow {
  yield* onEvery(actions.getPastCalendarEvents, getCalendarEventsFlow)
  yield* onEvery(actions.addCalendarEvent, addCalendarEventFlow)
  yield* onEvery(actions.updateCalendarEvent, updateCalendarEventFlow)
  yield* onEvery(actions.deleteCalendarEvent, deleteCalendarEventFlow)
}

function* getCalendarEventsFlow(action: ReturnType<typeof actions.getPastCalendarEvents>): Flow {
  const { activityTypeId, dateType, pageNumber, amount, sort, endsAfter, startsBefore } = action
  try {
    const filter = {
      user_id: yield* select(selectCurrentUserId),
      activity_type_id: activityTypeId,
      ends_after: endsAfter,
      starts_before: startsBefore,
    }
    const page = { size: amount, number: pageNumber }
    const reply = yield* call(() => api.events.list({ page, filter, sort }))
    yield* fetchCustomers(reply.data.flatMap(({ links }) => links ?? []))
    yield* put(actions.getCalendarEventsSuccess(reply, activityTypeId, dateType, pageNumber, amount))
  } catch (error) {
    yield* put(actions.getCalendarEventsFailure(error, activityTypeId, dateType))
  }
}

/** What has something in it: these forms could not clear a field. */
const filled = <F extends object>(fields: F) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value)) as F

const bodyOf = ({ activity_type, starts_at, ends_at, title, description, location, work_type_id }: OlderEvent) => ({
  activity_type_id: activity_type?.id ?? null,
  starts_at,
  ends_at,
  ...filled({ title, description, location, work_type_id }),
})

function* addCalendarEventFlow({ calendarEvent, callback }: ReturnType<typeof actions.addCalendarEvent>): Flow {
  try {
    const { attendees, links } = calendarEvent
    const { data } = yield* call(api.events.create, { ...bodyOf(calendarEvent), ...filled({ attendees, links }) })
    yield* put(actions.addCalendarEventSuccess({ ...calendarEvent, id: data.id }))
    callback?.(calendarEvent)
  } catch (error) {
    yield* put(actions.addCalendarEventFailure(error))
    callback?.(null, error)
  }
}

function* updateCalendarEventFlow({ calendarEvent }: ReturnType<typeof actions.updateCalendarEvent>): Flow {
  try {
    const { id, attendees, organizer_id } = calendarEvent
    const links = calendarEvent.links?.length ? calendarEvent.links : undefined
    const body = { id, ...bodyOf(calendarEvent), ...filled({ organizer_id, attendees, links }) }
    yield* call(api.events.update, body)
    yield* put(actions.updateCalendarEventSuccess(calendarEvent))
  } catch (error) {
    yield* put(actions.updateCalendarEventFailure(error))
  }
}

function* deleteCalendarEventFlow({ id }: { id: string }): Flow {
  try {
    yield* call(api.events.cancel, { id })
    yield* put(actions.deleteCalendarEventSuccess(id))
  } catch (error) {
    yield* put(actions.deleteCalendarEventFailure(error))
  }
}
