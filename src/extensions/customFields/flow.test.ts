/*
 * Runs the custom field flow, reducer and selectors together against a scripted service, and
 * checks what would be shown, asked or kept as an error. A test begins with setUp, which puts
 * default answers in place and starts the watcher on a new store. It may then replace an answer,
 * resolve a record's fields and read the state through selectors. An answer has to be in place
 * before the request that should get it is dispatched.
 */
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { actionCreators as actions } from '@/extensions/customFields/actions'
import { watchCustomFields } from '@/extensions/customFields/flow'
import {
  selectBlankCustomFields,
  selectCustomFieldsFromEntity,
  selectDefinitionsError,
  selectLinksError,
} from '@/extensions/customFields/selectors'
import { customFieldsReducer } from '@/extensions/customFields/slice'
import { createRecordStore } from '@/records/kit/testStore'
import type { CustomFieldContent, CustomFieldType, CustomFieldValue } from '@/records/types/customFields'

/**
 * The id doubles as the label. The context has to be the one that is asked for, because the blank
 * form leaves out definitions of another context.
 */
const define = (id: string, type: CustomFieldType, required = false) => ({
  id,
  label: id,
  context: 'contact',
  type,
  required,
})
/**
 * Two fields point to contacts, so that one call has to serve both. Of the two switches only
 * "agreed" is required, which gives them different blank values.
 */
const definitions = [
  define('boss', 'contact'),
  define('partner', 'contact'),
  define('owner', 'user'),
  define('panels', 'integer'),
  define('roofs', 'multi_select'),
  define('dog', 'boolean'),
  define('agreed', 'boolean', true),
]

/**
 * Writes a short map as the list that a record carries: { dog: false } becomes one entry with the
 * definition id "dog" and the value false.
 */
const entries = (values: Record<string, CustomFieldContent>): CustomFieldValue[] =>
  Object.entries(values).map(([id, value]) => ({ definition: { type: 'customFieldDefinition', id }, value }))
const contact = (id: string) => ({ type: 'contact', id })
const ann = { id: 'ann', first_name: 'Ann' }

function setUp() {
  // Other contexts get an empty list, which counts as definitions that have come.
  service.answers['customFieldDefinitions.list'] = ({ filter }: { filter: { context: string } }) => ({
    data: filter.context === 'contact' ? definitions : [],
  })
  // The ids in the filter are ignored: whoever asks for "bob" gets Ann alone, as if the service
  // did not know him.
  service.answers['contacts.list'] = () => ({ data: [ann] })
  const store = createRecordStore({ customFields: customFieldsReducer })
  void store.run(watchCustomFields)
  const record = { entityId: 'c1', context: 'contact' } as const
  return {
    ...store,
    // Tests with a held back answer rely on this returning while that call is still open.
    resolve: async (fields: CustomFieldValue[]) => {
      store.dispatch(actions.fetchCustomFieldDetails({ ...record, fields }))
      await settle()
    },
    // The selector is built for each call, with the fields given here, so a test can show other
    // fields than those it resolved.
    shown: (customFields: CustomFieldValue[]) =>
      Object.fromEntries(
        selectCustomFieldsFromEntity({ ...record, customFields })(store.getState()).map(({ id, value }) => [id, value]),
      ),
  }
}

test('linked records are asked kind by kind; an unknown definition or record costs only its own line', async () => {
  const { resolve, shown } = setUp()
  // "gone" has no definition and is neither asked for nor shown. "bob" is asked for but missing
  // from the answer, so his bare reference stays.
  const fields = entries({ gone: contact('x'), boss: contact('ann'), partner: contact('bob'), roofs: ['Flat'] })
  await resolve(fields)

  // The definitions come first, since they tell which values are contacts. Both contact ids then
  // share a single call.
  expect(service.asked).toEqual([
    ['customFieldDefinitions.list', { page: { size: 100 }, filter: { context: 'contact' } }],
    ['contacts.list', { filter: { ids: ['ann', 'bob'] } }],
  ])
  expect(shown(fields)).toEqual({ boss: ann, partner: contact('bob'), roofs: ['Flat'] })
})

test('linked records that do not come are a failure of their record only, until they are asked for again', async () => {
  const { getState, resolve } = setUp()
  const fields = entries({ boss: contact('ann') })
  service.answers['contacts.list'] = () => refuse()
  await resolve(fields)
  // The failure is kept under the id of the record that asked, so "c2" has none.
  expect(selectLinksError(getState(), 'c1')).toBeDefined()
  expect(selectLinksError(getState(), 'c2')).toBeUndefined()

  service.answers['contacts.list'] = () => ({ data: [ann] })
  await resolve(fields)
  expect(selectLinksError(getState(), 'c1')).toBeUndefined()
})

test('a field that points elsewhere now does not show the record it pointed to before', async () => {
  const { resolve, shown } = setUp()
  // Ann is now held for "boss". The next line shows a reference to "bob" without resolving it, and
  // the differing ids keep her out.
  await resolve(entries({ boss: contact('ann') }))
  expect(shown(entries({ boss: contact('bob') }))).toEqual({ boss: contact('bob') })
})

test('the record that a field pointed to before comes late, and leaves the present one', async () => {
  const { resolve, shown } = setUp()
  const late = heldBack({ data: [{ id: 'bob' }] })
  service.answers['contacts.list'] = late.answer
  await resolve(entries({ boss: contact('bob') }))
  // The first call has already been made and still waits for Bob, so this answer serves only the
  // second one.
  service.answers['contacts.list'] = () => ({ data: [ann] })
  const fields = entries({ boss: contact('ann') })
  // The second request for the same record ends the first run. When Bob is released, nothing is
  // left that could store him over Ann.
  await resolve(fields)
  late.release()
  await settle()
  expect(shown(fields)).toEqual({ boss: ann })
})

test('false and 0 are shown, nothing and an empty list are not', async () => {
  const { resolve, shown } = setUp()
  // Even without fields this loads the definitions, and without those no row would be shown at
  // all.
  await resolve([])
  expect(shown(entries({ dog: false, panels: 0, roofs: [], owner: null }))).toEqual({ dog: false, panels: 0 })
})

test('the outcome of another context neither ends the wait nor replaces the definitions', async () => {
  const { dispatch, getState, resolve, shown } = setUp()
  const late = heldBack({ data: definitions })
  service.answers['customFieldDefinitions.list'] = ({ filter }: { filter: { context: string } }) =>
    filter.context === 'contact' ? late.answer() : filter.context === 'todo' ? refuse() : { data: [] }
  const fields = entries({ boss: contact('ann') })
  dispatch(actions.fetchCustomFieldDefinitionsRequest({ context: 'contact' }))
  dispatch(actions.fetchCustomFieldDefinitionsRequest({ context: 'todo' }))
  await resolve(fields)
  late.release()
  await settle()
  dispatch(actions.fetchCustomFieldDefinitionsRequest({ context: 'sale' }))
  await settle()

  expect(service.fieldsOf('customFieldDefinitions.list')).toHaveLength(3)
  expect(shown(fields)).toEqual({ boss: ann })
  expect(selectDefinitionsError(getState(), 'todo')).toBeDefined()
  expect(selectDefinitionsError(getState(), 'contact')).toBeUndefined()
})

test('a new record starts blank, but for a required switch', async () => {
  const { getState, resolve } = setUp()
  await resolve([])
  const rows = selectBlankCustomFields('contact')(getState())
  // "dog" is a switch too, but an optional one, so it starts as null and is filtered out here.
  expect(rows?.filter(({ value }) => value !== null)).toMatchObject([{ id: 'agreed', value: false }])
})
