import { createListsByOwnerReducer } from '@/core/kit/pagedList'
import { actionCreators } from './actions'
import { keyOfSubject } from './types'

/** One paged list for each subject. A file stands in one list only, so the pages hold the records themselves. */
export const filesReducer = createListsByOwnerReducer(actionCreators.fetchFiles, ({ subject }) => keyOfSubject(subject))
