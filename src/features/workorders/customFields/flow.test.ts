/*
 * Runs custom field changes through a whole editor against a scripted service, and checks the
 * updates sent, the cards left and the toasts shown. A test sets the service's answers, opens the
 * editor on work order w, then acts as a user or another client would. The order of those steps
 * matters: an answer that is changed after opening stands for a change made elsewhere.
 */
import { selectSections } from '@/features/workorders/editor/selectors'
import { hold, holdCalls, makeField, makeWorkOrder, openEditor, updates } from '@/features/workorders/testEditor'
import { refuse, service, settle } from '@/core/kit/testService'
import { screenIsOutdated, screenWillAppear } from '@/core/navigation/events'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators } from '@/features/workorders/customFields/actions'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { selectIsEditingSection } from '@/features/workorders/draft/selectors'
import { selectEmptyRequiredCustomFields } from '@/features/workorders/customFields/selectors'
import type { CustomFieldContent, CustomFieldDefinition } from '@/records/types/customFields'

/**
 * count and safe share the card custom:time through their group; note has no group, so its label
 * names its card, custom:note.
 */
const count = makeField('count', { type: 'integer', required: true, group: 'time' })
const safe = makeField('safe', { type: 'boolean', required: true, group: 'time' })
const note = makeField('note', { required: true })

/**
 * The service sends an entry with a reference to its definition, while updates carry a bare id
 * beside the value.
 */
const entries = (values: Record<string, CustomFieldContent>) =>
  Object.entries(values).map(([id, value]) => ({ definition: { type: 'customFieldDefinition', id }, value }))

function openWith(values: Record<string, CustomFieldContent>, definitions = [count, safe, note]) {
  // Must be set before the editor opens, so that the first load already finds the definitions.
  service.answers['customFieldDefinitions.list'] = () => ({ data: definitions })
  return openEditor({ custom_fields: entries(values) })
}

const save = (field: CustomFieldDefinition, value: CustomFieldContent) =>
  actionCreators.updateCustomField.request({ customField: { ...field, value } })

test('0 and "no" are answers, and go back with a value of which no definition is known', async () => {
  const editor = await openWith({ count: 0, safe: false, note: null, unknown: 'x' })
  expect(selectEmptyRequiredCustomFields(editor.getState())).toEqual([note])
  await editor.act(save(note, 'Hi'))
  // The null of note doesn't count as an entry, so its answer is added at the end instead of
  // taking a place before unknown.
  const custom_fields = [
    { id: 'count', value: 0 },
    { id: 'safe', value: false },
    { id: 'unknown', value: 'x' },
    { id: 'note', value: 'Hi' },
  ]
  expect(updates()).toEqual([{ id: 'w', custom_fields }])
  expect(selectSections(editor.getState())).toEqual(['custom:time', 'custom:note'])
})

test('the other fields go back as the service has them now', async () => {
  const editor = await openWith({ count: 1 })
  // The service now has 2 where the draft was opened with 1; saving note must not write the 1
  // back.
  service.answers['workOrders.info'] = () => ({ data: makeWorkOrder('w', { custom_fields: entries({ count: 2 }) }) })
  await editor.act(save(note, 'Hi'))
  expect(updates()).toMatchObject([{ custom_fields: [{ value: 2 }, { value: 'Hi' }] }])
})

test('cards come when the definitions arrive after the draft', async () => {
  const definitions = holdCalls('customFieldDefinitions.list')
  const editor = await openEditor({ custom_fields: entries({ note: 'Hi' }) })
  // Without definitions the editor stays open but has no cards; the feed's next appearance asks
  // for them again.
  await definitions.refuse()
  expect(editor.feed().workOrderId).toBe('w')
  await editor.act(screenWillAppear({ routeName: ROUTES.MENU_WORK_ORDERS_FEED }))
  await definitions.accept({ data: [note] })
  expect(selectSections(editor.getState())).toEqual(['custom:note'])
})

test('an emptied field is removed with its card; a refused removal is told', async () => {
  const editor = await openWith({ note: 'Hi', count: 1 })
  await editor.act(save(note, ''))
  expect(updates()).toEqual([{ id: 'w', custom_fields: [{ id: 'count', value: 1 }] }])

  service.answers['workOrders.update'] = () => refuse('Required')
  await editor.act(actionCreators.deleteCustomField.request(count))
  // The draft keeps the removal although the service refused it, and the toast begins with the
  // field's label.
  expect(selectSections(editor.getState())).toEqual([])
  expect(editor.toasts()).toEqual(['count: Required'])
})

// Each row gives the type, the picker's callback, what it hands over, what is saved, and what it
// answers when cleared, which for multi_select is an empty list.
test.each([
  ['contact', 'onSelectCustomer', { id: '1', last_name: 'Lee' }, { id: '1', type: 'contact' }, null],
  ['company', 'onSelectCustomer', { id: '1', name: 'Acme' }, { id: '1', type: 'company' }, null],
  ['user', 'onSelectUser', { id: '1' }, { id: '1', type: 'user' }, null],
  ['product', 'onSelectProduct', { id: '1' }, { id: '1', type: 'product' }, null],
  ['single_select', 'onSelect', 'Red', 'Red', null],
  ['multi_select', 'onSave', ['Red'], ['Red'], []],
] as const)('the picker of a %s field sets and clears it', async (type, callback, picked, value, cleared) => {
  const customField = makeField('f', { type, configuration: { options: ['Red', 'Blue'] } })
  const editor = await openWith({}, [customField])
  await editor.act(actionCreators.editCustomField({ customField }))
  const answer = (editor.opened.at(-1)!.params as Record<string, (choice: unknown) => void>)[callback]!
  // The third answer repeats the clearing and must send nothing: three answers, two updates.
  for (const choice of [picked, cleared, cleared]) {
    answer(choice)
    await settle()
  }
  expect(updates()).toEqual([
    { id: 'w', custom_fields: [{ id: 'f', value }] },
    { id: 'w', custom_fields: [] },
  ])
})

test('a group that somebody else has emptied leaves its edit mode, which would hide what can be added', async () => {
  const editor = await openWith({ count: 1 })
  await editor.act(draft.setEditingSection('custom:time'))
  expect(selectIsEditingSection(editor.getState())).toBe(true)
  // The service's work order now has no custom fields; the outdated screen has it read again,
  // which empties the group.
  hold(makeWorkOrder('w'))
  await editor.act(screenIsOutdated({ routeName: 'any' }))
  expect(selectIsEditingSection(editor.getState())).toBe(false)
})
