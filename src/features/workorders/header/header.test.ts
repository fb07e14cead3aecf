/*
 * Runs the requests of the header through an editor with a fake service, and checks what is sent,
 * what the draft then shows and which messages appear. Answers of the service have to be set
 * before the request that needs them. Where the order of events matters, calls are held back and
 * answered by hand, so that a late or refused answer comes exactly when the test wants it. Only
 * the choice of a phase by its date is tested as a plain function.
 */
import { hold, holdCalls, makeWorkOrder, openEditor, startEditor, updates } from '@/features/workorders/testEditor'
import { refuse, service } from '@/core/kit/testService'
import { screenIsOutdated } from '@/core/navigation/events'
import { actionCreators } from '@/features/workorders/header/actions'
import { chooseMilestone } from '@/features/workorders/lookUps'
import { selectMappedCustomer, selectShouldShowProject } from '@/features/workorders/header/selectors'
import { actionCreators as departments } from '@/records/departments/actions'
import { makeCompany } from '@/records/kit/testStore'
import type { Department } from '@/records/types/account'
import type { AddressType } from '@/records/types/common'
import type { Milestone } from '@/records/types/projects'

const company = (id: string) => ({ type: 'company', id }) as const
/**
 * Project "p" with phase "m" is the old situation, while the phases made below belong to project
 * "q".
 */
const inPhase = { milestone: { type: 'milestone', id: 'm' }, project: { type: 'project', id: 'p' } } as const
const phase = (id: string, due_on: string) => ({ id, name: id, due_on, project: { id: 'q' } }) as Milestone

describe('another customer', () => {
  // Each city is numbered by its place in the list. In the first row "visiting" stands at 0 and 2
  // and the last one wins, hence "City 2"; in the second the primary address at 1 is used; an
  // invoicing address alone gives no location.
  test.each<[AddressType[], object | null]>([
    [['visiting', 'primary', 'visiting'], { city: 'City 2' }],
    [['invoicing', 'primary'], { city: 'City 1' }],
    [['invoicing'], null],
  ])('with addresses %j is visited at %j', async (types, location) => {
    // The old location is there to show that it never survives a change of customer, even when the
    // new one has no address.
    const editor = await openEditor({ location: { city: 'Old' } })
    const addresses = types.map((type, place) => ({ type, address: { city: `City ${place}` } }))
    service.answers['companies.info'] = () => ({ data: makeCompany('b', { addresses }) })
    await editor.act(actionCreators.updateCustomer.request({ ...makeCompany('b'), type: 'company' }))
    expect(updates()).toEqual([{ id: 'w', customer: company('b'), location }])
    expect(editor.feed().location).toEqual(location)
    expect(selectMappedCustomer(editor.getState())).toMatchObject({ name: 'Company b' })
  })

  // Two customers are chosen in a row while both look-ups are held. The first answer belongs to
  // the one that was passed over and must leave no trace.
  test('the latest wins, one that cannot be fetched has no location, and the old phase goes', async () => {
    const editor = await openEditor(inPhase)
    const info = holdCalls('companies.info')
    await editor.act(...['slow', 'last'].map((id) => actionCreators.updateCustomer.request(company(id))))
    await info.accept({ data: makeCompany('slow', { addresses: [{ type: 'primary', address: { city: 'Slow' } }] }) })
    expect(editor.feed()).toMatchObject({ customer: company('last'), location: undefined })
    await info.refuse()
    // A refused look-up is an answer too: the customer is saved with null for the location. It
    // takes a single update, in which the phase is cleared along with it.
    expect(updates()).toEqual([{ id: 'w', customer: company('last'), location: null, milestone_id: null }])
    expect(editor.feed()).toMatchObject({ customer: company('last'), phase: { project_id: null, milestone_id: null } })
  })

  // A timeout, unlike a refusal, leaves open whether there is an address. Saving null would then
  // wipe out a place that may exist, so nothing is sent until a retry has found it.
  test('is not saved without a place when the look-up gets no answer', async () => {
    const editor = await openEditor({ location: { city: 'Old' } })
    service.answers['companies.info'] = () => new Response('', { status: 504 })
    await editor.act(actionCreators.updateCustomer.request(company('b')))
    expect([updates(), editor.toasts()]).toEqual([[], [expect.stringMatching(/^Customer: /)]])
    const addresses = [{ type: 'primary', address: { city: 'New' } }] as const
    service.answers['companies.info'] = () => ({ data: makeCompany('b', { addresses }) })
    await editor.retry()
    expect(updates()).toEqual([{ id: 'w', customer: company('b'), location: { city: 'New' } }])
  })

  // The service holds the project only after the editor has opened, so the draft knows of none and
  // has none to clear. The update therefore must not mention the phase.
  test('leaves a project that a colleague has chosen meanwhile, and shows it', async () => {
    service.answers['companies.info'] = () => ({ data: makeCompany('b') })
    const editor = await openEditor()
    expect(selectShouldShowProject(editor.getState())).toBe(false)
    hold(makeWorkOrder('w', inPhase))
    await editor.act(actionCreators.updateCustomer.request(company('b')))
    expect(updates()).toEqual([{ id: 'w', customer: company('b'), location: null }])
    // The project of the colleague has come in by now, though this editor never asked for one.
    expect(selectShouldShowProject(editor.getState())).toBe(true)
  })

  test('never gets the address of the one that a colleague has chosen meanwhile', async () => {
    const editor = await openEditor({ customer: null })
    // Taken while there is no customer yet, as a picker would that has been open since before the
    // colleague made a choice.
    const from = editor.feed()
    hold(makeWorkOrder('w', { customer: company('theirs'), location: { city: 'Theirs' } }))
    await editor.act(screenIsOutdated({ routeName: 'any' }))
    // The request carries the outdated values along, which is how the editor can tell that the
    // choice was made without knowing of the other customer.
    await editor.act(actionCreators.updateCustomer.request({ ...company('b'), from }))
    expect(updates()).toEqual([])
    expect(editor.feed()).toMatchObject({ customer: company('theirs'), location: { city: 'Theirs' } })
  })

  // The customer was looked up without an address, so its first update has null for the location.
  // Sending that again after the refusal must not undo the address that was typed in between.
  test('that is sent again keeps the location that was typed after it', async () => {
    service.answers['companies.info'] = () => ({ data: makeCompany('b') })
    const editor = await openEditor()
    const update = holdCalls('workOrders.update')
    await editor.act(actionCreators.updateCustomer.request(company('b')))
    await editor.act(actionCreators.updateLocation.request({ address: { city: 'Typed' } }))
    await update.refuse()
    await update.accept()
    await editor.retry()
    // Several updates have gone out by now, and only the last one tells what the service ends up
    // with.
    expect(updates().at(-1)).toEqual({ id: 'w', customer: company('b'), location: { city: 'Typed' } })
  })
})

