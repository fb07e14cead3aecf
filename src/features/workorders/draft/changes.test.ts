import { selectSections } from '@/features/workorders/editor/selectors'
import {
  baseRoute,
  hold,
  holdCalls,
  makeField,
  makeWorkOrder,
  openEditor,
  startEditor,
  updates,
} from '@/features/workorders/testEditor'
import { refuse, service, settle } from '@/core/kit/testService'
import { errorLines } from '@/core/errors'
import { resetState } from '@/core/session/actions'
import { actionCreators as fields } from '@/features/workorders/customFields/actions'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { actionCreators as hours } from '@/features/workorders/hours/actions'
import type { CustomFieldRow } from '@/records/kit/customFields'
import { actionCreators as products } from '@/features/workorders/products/actions'
import { selectValues } from '@/features/workorders/draft/selectors'
import { screenIsOutdated } from '@/core/navigation/events'
import type { WorkOrder } from '@/records/types/workOrders'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

/**
 * The hour goes into the text without padding, so it needs two digits. Two calls with the same
 * hour give equal entries, which the comparisons rely on.
 */
const at = (hour: number) => ({ started_at: `2020-10-05T${hour}:00:00+00:00`, duration: 3600, user_ids: ['ann'] })

test('quick edits show at once, and reach a slow service one at a time, each with its own outcome', async () => {
  const editor = await openEditor()
  const update = holdCalls('workOrders.update')
  // The outcome comes back inside an object on purpose. An async function that returned the bare
  // promise would wait for it, and the test would hang, since the held call is answered only
  // later.
  const ask = async (title: string) => {
    const outcome = editor.ask(header.setTitle, { title: title })
    await settle()
    // The new title shows already, while the count stays at 1: B and C wait behind the call for A.
    expect([editor.feed().title, updates().length]).toEqual([title, 1])
    return { outcome }
  }
  const [first, second, third] = [await ask('A'), await ask('B'), await ask('C')]
  // Refusing A lets the queue go on. The next call carries the latest title, C, and settles both
  // changes that were waiting, so B is never sent by itself.
  await update.refuse()
  expect(await first.outcome).toBe('failed')
  await update.accept()
  expect(await Promise.all([second.outcome, third.outcome])).toEqual(['done', 'done'])
  // Sending the refused title again would undo the later one.
  expect(updates()).toEqual(['A', 'C'].map((title) => ({ id: 'w', title })))
  expect(editor.toasts()).toEqual([])
})

test('a change that failed stays on show and is told, until "Retry" has brought it to the service', async () => {
  const editor = await openEditor({ distance: { value: 4, unit: 'km' } })
  service.answers['workOrders.update'] = () => refuse('Too rude')
  await editor.act(
    workOrders.updateDraftWorkOrder.request({ description: 'Fixed it' }),
    header.setTitle.request({ title: 'A' }),
  )
  expect(selectSections(editor.getState())).toEqual(['distance', 'description'])
  // Both changes failed for the same reason, so one toast names them together.
  expect(editor.toasts()).toEqual(['Title, Description: Too rude'])

  service.answers['workOrders.update'] = () => ({})
  await editor.retry()
  // The retry gathers both failed values in a single update.
  expect(updates().at(-1)).toEqual({ id: 'w', description: 'Fixed it', title: 'A' })
  expect(editor.toasts()).toEqual([])

  // Null removes the value, and its section goes with it.
  await editor.act(workOrders.updateDraftWorkOrder.request({ distance: null }))
  expect(selectSections(editor.getState())).toEqual(['description'])
})

// Each update of the hours carries the complete list, so the second one also delivers the entry
// that was refused with the first.
test('a later list brings along what an earlier one failed to, and nothing is left to send again', async () => {
  const editor = await openEditor()
  const update = holdCalls('workOrders.update')
  // The later hour comes first, to show that the list keeps the order of adding while starts_at
  // takes the earliest start: 12 in the first update, 10 in the second.
  for (const hour of [12, 10]) await editor.act(hours.addWorkHours.request(at(hour)))
  await update.refuse()
  await update.accept()
  // Leaving a draft sends again what hasn't arrived. Here that must add no third update.
  await editor.act(draft.clearStore())
  expect(updates()).toEqual([
    { id: 'w', time: [at(12)], starts_at: at(12).started_at },
    { id: 'w', time: [at(12), at(10)], starts_at: at(10).started_at },
  ])
  expect(editor.toasts()).toEqual([])
})

