/*
 * Tests `DatePickerModal` from the outside, by pressing, typing and sending keys, and checks what
 * reaches the parent through `change` and `close`. With the system picker mocked as null, the
 * app's own calendar and time fields are under test; only the last test puts a spinner in its
 * place. Each test begins with `open`, which also clears the calls recorded before.
 */
import { PortalHost, PortalProvider } from '@gorhom/portal'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import * as platform from '@/platform/datePicker'
import type { DateSpinnerProps } from '@/platform/datePicker.types'
import { onHardwareBack } from '@/platform/hardwareBack'
import { type KeyHandler, onKeysIn } from '@/platform/keys'
import { getDeviceLanguage } from '@/platform/locale'
import { ChoiceGrid } from './ChoiceGrid'
import { DatePickerModal } from './DatePickerModal'

// As in the browser, which has no dialog of its own.
jest.mock('@/platform/datePicker', () => ({ __esModule: true, systemDatePicker: null }))
// The inner function stands for the one that ends the subscription. The tests get at the
// registered handlers through the mock's last call.
jest.mock('@/platform/hardwareBack', () => ({ onHardwareBack: jest.fn(() => () => {}) }))
jest.mock('@/platform/keys', () => ({ onKeysIn: jest.fn(() => () => {}) }))
jest.mock('@/platform/locale', () => ({ getDeviceLanguage: jest.fn() }))

const change = jest.fn()
const close = jest.fn()
/**
 * With metrics given at the start, the provider draws its children without waiting for a native
 * measurement.
 */
const metrics = { frame: { x: 0, y: 0, width: 412, height: 915 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }

/**
 * `isOpen` stays true whatever `close` is told, so a test can go on in the same dialog after
 * "Done".
 */
function open(pickerMode: 'date' | 'time', date: Date | string | null) {
  // Clears calls but keeps implementations, so the mocks above go on returning their functions.
  jest.clearAllMocks()
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <PortalProvider>
        <DatePickerModal isOpen pickerMode={pickerMode} date={date} onChangeDate={change} handleClosePicker={close} />
        <PortalHost name="datePicker" />
      </PortalProvider>
    </SafeAreaProvider>,
  )
}
const press = (name: string) => fireEvent.press(screen.getByLabelText(name))
const done = () => fireEvent.press(screen.getByText('Done'))

test('turning pages picks nothing; a day keeps the time', () => {
  const date = new Date(2020, 11, 31, 9, 32, 10)
  open('date', date)
  press('January 2021')
  done()
  // January was in view, yet the date is still the one in December.
  expect(change).toHaveBeenLastCalledWith(date)
  press('Friday, January 1st, 2021')
  expect(screen.getByRole('radio', { checked: true }).props.accessibilityLabel).toBe('Friday, January 1st, 2021')
  done()
  expect(change).toHaveBeenLastCalledWith(new Date(2021, 0, 1, 9, 32, 10))
})

test('keys start from the first day of a page without the chosen one', () => {
  open('date', new Date(2026, 4, 31))
  press('June 2026')
  // One handler serves all three keys, so it has to reach the state of the latest drawing: from 1
  // June to 31 May, then a month on to 30 June, as June has no 31st. Each key gets its own `act`,
  // so that the drawing is done before the next.
  const [, handler] = jest.mocked(onKeysIn).mock.lastCall as [unknown, KeyHandler]
  act(() => void handler('ArrowLeft', false))
  expect(screen.getByText('May 2026')).toBeTruthy()
  act(() => void handler('PageDown', false))
  act(() => void handler('Enter', false))
  expect(change.mock.calls).toEqual([[new Date(2026, 5, 30)]])
})

test('a chosen year counts, without a day being pressed', () => {
  open('date', new Date(2024, 1, 29, 9))
  fireEvent.press(screen.getByText('February 2024'))
  press('1985')
  done()
  // 1985 has no 29 February, so the date falls back to the 28th and keeps its 9 o'clock.
  expect(change).toHaveBeenLastCalledWith(new Date(1985, 1, 28, 9))
})

test('where the week starts on Monday, the calendar does', () => {
  jest.mocked(getDeviceLanguage).mockReturnValue('en-GB')
  open('date', new Date(2026, 4, 10))
  // The row of weekdays is hidden from screen readers, so the query has to include hidden
  // elements. Matches come in drawing order, which puts Sunday last.
  const names = screen.getAllByText(/^(Su|Mo|Tu)$/, { includeHiddenElements: true })
  expect(names.map(({ props }) => props.children)).toEqual(['Mo', 'Tu', 'Su'])
  // The 1st is a Friday.
  expect(screen.UNSAFE_getByType(ChoiceGrid).props.offset).toBe(4)
  // A set return value outlives `clearAllMocks`, so the language is taken back here for the tests
  // that follow.
  jest.mocked(getDeviceLanguage).mockReset()
})

test('a time is pressed or typed; what is no time is refused until it is put right', () => {
  open('time', new Date(2026, 4, 4, 9, 32, 10))
  const [hours, minutes] = [screen.getByDisplayValue('09'), screen.getByDisplayValue('32')]
  // 24 is no hour, so the first "Done" is refused; pressing 14 replaces the bad text. The 75
  // minutes then block the second one.
  for (const text of ['2', '24']) fireEvent.changeText(hours, text)
  fireEvent(hours, 'blur')
  done()
  press('14 hours')
  for (const text of ['7', '75']) fireEvent.changeText(minutes, text)
  done()
  screen.getByText('This time does not exist')
  expect(change).not.toHaveBeenCalled()
  fireEvent.changeText(minutes, '7')
  done()
  fireEvent.changeText(minutes, '')
  done()
  // The 7 gives 14:07. The emptied field falls back to 32, the minutes that the dialog opened
  // with, and neither result keeps the 10 seconds.
  expect(change.mock.calls).toEqual([[new Date(2026, 4, 4, 14, 7)], [new Date(2026, 4, 4, 14, 32)]])
})

test('leaving reports nothing but that', () => {
  open('date', '2026-05-04T09:00:00+00:00')
  press('Tuesday, May 5th, 2026')
  fireEvent.press(screen.getByText('Cancel'))
  act(() => void jest.mocked(onHardwareBack).mock.lastCall?.[0]())
  // "Cancel" and the back button each call `close` once without arguments, and the day pressed
  // before is never reported.
  expect([change, close].map(({ mock }) => mock.calls)).toEqual([[], [[], []]])
})

test('on the wheels of iOS only "Done" counts, and an untouched value stays as it is', () => {
  const Spinner = jest.fn((_props: DateSpinnerProps) => null)
  const replaced = jest.replaceProperty(platform, 'systemDatePicker', { kind: 'spinner', Spinner })
  const text = '2026-05-04T09:00:00+00:00'
  open('date', text)
  done()
  const turned = new Date(2027, 0, 1)
  act(() => Spinner.mock.lastCall?.[0].onChange(turned))
  // The first "Done" gives back the very string that was passed in, not a `Date` made from it.
  // Turning the wheels afterwards reports nothing yet.
  expect(change.mock.calls).toEqual([[text]])
  done()
  fireEvent.press(screen.getByText('Clear'))
  expect(change.mock.calls).toEqual([[text], [turned], [null]])
  // Twice for "Done" and once for "Clear", which reports null without needing "Done".
  expect(close).toHaveBeenCalledTimes(3)
  replaced.restore()
})
