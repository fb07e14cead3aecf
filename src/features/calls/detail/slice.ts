import { Map as ImmutableMap } from 'immutable'
import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import { failed, idle, loading, type Loading } from '@/core/kit/requestState'
import { actionCreators } from '@/features/calls/detail/actions'
import type { Identified } from '@/records/types/common'

interface CallDetailState {
  /** How the last load of each call stands, by its event: a late answer for one says nothing of another. */
  loads: ImmutableMap<string, Loading>
}

const withLoad = (state: Slice<CallDetailState>, call: Identified | undefined, load: Loading) =>
  call ? patch(state, { loads: state.get('loads').set(call.id, load) }) : state

const { request, success, failure } = actionCreators.fetchCallDetail

export const callDetailReducer = createReducer(
  slice<CallDetailState>({ loads: ImmutableMap() }),
  on(request, (state, call) => withLoad(state, call, loading)),
  on(success, (state, _eventIds, { meta: call }) => withLoad(state, call, idle)),
  on(failure, (state, error, { meta: call }) => withLoad(state, call, failed(error))),
)
