/*
 * Tests the hooks that connect screens to requests: saving, loading, waiting for the latest
 * record, and paged lists. They run against a real store and real flows; only the service is
 * replaced, by promises that each test settles itself. Calls are numbered from 0 in the order in
 * which they were asked, and `answer` and `refuse` take that number. So a test can let an older
 * call come back after a newer one, and a wrong number of calls shows up as a wrong place or in
 * `asked()`.
 */
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { applyMiddleware, combineReducers, legacy_createStore } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { call, type Flow } from '@/core/kit/flow'
import { onLoad, onPageRequest, onRequest } from '@/core/kit/onRequest'
import { createPagedListReducer, listActions, type ListRequest, MOST_PAGES_KEPT } from '@/core/kit/pagedList'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { requestActions } from '@/core/kit/requests'
import { createSavingReducer } from '@/core/kit/requestState'
import { navigationService } from '@/core/navigation/navigationService'
import { leaveWritesBehind, noteWrite, renewShown } from '@/core/kit/writes'
import { endRuns, resetState } from '@/core/session/actions'
import { connectDispatch, dispatch } from '@/core/store'
import { showError } from '@/core/toasts/showError'
import { toastsReducer } from '@/core/toasts/slice'
import { noteViewChange } from '@/platform/doublePress'
import { useScreenTitle } from '@/ui/navigation/screenTitles'
import { usePagedList } from '@/ui/pagedList/usePagedList'
import { useFormRecord } from './useFormRecord'
import { useLoad } from './useLoad'
import { useRecordLoad } from './useRecordLoad'
import { useRequest } from './useRequest'
import { useWhenRenewed } from './useWhenRenewed'

jest.mock('@/platform/crashReports', () => ({ reportError: jest.fn() }))

const save = requestActions<string, string>('SAVE')
const load = requestActions<{ id: string }, string>('LOAD')
const list = listActions<ListRequest<{ team?: string }>>('LIST')

/** A store whose every call waits until the test answers it. */
function start() {
  // Each entry keeps what was asked together with the two ends of its promise. Nothing is removed,
  // so a call's place stays the same for the whole test.
  const calls: { asked: unknown; resolve: (value: never) => void; reject: (error: Error) => void }[] = []
  const service = <T,>(asked: unknown) =>
    call(() => new Promise<T>((resolve, reject) => calls.push({ asked, resolve, reject }))) as Flow<T>
  const flows = createSagaMiddleware()
  const slices = { saving: createSavingReducer(save), toasts: toastsReducer, list: createPagedListReducer(list) }
  const store = legacy_createStore(combineReducers(slices), undefined, applyMiddleware(flows))
  // The shared `dispatch` has to reach this store, as the `afterEach` below resets the state
  // through it.
  connectDispatch(store.dispatch)
  // The middleware can run a flow only once the store has been created with it, so this has to
  // follow the lines above.
  const running = flows.run(function* (): Flow {
    // A save takes two calls, so that it can fail between them. `made` outlives the failed try:
    // the id is stored there, and `??=` skips the first call the next time.
    yield* onRequest(save, function* (name, made: { id?: string }) {
      made.id ??= yield* service<string>(`add ${name}`)
      yield* service(`link ${made.id}`)
      return made.id
    })
    yield* onLoad(load, ({ id }) => service<string>(id))
    yield* onPageRequest(list, (request) => service<string[]>(request))
  })
  return {
    store,
    running,
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
    asked: () => calls.map(({ asked }) => asked),
    // The async `act` lets the flows and the hooks settle before the test goes on. A place that
    // was not asked yet makes it reject, which fails the test.
    answer: (place: number, value?: unknown) => act(async () => calls[place]!.resolve(value as never)),
    refuse: (place: number) => act(async () => calls[place]!.reject(new Error('Refused'))),
    isSaving: () => store.getState().saving.get('isSaving'),
    toasts: () => store.getState().toasts.get('toasts'),
  }
}

// Ends the saves that a test has left without an answer.
afterEach(() => act(() => void dispatch(resetState())))

