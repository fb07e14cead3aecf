import { api } from '@/core/api/api'
import { call, type Flow, fork, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { getUsersListForIds } from '@/core/users/olderActions'
import { selectCurrentUserId } from '@/core/users/selectors'
import { handleFetchCompaniesList } from '@/records/companies/flow'
import { handleFetchContactList } from '@/records/contacts/flow'
import { actionCreators } from '@/records/events/actions'
import { idsOf } from '@/records/events/helpers'
import * as actions from '@/records/events/olderActions'
import type { OlderEvent } from '@/records/events/olderActions'
import type { Reference } from '@/records/types/common'

export function* watchCalendarEvents(): Flow {
  yield* onEvery(actions.getPastCalendarEvents, getCalendarEventsFlow)
  yield* onEvery(actions.getCalendarEventsInfo, getCalendarEventsInfoFlow)
  yield* onEvery(actions.addCalendarEvent, addCalendarEventFlow)
  yield* onEvery(actions.updateCalendarEvent, updateCalendarEventFlow)
  yield* onEvery(actions.deleteCalendarEvent, deleteCalendarEventFlow)
}

/** Side by side with whatever the caller does next. */
function* fetchCustomers(references: readonly Reference[]): Flow {
  const contactIds = idsOf(references, 'contact')
  const companyIds = idsOf(references, 'company')
  if (contactIds.length > 0) yield* fork(handleFetchContactList, { payload: { filter: { ids: contactIds } } })
  if (companyIds.length > 0) yield* fork(handleFetchCompaniesList, { payload: { filter: { ids: companyIds } } })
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
