/*
 * Puts together what a paged list needs to show the files of one subject: the selectors of its
 * stored list, the action that fetches it and the rows to draw. Both selectors added here read
 * through `selectPages`, so they follow the same pages.
 */
import { createListSelector } from '@/core/kit/listSelector'
import { listOf } from '@/core/kit/pagedList'
import { pagedListSelectors } from '@/core/kit/pagedListSelectors'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from './actions'
import { type FileSubject, keyOfSubject, type LinkedFileRecord } from './types'

/** The files of one subject, as `usePagedList` takes them. */
export function filesOfSubjectSelectorFactory(subject: FileSubject) {
  const list = pagedListSelectors((state: RootState) => listOf(state.files, keyOfSubject(subject)))
  return {
    ...list,
    actions: actionCreators.fetchFiles,
    // Judged by the last page alone: a full one may have another behind it, while a shorter one,
    // or no page at all, ends the list.
    selectMayHaveMore: (state: RootState) => (list.selectPages(state).at(-1)?.length ?? 0) >= PAGE_SIZE,
    /** A file that moved between two requests stands once. */
    selectRows: createListSelector([list.selectPages], (pages): readonly LinkedFileRecord[] => [
      ...new Map(pages.flat().map((file) => [file.id, file])).values(),
    ]),
  }
}
