import { act, render, screen } from '@testing-library/react-native'
import { AccessibilityInfo, Alert } from 'react-native'
import { showAlert } from '@/platform/dialogs'
import { isSecondPress, noteViewChange } from '@/platform/doublePress'
import { PressGuard } from '@/platform/PressGuard'

jest.useFakeTimers()

async function start(hasScreenReader = false) {
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(hasScreenReader)
  jest.advanceTimersByTime(10_000)
  render(<PressGuard>{null}</PressGuard>)
  await act(async () => {})
}

/** Says whether the touch has reached the app. `then` is what it does there. */
function touch({ after = 0, pageY = 300, held = 80 }, then?: () => void) {
  const event = (wait: number) => {
    jest.advanceTimersByTime(wait)
    return { nativeEvent: { pageX: 200, pageY, timestamp: performance.now() } }
  }
  const { onStartShouldSetResponderCapture, onTouchEnd } = screen.root.props
  const counts = !onStartShouldSetResponderCapture(event(after))
  const lift = event(held)
  if (counts) then?.()
  onTouchEnd(lift)
  return counts
}

test.each([
  ['60 ms later', { after: 60 }, false],
  ['400 ms later, a little aside', { after: 400, pageY: 315 }, false],
  ['at once, a row further down', { after: 60, pageY: 348 }, true],
  ['after a look', { after: 600 }, true],
])('a press opens something, and the next comes %s', async (_name, second, counts) => {
  await start()
  touch({ held: 300 }, noteViewChange)
  expect(touch(second)).toBe(counts)
  // A key that is pressed next is no part of it.
  expect(isSecondPress()).toBe(false)
})

test('who keeps pressing gets through, and from then on every press counts, as on a stepper', async () => {
  await start()
  touch({}, noteViewChange)
  expect([1, 2, 3, 4, 5].map(() => touch({ after: 150 }))).toEqual([false, false, true, true, true])
})

test('nothing is kept from a screen reader', async () => {
  await start(true)
  touch({}, noteViewChange)
  expect(touch({ after: 60 })).toBe(true)
})

test("Android's alert comes again when a double press has closed it, and one on its button ends there", async () => {
  await start()
  const alert = jest.spyOn(Alert, 'alert')
  const answer = () => alert.mock.lastCall?.[2]?.[0]?.onPress?.()
  const onPress = jest.fn()
  touch({}, () => showAlert({ title: 'Delete?', buttons: [{ text: 'Delete', onPress }] }))
  jest.advanceTimersByTime(300)
  answer()
  expect(onPress).not.toHaveBeenCalled()
  expect(alert).toHaveBeenCalledTimes(2)

  jest.advanceTimersByTime(1000)
  answer()
  expect(onPress).toHaveBeenCalledTimes(1)
  expect([touch({ after: 200, pageY: 500 }), touch({ after: 400, pageY: 500 })]).toEqual([false, true])
})
