/*
 * Runs the custom fields section inside a real form and store, with `service.answers` standing in
 * for the service. `openForm` starts the watchers before it renders, so that the requests made on
 * mount get their answers. The tests then type, press and pick through the rendered labels, and
 * judge the result by what `save` returns. Most of them wait for the definitions first, because no
 * editor exists until those have come.
 */
import { refuse, service } from '@/core/kit/testService'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { createRef } from 'react'
import { Provider } from 'react-redux'
import { renewShown } from '@/core/kit/writes'
import { featureFlagsReducer } from '@/core/flags/slice'
import { navigationService } from '@/core/navigation/navigationService'
import { watchUsersFlow } from '@/core/users/flow'
import { EditableCustomFields } from '@/extensions/customFields/EditableCustomFields'
import { watchCustomFields } from '@/extensions/customFields/flow'
import { customFieldsReducer } from '@/extensions/customFields/slice'
import { Form, type FormHandle } from '@/forms/Form'
import { watchCompanyFetches } from '@/records/companies/flow'
import { watchContactFetches } from '@/records/contacts/flow'
import { customFieldsBody, type CustomFieldsInForm, customFieldsInForm } from '@/records/kit/customFields'
import { createRecordStore } from '@/records/kit/testStore'
import { watchProductsFlow } from '@/records/products/flow'
import { productsModuleReducer } from '@/records/products/slice'
import type { CustomFieldContent, CustomFieldInput, CustomFieldType } from '@/records/types/customFields'

/** Each field is named after its type. */
const stored: Record<CustomFieldType, CustomFieldContent> = {
  single_line: 'M-12',
  multi_line: 'Key\nnext door',
  email: 'ann@example.com',
  telephone: '+32 9 222 22 22',
  url: 'example.com',
  single_select: 'Flat',
  multi_select: ['Flat', 'Tiles'],
  date: '2020-10-05',
  integer: 0,
  number: -2.5,
  money: '62.50',
  auto_increment: 7,
  boolean: false,
  contact: { type: 'contact', id: 'ann' },
  company: { type: 'company', id: 'acme' },
  product: { type: 'product', id: 'p1' },
  user: { type: 'user', id: 'gone' },
}
/**
 * All definitions share these options. "Slate" is in no stored value, so choosing it always shows
 * up as a change.
 */
const configuration = { options: ['Flat', 'Tiles', 'Slate'] }
/**
 * Id, label and type are one word, so a test can find an editor by its type and read the saved
 * values under the same key.
 */
const definitions = Object.keys(stored).map((id) => ({ id, label: id, type: id, context: 'contact', configuration }))

type Values = Record<string, CustomFieldContent | undefined>

/**
 * Gives the values the shape that `customFieldsInForm` takes: a reference to the definition beside
 * each value.
 */
const entriesOf = (values: Values) =>
  Object.entries(values).map(([id, value]) => ({ definition: { type: 'definition', id }, value }))

// The answers are set anew for each test, so one that a test replaces doesn't reach the next. The
// user is refused on purpose: a link to a record that can't be loaded must still be kept or
// removed.
beforeEach(() => {
  service.answers = {
    'customFieldDefinitions.list': () => ({ data: definitions }),
    'contacts.info': () => ({ data: { id: 'ann', first_name: 'Ann', last_name: 'Lee' } }),
    'companies.info': () => ({ data: { id: 'acme', name: 'Acme' } }),
    'products.info': () => ({ data: { id: 'p1', code: 'INV-5' } }),
    'users.info': () => refuse(),
  }
})

/** Without values it is the form of a new record. */
function openForm(values?: Values) {
  // The products sit under `productsModule`; the other record slices aren't named here and are
  // left to `createRecordStore`.
  const store = createRecordStore({
    customFields: customFieldsReducer,
    featureFlags: featureFlagsReducer,
    productsModule: productsModuleReducer,
  })
  for (const watch of [watchCustomFields, watchContactFetches, watchCompanyFetches, watchUsersFlow, watchProductsFlow])
    void store.run(watch)
  // `sent` tells three outcomes apart: a list of fields, `undefined` for a save without custom
  // fields, and "nothing" when `onSubmit` didn't run.
  const form = createRef<FormHandle>()
  let sent: readonly CustomFieldInput[] | undefined | 'nothing'
  // Without a record the key `customFields` is left out altogether, not set to an empty object:
  // its absence is how the section knows a new record, whose blank fields it must add.
  const draw = (name: string, record?: Values) => (
    <Provider store={store.store}>
      <Form<{ name: string; customFields?: CustomFieldsInForm }>
        ref={form}
        initialValues={{ name, ...(record && { customFields: customFieldsInForm(entriesOf(record)) }) }}
        onSubmit={({ customFields }) => (sent = customFieldsBody(customFields))}
      >
        <EditableCustomFields context="contact" />
      </Form>
    </Provider>
  )
  render(draw('Ann', values))
  return {
    renew: (record: Values) => screen.rerender(draw('Anna', record)),
    save: () => {
      // Reset before each submit, or a save that validation stops would return the result of the
      // one before. `sent` is read right after `act`, so `onSubmit` has to run synchronously.
      sent = 'nothing'
      act(() => void form.current?.submit())
      // Keyed by id, so the order in which the fields are sent doesn't count in a comparison.
      return Array.isArray(sent) ? Object.fromEntries(sent.map(({ id, value }) => [id, value])) : sent
    },
  }
}

/**
 * Opens a picker and answers in its place. It takes the params of the latest `open` call and
 * returns a function that hands a choice to the named callback, so a test can let something happen
 * between opening and choosing.
 */