// A 422 is a clear refusal, but after a 504 nobody knows whether the hours were stored. The last
// two cases differ only in that: where they did arrive, an empty list has to follow to remove
// them.
test.each([
  { status: 422, arrived: [], undone: [] },
  { status: 504, arrived: [], undone: [] },
  {
    status: 504,
    arrived: [{ ...at(10), users: [{ type: 'user', id: 'ann' } as const] }],
    undone: [{ id: 'w', time: [] }],
  },
])('hours that a form takes back after a $status are gone, also from the service', async (answered) => {
  const { status, arrived, undone } = answered
  const editor = await openEditor()
  service.answers['workOrders.update'] = () => new Response('', { status })
  // Plays the form: as soon as its change has failed, it hands the error back so that the draft
  // goes on without the change.
  const answer = (outcome: object) => editor.dispatch(draft.takeBack(outcome as { error: unknown }))
  await editor.act(hours.addWorkHours.request(at(10), { answer }))
  // The hours are gone from the editor at once, before it is known what the service holds.
  expect([selectSections(editor.getState()), editor.toasts()]).toEqual([[], []])
  service.answers['workOrders.update'] = () => ({})
  hold(makeWorkOrder('w', { time: arrived }))
  await editor.act(draft.clearStore())
  // The first update is the one that failed, so only what came after it counts.
  expect(updates().slice(1)).toEqual(undone)
})

// The draft was opened with hours at 10, which a colleague has removed since. Taking back the edit
// from 10 to 12 must end with no hours, and not with the old entry.
test('what a form takes back brings no hours back that somebody else has removed', async () => {
  const editor = await openEditor({ time: [{ ...at(10), users: [{ type: 'user', id: 'ann' }] }] })
  hold(makeWorkOrder('w'))
  service.answers['workOrders.update'] = () => refuse('Closed')
  const answer = (outcome: object) => editor.dispatch(draft.takeBack(outcome as { error: unknown }))
  const edited = { initialWorkHour: at(10), updatedWorkHour: at(12) }
  await editor.act(hours.updateWorkHours.request(edited, { answer }))
  expect(updates()).toMatchObject([{ time: [at(12)] }])
  expect(editor.feed().time).toBeUndefined()
})

// Once the draft has been left its title goes in front, because the user can no longer see which
// work order the toast is about.
test('what didn’t arrive is told again when its draft is left, with its name, and no longer when that is deleted', async () => {
  const editor = await openEditor({ title: 'Boiler' })
  service.answers['workOrders.update'] = () => refuse('Closed')
  await editor.act(hours.addWorkHours.request(at(10)))
  await editor.act(draft.clearStore())
  expect(editor.toasts()).toEqual(['Boiler – Work hours: Closed'])
  await editor.act(workOrders.deleteDraftWorkOrder.request({ id: 'w' }))
  expect(editor.toasts()).toEqual([])
})

// The title and the hours are both under way when the draft is left. The title arrives, and the
// hours are refused twice before the retry brings them in, which makes three updates with hours.
test('changes belong to their own draft, also when another is open by the time they are sent or refused', async () => {
  const editor = await openEditor({ title: 'First' })
  const update = holdCalls('workOrders.update')
  await editor.act(header.setTitle.request({ title: 'A' }), hours.addWorkHours.request(at(10)), draft.clearStore())
  await editor.open(makeWorkOrder('other', { title: 'Other' }))
  await update.accept()
  await update.refuse()
  // Leaving has asked for a second try.
  await update.refuse()
  await editor.retry()
  await update.accept()

  expect(updates()).toMatchObject([{ id: 'w', title: 'A' }, ...Array(3).fill({ id: 'w', time: [at(10)] })])
  // The draft that is open now has its own title still and has received none of the hours.
  expect(editor.feed()).toMatchObject({ workOrderId: 'other', title: 'Other', time: undefined })
})

