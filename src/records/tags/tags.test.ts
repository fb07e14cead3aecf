/*
 * Runs the tags watcher against a service that the test answers, and follows the list through a
 * full page, a failed request and a short last page. Each step asks for the page after the one
 * that the store calls current.
 */
import { refuse, service, settle } from '@/core/kit/testService'
import { createRecordStore } from '@/records/kit/testStore'
import { actionCreators } from '@/records/tags/actions'
import { watchTags } from '@/records/tags/flow'
import { selectCurrentPage, selectError, selectHasFetchedAllTags, selectTags } from '@/records/tags/selectors'
import { tagsReducer } from '@/records/tags/slice'

test('tags come page by page; a failed page is asked again and its error goes', async () => {
  const { dispatch, getState, run } = createRecordStore({ tags: tagsReducer })
  // Not awaited: the watcher has to be listening while the test dispatches its requests.
  void run(watchTags)
  const fetchNext = () => {
    dispatch(actionCreators.fetchTags.request({ page: { number: selectCurrentPage(getState()) + 1 } }))
    return settle()
  }
  let isBusy = false
  // A page of 100 is full, so more may follow. One of 30 falls short, which ends the list at 130
  // tags.
  service.answers['tags.list'] = ({ page: { number } }: { page: { number: number } }) =>
    isBusy ? refuse() : { data: Array.from({ length: number === 1 ? 100 : 30 }, (_, n) => ({ tag: `${number}-${n}` })) }

  await fetchNext()
  expect(selectHasFetchedAllTags(getState())).toBe(false)
  isBusy = true
  await fetchNext()
  expect(selectError(getState())).toBeTruthy()
  expect(selectHasFetchedAllTags(getState())).toBe(false)
  isBusy = false
  await fetchNext()
  expect(selectError(getState())).toBeNull()
  expect(selectTags(getState())).toHaveLength(130)
  expect(selectHasFetchedAllTags(getState())).toBe(true)
})
