import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import { answerCreator } from '@/core/kit/pagedList'
import type { Collection } from '@/core/kit/records'
import type { User } from '@/records/types/people'

export interface FetchUsers {
  filter?: { term?: string; ids?: readonly string[] }
  page?: { number?: number; size?: number }
}

const triple = (action: string) => createRequestActionStrings({ domain: 'users', action })

const [currentRequest, currentSuccess, currentFailure] = triple('users-me')
const [userRequest, userSuccess, userFailure] = triple('users-info')
const [usersRequest, usersSuccess, usersFailure] = triple('users-list')

export const actionCreators = {
  fetchCurrentUserRequest: creator(currentRequest),
  fetchCurrentUserSuccess: creator<User>(currentSuccess),
  fetchCurrentUserFailure: creator<unknown>(currentFailure),
  fetchUserRequest: creator<{ id: string }>(userRequest),
  fetchUserSuccess: creator<User>(userSuccess),
  fetchUserFailure: creator<unknown>(userFailure),
  fetchUsersRequest: creator<FetchUsers | void>(usersRequest),
  /** Without a request the users came with a reply for something else, and only fill the store. */
  fetchUsersSuccess: answerCreator<Collection<User>>(usersSuccess),
  fetchUsersFailure: creator<unknown>(usersFailure),
}