// Reading earlier would bring back the old title and show it over the change that is still on its
// way.
test('a draft that is opened again is read after its changes have arrived', async () => {
  const editor = await openEditor()
  const update = holdCalls('workOrders.update')
  await editor.act(header.setTitle.request({ title: 'A' }), draft.clearStore())
  const readings = () => service.fieldsOf('workOrders.info').length
  const before = readings()
  await editor.act(workOrders.showDraftWorkOrderRequest({ id: 'w', baseRoute }))
  // The update is still held, so opening the draft again has read nothing yet.
  expect(readings()).toBe(before)
  await update.accept()
  expect(readings()).toBe(before + 1)
})

// Two cases in which a change has nowhere to go: no draft has been opened, or the session has
// ended while B waited behind A.
test('without an open draft a change fails, and after a logout none is sent', async () => {
  expect(await startEditor().ask(header.setTitle, { title: 'A' })).toBe('failed')

  const editor = await openEditor()
  const update = holdCalls('workOrders.update')
  await editor.act(header.setTitle.request({ title: 'A' }), header.setTitle.request({ title: 'B' }))
  await editor.act(resetState())
  await update.accept()
  // Only A went out, since it was already under way. Its answer must not start B, nor put anything
  // back into the emptied editor.
  expect(updates()).toHaveLength(1)
  expect(editor.feed()).toEqual({ feedSections: [] })
})

// The first save is stopped and brings the colleague's text along in the error. The second save of
// the same words is then the user's decision, and goes through.
test('a text that somebody else has written is told before it can be replaced', async () => {
  const editor = await openEditor({ description: 'Leaks' })
  hold(makeWorkOrder('w', { description: 'Dry again' }))
  let told: unknown
  // The answer sets told to the lines of the error, or to false when there was none. That is why
  // the second save expects false.
  const save = () =>
    editor.act(
      workOrders.updateDraftWorkOrder.request(
        { description: 'Mine' },
        { answer: (outcome) => (told = 'error' in outcome && errorLines(outcome.error)) },
      ),
    )
  await save()
  expect(told).toEqual(['Somebody else has changed the work order. Check it first.', 'Dry again'])
  expect(updates()).toEqual([])
  await save()
  expect([told, updates()]).toEqual([false, [{ id: 'w', description: 'Mine' }]])
})

// The same rule for a custom field: it was "M-1" when the draft was opened, and the service holds
// another answer by the time the user saves.
test('an answer that somebody else has given is told before it can be replaced', async () => {
  const answered = (value: string) => ({
    custom_fields: [{ definition: { type: 'customFieldDefinition', id: 'meter' }, value }],
  })
  const editor = await openEditor(answered('M-1') as never)
  hold(makeWorkOrder('w', answered('Theirs') as never))
  const customField = { id: 'meter', label: 'Meter', context: 'work_orders', type: 'single_line', value: 'Mine' }
  // The promise settles with the answer of the change itself, so the test waits for exactly that
  // outcome.
  const told = new Promise((resolve) =>
    editor.dispatch(
      fields.updateCustomField.request(
        { customField: customField as CustomFieldRow },
        { answer: (outcome) => resolve('error' in outcome && errorLines(outcome.error)) },
      ),
    ),
  )
  expect(await told).toEqual(['Somebody else has changed the work order. Check it first.', 'Theirs'])
})

test.each([
  ['finalized', () => hold(makeWorkOrder('w', { state: 'finalized' })), 'The work order was already finalised.'],
  [
    'deleted',
    () => (service.answers['workOrders.info'] = () => Response.json({ errors: [{ title: 'Gone' }] }, { status: 404 })),
    'Gone',
  ],
])('whoever changes a draft that somebody else has %s hears of it each time', async (_what, end, told) => {
  const editor = await openEditor()
  // Only now does the work order end, so the editor still believes that the draft is open.
  end()
  for (const times of [1, 2]) {
    expect(await editor.ask(header.setTitle, { title: `Title ${times}` })).toBe('failed')
    // The toasts add up: one after the first attempt, two after the second. A repeated failure
    // isn't swallowed because it says the same.
    expect(editor.toasts()).toEqual(Array(times).fill(told))
  }
  // No update was sent for either attempt, and leaving neither tries again nor adds a toast.
  await editor.act(draft.clearStore())
  expect([updates(), editor.toasts().length]).toEqual([[], 2])
})

