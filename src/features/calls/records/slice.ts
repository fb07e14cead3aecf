/*
 * Stores call records by their own id, with an index from event id to record id beside them. Both
 * kinds of fetch update the two maps in one step, so a record that names its event can be found by
 * it at once. A single call replaces its record, while a list is merged into the records already
 * there.
 */
import { Map as ImmutableMap } from 'immutable'
import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord, toList } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/features/calls/records/actions'
import type { PhoneCall } from '@/records/types/calendar'

/** What the service keeps of calls beside their calendar events. Screens know a call by its event. */
export interface CallsState {
  byId: RecordsById<PhoneCall>
  /** The call's id under that of its event. */
  byEventId: ImmutableMap<string, string>
}

/**
 * Records without an event are skipped: calls 7 of event 3 and 8 of none give just the pair 3 to
 * 7. Such a record gets its place in the index through `linkCallToEvent`, and later merges leave
 * that link alone unless they bring one for the same event.
 */
const linksOf = (calls: readonly PhoneCall[]) =>
  calls.flatMap(({ id, event_id: eventId }): [string, string][] => (eventId ? [[eventId, id]] : []))

export const callsReducer = createReducer(
  slice<CallsState>({ byId: noRecords(), byEventId: ImmutableMap() }),
  on(actionCreators.fetchCallSuccess, (state, call) =>
    patch(state, {
      byId: replaceRecord(state.get('byId'), call),
      byEventId: state.get('byEventId').merge(linksOf([call])),
    }),
  ),
  on(actionCreators.fetchCallsSuccess, (state, calls) =>
    patch(state, {
      byId: mergeRecordsDeeply(state.get('byId'), calls),
      byEventId: state.get('byEventId').merge(linksOf(toList(calls))),
    }),
  ),
  on(actionCreators.linkCallToEvent, (state, { callId, eventId }) =>
    patch(state, { byEventId: state.get('byEventId').set(eventId, callId) }),
  ),
)
