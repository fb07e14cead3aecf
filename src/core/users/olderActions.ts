import { user, userList } from '@/core/normalisation/schemas'
import type { User } from '@/records/types/people'

/**
 * Users for the older calendar-event screens. These actions carry their fields beside the type, and their successes name
 * the kind of record that the payload holds.
 */
interface Page {
  amount: number
  pageNumber: number
}

export interface GetUsersList extends Page {
  type: 'GET_USERS_LIST'
  ids?: readonly string[] | null
}

export interface SearchUsersList extends Page {
  type: 'SEARCH_USERS_LIST'
  searchText: string
}

const success =
  <T extends string>(type: T) =>
  ({ data }: { data: readonly User[] }, page: number, amount: number) => ({
    type,
    payload: data,
    meta: { schema: userList, page, amount },
  })

const failure =
  <T extends string>(type: T) =>
  (error: unknown) => ({ type, error })

export const getUsersList = Object.assign(
  (amount = 10, pageNumber = 1): GetUsersList => ({ type: 'GET_USERS_LIST', amount, pageNumber }),
  { type: 'GET_USERS_LIST' },
)
export const getUsersListForIds = (
  ids: readonly string[] | null = null,
  amount = 100,
  pageNumber = 1,
): GetUsersList => ({ type: 'GET_USERS_LIST', ids, amount, pageNumber })
export const getUsersListSuccess = success('GET_USERS_LIST_SUCCESS')
export const getUsersListFailure = failure('GET_USERS_LIST_FAILURE')

export const searchUsersList = Object.assign(
  (searchText: string, amount = 10, pageNumber = 1): SearchUsersList => ({
    type: 'SEARCH_USERS_LIST',
    searchText,
    amount,
    pageNumber,
  }),
  { type: 'SEARCH_USERS_LIST' },
)
export const searchUsersListSuccess = success('SEARCH_USERS_LIST_SUCCESS')
export const searchUsersListFailure = failure('SEARCH_USERS_LIST_FAILURE')

export const getUsersProfile = Object.assign(() => ({ type: 'GET_USERS_PROFILE' }), { type: 'GET_USERS_PROFILE' })
export const getUsersProfileSuccess = ({ data }: { data: User }) => ({
  type: 'GET_USERS_PROFILE_SUCCESS',
  payload: data,
  meta: { schema: user },
})
export const getUsersProfileFailure = failure('GET_USERS_PROFILE_FAILURE')
