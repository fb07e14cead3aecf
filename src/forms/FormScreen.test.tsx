/*
 * Checks a form screen from the outside: what is drawn, when a message appears, and which values
 * `onSubmit` gets. Most tests render `form()`, type or press by label, and render it again with
 * other props to play a reload or a running request. The record and the two mocks are shared,
 * which is why the mocks are cleared before each test.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { TextField } from './fields/TextField'
import { formOf } from './formOf'
import { FormScreen } from './FormScreen'
import { press, renderForm, type } from './kit/testForm'
import type { FieldProps } from './kit/types'
import { SelectRow } from './select/SelectRow'

interface Values {
  name: string
  note?: string
  address: { city: string; street: string }
}

const { Field } = formOf<Values>()
const record: Values = { name: 'Ann', note: 'old', address: { city: 'Gent', street: 'Dok' } }
const onSubmit = jest.fn()
const drawn = jest.fn()

/**
 * Notes its label at every draw, so the calls of `drawn` tell which fields were drawn and how
 * often.
 */
function Counted(props: FieldProps<string>) {
  drawn(props.label)
  return <TextField {...props} />
}

/**
 * `props` are spread last and so can replace the defaults, even with undefined. `hasNote` takes
 * the note field out of the tree, as a condition on a screen would.
 */
const form = (props: Partial<ComponentProps<typeof FormScreen<Values>>> = {}, hasNote = true) => (
  <FormScreen title="Edit" initialValues={record} onSubmit={onSubmit} {...props}>
    <Field name="name" as={Counted} label="Name" required />
    {hasNote && <Field name="note" as={Counted} label="Note" />}
    <Field name="address.city" as={Counted} label="City" />
    <Field name="address.street" as={Counted} label="Street" />
  </FormScreen>
)

beforeEach(() => jest.clearAllMocks())

test('a key draws only its own field', () => {
  renderForm(form())
  // Forgets the draws of the first render, which cover all fields.
  drawn.mockClear()
  type('City', 'Genk')
  expect(drawn.mock.calls).toEqual([['City']])
})

test('a message shows once the field was left, and stops the save until it is right', () => {
  renderForm(form())
  type('Name', '')
  // While the user is still typing the field is already wrong but says nothing; the message waits
  // for the blur.
  expect(screen.queryByText('This field is required')).toBeNull()
  fireEvent(screen.getByLabelText('Name'), 'blur')
  expect(screen.getByText('This field is required')).toBeTruthy()
  press('Save')
  expect(onSubmit).not.toHaveBeenCalled()
  type('Name', 'Bo')
  press('Save')
  expect(onSubmit.mock.calls).toEqual([[{ ...record, name: 'Bo' }]])
})

test('what was typed outlives hiding, a record that is loaded again, and one that goes', () => {
  renderForm(form())
  type('Note', 'typed')
  type('City', 'Genk')
  // The field is gone from here on, but what was typed in it has to stay in the form.
  screen.rerender(form({}, false))
  const renewed = { name: 'Anna', note: 'new', address: { city: 'Luik', street: 'Kaai' } }
  screen.rerender(form({ initialValues: renewed }, false))
  // The record goes while the note comes back. Neither may reset the values.
  screen.rerender(form({ initialValues: undefined }))
  press('Save')
  // The untouched name and street follow the reload to Anna and Kaai; the note and the city were
  // typed in and stay, though the reload had other values for both.
  const values = { name: 'Anna', note: 'typed', address: { city: 'Genk', street: 'Kaai' } }
  expect(onSubmit).toHaveBeenCalledWith(values)
})

const nameless = { ...record, name: '' }

