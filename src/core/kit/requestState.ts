import type { Reducer } from 'redux'
import type { Payload } from '@/core/kit/actions'
import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'

/**
 * Request state: what a screen has to know of a request under way. A request clears the last error, a failure keeps its
 * own. Slices with more fields spread `idle` into their initial
 * state and use the changes below.
 */
export interface Loading {
  isLoading: boolean
  error: unknown
}

export interface Saving {
  isSaving: boolean
  error: unknown
}

export const idle: Loading = { isLoading: false, error: null }
export const loading: Loading = { isLoading: true, error: null }
export const loaded = { isLoading: false } as const
export const failed = (error: unknown): Loading => ({ isLoading: false, error })

type Creator = { (payload: never): Payload<unknown>; readonly type: string }

/** The creators of a request, its success and its failure. */
type RequestCreators = Readonly<Record<'request' | 'success' | 'failure', Creator>>

/** A whole slice that holds `isLoading` and `error` of one or more requests. */
export const createLoadingReducer = (...requests: readonly RequestCreators[]): Reducer<Slice<Loading>> =>
  createReducer(
    slice<Loading>(idle),
    on(pick(requests, 'request'), (state) => patch(state, loading)),
    on(pick(requests, 'success'), (state) => patch(state, loaded)),
    on(pick(requests, 'failure'), (state, error) => patch(state, failed(error))),
  )

/** The same with `isSaving`. */
export const createSavingReducer = (...requests: readonly RequestCreators[]): Reducer<Slice<Saving>> =>
  createReducer(
    slice<Saving>({ isSaving: false, error: null }),
    on(pick(requests, 'request'), (state) => patch(state, { isSaving: true, error: null })),
    on(pick(requests, 'success'), (state) => patch(state, { isSaving: false })),
    on(pick(requests, 'failure'), (state, error) => patch(state, { isSaving: false, error })),
  )

const pick = (requests: readonly RequestCreators[], part: keyof RequestCreators) =>
  requests.map((creators) => creators[part])
