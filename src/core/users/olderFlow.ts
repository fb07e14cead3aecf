/*
 * Answers the older user actions by calling the service and putting a success or a failure.
 * watchUsers ties each request to its worker, and each worker catches its own errors, so a failed
 * call ends as an action. The two list workers hand page number and amount back with the reply,
 * for the paging in the reducers.
 */
import { initialize } from '@/core/analytics/actions'
import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery, onLatest } from '@/core/kit/listen'
import { readIdentity } from '@/core/session/tokens'
import {
  getUsersList,
  getUsersListFailure,
  getUsersListSuccess,
  getUsersProfile,
  getUsersProfileFailure,
  getUsersProfileSuccess,
  searchUsersList,
  searchUsersListFailure,
  searchUsersListSuccess,
} from '@/core/users/olderActions'

export function* watchUsers(): Flow {
  yield* onEvery(getUsersList, getUsersListFlow)
  yield* onEvery(getUsersProfile, getUsersProfileFlow)
  yield* onLatest(searchUsersList, searchUsersListFlow)
}

function* getUsersListFlow({ ids, amount, pageNumber }: ReturnType<typeof getUsersList>): Flow {
  try {
    // Null or missing ids leave the filter empty, while an empty array still counts as a filter:
    // [] gives { ids: [] }.
    const filter = ids ? { ids } : {}
    const reply = yield* call(api.users.list, { page: { size: amount, number: pageNumber }, filter })
    yield* put(getUsersListSuccess(reply, pageNumber, amount))
  } catch (error) {
    yield* put(getUsersListFailure(error))
  }
}

function* searchUsersListFlow({ searchText, amount, pageNumber }: ReturnType<typeof searchUsersList>): Flow {
  try {
    const filter = { term: searchText }
    const reply = yield* call(api.users.list, { page: { size: amount, number: pageNumber }, filter })
    yield* put(searchUsersListSuccess(reply, pageNumber, amount))
  } catch (error) {
    yield* put(searchUsersListFailure(error))
  }
}

function* getUsersProfileFlow(): Flow {
  try {
    const reply = yield* call(api.users.me, { includes: ['permissions'] })
    // Read before the success is put: if this throws, the failure is put instead, and analytics
    // isn't initialised.
    const { userId } = yield* call(readIdentity)
    yield* put(getUsersProfileSuccess(reply))
    yield* put(initialize({ userId }))
  } catch (error) {
    yield* put(getUsersProfileFailure(error))
  }
}
