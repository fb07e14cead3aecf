/*
 * Keeps records by kind and id for the older slices. Each kind has a reducer that takes the
 * records under its own key from the `entities` of the success actions listed for it.
 */
import { combineReducers } from 'redux'
import { createReducer, onType } from '@/core/kit/reducer'
import type { Entities } from '@/core/normalisation/mappers'

type EntityMap = NonNullable<Entities[string]>

/** Records of one kind by id, taken from the successes of these types. */
const entityReducer = (key: string, successes: readonly string[] = []) =>
  createReducer<EntityMap>(
    {},
    onType(successes, (state, { payload }: { payload?: { entities?: Entities } }) => {
      const records = payload?.entities?.[key]
      // Merges by id: with 1 and 2 stored, a payload of 2 and 3 replaces 2 as a whole and leaves
      // 1. Without records of this kind, the same state object is returned.
      return records ? { ...state, ...records } : state
    }),
  )

export const entitiesReducer = combineReducers({
  dealphases: entityReducer('dealphases'),
  dealsources: entityReducer('dealsources'),
  users: entityReducer('users', ['GET_USERS_LIST_SUCCESS', 'SEARCH_USERS_LIST_SUCCESS', 'GET_USERS_PROFILE_SUCCESS']),
  timetracking: entityReducer('timetracking', [
    'GET_TIMETRACKING_LIST_SUCCESS',
    'GET_TIMETRACKING_INFO_SUCCESS',
    'GET_TIMETRACKING_CURRENT_SUCCESS',
    'ADD_TIMETRACKING_SUCCESS',
    'UPDATE_TIMETRACKING_SUCCESS',
  ]),
  projects: entityReducer('projects'),
})