function pick(label: string, callback: string) {
  const navigate = jest.spyOn(navigationService, 'open')
  fireEvent.press(screen.getByText(label))
  const params = navigate.mock.lastCall?.[0].params as Record<string, (choice: unknown) => void>
  return (choice: unknown) => act(() => params[callback]?.(choice))
}

/**
 * `getByText` throws while a name is missing, so this waits until all three are shown. The refused
 * user has no name to wait for.
 */
const linksAreLoaded = () => waitFor(() => ['Ann Lee', 'Acme', 'INV-5'].map((name) => screen.getByText(name)))

// "unknown" has no definition and "auto_increment" no editor, yet both must be saved from the
// initial values. The stored 0 and `false` check that such values aren't taken for empty ones.
test('every type is shown, and goes back as it came when nothing is edited', async () => {
  const values = { ...stored, unknown: 'kept' }
  const { save } = openForm(values)
  await linksAreLoaded()
  for (const text of ['M-12', '0', '-2.5', '62.50']) expect(screen.getByDisplayValue(text)).toBeTruthy()
  expect(screen.getByText('10/05/2020')).toBeTruthy()
  expect(screen.queryByText(/auto_increment/)).toBeNull()
  expect(save()).toEqual(values)
})

// The comma in "1,5" is saved as a point, and an emptied integer as null. The minus sign of "-2."
// is accepted because the stored number, -2.5, already has one.
test('what is typed, picked and removed is saved in the form that the service takes', async () => {
  const { save } = openForm(stored)
  await linksAreLoaded()
  fireEvent.changeText(screen.getByLabelText('money'), '1,5')
  fireEvent.changeText(screen.getByLabelText('number'), '-2.')
  fireEvent.changeText(screen.getByLabelText('integer'), '')
  fireEvent.press(screen.getByRole('switch'))
  for (const name of ['Remove Tiles', 'Clear: date', 'Remove: user']) fireEvent.press(screen.getByLabelText(name))
  pick('single_select', 'onSelect')('Slate')
  pick('company', 'onSelectCustomer')(null)
  // The picked contact carries a name, but only its id and type may be saved. That equals the
  // stored value, so `changes` doesn't list it.
  pick('contact', 'onSelectCustomer')({ id: 'ann', type: 'contact', first_name: 'Ann' })

  const changes = { money: '1.5', number: '-2.', integer: null, boolean: true, multi_select: ['Flat'], date: null }
  expect(save()).toEqual({ ...stored, ...changes, user: null, single_select: 'Slate', company: null })
})

test.each([
  ['email', 'ann@', 'The e-mail address is invalid'],
  ['telephone', 'ask reception', 'This number is invalid'],
  ['integer', '1.5', 'The number should be a whole number'],
])('a wrong %s stops the save', async (type, text, message) => {
  // The field starts empty, so the typed text alone makes the save fail.
  const { save } = openForm({ [type]: null })
  fireEvent.changeText(await screen.findByLabelText(type), text)
  expect(save()).toBe('nothing')
  expect(screen.getByText(message)).toBeTruthy()
})

test('without definitions the custom fields stay as they are, until "Retry" brings their editors', async () => {
  service.answers['customFieldDefinitions.list'] = () => refuse()
  const { save } = openForm({ url: 'example.com' })
  const retry = await screen.findByText('Retry')
  expect(save()).toEqual({ url: 'example.com' })

  // The answer has to change before the press, since "Retry" asks at once.
  service.answers['customFieldDefinitions.list'] = () => ({ data: definitions })
  fireEvent.press(retry)
  await screen.findByDisplayValue('example.com')
  expect(save()).toEqual({ url: 'example.com' })
})

test('a record that comes anew changes only what the user has not touched', async () => {
  const { save, renew } = openForm({ url: 'old.example.com', single_line: 'old' })
  fireEvent.changeText(await screen.findByLabelText('single_line'), 'typed')
  // The same form is drawn with other initial values. The untouched url follows them, while the
  // typed line stays.
  renew({ url: 'new.example.com', single_line: 'new' })
  expect(save()).toEqual({ url: 'new.example.com', single_line: 'typed' })
})

test.each([
  ['a new record', undefined, { url: null, single_select: 'Slate', single_line: 'typed' }],
  [
    'an edit',
    { email: 'gone@example.com' },
    { email: 'gone@example.com', single_select: 'Slate', single_line: 'typed' },
  ],
])('in %s a choice lands in its own field, whatever has become of the others', async (_name, values, expected) => {
  // Answers with just these definitions, in this order, because the order is part of the test.
  const answerWith = (...ids: string[]) =>
    (service.answers['customFieldDefinitions.list'] = () => ({
      data: ids.map((id) => definitions.find((definition) => definition.id === id)),
    }))
  answerWith('email', 'single_line', 'single_select')
  const { save } = openForm(values)
  fireEvent.changeText(await screen.findByLabelText('email'), 'typed@example.com')
  fireEvent.changeText(screen.getByLabelText('single_line'), 'typed')
  const choose = pick('single_select', 'onSelect')
  // "email" goes, "url" comes first and the other two swap places. A choice kept by position would
  // land in the third field, now "single_line"; kept by id it stays in "single_select".
  answerWith('url', 'single_select', 'single_line')
  act(renewShown)
  await screen.findByLabelText('url')
  // This callback dates from before the renewal, as with a picker that was open all the while.
  choose('Slate')
  // The typed e-mail address is lost in both cases. An edit falls back to its stored address and
  // sends no url, as it had none; a new record sends the blank url as null.
  expect(save()).toEqual(expected)
})
