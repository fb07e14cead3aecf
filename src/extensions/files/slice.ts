import { createListsByOwnerReducer } from '@/core/kit/pagedList'
import { resetState } from '@/core/session/actions'
import { actionCreators } from './actions'
import { keyOfSubject } from './types'

const lists = createListsByOwnerReducer(actionCreators.fetchFiles, ({ subject }) => keyOfSubject(subject))

/** One paged list for each subject. A file stands in one list only, so the pages hold the records themselves. */
export const filesReducer: typeof lists = (state, action) =>
  lists(action.type === resetState.type ? undefined : state, action)
