/*
 * Runs sendChanges against the made-up service and compares the bodies of the updates that it
 * sends. The form helper keeps one record of what was sent over several tries, which is how the
 * last test follows a refused, a repeated and a reverted edit.
 */
import { api, refuse, service } from '@/core/kit/testService'
import { attempt } from '@/core/kit/onRequest'
import { customFieldsReducer } from '@/extensions/customFields/slice'
import { createRecordStore } from '@/records/kit/testStore'
import { sendChanges } from '@/records/kit/writeRecord'

/** The contact as the form has read it. A colleague has chosen other tiles since. */
const before = {
  last_name: 'Lee',
  tags: ['vip'],
  telephones: [{ type: 'phone', number: '1' }] as const,
  custom_fields: ['M', 'Flat'].map((value, place) => ({ id: `f${place}`, value })),
}
/**
 * Differs from before in f1 only: the form has read "Flat", the service holds "Tiles" by now.
 */
const tiles = ['M', 'Tiles'].map((value, place) => ({ definition: { type: 'definition', id: `f${place}` }, value }))

/** Like a form that stays open: its tries share what they have made. Each gives what it sent, without the id. */
function openForm() {
  // The customFields slice is needed because sendChanges looks up the definitions there when a
  // custom field has changed.
  const { run } = createRecordStore({ customFields: customFieldsReducer })
  // Lives outside the returned function, so a later try knows what an earlier one has sent.
  const made = {}
  service.answers['contacts.info'] = () => ({ data: { id: 'ann', custom_fields: tiles } })
  return async (typed: object) => {
    // Emptied for each try, so that the result holds the updates of this try alone.
    service.asked = []
    await run(() => attempt(sendChanges(api.contacts, { ...before, ...typed, id: 'ann' }, made, before)))
    return service.fieldsOf('contacts.update')
  }
}

// In the last case only f0 is edited, yet f1 goes along as "Tiles": custom fields are sent as one
// list, and the old "Flat" would undo the colleague's choice.
test.each<[string, object, object[]]>([
  ['nothing', { tags: ['vip'] }, []],
  ['a field', { last_name: 'Li' }, [{ last_name: 'Li' }]],
  ['a list', { tags: [] }, [{ tags: [] }]],
  [
    'a custom field',
    { custom_fields: [{ id: 'f0', value: 'L' }, before.custom_fields[1]] },
    [
      {
        custom_fields: [
          { id: 'f0', value: 'L' },
          { id: 'f1', value: 'Tiles' },
        ],
      },
    ],
  ],
])('an edit of %s sends nothing else', async (_name, typed, expected) => {
  expect(await openForm()(typed)).toEqual(expected.map((body) => ({ ...body, id: 'ann' })))
})

test('a meeting is moved as a whole', async () => {
  const { run } = createRecordStore()
  const meeting = { id: 'm', title: 'Roof', starts_at: '10:00', ends_at: '11:00' }
  await run(() => sendChanges(api.events, { ...meeting, ends_at: '12:00' }, {}, meeting))
  // Only the end has changed. The start goes with it because withCompanions keeps times together,
  // and the title stays out.
  expect(service.fieldsOf('events.update')).toEqual([{ id: 'm', starts_at: '10:00', ends_at: '12:00' }])
})

// A refused try leaves last_name marked as sent without a value, so "Li" goes again. Once it has
// arrived, the same edit sends nothing. Going back to "Lee" matches before but not what was sent
// last, so it is sent too.
test('a next try sends what may not have arrived, and takes back what the user has', async () => {
  const save = openForm()
  const li = { id: 'ann', last_name: 'Li' }
  service.answers['contacts.update'] = () => refuse()
  expect(await save(li)).toEqual([li])
  service.answers['contacts.update'] = () => ({})
  expect(await save(li)).toEqual([li])
  expect(await save(li)).toEqual([])
  expect(await save({})).toEqual([{ id: 'ann', last_name: 'Lee' }])
})
