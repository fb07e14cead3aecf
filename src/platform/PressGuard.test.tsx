/*
 * Plays touches and dialog answers against the guard on a fake clock. `touch` calls the root
 * view's handlers as the system would and tells whether the app got the touch. A noted view
 * change, a vanished target or a dialog's answer supplies the change that makes a following press
 * stray.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { act, render, screen } from '@testing-library/react-native'
import { AccessibilityInfo, Alert } from 'react-native'
import { systemDatePicker } from '@/platform/datePicker'
import { showAlert } from '@/platform/dialogs'
import { isSecondPress, noteViewChange } from '@/platform/doublePress'
import { PressGuard } from '@/platform/PressGuard'

jest.mock('@react-native-community/datetimepicker', () => ({ DateTimePickerAndroid: { open: jest.fn() } }))
jest.useFakeTimers()

async function start(hasScreenReader = false) {
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(hasScreenReader)
  // The press state outlives a rendered guard; this wait ends what the test before has left in it.
  jest.advanceTimersByTime(10_000)
  render(<PressGuard>{null}</PressGuard>)
  // The guard learns of the screen reader through a promise, which has to settle before the first
  // touch.
  await act(async () => {})
}

/** Says whether the touch has reached the app. `then` is what it does there. */
function touch({ after = 0, pageY = 300, held = 80, target = { isConnected: true } }, then?: () => void) {
  // The clock moves before the event is stamped; the fake timers drive `performance.now` too.
  const event = (wait: number) => {
    jest.advanceTimersByTime(wait)
    return { target, nativeEvent: { pageX: 200, pageY, timestamp: performance.now() } }
  }
  const { onStartShouldSetResponderCapture, onTouchEnd } = screen.root.props
  const counts = !onStartShouldSetResponderCapture(event(after))
  const lift = event(held)
  // Before `onTouchEnd`, which ends the press: the change must fall within the press that causes
  // it.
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
  // Held for 300 ms, so a touch 400 ms after its release starts 700 ms after this one did, and is
  // still stray.
  touch({ held: 300 }, noteViewChange)
  expect(touch(second)).toBe(counts)
  // A key that is pressed next is no part of it.
  expect(isSecondPress()).toBe(false)
})

test('who keeps pressing gets through, and from then on every press counts, as on a stepper', async () => {
  await start()
  touch({}, noteViewChange)
  // Counted from the first release they start at 150, 380, 610, 840 and 1070 ms. Those held back
  // must not start the wait anew, or none would get through.
  expect([1, 2, 3, 4, 5].map(() => touch({ after: 150 }))).toEqual([false, false, true, true, true])
})

test('a button that has gone leaves nothing to press in its place', async () => {
  await start()
  const target = { isConnected: true }
  touch({ target }, () => (target.isConnected = false))
  expect([touch({ after: 200 }), touch({ after: 50, pageY: 348 })]).toEqual([false, true])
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
  // Once the alert is answered, even a touch far from the first one is held back 200 ms later; the
  // next starts 680 ms after the answer and counts.
  expect([touch({ after: 200, pageY: 500 }), touch({ after: 400, pageY: 500 })]).toEqual([false, true])
})

test('a double press on "OK" in Android\'s date dialog reaches neither the form nor an alert that follows', async () => {
  await start()
  const alert = jest.spyOn(Alert, 'alert')
  const onPress = jest.fn()
  const onConfirm = () => showAlert({ title: 'Move it?', buttons: [{ text: 'Yes', onPress }] })
  // The check narrows the type. Were there no dialog, `lastCall` below would be undefined and the
  // test would fail.
  if (systemDatePicker?.kind === 'dialog')
    systemDatePicker.open({ mode: 'date', value: new Date(), is24Hour: true, onConfirm, onCancel: jest.fn() })
  jest.mocked(DateTimePickerAndroid.open).mock.lastCall![0].onValueChange!({} as never, new Date())
  expect(touch({ after: 200 })).toBe(false)
  // This comes 280 ms after the alert was shown: 200 of waiting and 80 of holding.
  alert.mock.lastCall![2]![0]!.onPress!()
  expect(onPress).not.toHaveBeenCalled()
})
