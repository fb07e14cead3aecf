/*
 * Runs the period fields inside a real `FormScreen` and checks how start, end and duration move
 * each other. Each test opens the same period, 10:00:00 to 11:00:10, changes one or more fields,
 * and then reads the submitted values or what the screen shows. The odd ten seconds reveal any
 * step that would drop seconds.
 */
import { act, screen } from '@testing-library/react-native'
import { FormScreen } from '../FormScreen'
import { press, renderForm, type } from '../kit/testForm'
import { periodBetween } from './period'
import { MomentField, PeriodDurationField, StartAndEndFields } from './PeriodFields'

/**
 * Without a zone the text is read as local time, so the results are the same wherever the tests
 * run.
 */
const at = (time: string) => new Date(`2020-10-05T${time}`)

function open() {
  // Passes on the values alone, so the assertions compare one argument whatever else the form
  // hands over.
  const onSubmit = jest.fn()
  renderForm(
    <FormScreen
      title="Time"
      initialValues={periodBetween(at('10:00'), at('11:00:10'))}
      status={[]}
      onSubmit={(values) => onSubmit(values)}
    >
      <StartAndEndFields />
      <PeriodDurationField label="Duration" hasSeconds whenZero="No time" />
    </FormScreen>,
  )
  return onSubmit
}

/**
 * Calls the field's `onChange` directly, without going through the picker. The index relies on the
 * start being drawn before the end.
 */
const pick = (which: 'start' | 'end', time: string) =>
  act(() => screen.UNSAFE_getAllByType(MomentField)[which === 'start' ? 0 : 1]?.props.onChange(at(time)))

// The changes are functions because the form must be open before they run. Typing 75 minutes
// leaves the hour and the ten seconds alone: 3600 + 4500 + 10 = 8110 seconds, which puts the end
// at 12:15:10.
test.each([
  ['the start takes the end along, seconds included', () => pick('start', '10:30'), '10:30', '11:30:10', 3610],
  ['the end changes the duration', () => pick('end', '10:45:30'), '10:00', '10:45:30', 2730],
  ['the duration moves the end', () => type('Duration: minutes', '75'), '10:00', '12:15:10', 8110],
  ['what is no number changes nothing', () => type('Duration: hours', '-'), '10:00', '11:00:10', 3610],
])('%s', (_, change, start, end, duration) => {
  const onSubmit = open()
  void change()
  press('Save')
  expect(onSubmit).toHaveBeenCalledWith({ starts_at: at(start), ends_at: at(end), duration })
})

// The end shows its error "always", while the duration, which becomes 0 here, has not been touched
// and keeps its message until "Save".
test('an end on the start is told at once, a duration of nothing at the save', () => {
  const onSubmit = open()
  void pick('end', '10:00')
  screen.getByText('End time should be after start time')
  expect(screen.queryByText('No time')).toBeNull()
  press('Save')
  screen.getByText('No time')
  expect(onSubmit).not.toHaveBeenCalled()
})

// 2 hours and 90 minutes equal the seconds in the form, so the typed parts stay. An end of 11:15
// makes it 4500 seconds, which no longer match, and the parts are worked out anew as 1 and 15.
test('minutes over 59 stand as typed, until the end gives another length', () => {
  open()
  const parts = () => ['hours', 'minutes'].map((part) => screen.getByLabelText(`Duration: ${part}`).props.value)
  type('Duration: minutes', '90')
  type('Duration: hours', '2')
  expect(parts()).toEqual(['02', '90'])
  void pick('end', '11:15')
  expect(parts()).toEqual(['01', '15'])
})
