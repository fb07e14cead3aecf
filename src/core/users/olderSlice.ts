/*
 * Keeps the paging of two lists apart: overview for the plain list and search for what a term
 * found. A search request reaches both branches, since it starts the paging of search and marks
 * overview as searching. The outcome of that search then changes search alone.
 */
import { combineReducers } from 'redux'
import {
  type Paging,
  pagingFailureReducer,
  pagingInitialState,
  pagingReducer,
  pagingSuccessReducer,
} from '@/core/normalisation/olderPaging'
import { createReducer, onType } from '@/core/kit/reducer'

interface Overview extends Paging {
  /**
   * Stays true after a search has ended, until a list is requested or SWITCH_SEARCH_MODE_USERS
   * turns it off.
   */
  searching: boolean
}

const overview: Overview = { ...pagingInitialState, searching: false }

/** Pages of users as the older screens listed them. */
export const usersReducer = combineReducers({
  overview: createReducer<Overview>(
    overview,
    onType('GET_USERS_LIST', (state, action: { pageNumber: number }) => ({
      ...pagingReducer(state, action),
      searching: false,
    })),
    onType('GET_USERS_LIST_SUCCESS', pagingSuccessReducer<Overview>),
    onType('GET_USERS_LIST_FAILURE', pagingFailureReducer<Overview>),
    onType('SEARCH_USERS_LIST', (state) => ({ ...state, searching: true })),
    onType('SWITCH_SEARCH_MODE_USERS', (state, { isSearching }: { isSearching: boolean }) => ({
      ...state,
      searching: isSearching,
    })),
  ),
  search: createReducer<Paging>(
    pagingInitialState,
    onType('SEARCH_USERS_LIST', pagingReducer<Paging>),
    onType('SEARCH_USERS_LIST_SUCCESS', pagingSuccessReducer<Paging>),
    onType('SEARCH_USERS_LIST_FAILURE', pagingFailureReducer<Paging>),
  ),
})
