/*
 * Makes the actions for three exchanges with the service: a page of users, a search among users,
 * and the signed-in user's own profile. Each exchange has a request, a success and a failure. The
 * list and the search share the helpers received and failed, so their outcomes look the same to
 * reducers.
 */
import { olderCreator } from '@/core/normalisation/olderCreator'
import { user, userList } from '@/core/normalisation/schemas'
import type { User } from '@/records/types/people'

/**
 * Users for the older calendar-event screens. These actions carry their fields beside the type, and their successes name
 * the kind of record that the payload holds.
 */

interface UsersPage {
  amount: number
  pageNumber: number
  ids?: readonly string[] | null
}

/**
 * Page and amount come from the request, not from the reply, so whoever reports a success has to
 * pass them on, page first.
 */
const received = ({ data }: { data: readonly User[] }, page: number, amount: number) => ({
  payload: data,
  meta: { schema: userList, page, amount },
})
const failed = (error: unknown) => ({ error })

export const getUsersList = olderCreator(
  'GET_USERS_LIST',
  (amount: number = 10, pageNumber: number = 1): UsersPage => ({ amount, pageNumber }),
)
/**
 * Has the same type as getUsersList, so one listener and one reducer case serve both. Here ids
 * come first and a page holds 100 by default, not 10.
 */
export const getUsersListForIds = olderCreator(
  'GET_USERS_LIST',
  (ids: readonly string[] | null = null, amount: number = 100, pageNumber: number = 1) => ({ ids, amount, pageNumber }),
)
export const getUsersListSuccess = olderCreator('GET_USERS_LIST_SUCCESS', received)
export const getUsersListFailure = olderCreator('GET_USERS_LIST_FAILURE', failed)

export const searchUsersList = olderCreator(
  'SEARCH_USERS_LIST',
  (searchText: string, amount: number = 10, pageNumber: number = 1) => ({ searchText, amount, pageNumber }),
)
export const searchUsersListSuccess = olderCreator('SEARCH_USERS_LIST_SUCCESS', received)
export const searchUsersListFailure = olderCreator('SEARCH_USERS_LIST_FAILURE', failed)

export const getUsersProfile = olderCreator('GET_USERS_PROFILE', () => ({}))
export const getUsersProfileSuccess = olderCreator('GET_USERS_PROFILE_SUCCESS', ({ data }: { data: User }) => ({
  payload: data,
  meta: { schema: user },
}))
export const getUsersProfileFailure = olderCreator('GET_USERS_PROFILE_FAILURE', failed)
