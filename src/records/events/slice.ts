import { Map as ImmutableMap } from 'immutable'
import { mergeRecords, noRecords, type RecordsById } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { logout } from '@/core/session/actions'
import { actionCreators as actions } from '@/records/events/actions'
import type { CalendarEvent } from '@/records/types/calendar'

export interface CalendarEventsState {
  byId: RecordsById<CalendarEvent>
}

export const calendarEventModuleReducer = createReducer(
  slice<CalendarEventsState>({ byId: noRecords() }),
  on([actions.fetchCalendarEventsSuccess, actions.fetchCalendarEventSuccess], (state, events) =>
    patch(state, { byId: mergeRecords(state.get('byId'), events) }),
  ),
  on(actions.cancelCalendarEventSuccess, (state, id) => patch(state, { byId: state.get('byId').remove(id) })),
)

/** How the last save, update or cancel went. */
export interface SavingEventsState {
  activityTypesByName: ImmutableMap<string, string>
  isSaving: boolean
  errors: unknown
}

export const newCalendarEventsReducer = createReducer(
  slice<SavingEventsState>({ activityTypesByName: ImmutableMap(), isSaving: false, errors: null }),
  on(
    [
      actions.handleSaveCalendarEventRequest,
      actions.handleUpdateCalendarEventRequest,
      actions.cancelCalendarEventRequest,
    ],
    (state) => patch(state, { isSaving: true, errors: null }),
  ),
  on(
    [
      actions.handleSaveCalendarEventSuccess,
      actions.handleUpdateCalendarEventSuccess,
      actions.cancelCalendarEventSuccess,
    ],
    (state) => patch(state, { isSaving: false, errors: null }),
  ),
  on(
    [
      actions.handleSaveCalendarEventFailure,
      actions.handleUpdateCalendarEventFailure,
      actions.cancelCalendarEventFailure,
    ],
    (state, errors) => patch(state, { isSaving: false, errors }),
  ),
  // A logout ends what is under way, without an outcome.
  on(logout, (state) => patch(state, { isSaving: false })),
  on(actions.resetErrors, (state) => patch(state, { errors: null })),
  on(actions.updateActivityTypes, (state, activityTypes) =>
    patch(state, { activityTypesByName: ImmutableMap(activityTypes.map(({ id, name }) => [name, id])) }),
  ),
)
