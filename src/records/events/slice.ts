/*
 * Holds two reducers: one for the event records by id, one for the progress of the last write.
 * Cancelling concerns both, since its success removes the record and also ends the saving state.
 * The success of a save or an update only ends the saving state here; records come in through the
 * fetch actions.
 */
import { Map as ImmutableMap } from 'immutable'
import { mergeRecords, mergeRecordsDeeply, noRecords, type RecordsById } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators as actions } from '@/records/events/actions'
import { isSlotOf } from '@/records/events/helpers'
import type { CalendarEventListFields } from '@/records/events/types'
import type { CalendarEvent } from '@/records/types/calendar'

export interface CalendarEventsState {
  byId: RecordsById<CalendarEvent>
}

/** The slots of a task come all at once: one that the reply lacks has been removed elsewhere. */
function withoutSlotsAskedFor(byId: RecordsById<CalendarEvent>, asked?: CalendarEventListFields) {
  // When the question named no task, the map comes back unchanged and the reply is only merged in.
  const taskId = asked?.filter?.task_id
  return taskId ? byId.filter((event) => !isSlotOf(taskId, event)) : byId
}

/**
 * The old slots go before the merge; the other way round, the slots that have just arrived would
 * go too. A success without meta, as for included events, removes nothing.
 */
export const calendarEventModuleReducer = createReducer(
  slice<CalendarEventsState>({ byId: noRecords() }),
  on(actions.fetchCalendarEvents.success, (state, events, { meta: asked }) =>
    patch(state, { byId: mergeRecordsDeeply(withoutSlotsAskedFor(state.get('byId'), asked), events) }),
  ),
  on(actions.fetchCalendarEvent.success, (state, events) =>
    patch(state, { byId: mergeRecords(state.get('byId'), events) }),
  ),
  on(actions.cancelCalendarEvent.success, (state, id) => patch(state, { byId: state.get('byId').remove(id) })),
)

/** How the last save, update or cancel went. */
export interface SavingEventsState {
  /**
   * From name to id: a type "Meeting" with id "m" is found as "m" under "Meeting". Each update
   * replaces the whole map, and of two types with one name the last counts.
   */
  activityTypesByName: ImmutableMap<string, string>
  isSaving: boolean
  /**
   * Only a failure fills this. The start of a write, a success and resetErrors set it back to
   * null.
   */
  errors: unknown
}

export const newCalendarEventsReducer = createReducer(
  slice<SavingEventsState>({ activityTypesByName: ImmutableMap(), isSaving: false, errors: null }),
  on(
    [
      actions.handleSaveCalendarEvent.request,
      actions.handleUpdateCalendarEvent.request,
      actions.cancelCalendarEvent.request,
    ],
    (state) => patch(state, { isSaving: true, errors: null }),
  ),
  on(
    [
      actions.handleSaveCalendarEvent.success,
      actions.handleUpdateCalendarEvent.success,
      actions.cancelCalendarEvent.success,
    ],
    (state) => patch(state, { isSaving: false, errors: null }),
  ),
  on(
    [
      actions.handleSaveCalendarEvent.failure,
      actions.handleUpdateCalendarEvent.failure,
      actions.cancelCalendarEvent.failure,
    ],
    (state, errors) => patch(state, { isSaving: false, errors }),
  ),
  on(actions.resetErrors, (state) => patch(state, { errors: null })),
  on(actions.updateActivityTypes, (state, activityTypes) =>
    patch(state, { activityTypesByName: ImmutableMap(activityTypes.map(({ id, name }) => [name, id])) }),
  ),
)
