/*
 * Reads event records by id from calendarEventModule and the progress of a save from
 * newCalendarEvents; eventByIdSelectorFactory makes a new selector function on each call.
 */
import type { RootState } from '@/core/root/rootState'

const selectCalendarEventModule = (state: RootState) => state.calendarEventModule
export const selectById = (state: RootState) => selectCalendarEventModule(state).get('byId')
export const eventByIdSelectorFactory = (id: string) => (state: RootState) => selectById(state).get(id)

export const selectCalendarEventIsSaving = (state: RootState) => state.newCalendarEvents.get('isSaving')
/** Of the last save, update or cancel. */
export const selectErrors = (state: RootState) => state.newCalendarEvents.get('errors')
