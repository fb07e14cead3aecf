/*
 * Keeps the activity types as two opposite maps, along with the state of their request. A success
 * replaces both maps together, so they describe the same answer.
 */
import { Map as ImmutableMap } from 'immutable'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/activityTypes/actions'

export interface ActivityTypesState {
  isFetching: boolean
  error: unknown
  /** The id of each name, and the name of each id. */
  byName: ImmutableMap<string, string>
  byId: ImmutableMap<string, string>
}

/**
 * The type { id: '7', name: 'call' } becomes call → 7 and 7 → call. Of two types with one name,
 * the later id wins in byName. A failure leaves the earlier maps in place.
 */
export const activityTypesReducer = createReducer(
  slice<ActivityTypesState>({ isFetching: false, error: null, byName: ImmutableMap(), byId: ImmutableMap() }),
  on(actionCreators.fetchActivityTypes.request, (state) => patch(state, { isFetching: true, error: null })),
  on(actionCreators.fetchActivityTypes.success, (state, activityTypes) =>
    patch(state, {
      isFetching: false,
      byName: ImmutableMap(activityTypes.map(({ id, name }) => [name, id])),
      byId: ImmutableMap(activityTypes.map(({ id, name }) => [id, name])),
    }),
  ),
  on(actionCreators.fetchActivityTypes.failure, (state, error) => patch(state, { isFetching: false, error })),
)
