/*
 * Plays requests and answers through the list functions, without a store or a running flow, so a
 * late answer is just a step placed later. The table covers the order of pages, failures and
 * changes of term; the tests below it cover filters, comparison by value and lists by owner.
 */
import { endRuns } from '@/core/session/actions'
import {
  askPage,
  createListsByOwnerReducer,
  emptyList,
  failPage,
  listActions,
  listOf,
  type ListRequest,
  loadedPages,
  type PagedList,
  receivePage,
  shownPages,
} from './pagedList'

type Step = ['ask' | 'fail', ListRequest] | ['receive', ListRequest, ...string[]]

/**
 * Each step works on the list that the one before returned. An answer counts only if its query is
 * that of the last request, so moving a step can change the result.
 */
const play = (steps: readonly Step[]) =>
  steps.reduce<PagedList>((list, [what, request, ...ids]) => {
    if (what === 'ask') return askPage(list, request)
    return what === 'fail' ? failPage(list, request, 'no reply') : receivePage(list, request, ids)
  }, emptyList)

const page = (number: number, term?: string): ListRequest => ({ filter: { term }, page: { number } })

/**
 * The last column is true where the last request still has no answer.
 */
const cases: [name: string, steps: Step[], pages: string[][], isLoading: boolean][] = [
  [
    'pages stand in their order, in whichever they came',
    [
      ['ask', page(1)],
      ['receive', page(1), 'a'],
      ['ask', page(2)],
      ['ask', page(3)],
      ['receive', page(3), 'c'],
      ['receive', page(2), 'b'],
    ],
    [['a'], ['b'], ['c']],
    false,
  ],
  [
    'a failed page does not count, so the next one to ask for is the same',
    [
      ['ask', page(1)],
      ['receive', page(1), 'a'],
      ['ask', page(2)],
      ['fail', page(2)],
    ],
    [['a']],
    false,
  ],
  [
    'what a term has found stays on show while others are awaited, and a late answer changes nothing',
    [
      ['ask', page(1, 'a')],
      ['receive', page(1, 'a'), 'a'],
      ['ask', page(1, 'an')],
      ['ask', page(1, 'ann')],
      ['receive', page(1, 'an'), 'b'],
    ],
    [['a']],
    true,
  ],
  [
    'it gives way to the first page of the new term',
    [
      ['ask', page(1, 'an')],
      ['receive', page(1, 'an'), 'a'],
      ['receive', page(2, 'an'), 'b'],
      ['ask', page(1, 'ann')],
      ['receive', page(1, 'ann'), 'c'],
    ],
    [['c']],
    false,
  ],
  [
    'it goes when that page fails',
    [
      ['ask', page(1, 'an')],
      ['receive', page(1, 'an'), 'a'],
      ['ask', page(1, 'ann')],
      ['fail', page(1, 'ann')],
    ],
    [],
    false,
  ],
  [
    'a new search starts without what an earlier one has found',
    [
      ['ask', page(1, 'an')],
      ['receive', page(1, 'an'), 'a'],
      ['ask', page(1)],
      ['ask', page(1, 'bo')],
    ],
    [],
    true,
  ],
  [
    'without a term the former list is back at once',
    [
      ['ask', page(1)],
      ['receive', page(1), 'a'],
      ['ask', page(1, 'bo')],
      ['receive', page(1, 'bo'), 'b'],
      ['ask', page(1)],
    ],
    [['a']],
    true,
  ],
  [
    'the first page starts the list anew',
    [
      ['ask', page(1)],
      ['receive', page(1), 'a'],
      ['receive', page(2), 'b'],
      ['ask', page(1)],
      ['receive', page(1), 'c'],
    ],
    [['c']],
    false,
  ],
]

test.each(cases)('%s', (_name, steps, pages, isLoading) => {
  const list = play(steps)
  // `shownPages` also gives what a former term found, which `loadedPages` would leave out. After
  // "a", "an" and "ann" the search has no page of its own, yet [['a']] has been handed on from
  // request to request.
  expect(shownPages(list)).toEqual(pages)
  expect(list.isLoading).toBe(isLoading)
})

test('another filter is another list', () => {
  // The term differs along with the state, "draft an" and "sent an", so this could pass for typing
  // on. The differing state alone keeps the drafts from staying on show.
  const inState = (state: string) => ({ filter: { term: `${state} an`, state } })
  const drafts = receivePage(askPage(emptyList, inState('draft')), inState('draft'), ['a'])
  const sent = askPage(drafts, inState('sent'))
  expect(shownPages(sent)).toEqual([])
  // `toBe` asks for the very same object: an answer that is not awaited must not even make a copy.
  expect(receivePage(sent, inState('draft'), ['a'])).toBe(sent)
})

test('filters are compared by what they say', () => {
  const asked: ListRequest<{ a?: string; b?: string; c?: string }> = { filter: { a: '1', b: '2' } }
  const list = askPage(emptyList, asked)
  // An empty term equals a missing one, an undefined field drops out of the compared text, and the
  // order of fields has no effect. Without a page number the answer is filed as page 1.
  expect(loadedPages(receivePage(list, { filter: { term: '', c: undefined, b: '2', a: '1' } }, ['a']))).toEqual([['a']])
})

test('each owner has a list of its own, and the end of the runs ends the loading of all', () => {
  const files = listActions<ListRequest & { owner: string }>('FILES')
  const lists = [
    files.request({ owner: 'ann' }),
    files.request({ owner: 'bob' }),
    files.success(['a'], { owner: 'ann' }),
    endRuns(),
  ].reduce(
    createListsByOwnerReducer(files, ({ owner }) => owner),
    undefined!,
  )
  // The request given to `success` travels as `meta` and picks the owner. `endRuns` names no owner
  // and goes to both lists: ann keeps her page, and bob, still unanswered, stops loading.
  expect(loadedPages(listOf(lists, 'ann'))).toEqual([['a']])
  expect(loadedPages(listOf(lists, 'bob'))).toEqual([])
  expect(listOf(lists, 'bob').isLoading).toBe(false)
})