describe('useRequest', () => {
  // The second press adds no call. "add Ann" is answered with 7 and "link 7" fails, so the third
  // press begins at "link 7" and not with another "add Ann". Bob is a new request and starts from
  // the beginning. The second hook shows no error, since each hook follows only its own sends.
  test('two presses make one record, and the next try goes on from where the last one stopped', async () => {
    const { wrapper, asked, answer, refuse } = start()
    const onDone = jest.fn()
    const { result } = renderHook(() => [useRequest(save, onDone), useRequest(save)] as const, { wrapper })
    act(() => ['Ann', 'Ann'].forEach((name) => result.current[0].send(name)))
    await answer(0, '7')
    await refuse(1)
    expect(result.current.map(({ error }) => error)).toEqual([new Error('Refused'), null])

    act(() => result.current[0].send('Ann'))
    expect(result.current[0]).toMatchObject({ isPending: true, error: null })
    await answer(2)
    act(() => result.current[0].send('Bob'))
    expect(asked()).toEqual(['add Ann', 'link 7', 'link 7', 'add Bob'])
    expect(onDone.mock.calls).toEqual([['7', 'Ann']])
  })

  // The toast belongs to the hook whose save failed: a send by the other hook leaves it standing,
  // and the next send by the same hook removes it.
  test('a failure that was told in a toast is no longer told when the next try begins', async () => {
    const { wrapper, refuse, toasts } = start()
    const { result } = renderHook(() => [useRequest(save, undefined, showError), useRequest(save)] as const, {
      wrapper,
    })
    act(() => result.current[0].send('Ann'))
    await refuse(0)
    act(() => result.current[1].send('Bob'))
    expect(toasts()).toHaveLength(1)
    act(() => result.current[0].send('Ann'))
    expect(toasts()).toEqual([])
  })

  // The view has the focus in the first round and loses it at the end of that round, so only the
  // second toast carries the screen's title. Both rounds fail at the first call, which is why the
  // round's number is also the call's place. One toast is expected each time, so the second
  // replaces the first.
  test('a failure names its screen once the user looks at another', async () => {
    const app = start()
    const view = { isFocused: () => true, addListener: () => () => {} }
    jest.spyOn(navigationService, 'isOpen').mockReturnValue(true)
    const wrapper = ({ children }: { children: ReactNode }) => (
      <NavigationContext.Provider value={view as never}>
        <NavigationRouteContext.Provider value={{ key: 'task', name: 'Task' }}>
          <app.wrapper>{children}</app.wrapper>
        </NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    )
    const use = () => {
      useScreenTitle('Paint the hall')
      return useRequest(save, undefined, showError)
    }
    const { result } = renderHook(use, { wrapper })
    for (const [place, toast] of [
      'An error occured while saving.',
      'Paint the hall: An error occured while saving.',
    ].entries()) {
      act(() => result.current.send('Ann'))
      await app.refuse(place)
      expect(app.toasts()).toMatchObject([{ title: toast }])
      view.isFocused = () => false
    }
  })

  // Equal saves from two hooks both run: calls 0 and 1 are their "add Ann", and call 2 is the
  // first one's "link 7". The success after unmounting is silent, while the failure still has to
  // reach the user.
  test('a closed screen is not called back, and hears of a failure in a toast', async () => {
    const { wrapper, answer, refuse, toasts } = start()
    const onDone = jest.fn()
    const { result, unmount } = renderHook(() => [useRequest(save, onDone), useRequest(save)] as const, { wrapper })
    act(() => result.current.forEach(({ send }) => send('Ann')))
    unmount()
    await answer(0, '7')
    await answer(2)
    expect([onDone.mock.calls, toasts()]).toEqual([[], []])
    await refuse(1)
    expect(toasts()).toHaveLength(1)
  })

  // The store's flag and the hook's own state are checked together, as either could be left
  // hanging. Only the last case answers the calls, so only there does the callback run and throw.
  test.each(['a logout', 'the end of all flows', 'a callback that throws'])(
    'nothing stays saving after %s',
    async (end) => {
      const { wrapper, store, running, answer, isSaving } = start()
      const onDone = () => {
        throw new Error('Broken')
      }
      const { result } = renderHook(() => useRequest(save, onDone), { wrapper })
      act(() => result.current.send('Ann'))
      expect(isSaving()).toBe(true)
      if (end === 'a logout') act(() => void store.dispatch(resetState()))
      else if (end === 'the end of all flows')
        act(() => {
          running.cancel()
          store.dispatch(endRuns())
        })
      else for (const place of [0, 1]) await answer(place, '7')
      expect([isSaving(), result.current.isPending]).toEqual([false, false])
    },
  )
})