// Null and an empty text come out alike, except for the country, which has a name for none. Fields
// that the address does not have are not added.
test('a location goes out with empty texts, and "ZZ" for no country', async () => {
  const editor = await openEditor()
  await editor.act(actionCreators.updateLocation.request({ address: { line_1: 'Quay 1', city: null, country: '' } }))
  expect(updates()).toEqual([{ id: 'w', location: { line_1: 'Quay 1', city: '', country: 'ZZ' } }])
})

// The first active department is filled in only when the work order has none: a department of its
// own stays, and an archived one is no candidate.
test.each([
  { own: null, status: 'active', sent: [{ id: 'w', department_id: 'first' }] },
  { own: { type: 'department', id: 'own' }, status: 'active', sent: [] },
  { own: null, status: 'archived', sent: [] },
])('department $own with a first one that is $status sends $sent', async ({ own, status, sent }) => {
  // The editor is started without a work order, so that the list of departments is there before
  // one opens.
  const editor = startEditor()
  editor.dispatch(departments.fetchDepartments.success([{ id: 'first', status } as Department]))
  await editor.open(makeWorkOrder('w', { department: own }))
  expect(updates()).toEqual(sent)
})

describe('another project', () => {
  test('takes its next phase in place of the old one', async () => {
    const editor = await openEditor(inPhase)
    service.answers['milestones.list'] = () => ({ data: [phase('next', '2999-01-01')] })
    await editor.act(actionCreators.updateProject.request({ project_id: 'q' }))
    // Only open phases of the new project are asked for.
    expect(service.fieldsOf('milestones.list')).toEqual([{ filter: { project_id: 'q', status: 'open' } }])
    // The project itself is not in the update, because the phase that is sent belongs to it.
    expect(updates()).toEqual([{ id: 'w', milestone_id: 'next' }])
    expect(editor.feed()).toMatchObject({ phase: { project_id: 'q', milestone_id: 'next' } })
  })

  // Without a phase there is nothing to send that would name the project. The draft goes back to
  // the old pair, so it does not show a choice that was never saved.
  test('without an open phase is refused with a word, since the service could never get it', async () => {
    const editor = await openEditor(inPhase)
    await editor.act(actionCreators.updateProject.request({ project_id: 'q' }))
    expect(updates()).toEqual([])
    expect(editor.feed()).toMatchObject({ phase: { project_id: 'p', milestone_id: 'm' } })
    expect(editor.toasts()).toEqual(['This project has no open phases. Choose another one.'])
  })

  // A failed look-up differs from a project without phases: the message gives the reason, and a
  // retry does the look-up again instead of repeating an empty result.
  test('whose phases cannot be fetched is told, and "Retry" asks for them again', async () => {
    const editor = await openEditor(inPhase)
    service.answers['milestones.list'] = () => refuse('Down')
    expect(await editor.ask(actionCreators.updateProject, { project_id: 'q' })).toBe('failed')
    expect(editor.toasts()).toEqual(['Project: Down'])
    service.answers['milestones.list'] = () => ({ data: [phase('next', '2999-01-01')] })
    await editor.retry()
    expect(updates()).toEqual([{ id: 'w', milestone_id: 'next' }])
  })

  // Today is 2020-10-05 in each row. The first has one day past and takes the nearest to come, the
  // 8th; in the second the phase due today goes before the 6th; in the third all are past and the
  // latest, the 3rd, is taken. The days are out of order on purpose, so that sorting matters.
  test.each([
    [['2020-10-15', '2020-10-04', '2020-10-08'], '2020-10-08'],
    [['2020-10-06', '2020-10-05'], '2020-10-05'],
    [['2020-10-03', '2020-09-25'], '2020-10-03'],
  ])('late on 5 October, of %j the phase due on %s is chosen', (days, chosen) => {
    const phases = days.map((day) => phase(day, day))
    // Months count from zero, so 9 is October. Half past eleven at night catches a conversion to
    // UTC: west of Greenwich that could make it the 6th, and the second row would choose wrongly.
    expect(chooseMilestone(phases, new Date(2020, 9, 5, 23, 30))?.id).toBe(chosen)
  })
})
