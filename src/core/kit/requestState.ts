import type { Reducer } from 'redux'
import type { Payload } from '@/core/kit/actions'
import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import { logout } from '@/core/session/actions'

/**
 * Request state: what a screen has to know of a request under way. A request clears the last error, a failure keeps its
 * own, and a logout ends what is under way without an outcome. Slices with more fields spread `idle` into their initial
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
export type RequestCreators = readonly [request: Creator, success: Creator, failure: Creator]

/** A whole slice that holds `isLoading` and `error` of one or more requests. */
export const createLoadingReducer = (...requests: readonly RequestCreators[]): Reducer<Slice<Loading>> =>
  createReducer(
    slice<Loading>(idle),
    on(pick(requests, 0), (state) => patch(state, loading)),
    on(pick(requests, 1), (state) => patch(state, loaded)),
    on(pick(requests, 2), (state, error) => patch(state, failed(error))),
    on(logout, (state) => patch(state, loaded)),
  )

/** The same with `isSaving`. */
export const createSavingReducer = (...requests: readonly RequestCreators[]): Reducer<Slice<Saving>> =>
  createReducer(
    slice<Saving>({ isSaving: false, error: null }),
    on(pick(requests, 0), (state) => patch(state, { isSaving: true, error: null })),
    on(pick(requests, 1), (state) => patch(state, { isSaving: false })),
    on(pick(requests, 2), (state, error) => patch(state, { isSaving: false, error })),
    on(logout, (state) => patch(state, { isSaving: false })),
  )

const pick = (requests: readonly RequestCreators[], place: 0 | 1 | 2) => requests.map((creators) => creators[place])
