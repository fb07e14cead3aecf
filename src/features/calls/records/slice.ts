import { Map as ImmutableMap } from 'immutable'
import { mergeRecordsDeeply, noRecords, type RecordsById, toList } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/features/calls/records/actions'
import type { PhoneCall } from '@/records/types/calendar'

/** What the service keeps of calls beside their calendar events. Screens know a call by its event. */
export interface CallsState {
  byId: RecordsById<PhoneCall>
  /** The call's id under that of its event. */
  byEventId: ImmutableMap<string, string>
}

export const callsReducer = createReducer(
  slice<CallsState>({ byId: noRecords(), byEventId: ImmutableMap() }),
  on(actionCreators.fetchCallsSuccess, (state, calls) =>
    patch(state, {
      byId: mergeRecordsDeeply(state.get('byId'), calls),
      byEventId: state
        .get('byEventId')
        .merge(toList(calls).flatMap(({ id, event_id: eventId }) => (eventId ? [[eventId, id] as const] : []))),
    }),
  ),
)