// What is wrong in the stored record is let pass, so a missing name stops the save only if the
// record is new or the edit took the name away. In the third case the name ends as empty as it is
// stored, which counts as no new mistake.
test.each<[string, Partial<ComponentProps<typeof FormScreen<Values>>>, () => void, number]>([
  ['a new record without a name', { initialValues: nameless }, () => type('Note', 'typed'), 0],
  ['an edit of something else in a record without a name', { stored: nameless }, () => type('Note', 'typed'), 1],
  [
    'an edit that gives it a name and takes that away',
    { stored: nameless },
    () => ['Ann', ''].map((name) => type('Name', name)),
    1,
  ],
  ['an edit that takes the name away', { stored: record }, () => type('Name', ''), 0],
])('%s', (_name, props, change, saves) => {
  // Takes the default record away first, so that the `stored` cases start from the stored values
  // alone.
  renderForm(form({ initialValues: undefined, ...props }))
  change()
  press('Save')
  expect(onSubmit).toHaveBeenCalledTimes(saves)
})

test('there is nothing to save before the record has come, and a failed load can be tried again', () => {
  const retry = jest.fn()
  renderForm(form({ initialValues: undefined, load: { retry } }))
  expect(screen.queryByText('Save')).toBeNull()
  expect(screen.queryByText('Retry')).toBeNull()
  // It takes an error to offer the retry; `load` by itself means that the record is still on its
  // way.
  screen.rerender(form({ initialValues: undefined, load: { retry, error: new Error() } }))
  press('Retry')
  expect(retry).toHaveBeenCalledTimes(1)
})

test('a running request locks "Save", and only the last one shows its error', () => {
  const refused = (title: string) => ({ isPending: false, error: { body: { errors: [{ title }] } } })
  // The second request has no error of its own, so the first one's is shown. Once both have
  // failed, as at the end, the later one replaces it.
  renderForm(form({ status: [refused('Name is taken'), { isPending: false }] }))
  expect(screen.getByText('Name is taken')).toBeTruthy()
  screen.rerender(form({ status: [refused('Name is taken'), { isPending: true }] }))
  press('Save')
  expect(onSubmit).not.toHaveBeenCalled()
  screen.rerender(form({ status: [refused('Name is taken'), refused('Has invoices')] }))
  expect(screen.getByText('Has invoices')).toBeTruthy()
  expect(screen.queryByText('Name is taken')).toBeNull()
})

test('a running save takes no changes, also not from a picker that was opened before it', () => {
  const opened = jest.fn()
  // Hands its `onChange` out, as a picker on another screen would keep it after the row was
  // pressed.
  const Picked = ({ value, onChange }: FieldProps<string>) => (
    <SelectRow label="Picked" text={value} onPress={() => opened(onChange)} />
  )
  const withPicker = (isPending: boolean) => (
    <FormScreen title="Edit" initialValues={record} onSubmit={onSubmit} status={{ isPending }}>
      <Field name="name" as={TextField} label="Name" />
      <Field name="note" as={Picked} />
    </FormScreen>
  )
  renderForm(withPicker(false))
  fireEvent.press(screen.getByText('Picked'))
  // Calls the `onChange` handed out last. It comes from outside of an event, so `act` is needed to
  // have the update drawn.
  const pick = (picked: string) => act(() => void opened.mock.lastCall?.[0](picked))
  screen.rerender(withPicker(true))
  expect(screen.queryByText('Picked')).toBeNull()
  // During the save the fields are still mounted but hidden from accessibility, where the usual
  // queries do not find them. This option reaches them, to prove that they also ignore input.
  const hidden = { includeHiddenElements: true }
  fireEvent.press(screen.getByText('Picked', hidden))
  fireEvent.changeText(screen.getByLabelText('Name', hidden), 'Bo')
  pick('new')
  expect(opened).toHaveBeenCalledTimes(1)

  screen.rerender(withPicker(false))
  press('Save')
  // The typed name and the picked note were both dropped, not put off until the save had ended.
  expect(onSubmit).toHaveBeenLastCalledWith(record)
  type('Name', 'Bo')
  // Uses the same callback as before: it was refused because of the running save, and works again
  // after it.
  pick('new')
  press('Save')
  expect(onSubmit).toHaveBeenLastCalledWith({ ...record, name: 'Bo', note: 'new' })
})
