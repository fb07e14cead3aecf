/*
 * Drives the ways into the work-order editor with real actions, and checks the screen, toasts,
 * state and service calls that follow. Answers are set by call name before the action that asks
 * for them. Calls put on hold stay open until accept gives the reply, so that a test can act while
 * a request is under way. Creating a draft ends in a request to show it, so new work orders go
 * through the same loading as existing ones.
 */
import {
  baseRoute,
  holdCalls,
  makeField,
  makeWorkOrder,
  openEditor,
  startEditor,
} from '@/features/workorders/testEditor'
import { refuse, service } from '@/core/kit/testService'
import { isSaving } from '@/core/kit/writes'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { makeCompany } from '@/records/kit/testStore'
import type { WorkOrder } from '@/records/types/workOrders'
import { actionCreators } from '@/records/workOrders/actions'
import { selectIsPreparingDraft } from '@/records/workOrders/selectors'

const customer = { type: 'company', id: 'acme' } as const
/**
 * One entry is enough to get past the check on work hours, which asks no more than whether the
 * list is empty.
 */
const time = [{ started_at: '2020-10-05T10:00:00+00:00', duration: 60, users: [] }]
const show = (id: string) => actionCreators.showDraftWorkOrderRequest({ id, baseRoute })

test('a draft that is being opened does not pass for a change that is being saved', async () => {
  const editor = startEditor()
  holdCalls('workOrders.info')
  await editor.act(show('w'))
  // The first value proves that a read is really under way. Without it, false would also come out
  // if nothing had been asked.
  expect([service.asked.length > 0, isSaving()]).toEqual([true, false])
})

describe('a new work order', () => {
  beforeEach(() => {
    const addresses = [{ type: 'visiting', address: { city: 'Ghent' } }] as const
    service.answers['companies.info'] = () => ({ data: makeCompany('acme', { addresses }) })
    service.answers['workOrders.draft'] = () => ({ data: { id: 'new' } })
  })

  test('is made once for the chosen customer, and loads until its values are in', async () => {
    const editor = startEditor()
    // Held back, so that the state between the made draft and its loaded values can be seen.
    const info = holdCalls('workOrders.info')
    const create = actionCreators.createWorkOrderRequest({ baseRoute })
    const choose = actionCreators.selectWorkOrderCustomer({ customer })
    // The second request ends the first one's wait at the picker, which then returns without a
    // customer. One listener is left for the choice, and the second choice finds none.
    await editor.act(create, create)
    expect(editor.screen()).toBe(ROUTES.MENU_WORK_ORDERS_CUSTOMER_PICKER)
    await editor.act(choose, choose)
    expect(service.fieldsOf('workOrders.draft')).toEqual([
      { customer, location: { city: 'Ghent' }, starts_at: expect.stringMatching(/\+00:00$/) },
    ])
    expect(editor.screen()).toBe(ROUTES.MENU_WORK_ORDERS_FEED)
    expect(selectIsPreparingDraft(editor.getState())).toBe(true)

    await info.accept({ data: makeWorkOrder('new') })
    expect(selectIsPreparingDraft(editor.getState())).toBe(false)
    expect(editor.feed()).toMatchObject({ workOrderId: 'new', customer })
  })

  test("from a meeting is made once, and the meeting's missing place beats the customer's", async () => {
    // The key is there on purpose, though its value is undefined: the given fields are spread over
    // the detected location, so undefined replaces Ghent.
    const workOrder = { customer, event_id: 'e', location: undefined }
    const create = actionCreators.createWorkOrderRequest({ baseRoute, workOrder })
    // With a customer given there is no picker to end the first request. Here the isCreating flag
    // stops the second.
    await startEditor().act(create, create)
    expect(service.fieldsOf('workOrders.draft')).toEqual([{ customer, event_id: 'e', starts_at: expect.any(String) }])
  })

  test('that is refused leads back with a message', async () => {
    const editor = startEditor()
    service.answers['workOrders.draft'] = () => refuse()
    await editor.act(actionCreators.createWorkOrderRequest({ baseRoute, workOrder: { customer } }))
    // The editor opens before the draft is asked for, so a refusal has to close it again.
    expect(editor.screen()).toBe(baseRoute.routeName)
    expect(editor.toasts()).toEqual(['We were unable to create your work order'])
  })

  test('does not open the editor again when the user has left', async () => {
    const editor = startEditor()
    const made = holdCalls('workOrders.draft')
    await editor.act(actionCreators.createWorkOrderRequest({ baseRoute, workOrder: { customer } }))
    // Leaving wins the race against the held call, so no id comes out and the draft is never
    // requested for show.
    await editor.act(draft.clearStore())
    await made.accept({ data: { id: 'new' } })
    // The one opening is that of the feed, before the call. A late reply that still counted would
    // add a second.
    expect(editor.opened).toHaveLength(1)
  })
})

