import { mapEntityTypes } from '@/core/kit/entityTypes'
import { PAGE_SIZE } from '@/core/kit/pages'
import { type Collection, mergeRecordsDeeply, noRecords, type RecordsById, toIds, toList } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/core/users/actions'
import type { StoredUser, User } from '@/records/types/people'

export interface UsersState {
  /** Every user ever received. */
  byId: RecordsById<StoredUser>
  currentUserId: string | undefined
  errors: unknown
  isFetching: boolean
  searchTerm: string | undefined
  /** Ids of the last list that came while a term was set. */
  searchResults: readonly string[]
  hasReachedFinalPage: boolean
}

// A list or an included user lacks what only the current user's own record has, so records are merged, not replaced.
const store = (byId: RecordsById<StoredUser>, users: Collection<User>) =>
  mergeRecordsDeeply(byId, mapEntityTypes(users, 'user'))

const failures = [
  actionCreators.fetchCurrentUser.failure,
  actionCreators.fetchUser.failure,
  actionCreators.fetchUsers.failure,
]

export const newUsersReducer = createReducer(
  slice<UsersState>({
    byId: noRecords(),
    currentUserId: undefined,
    errors: null,
    isFetching: false,
    searchTerm: undefined,
    searchResults: [],
    hasReachedFinalPage: false,
  }),
  on([actionCreators.fetchCurrentUser.request, actionCreators.fetchUser.request], (state) =>
    patch(state, { isFetching: true, errors: null }),
  ),
  on(actionCreators.fetchUsers.request, (state, fields) =>
    patch(state, { isFetching: true, errors: null, searchTerm: fields?.filter?.term || undefined }),
  ),
  on(actionCreators.fetchCurrentUser.success, (state, user) =>
    patch(state, { isFetching: false, byId: store(state.get('byId'), [user]), currentUserId: user.id }),
  ),
  on(actionCreators.fetchUser.success, (state, user) =>
    patch(state, { isFetching: false, byId: store(state.get('byId'), [user]) }),
  ),
  on(actionCreators.fetchUsers.success, (state, users, { meta }) => {
    const next = patch(state, { byId: store(state.get('byId'), users) })
    const term = meta?.filter?.term || undefined
    // Answers may overtake each other: one to a former term is no result.
    if (!meta || term !== state.get('searchTerm')) return next
    return patch(next, {
      isFetching: false,
      searchResults: term ? toIds(users) : [],
      hasReachedFinalPage: toList(users).length < PAGE_SIZE,
    })
  }),
  on(failures, (state, errors) => patch(state, { isFetching: false, errors })),
)
