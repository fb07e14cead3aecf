/** Paged ids of the older, plain slices: one list that grows page by page. */
export interface Paging {
  ids: readonly string[]
  fetching: boolean
  /** 0 until a page has come. */
  currentPage: number
  hasReachedFinalPage: boolean
  errors: readonly unknown[]
}

export const pagingInitialState: Paging = {
  ids: [],
  fetching: false,
  currentPage: 0,
  hasReachedFinalPage: false,
  errors: [],
}

export interface PageRequest {
  pageNumber: number
}

export interface PageSuccess {
  payload: { result: readonly string[] }
  meta: { page: number; amount: number }
}

export interface PageFailure {
  error: unknown
}

/** A first page starts the list anew. */
export const pagingReducer = <S extends Paging>(state: S, { pageNumber }: PageRequest): S => ({
  ...state,
  ...(pageNumber === 1 && pagingInitialState),
  fetching: true,
  errors: [],
})

export const pagingSuccessReducer = <S extends Paging>(state: S, { payload, meta }: PageSuccess): S => ({
  ...state,
  ids: [...new Set(meta.page === 1 ? payload.result : [...state.ids, ...payload.result])],
  fetching: false,
  currentPage: meta.page,
  hasReachedFinalPage: meta.amount > payload.result.length,
  errors: [],
})

export const pagingFailureReducer = <S extends Paging>(state: S, { error }: PageFailure): S => ({
  ...state,
  fetching: false,
  errors: [...state.errors, error],
})
