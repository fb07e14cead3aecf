/*
 * Runs `onEvery` in a small store with the real saga middleware; only the crash reports are
 * mocked. Named runs are started and held, then a single `goOn` releases those still waiting, and
 * `finished` tells which survived. Dispatching is synchronous here, so the tests await nothing.
 */
import { applyMiddleware, legacy_createStore } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { creator } from '@/core/kit/actions'
import { take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { resetState } from '@/core/session/actions'
import { reportError } from '@/platform/crashReports'

jest.mock('@/platform/crashReports', () => ({ reportError: jest.fn() }))

const start = creator<string>('START')
const goOn = creator('GO_ON')

/** Runs wait until they may go on, and then note their name; the one called "broken" throws. */
function listen(options?: { outlivesUser: boolean }) {
  const finished: string[] = []
  const flows = createSagaMiddleware({ onError: () => {} })
  const { dispatch } = legacy_createStore(() => null, applyMiddleware(flows))
  flows.run(() =>
    onEvery(
      start,
      function* ({ payload: name }) {
        if (name === 'broken') throw new Error(name)
        // Without this wait a run would end within its own dispatch, and neither an error nor a
        // reset could meet one under way.
        yield* take(goOn)
        finished.push(name)
      },
      options,
    ),
  )
  return { dispatch, finished }
}

test('an error of one run is reported, and stops neither other runs nor the listener', () => {
  const { dispatch, finished } = listen()
  for (const name of ['before', 'broken', 'after']) dispatch(start(name))
  dispatch(goOn())
  expect(finished).toEqual(['before', 'after'])
  expect(reportError).toHaveBeenCalledWith(new Error('broken'))
})

test.each([
  [false, ['next']],
  [true, ['former', 'next']],
])('who leaves ends the runs, unless they outlive the user (%s)', (outlivesUser, expected) => {
  const { dispatch, finished } = listen({ outlivesUser })
  // The reset wins the race in `guard` against "former"; "next" starts after it, so it finishes in
  // both cases.
  for (const action of [start('former'), resetState(), start('next'), goOn()]) dispatch(action)
  expect(finished).toEqual(expected)
})
