/*
 * Runs the container against a real store with the toast and session reducers, so a dispatched
 * action travels through the selectors to the drawn toasts. Time is faked and moves only through
 * `pass`. A toast leaves in two steps, its countdown and then a slide of 100 ms, and it stays on
 * the screen until the slide is over.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { combineReducers, createStore } from 'redux'
import { sessionEnded, sessionResumed } from '@/core/session/actions'
import { authLoginReducer } from '@/core/session/slice'
import { actionCreators } from '@/core/toasts/actions'
import { toastsReducer } from '@/core/toasts/slice'
import type { NewToast, Toast } from '@/core/toasts/types'
import { beginPress } from '@/platform/doublePress'
import { ToastContainer } from './ToastContainer'

jest.useFakeTimers()

/**
 * Replaced before each test; the helpers below read it when they are called, so they reach the
 * current one.
 */
let store: ReturnType<typeof makeStore>
const makeStore = () => createStore(combineReducers({ authLogin: authLoginReducer, toasts: toastsReducer }))
const show = (toast: NewToast) => act(() => void store.dispatch(actionCreators.showToast(toast) as never))
const update = (toast: Toast) => act(() => void store.dispatch(actionCreators.updateToast(toast) as never))
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds))
/**
 * Answers in this fixed order, not in the order on the screen.
 */
const titles = () => ['first', 'second', 'third'].filter((title) => screen.queryByText(title))

beforeEach(() => {
  store = makeStore()
  render(
    <Provider store={store}>
      <ToastContainer />
    </Provider>,
  )
})

// The first toast is due at 5000 although its title changes at 4000, and is gone at 5100; the
// second, shown at 2000, is due at 12000. The slide needs a `pass` of its own, since its timer is
// set only when React has drawn the leaving toast at the end of the one before.
test('each toast hides after its own time, and a new title does not extend it', () => {
  show({ timestamp: 1, title: 'first' })
  pass(2000)
  show({ timestamp: 2, title: 'second', timeoutDuration: 10_000 })
  pass(2000)
  update({ timestamp: 1, title: 'third' })
  pass(1000)
  expect(titles()).toEqual(['second', 'third'])
  pass(100)
  expect(titles()).toEqual(['second'])
  pass(6900)
  pass(100)
  expect(titles()).toEqual([])
})

// No countdown runs while hiding is off, so the minute before the update doesn't count towards the
// 3000.
test('a progress toast stays, and counts from the update that lets it go', () => {
  show({ timestamp: 1, title: 'first', isLoading: true, isClearable: false, hideAfterTimeout: false })
  pass(60_000)
  expect(screen.queryByLabelText('Close')).toBeNull()
  update({ timestamp: 1, title: 'second', isClearable: true, hideAfterTimeout: true, timeoutDuration: 3000 })
  pass(2999)
  expect(titles()).toEqual(['second'])
  pass(1)
  pass(100)
  expect(titles()).toEqual([])
})

test('the cross and the action close their own toast only', () => {
  const customAction = jest.fn()
  show({ timestamp: 1, title: 'first', customAction, customActionText: 'Log call' })
  show({ timestamp: 2, title: 'second', customActionText: 'No action' })
  show({ timestamp: 3, title: 'third' })
  expect(screen.queryByText('No action')).toBeNull()
  fireEvent.press(screen.getByText('Log call'))
  // The toast is still drawn while it slides out, but a leaving toast ignores presses.
  fireEvent.press(screen.getByText('Log call'))
  expect(customAction).toHaveBeenCalledTimes(1)
  // The first toast still has its cross, so the third one's is at index 2.
  fireEvent.press(screen.getAllByLabelText('Close')[2]!)
  pass(100)
  expect(titles()).toEqual(['second'])
})

// The refused press neither runs the action nor starts the leaving, so the same button still works
// at 1000.
test('a toast that comes up between the halves of a double press is not pressed by the second', () => {
  const customAction = jest.fn()
  const press = { by: 'finger', x: 300, y: 800 } as const
  beginPress({ ...press, time: 0 })
  show({ timestamp: 1, title: 'first', customAction, customActionText: 'Retry' })
  beginPress({ ...press, time: 300 })
  fireEvent.press(screen.getByText('Retry'))
  expect(customAction).not.toHaveBeenCalled()
  beginPress({ ...press, time: 1000 })
  fireEvent.press(screen.getByText('Retry'))
  expect(customAction).toHaveBeenCalledTimes(1)
})

// Ending the session unmounts the toast and clears its countdown, while the store keeps its
// record. Resuming mounts it anew with the full 5000, of which 4000 pass here.
test('below the sign-in a toast waits, and then has its whole time', () => {
  show({ title: 'first', hideAfterTimeout: true, timeoutDuration: 5000 })
  act(() => void store.dispatch(sessionEnded() as never))
  expect(titles()).toEqual([])
  pass(60_000)
  act(() => void store.dispatch(sessionResumed() as never))
  pass(4000)
  expect(titles()).toEqual(['first'])
})