/** The user comes back to the app, in which a form has been open since before the colleague's change. */
async function comeBack(fields: Partial<WorkOrder>, theirs: Partial<WorkOrder>) {
  const editor = await openEditor(fields)
  // Taken before the colleague's change is read, so it is what the open form still shows. The
  // tests send it along as the base of their change.
  const from = selectValues(editor.getState())
  hold(makeWorkOrder('w', { ...fields, ...theirs }))
  await editor.act(screenIsOutdated({ routeName: 'any' }))
  return { editor, from }
}

const changed = 'Somebody else has changed the work order. Check it first.'
const line = (name: string) => ({ product: null, name, quantity: 1, unit_price: { amount: 1, currency: 'EUR' } })
const answer = (id: string, value: string) => ({ definition: { type: 'customFieldDefinition', id }, value }) as const

// The sent list is compared with the one the form started from. Only the valve is new there, so it
// is added and the colleague's line, which the form never showed, isn't taken for a removal.
test('coming back to the app shows and tells what somebody else has changed, and a form that was open leaves it', async () => {
  const { editor, from } = await comeBack(
    { materials: [line('Bolt')], time: [], custom_fields: [] },
    { materials: [line('Bolt'), line('Theirs')], custom_fields: [answer('theirs', 'Yes')] },
  )
  expect(editor.feed().materials).toMatchObject([{ name: 'Bolt' }, { name: 'Theirs' }])
  expect(editor.toasts()).toEqual([changed])
  const picked = { id: 'v', name: 'Valve', quantity: 2 }
  // The typed text reaches the service as a number: "007.50" becomes 7.5.
  const customField: CustomFieldRow = { ...makeField('mine', { type: 'number' }), value: '007.50' }
  await editor.act(
    products.updateProducts.request({ materials: [...(from.materials ?? []), picked], from }),
    fields.updateCustomField.request({ customField, from }),
  )
  expect(updates()).toMatchObject([
    { materials: [{ name: 'Bolt' }, { name: 'Valve' }, { name: 'Theirs' }] },
    {
      custom_fields: [
        { id: 'mine', value: 7.5 },
        { id: 'theirs', value: 'Yes' },
      ],
    },
  ])
})

// A location can't be merged like a list. The form started from Ghent and the service holds
// Bruges, so Ypres waits, unsent, until the user asks for it with the retry.
test('what was typed over somebody else’s words is told, and offered until the user has decided', async () => {
  const { editor, from } = await comeBack({ location: { city: 'Ghent' } }, { location: { city: 'Bruges' } })
  await editor.act(header.updateLocation.request({ address: { city: 'Ypres' }, from }))
  // Meanwhile the editor shows the colleague's value and not the typed one.
  expect([updates(), editor.feed().location]).toEqual([[], { city: 'Bruges' }])
  expect(editor.toasts().at(-1)).toMatch(/Location: Somebody else .* Bruges$/)
  await editor.retry()
  expect(updates()).toEqual([{ id: 'w', location: { city: 'Ypres' } }])
})

// After a 504 the title may or may not have been stored. The first retry finds the colleague's
// title and shows it without overwriting it. The second retry comes from a user who has seen it,
// and sends "Mine".
test('a text whose save had no answer is not lost to what somebody else writes meanwhile', async () => {
  const editor = await openEditor({ title: 'Attic' })
  service.answers['workOrders.update'] = () => new Response('', { status: 504 })
  await editor.act(header.setTitle.request({ title: 'Mine' }))
  service.answers['workOrders.update'] = () => ({})
  hold(makeWorkOrder('w', { title: 'Theirs' }))
  await editor.retry()
  expect(editor.feed().title).toBe('Theirs')
  await editor.retry()
  expect(updates().at(-1)).toEqual({ id: 'w', title: 'Mine' })
})

// The project was picked for the customer that the form knew. With another customer on the order
// the choice no longer fits, so the change fails as a whole and nothing is sent.
test('a project is not put on the order of another customer', async () => {
  const { editor, from } = await comeBack({}, { customer: { type: 'company', id: 'other' } })
  expect(await editor.ask(header.updateProject, { project_id: 'roof', from })).toBe('failed')
  expect(updates()).toEqual([])
  expect(editor.toasts().at(-1)).toContain(changed)
})
