/*
 * Checks that a customer signs exactly what is on show, and that nothing else is finalized.
 * Preparing reads the draft again, waits for look-ups and settles the layout; it fails if the
 * content changed meanwhile, so that the user sees the new text first. Here hold sets what the
 * service has for a draft, updates lists the changes sent to it, and ask tells whether a request
 * ended as 'done' or 'failed'.
 */
import { hold, holdCalls, makeWorkOrder, openEditor, updates } from '@/features/workorders/testEditor'
import { refuse, service } from '@/core/kit/testService'
import { screenIsOutdated } from '@/core/navigation/events'
import { selectCurrentDocumentTemplate } from '@/features/workorders/finalize/documentTemplates'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { selectIsOutdated, selectToSign } from '@/features/workorders/draft/selectors'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { selectErrors } from '@/features/workorders/lifecycle/selectors'
import { makeCompany } from '@/records/kit/testStore'
import type { WorkOrder } from '@/records/types/workOrders'
import { actionCreators } from '@/records/workOrders/actions'

const { finalizeWorkOrder, finalizeWorkOrderFromOverviewRequest, updateDraftWorkOrder } = actionCreators

test.each<[string, Partial<WorkOrder>]>([
  ['an address that was on its way', { location: { city: 'Ghent' } }],
  ['what somebody else has written', { description: 'Theirs' }],
])('"Finalise" shows %s before anybody signs', async (_what, fields) => {
  const editor = await openEditor()
  const info = holdCalls('companies.info')
  await editor.act(header.updateCustomer.request({ type: 'company', id: 'b' }))
  // Not awaited: it has to be still running when the address and the other description come in.
  const first = editor.ask(draft.prepareSigning, undefined)
  if (fields.description) hold(makeWorkOrder('w', fields))
  await info.accept({ data: makeCompany('b', { addresses: [{ type: 'primary', address: { city: 'Ghent' } }] }) })
  // The content before and after the reading differs, and that alone makes it fail. The new values
  // stay on show, so the second try finds no difference and passes.
  expect(await first).toBe('failed')
  expect(editor.feed()).toMatchObject(fields)
  expect(await editor.ask(draft.prepareSigning, undefined)).toBe('done')
})

test('what comes in while the customer signs ends the signing', async () => {
  const editor = await openEditor()
  // Arguments are evaluated first, so the signed content is that from before the preparation. It
  // still counts afterwards, as the next check shows.
  await editor.act(
    draft.prepareSigning.request(),
    draft.sign({ id: 'w', signed: selectToSign(editor.getState(), 'w') }),
  )
  expect(selectIsOutdated(editor.getState())).toBe(false)
  hold(makeWorkOrder('w', { description: 'Theirs' }))
  // The service's new text reaches the editor only through this reading.
  await editor.act(screenIsOutdated({ routeName: 'any' }))
  expect(selectIsOutdated(editor.getState())).toBe(true)
  await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'for the former text' }))
  expect(selectErrors(editor.getState())).toBeDefined()
  // The stale signature is stopped in the app: an error is set, and the service is never asked to
  // finalize.
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])
})

/**
 * North has a default layout. South has none, so its first one is taken.
 */
const layouts = {
  north: [
    { id: 'usual', name: 'Usual', is_default: true },
    { id: 'short', name: 'Short' },
  ],
  south: [{ id: 'southern', name: 'Southern' }],
}
const offerLayouts = () =>
  (service.answers['documentTemplates.list'] = ({ filter }: { filter: { department_id: keyof typeof layouts } }) => ({
    data: layouts[filter.department_id],
  }))

test('a document gets the layout that is on show, also when the service holds that of another department', async () => {
  offerLayouts()
  const department = { type: 'department', id: 'north' }
  const editor = await openEditor({ department })
  const shown = () => selectCurrentDocumentTemplate(editor.getState())?.id
  await editor.act(draft.prepareSigning.request())
  // The usual layout is filled in without counting as a change by the user, so nothing is sent
  // yet.
  expect([shown(), updates()]).toEqual(['usual', []])
  await editor.act(updateDraftWorkOrder.request({ document_template_id: 'short' }))
  await editor.open(makeWorkOrder('w', { department }))
  expect(shown()).toBe('short')

  await editor.act(header.updateDepartment.request({ id: 'south' }), draft.prepareSigning.request())
  // 'short' isn't among the layouts of south, so the choice gives way to 'southern', which has to
  // be sent before the draft is finalized.
  expect(shown()).toBe('southern')
  await editor.act(finalizeWorkOrder.request({ id: 'w' }))
  expect(updates().at(-1)).toEqual({ id: 'w', document_template_id: 'southern' })
  expect(service.fieldsOf('workOrders.finalize')).toHaveLength(1)
})

test('layouts that can’t be loaded keep nobody from signing: the former ones are offered, else none is sent', async () => {
  // Needed for the overview route at the end, which would otherwise stop at the missing hours.
  const time = [{ started_at: '2020-10-05T10:00:00+00:00', duration: 60, users: [] }]
  const editor = await openEditor({ department: { type: 'department', id: 'north' }, time })
  const layout = () => selectCurrentDocumentTemplate(editor.getState())?.id
  offerLayouts()
  expect(await editor.ask(draft.prepareSigning, undefined)).toBe('done')
  service.answers['documentTemplates.list'] = () => refuse('Down')
  expect(await editor.ask(draft.prepareSigning, undefined)).toBe('done')
  expect(layout()).toBe('usual')

  await editor.act(header.updateDepartment.request({ id: 'south' }))
  expect(await editor.ask(draft.prepareSigning, undefined)).toBe('done')
  // No layouts of south were ever loaded, and those of north must not be offered in their place.
  expect(layout()).toBeUndefined()
  service.answers['workOrders.finalize'] = () => refuse('Down')
  await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'mine' }), draft.clearStore())
  offerLayouts()
  // The layouts can be had again, but the signature was given without one. Adding 'usual' or
  // 'southern' now would change what was signed, so the same signature goes out a second time as
  // it was.
  await editor.act(finalizeWorkOrderFromOverviewRequest('w'))
  expect(service.fieldsOf('workOrders.finalize')).toEqual(Array(2).fill({ id: 'w', signature: 'mine' }))
  expect(updates()).toEqual([{ id: 'w', department_id: 'south' }])
})

test('the layouts are asked along with the draft', async () => {
  const editor = await openEditor()
  holdCalls('workOrders.info')
  await editor.act(draft.prepareSigning.request())
  // The draft's reply is still held, so a list that waited for it would give 0 calls here.
  expect(service.fieldsOf('documentTemplates.list')).toHaveLength(1)
})