describe('useLoad', () => {
  // Calls 0 and 2 both ask for record a. The answer to call 2 serves both screens, and the late
  // answer to call 0 must not overwrite it. Record b keeps waiting for call 1.
  test('the newer of two equal requests answers both; another record has its own answer', async () => {
    const { wrapper, answer } = start()
    const open = (id: string) => renderHook(() => useLoad(load, { id }), { wrapper }).result
    const screens = [open('a'), open('b'), open('a')]
    await answer(2, 'new a')
    await answer(0, 'old a')
    expect(screens.map(({ current }) => [current.value, current.isPending])).toEqual([
      ['new a', false],
      [undefined, true],
      ['new a', false],
    ])
  })

  // The last check comes before record b has any answer: the value and the error of record a must
  // be gone at once, not only when b arrives.
  test('what was loaded stays when its renewal fails, but not for another record', async () => {
    const { wrapper, answer, refuse } = start()
    const { result, rerender } = renderHook((id: string) => useLoad(load, { id }), { wrapper, initialProps: 'a' })
    await answer(0, 'first')
    act(() => result.current.retry())
    await refuse(1)
    expect(result.current).toMatchObject({ value: 'first', hasLoaded: true, error: new Error('Refused') })
    rerender('b')
    expect(result.current).toMatchObject({ value: undefined, hasLoaded: false, isPending: true, error: null })
  })
})

describe('a press that needs the latest record', () => {
  function open(app: ReturnType<typeof start>) {
    const acted = jest.fn()
    const { result } = renderHook(
      () => {
        const status = useRecordLoad(load, { id: 'a' }, { of: ['a'] })
        return useWhenRenewed(status.value, status.renewed)
      },
      { wrapper: app.wrapper },
    )
    return { result, acted, press: () => act(() => result.current.whenRenewed(acted)) }
  }

  // Two presses during the wait lead to one action. After the answer a press acts within the press
  // itself, without another call.
  test('waits for it and gets it, and acts at once when it is there', async () => {
    const app = start()
    const { result, acted, press } = open(app)
    press()
    press()
    expect([result.current.isWaiting, acted.mock.calls]).toEqual([true, []])
    await app.answer(0, 'new')
    expect([result.current.isWaiting, acted.mock.calls]).toEqual([false, [['new']]])
    press()
    expect(acted).toHaveBeenCalledTimes(2)
  })

  // Call 0 fails before any press and call 1 is the press's own try. The failed press is dropped:
  // when call 2 succeeds, only the later press acts.
  test('asks again after a failure, and says so when that fails too', async () => {
    const app = start()
    const { acted, press } = open(app)
    await app.refuse(0)
    press()
    await app.refuse(1)
    expect([app.toasts(), acted.mock.calls]).toEqual([[expect.objectContaining({ isClearable: true })], []])
    press()
    await app.answer(2, 'new')
    expect(acted.mock.calls).toEqual([['new']])
  })

  // Both hooks load the same record, so call 1, the newer one, answers them both. The last column
  // is how often the other hook acts: not at all when it was never pressed, once when its press
  // took over from the first.
  test.each([
    ['something else lies over it', noteViewChange, 0],
    ['another such press has come', (pressOther: () => void) => pressOther(), 1],
  ])('opens nothing when %s by then', async (_name, happen, opened) => {
    const app = start()
    const { acted, press } = open(app)
    const other = open(app)
    press()
    happen(other.press)
    await app.answer(1, 'new')
    expect([acted.mock.calls.length, other.acted.mock.calls.length]).toEqual([0, opened])
  })

  // In the first row the save concerns record a, so the loaded "old" doesn't count as the latest
  // and the press waits for call 1. In the second row the save's own id is b, so the press acts on
  // "old" at once. The end of either save leads to another load, but that doesn't repeat an action
  // already done.
  test.each([
    ['waits for a save of it, and for what comes after that', { contact: { id: 'a' } }, []],
    ['waits for no save that only mentions it', { id: 'b', customer: { id: 'a' } }, [['old']]],
  ])('%s', async (_name, request, actedMeanwhile) => {
    const app = start()
    const endWrite = noteWrite(request)
    leaveWritesBehind()
    const { acted, press } = open(app)
    await app.answer(0, 'old')
    press()
    expect(acted.mock.calls).toEqual(actedMeanwhile)
    endWrite()
    await waitFor(() => expect(app.asked()).toHaveLength(2))
    await app.answer(1, 'new')
    expect(acted.mock.calls).toEqual(actedMeanwhile.length > 0 ? actedMeanwhile : [['new']])
  })
})