describe('opening a draft', () => {
  test('shows nothing of the one before, and drops a late reply', async () => {
    const editor = await openEditor({ title: 'Before' })
    const info = holdCalls('workOrders.info')
    await editor.act(show('slow'))
    // A newer request to show a draft counts as leaving the former one, which ends the loading of
    // 'slow'.
    await editor.act(show('last'))
    await info.accept({ data: makeWorkOrder('slow', { title: 'Slow' }) })
    expect(editor.feed()).toEqual({ feedSections: [] })
    expect(selectIsPreparingDraft(editor.getState())).toBe(true)

    await info.accept({ data: makeWorkOrder('last', { description: 'Hi', time, distance: { value: 0, unit: 'km' } }) })
    // A distance of 0 still gets its card. The cards don't follow the order of the fields:
    // description is given first and comes last.
    expect(editor.feed()).toMatchObject({ workOrderId: 'last', feedSections: ['time', 'distance', 'description'] })
    expect(service.fieldsOf('workOrders.info').at(-1)).toEqual({
      id: 'last',
      include: 'time.users,customer,materials.product,custom_fields.value',
      includes: 'images',
    })
  })

  test.each([show('w'), actionCreators.finalizeWorkOrderFromOverviewRequest('w')])(
    'that cannot be loaded leads back with a message: $type',
    async (action) => {
      const editor = startEditor()
      service.answers['workOrders.info'] = () => refuse('Gone')
      await editor.act(action)
      // Finalizing carries no base route and turns back to the overview. One expectation fits both
      // actions because baseRoute names that same screen.
      expect(editor.screen()).toBe(baseRoute.routeName)
      expect(editor.toasts()).toEqual(['Gone'])
    },
  )
})

describe('finalizing from the overview', () => {
  const required = ['a', 'b', 'c'].map((id) => makeField(id, { required: true }))
  const answer = (id: string, value: number | boolean | string) => ({ definition: { type: 'field', id }, value })
  async function check(fields: Partial<WorkOrder>) {
    const editor = startEditor()
    // Keeps an answer that a test has set before calling check, such as the refusal 'Down'.
    service.answers['customFieldDefinitions.list'] ??= () => ({ data: required })
    service.answers['workOrders.info'] = () => ({ data: makeWorkOrder('w', fields) })
    await editor.act(actionCreators.finalizeWorkOrderFromOverviewRequest('w'))
    return editor
  }

  // Hours are checked first: without them the three unanswered fields aren't even mentioned. In
  // the second case 'a' is empty and 'c' is missing, while 0 is an answer for 'b', which leaves a
  // and c.
  test.each([
    [{ time: [] }, { reason: 'work_hours' }],
    [
      { time, custom_fields: [answer('a', ''), answer('b', 0)] },
      { reason: 'custom_fields', fields: ['a', 'c'] },
    ],
  ])('%j is blocked by %j', async (fields, blocked) => {
    const editor = await check(fields)
    expect(editor.getState().workOrders.perpareFinalizeView).toEqual({ id: 'w', ...blocked })
    // A blocked draft is reported, not thrown, so the user stays here with the reason and isn't
    // led back.
    expect(editor.screen()).toBe(ROUTES.MENU_WORK_ORDERS_PREPARING_WORK_ORDER)
  })

  test('a complete draft goes on to the finalize screen', async () => {
    // false and 0 both count as answers to a required field.
    const editor = await check({ time, custom_fields: [answer('a', false), answer('b', 0), answer('c', 'x')] })
    expect(editor.opened.at(-1)?.params).toEqual({
      screen: ROUTES.MENU_WORK_ORDERS_FINALIZE,
      params: { fromOverview: true },
    })
    expect(editor.feed().workOrderId).toBe('w')
  })

  test('does not go on unchecked when the definitions cannot be had', async () => {
    service.answers['customFieldDefinitions.list'] = () => refuse('Down')
    // The hours are needed to get this far: an empty list would be reported as 'work_hours' before
    // the failed definitions are looked at.
    const editor = await check({ time })
    expect([editor.screen(), ...editor.toasts()]).toEqual([baseRoute.routeName, 'Down'])
  })

  test('stops when the user leaves', async () => {
    const definitions = holdCalls('customFieldDefinitions.list')
    const editor = await check({ time })
    await editor.act(draft.clearStore())
    // An empty list leaves no required field open, so if the work were still running it would now
    // open the finalize screen as a second step.
    await definitions.accept({ data: [] })
    expect(editor.opened).toHaveLength(1)
  })
})

test.each([
  actionCreators.showDraftWorkOrderRequest({ id: 'w', baseRoute }),
  actionCreators.finalizeWorkOrderFromOverviewRequest('w'),
])('a draft that makes no sense is told, and leads back ($type)', async (request) => {
  const editor = startEditor()
  // The call succeeds, but the custom field has no definition. The failure then brings no message
  // from the service, and the general text is shown.
  service.answers['workOrders.info'] = () => ({ data: { id: 'w', custom_fields: [{ value: 1 }] } })
  await editor.act(request)
  expect([editor.screen(), ...editor.toasts()]).toEqual([baseRoute.routeName, 'Something went wrong'])
})
