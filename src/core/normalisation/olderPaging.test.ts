/*
 * Calls the three paging reducers by hand, each on the state that the one before returned, so that
 * the cases follow a list through growth, its end, a failure and a new start.
 */
import { pagingFailureReducer, pagingInitialState, pagingReducer, pagingSuccessReducer } from './olderPaging'

/**
 * Two ids fill a page at the default amount; with one id, 2 > 1 marks the page as the last.
 */
const receive = (page: number, result: string[], amount = 2) => ({ payload: { result }, meta: { page, amount } })

test('the list grows page by page; a short page is the last, and an id stands once', () => {
  const first = pagingSuccessReducer(pagingInitialState, receive(1, ['b', 'a']))
  expect(first).toMatchObject({ ids: ['b', 'a'], currentPage: 1, hasReachedFinalPage: false })
  // The joined list is ['b', 'a', 'a'], and the Set keeps the first place of each id.
  const second = pagingSuccessReducer(pagingReducer(first, { pageNumber: 2 }), receive(2, ['a']))
  expect(second).toMatchObject({ ids: ['b', 'a'], currentPage: 2, hasReachedFinalPage: true, fetching: false })
})

test('a failure keeps the list, and a new first page forgets both', () => {
  const first = pagingSuccessReducer(pagingInitialState, receive(1, ['a', 'b']))
  const failed = pagingFailureReducer(pagingReducer(first, { pageNumber: 2 }), { error: 'no reply' })
  expect(failed).toEqual({ ...first, errors: ['no reply'] })
  expect(pagingReducer(failed, { pageNumber: 1 })).toEqual({ ...pagingInitialState, fetching: true })
})