// The record that the form was opened with is used without a call. After the renewal one call is
// made, and its answer must not set off another.
test('a form asks for its record again only when that may be outdated, and then once', async () => {
  const { wrapper, asked, answer } = start()
  const opened = { id: 'a' }
  const { result } = renderHook(() => useFormRecord(opened, () => () => undefined, load, { id: 'a' }), { wrapper })
  expect([result.current, asked()]).toEqual([opened, []])
  act(() => renewShown())
  await answer(0, 'new')
  expect(asked()).toEqual(['a'])
})

describe('usePagedList', () => {
  const query = { filter: { team: 'red' } }
  const pageOf = (number: number) => ({ ...query, page: { size: 2, number } })

  function open() {
    const app = start()
    const selectors = pagedIdsSelectors(() => app.store.getState().list, 2)
    const noRows: readonly string[] = []
    // `noRows` is one shared array: a new empty one on each call would look like a changed
    // selection. Ids that begin with "hidden" stand for loaded records that give no rows.
    const selectRows = () => {
      const ids = selectors.selectIds(app.store.getState())
      return ids.every((id) => id.startsWith('hidden')) ? noRows : ids
    }
    const source = { actions: list, ...selectors, selectRows }
    // The query is a new object on every render, so the hook has to compare its content; otherwise
    // each render would ask again.
    return { ...app, ...renderHook(() => usePagedList(source, { ...query }), { wrapper: app.wrapper }) }
  }

  // Pages hold two rows. Page 2 fails, and the scroll after that asks for nothing; only the retry
  // does. Its single row makes it a short page and so the last, which is why the final scroll adds
  // no call.
  test('a failed page keeps the rows, is not asked for by scrolling, and comes with "Retry"', async () => {
    const { result, asked, answer, refuse } = open()
    await answer(0, ['a', 'b'])
    act(() => result.current.onEndReached())
    await refuse(1)
    act(() => result.current.onEndReached())
    expect(result.current).toMatchObject({ state: 'ready', error: new Error('Refused') })
    act(() => result.current.onRetry())
    await answer(2, ['c'])
    act(() => result.current.onEndReached())
    expect(asked()).toEqual([pageOf(1), pageOf(2), pageOf(2)])
    expect(result.current.sections).toEqual([{ data: ['a', 'b', 'c'] }])
  })

  // Call 0 is overtaken by the refresh, call 1. Neither its rows nor its error may show
  // afterwards.
  test.each(['answer', 'refuse'] as const)('a stalled page changes nothing once it has come anew (%s)', async (end) => {
    const app = open()
    act(() => app.result.current.onRefresh())
    await app.answer(1, ['new'])
    await app[end](0, ['old'])
    expect(app.result.current).toMatchObject({ sections: [{ data: ['new'] }], error: undefined })
  })

  // Each full page is followed by a scroll, so one further page is still awaited when the renewal
  // starts. With three pages loaded and kept, calls 0 to 2 are answered, 3 is pending and the
  // renewal makes 4, 5 and 6, seven in all. The row count holds at every step, and the late answer
  // to call 3 is ignored.
  test.each([
    ['keeps its place, and asks each page again', MOST_PAGES_KEPT, MOST_PAGES_KEPT],
    ['starts anew when that would cost too many calls', MOST_PAGES_KEPT + 1, 1],
  ])('a renewed list %s', async (_name, loaded, kept) => {
    const { store, result, asked, answer } = open()
    const rowsOf = (name: string, pages: number) => Array.from({ length: 2 * pages }, (_, place) => `${name} ${place}`)
    for (let page = 0; page < loaded; page += 1) {
      await answer(page, rowsOf('old', loaded).slice(2 * page, 2 * page + 2))
      act(() => result.current.onEndReached())
    }
    act(() => void store.dispatch(list.request(pageOf(1), { keepsPlace: true })))
    for (let page = 0; page < kept; page += 1) {
      expect(result.current.isLoading).toBe(true)
      await answer(loaded + 1 + page, rowsOf('new', kept).slice(2 * page, 2 * page + 2))
      expect(result.current.sections[0]!.data).toHaveLength(2 * kept)
    }
    await answer(loaded, ['asked before the renewal'])
    expect(result.current).toMatchObject({ sections: [{ data: rowsOf('new', kept) }], isLoading: false })
    expect(asked()).toHaveLength(loaded + 1 + kept)
  })

  // The two rows fill a page, so their end would normally ask for page 2, but that would belong to
  // the former term. `listId` changes only when the rows of the new term arrive.
  test('while another term is awaited the former rows keep their place, and their end asks for nothing', async () => {
    const { store, result, asked, answer } = open()
    const search = (term: string) =>
      act(() => void store.dispatch(list.request({ ...pageOf(1), filter: { ...query.filter, term } })))
    search('an')
    await answer(1, ['a', 'b'])
    const { listId } = result.current
    search('ann')
    act(() => result.current.onEndReached())
    expect(result.current).toMatchObject({ listId, state: 'ready', isLoading: true, sections: [{ data: ['a', 'b'] }] })
    await answer(2, ['c'])
    expect(result.current).toMatchObject({ isLoading: false, sections: [{ data: ['c'] }] })
    expect(result.current.listId).not.toBe(listId)
    expect(asked()).toHaveLength(3)
  })

  // Calls 2 and 3 are the renewal. Page 1 has been renewed by the time page 2 fails, so the retry
  // asks for page 2 alone, and its answer replaces the row "gone".
  test('a renewal that fails half-way says so, and goes on with "Retry"', async () => {
    const { store, result, asked, answer, refuse } = open()
    await answer(0, ['a', 'b'])
    act(() => result.current.onEndReached())
    await answer(1, ['gone'])
    act(() => void store.dispatch(list.request(pageOf(1), { keepsPlace: true })))
    await answer(2, ['a', 'b'])
    await refuse(3)
    expect(result.current).toMatchObject({ isLoading: false, error: new Error('Refused') })
    act(() => result.current.onRetry())
    await answer(4, ['c'])
    expect(asked().slice(2)).toEqual([pageOf(1), pageOf(2), pageOf(2)])
    expect(result.current.sections).toEqual([{ data: ['a', 'b', 'c'] }])
  })

  // Two hidden ids fill a page without giving a row, so the hook asks for page 2 by itself and
  // stays loading. Only the page without ids ends the list and makes it empty.
  test('neither a failure nor a full page without rows to show is an empty list', async () => {
    const { result, asked, answer, refuse } = open()
    await refuse(0)
    expect(result.current.state).toBe('failed')
    act(() => result.current.onRetry())
    await answer(1, ['hidden 1', 'hidden 2'])
    expect([result.current.state, asked().at(-1)]).toEqual(['loading', pageOf(2)])
    await answer(2, [])
    expect(result.current.state).toBe('empty')
  })
})
