/*
 * Tests two pickers against a mocked Android dialog. Pressing a field calls the mocked `open`, and
 * `dialog` then plays the user through the callbacks in the options of that call.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DateTimeRangePicker } from './DateTimeRangePicker'
import { InputDateTimePicker } from './InputDateTimePicker'

jest.mock('@react-native-community/datetimepicker', () => ({
  DateTimePickerAndroid: { open: jest.fn(), dismiss: jest.fn(() => Promise.resolve(true)) },
}))
const open = jest.mocked(DateTimePickerAndroid.open)
const change = jest.fn()
// Clears the recorded calls but keeps the implementations, so `dismiss` still resolves.
beforeEach(() => jest.clearAllMocks())

/** What the user does in the phone's dialog that was opened last. */
const dialog = () => {
  // Reads the last call each time `dialog()` runs, so a second `dialog()` after a pick sees the
  // dialog opened by that pick.
  const options = open.mock.lastCall?.[0]
  return {
    mode: options && 'mode' in options ? options.mode : undefined,
    pick: (date: Date) =>
      act(() => options?.onValueChange?.({ nativeEvent: { timestamp: date.getTime(), utcOffset: 0 } }, date)),
    cancel: () => act(() => options?.onDismiss?.()),
  }
}
/**
 * Months count from zero, so 4 is May; the default day is Monday, 4 May 2026.
 */
const at = (hours: number, minutes: number, seconds = 0, day = 4) => new Date(2026, 4, day, hours, minutes, seconds)

// Each row holds the field, start, end, picked value and expected dates. A range from 10:00 to
// 11:30 moved to 14:00 ends at 15:30, and an end one hour before the start stays one hour before
// it. In the last row the end is picked, so the start stays where it was.
test.each([
  ['Start hour: 10:00', at(10, 0), at(11, 30), at(14, 0), [at(14, 0), at(15, 30)]],
  ['Start hour: 10:00', at(10, 0), at(10, 1, 30), at(14, 0), [at(14, 0), at(14, 1, 30)]],
  ['Start hour: 10:00', at(10, 0), at(9, 0), at(14, 0), [at(14, 0), at(13, 0)]],
  // Android forgets the seconds of a date.
  ['Start date: May 4th, 2026', at(10, 0, 20), at(11, 0), at(10, 0, 0, 6), [at(10, 0, 20, 6), at(11, 0, 0, 6)]],
  ['End hour: 11:00', at(10, 0), at(11, 0), at(9, 0), [at(10, 0), at(9, 0)]],
])('%s: a moved start takes the end along, at the same length', (field, startDate, endDate, picked, dates) => {
  render(<DateTimeRangePicker startDate={startDate} endDate={endDate} onDatesChange={change} />)
  fireEvent.press(screen.getByLabelText(field))
  // A cancelled dialog must report nothing and leave the field able to open again, hence two calls
  // of `open` for one change.
  dialog().cancel()
  expect(change).not.toHaveBeenCalled()
  fireEvent.press(screen.getByLabelText(field))
  dialog().pick(picked)
  expect(change.mock.calls).toEqual([dates])
  expect(open).toHaveBeenCalledTimes(2)
})

test('a date and time are asked one after the other; the owner has the last word on what shows', () => {
  const field = (dateTime: Date | null, editable = true) => (
    <InputDateTimePicker label="Planned" dateTime={dateTime} editable={editable} onChange={change} />
  )
  render(field(at(9, 30), false))
  fireEvent.press(screen.getByText('Monday, 04 May - 09:30'))
  expect(open).not.toHaveBeenCalled()

  screen.rerender(field(at(9, 30)))
  fireEvent.press(screen.getByText('Monday, 04 May - 09:30'))
  dialog().pick(at(9, 30, 0, 5))
  expect(dialog().mode).toBe('time')
  dialog().pick(at(14, 0, 0, 5))
  // One call in all, so the date picked first wasn't reported on its own.
  expect(change.mock.calls).toEqual([[at(14, 0, 0, 5)]])
  // A null from the owner leaves the picked value showing, while the date passed after it replaces
  // that value.
  screen.rerender(field(null))
  expect(screen.getByText('Tuesday, 05 May - 14:00')).toBeTruthy()
  screen.rerender(field(at(9, 30)))
  expect(screen.getByText('Monday, 04 May - 09:30')).toBeTruthy()
})
