import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { User } from '@/records/types/people'

export interface FetchUsers {
  filter?: { term?: string; ids?: readonly string[] }
  page?: { number?: number; size?: number }
}

const domain = 'users'

export const actionCreators = {
  fetchCurrentUser: requestActions<void, User>({ domain, action: 'users-me' }),
  fetchUser: requestActions<{ id: string }, User>({ domain, action: 'users-info' }),
  /** Its success: without a request the users came with a reply for something else, and only fill the store. */
  fetchUsers: requestActions<FetchUsers | void, Collection<User>>({ domain, action: 'users-list' }),
}
