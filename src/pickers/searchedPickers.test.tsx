/*
 * Drives the pickers as a user would, opening, searching, pressing and closing them against a test
 * service. Three things are checked: the text on screen, what the service was asked, and `heard`,
 * which records the opener's callbacks and 'back' in the order they happen. A table puts the
 * pickers that search through the same four tests, and the tests after it cover what is special to
 * one or two of them. Many tests swap an entry of `service.answers` for one that refuses or waits;
 * the swap has to come before the step that sends the request.
 */
import {
  close,
  dispatch,
  heard,
  lastAsked,
  me,
  open,
  press,
  pressLabelled,
  reachEnd,
  report,
  rowCount,
  search,
  serve,
  type,
} from '@/pickers/testPickers'
import { screen } from '@testing-library/react-native'
import { heldBack, refuse, service } from '@/core/kit/testService'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { resetState } from '@/core/session/actions'
import { actionCreators as users } from '@/core/users/actions'
import { AttendeesSelectionModal } from '@/pickers/AttendeesSelectionModal'
import { SelectCustomerModal } from '@/pickers/SelectCustomerModal'
import { SelectProductModal } from '@/pickers/SelectProductModal'
import { SelectProjectAndMilestoneModal } from '@/pickers/SelectProjectAndMilestoneModal'
import { SelectProjectModal } from '@/pickers/SelectProjectModal'
import { SelectProjectOrDealModal } from '@/pickers/SelectProjectOrDealModal'
import { SelectTaskModal } from '@/pickers/SelectTaskModal'
import { SelectUserModal, SelectUsersModal } from '@/pickers/userPickers'

/** "Row 1000" to "Row 1129", under the field that names this kind. */
const rows = (field: string, more?: (id: string) => object) =>
  Array.from({ length: 130 }, (_, place) => ({
    id: `r${place}`,
    [field]: `Row ${1000 + place}`,
    ...more?.(`r${place}`),
  }))

/**
 * Milestone r5 belongs to project r5 and so on, which gives each of the 130 projects one
 * milestone.
 */
const milestones = rows('name', (id) => ({ status: 'open', project: { type: 'project', id } }))
/**
 * Carries both `name` and `title`, so it fits pickers that show either. Its id is that of a row on
 * the first page, so a picker that didn't take the choice out of its rows would show it twice.
 */
const chosen = { id: 'r1', name: 'Row 1001', title: 'Row 1001' }
const acme = { type: 'company', id: 'acme' } as const
/**
 * With 100 to a page, 130 rows make one full page and a short one of 30.
 */
const page = (number: number) => ({ size: 100, number })

// Serving everything anew before each test also replaces the refusing or waiting answers that an
// earlier test left for these lists.
beforeEach(() => {
  serve('contacts.list', rows('last_name'))
  serve('users.list', rows('last_name'))
  serve('companies.list', rows('name'))
  serve('products.list', rows('name'))
  serve('deals.list', rows('title'))
  serve('tasks.list', rows('title'))
  serve('projects.list', rows('title'))
})

/**
 * The projects are all titled 'Site', so a text like 'Row 1001' on the screen can only be a
 * milestone. `code` gives each project the 'Row' text that the searches look for.
 */
const serveMilestones = () =>
  serve(
    'projects.list',
    rows('title', () => ({ title: 'Site' })).map((project, place) => ({ ...project, code: `Row ${1000 + place}` })),
    { milestone: milestones },
  )

const customerPicker = { onSelectCustomer: report, selectedCustomer: chosen, clearable: true }
const eitherPicker = { onSelectProjectOrDeal: report, selectedProjectOrDeal: chosen, clearable: true, customer: acme }

// `fields` is what goes out for the text "Row", beside the page. The customer is in no store: the limit must hold anyway.
describe.each([
  {
    name: 'contact',
    picker: <SelectCustomerModal {...customerPicker} customerType="contact" />,
    call: 'contacts.list',
    fields: { filter: { term: 'Row' } },
    picked: { type: 'contact' },
    cleared: [null, 'back', null],
  },
  {
    name: 'company',
    picker: <SelectCustomerModal {...customerPicker} customerType="company" />,
    call: 'companies.list',
    fields: { filter: { term: 'Row' } },
    picked: { type: 'company' },
    cleared: [null, 'back', null],
  },
  {
    name: 'project of project-or-deal',
    picker: <SelectProjectOrDealModal {...eitherPicker} type="project" />,
    call: 'projects.list',
    fields: { filter: { term: 'Row', customer: acme }, include: 'customer' },
    picked: { type: 'project' },
    cleared: [null, 'back', null],
  },
  {
    name: 'deal',
    picker: <SelectProjectOrDealModal {...eitherPicker} type="deal" />,
    call: 'deals.list',
    fields: { filter: { term: 'Row', customer: acme } },
    picked: { type: 'deal' },
    cleared: [null, 'back', null],
  },
  {
    name: 'project',
    picker: (
      <SelectProjectModal
        onSelectProject={report}
        selectedProject={chosen}
        customer={acme}
        projectStatus="done"
        clearable
      />
    ),
    call: 'projects.list',
    fields: { filter: { term: 'Row', customer: acme, status: 'done' }, include: 'customer' },
  },
  {
    name: 'task',
    picker: <SelectTaskModal onSelectTask={report} selectedTask={chosen} selectedCustomer={acme} />,
    call: 'tasks.list',
    fields: {
      filter: { term: 'Row', customer: acme, completed: true, user_id: me.id },
      include: 'milestone,customer,project',
    },
  },
  {
    name: 'project-and-milestone',
    picker: (
      <SelectProjectAndMilestoneModal
        onSelectProjectAndMilestone={report}
        selectedMilestone={chosen}
        selectedCustomer={acme}
        clearable
      />
    ),
    call: 'projects.list',
    prepare: serveMilestones,
    fields: {
      filter: { term: 'Row', customer: acme, status: 'active' },
      include: 'customer,milestones',
      includes: 'milestones',
    },
  },
  {
    name: 'product',
    picker: <SelectProductModal title="Part" onSelectProduct={report} selectedProduct={chosen} />,
    call: 'products.list',
    fields: { filter: { term: 'Row' } },
    cleared: [null, 'back', null],
  },
])('the $name picker', ({ picker, call, prepare, fields, picked, cleared = ['back', null] }) => {
  // Runs after the outer `beforeEach`, so `serveMilestones` replaces the plain projects served
  // there.
  beforeEach(() => prepare?.())

  test('pages for the text last searched, asks a failed page again, and stops at a short one', async () => {
    await open(picker)
    await search('Row')
    // The first page has 100 rows, less the pinned choice.
    expect(rowCount()).toBe(99)
    // Typed but not searched: the pages that follow must still ask for 'Row'.
    await type('Row 11')

    // Kept so that the retry can be given the real answer.
    const answer = service.answers[call]!
    service.answers[call] = () => refuse('Not now')
    await reachEnd()
    expect(screen.getByText('Not now')).toBeTruthy()
    expect(rowCount()).toBe(99)
    // While the failure stands, reaching the end again must ask nothing. Otherwise page 2 would
    // appear three times in the list of requests below.
    await reachEnd()

    service.answers[call] = answer
    await press('Retry')
    // 100 and 30 rows, less the pinned one.
    expect(rowCount()).toBe(129)
    // The second page brought 30 rows of a possible 100, so there is no third to ask for.
    await reachEnd()
    // `slice(1)` drops the request made on opening. What is left is page 1 of the search, page 2
    // refused, and page 2 from the retry.
    expect(service.fieldsOf(call).slice(1)).toEqual([1, 2, 2].map((number) => ({ ...fields, page: page(number) })))
    expect(service.asked.filter(([name]) => name !== call)).toEqual([])
  })

  test('a failed search is no empty list; what a retry finds can be chosen', async () => {
    await open(picker)
    const answer = service.answers[call]!
    service.answers[call] = () => refuse('Not now')
    await search('Row 1120')
    // 'Row 1000' was listed on opening, so this also catches rows of the former list left standing
    // under the failure.
    expect(screen.queryByText(/No results|couldn't find|Row 1000/)).toBeNull()

    service.answers[call] = answer
    await press('Retry')
    await press('Row 1120')
    // Pickers without a `picked` entry add nothing here and are checked for the id alone.
    expect(heard).toMatchObject(['back', { id: 'r120', ...picked }])
  })

  test('the current choice stands once, and can be cleared', async () => {
    await open(picker)
    expect(screen.getAllByText('Row 1001')).toHaveLength(1)
    await pressLabelled('Clear')
    // The order is part of the check: some openers hear null at once and again after the picker
    // has gone back, the others only after.
    expect(heard).toEqual(cleared)
  })

  test('Cancel tells the opener nothing', async () => {
    await open(picker)
    await press('Cancel')
    // Not even a null may arrive, since an opener would take that for a cleared choice.
    expect(heard).toEqual(['back'])
  })
})

test('what an older text finds never passes for the answer to another, and both tabs follow the text', async () => {
  await open(<SelectCustomerModal onSelectCustomer={report} />)
  await search('Row 1005')
  const answer = service.answers['contacts.list']!
  // This answer stays out until `release`, so the search for 'La' is still open when the next one
  // is sent.
  const slow = heldBack({ data: [{ id: 'late', last_name: 'Late' }] })
  service.answers['contacts.list'] = slow.answer
  await search('La')
  // Nothing has come for 'La' yet, and the rows of the former text must be gone already.
  expect(screen.queryByText('Row 1005')).toBeNull()
  service.answers['contacts.list'] = answer
  await search('Row 1120')
  // The answer to 'La' arrives after that to 'Row 1120', the order in which a stale result could
  // overwrite a newer one.
  slow.release()
  await press('COMPANIES')
  expect(rowCount()).toBe(1)
  await press('CONTACTS')
  expect(screen.queryByText('Late')).toBeNull()
  // One request on opening and one for each of the three texts, though the contacts tab was in
  // front for all of them.
  expect(service.fieldsOf('companies.list')).toHaveLength(4)

  await close()
  // Closing asks both lists for a first page without a filter, ready for the next opening.
  expect([lastAsked('contacts.list'), lastAsked('companies.list')]).toEqual([{ page: page(1) }, { page: page(1) }])
})

test('who may see no contacts chooses among the companies', async () => {
  // The permissions must change before the picker opens, because opening already asks for the
  // lists it offers.
  await dispatch(users.fetchCurrentUser.success({ ...me, permissions: ['companies'] }))
  await open(<SelectCustomerModal onSelectCustomer={report} />)
  await press('Row 1005')
  expect(heard).toMatchObject(['back', { type: 'company', id: 'r5' }])
  expect(service.fieldsOf('contacts.list')).toEqual([])
})

test.each([
  ['customer', <SelectCustomerModal key="customer" onSelectCustomer={report} />, 'contacts.list'],
  ['colleague', <SelectUserModal key="user" onSelectUser={report} />, 'users.list'],
])('the %s picker asks nothing more when a logout closes it', async (_name, picker, call) => {
  await open(picker)
  await search('Row')
  await dispatch(resetState())
  // Counted after the logout, so the comparison covers only what closing sends.
  const asked = service.fieldsOf(call).length
  await close()
  expect(service.fieldsOf(call)).toHaveLength(asked)
})

// The first case changes the customer between two openings. The second keeps the customer and
// empties the state instead.
test.each([
  ['another customer', { type: 'company', id: 'other' } as const, undefined],
  ['another account', acme, resetState()],
])('the projects listed for %s are never shown', async (_case, customer, between) => {
  await open(<SelectProjectModal onSelectProject={report} customer={customer} />)
  await close()
  if (between) await dispatch(between)
  // This answer is never released, so the second opening stays at loading, and any row on the
  // screen would be left over from the first. The empty text would be wrong too, as nothing is
  // known yet.
  service.answers['projects.list'] = heldBack({}).answer
  await open(<SelectProjectModal onSelectProject={report} customer={acme} />)
  expect(screen.queryByText(/Row|No results/)).toBeNull()
})

test('project or deal: goes past a page that the caller leaves out, and only deals are asked for an empty text', async () => {
  // The filter keeps only r120, the 121st project. The first page therefore leaves no row to show,
  // and the picker has to fetch the second by itself: the test never scrolls.
  await open(<SelectProjectOrDealModal onSelectProjectOrDeal={report} filterProjects={({ id }) => id === 'r120'} />)
  await dispatch({ type: 'nothing' })
  expect(screen.getByText('Row 1120')).toBeTruthy()
  expect(lastAsked('deals.list')).toEqual({ page: page(1) })
  await close()
  // Opening has no text at all and sends no filter for deals, while closing resets with an empty
  // text. The deals request passes that on as a term; the projects request drops it and keeps an
  // empty filter.
  expect(lastAsked('deals.list')).toEqual({ page: page(1), filter: { term: '' } })
  expect(lastAsked('projects.list')).toEqual({ page: page(1), filter: {}, include: 'customer' })
})

test('tasks: the chip gives up the milestone, then the customer, and each empty list says why', async () => {
  // No tasks are served, so each state of the chip shows its own text for an empty list.
  serve('tasks.list', [])
  const limits = { selectedCustomer: { ...acme, name: 'Acme' }, selectedMilestone: { id: 'm', name: 'Roof' } }
  await open(<SelectTaskModal onSelectTask={report} completed={false} {...limits} />)
  // Each round reads the text for the present limit, then clears that limit: first the milestone,
  // then the customer.
  for (const text of [/linked to Project: Roof/, /linked to Acme/]) {
    expect(screen.getByText(text)).toBeTruthy()
    await pressLabelled('Clear')
  }
  expect(screen.getByText('No open tasks to show')).toBeTruthy()
  await search('tiles')
  expect(screen.getByText(/any open tasks for 'tiles'/)).toBeTruthy()
  await press('Cancel')

  const own = { completed: false, user_id: me.id }
  // In order: opening with both limits, after each of the two clears, the search, and leaving by
  // Cancel. The customer goes out as type and id, without the name that the chip shows.
  expect(service.fieldsOf('tasks.list').map((fields) => (fields as { filter: object }).filter)).toEqual([
    { ...own, customer: acme, milestone_id: 'm' },
    { ...own, customer: acme },
    own,
    { ...own, term: 'tiles' },
    own,
  ])
})

test('projects of one title have a section each, with their open milestones by due day', async () => {
  // The name doubles as the id, so the choice can be checked by the text that was pressed.
  const milestone = (name: string, id: string, due_on: string, status = 'open') => ({
    id: name,
    name,
    due_on,
    status,
    project: { type: 'project', id },
  })
  // The later milestone is served first, and the closed one has the earliest day of its project,
  // so neither the service's order nor a missing status filter would pass.
  serve(
    'projects.list',
    ['a', 'b'].map((id) => ({ id, title: 'Shed', customer: acme })),
    {
      company: [{ id: 'acme', name: 'Acme' }],
      milestone: [
        milestone('Step late', 'a', '2020-11-01'),
        milestone('Step early', 'a', '2020-02-01'),
        milestone('Step done', 'a', '2020-01-01', 'closed'),
        milestone('Step other', 'b', '2020-01-01'),
      ],
    },
  )
  await open(<SelectProjectAndMilestoneModal onSelectProjectAndMilestone={report} />)
  // 'Step other' is due before both steps above it but stays under its own project, as days are
  // compared only within a section.
  const order = ['ACME: SHED', 'Step early', 'Step late', 'ACME: SHED', 'Step other']
  const lines = screen.getAllByText(/ACME|Step/)
  // The count comes first, so a surplus line such as 'Step done' fails the test.
  expect(lines).toHaveLength(order.length)
  order.forEach((text, place) => expect(lines[place]).toHaveTextContent(text))
  await press('Step late')
  // The milestones are served without a customer; the picked one has it from its project.
  expect(heard).toMatchObject(['back', { id: 'Step late', customer: acme }])
})

describe('colleagues', () => {
  // `ending` holds the presses still needed after the choice. One colleague is reported at once,
  // several only on Save, as a list that starts with those already selected.
  test.each([
    ['one', <SelectUserModal key="" onSelectUser={report} />, [], { id: 'r120' }],
    [
      'several',
      <SelectUsersModal key="" onSelectUsers={report} selectedUsers={[me]} />,
      ['Save'],
      [me, { id: 'r120' }],
    ],
  ])(
    '%s: a failed search shows nobody, is tried again, and is forgotten afterwards',
    async (_, picker, ending, picked) => {
      await open(picker)
      await search('Row 1005')
      const answer = service.answers['users.list']!
      service.answers['users.list'] = () => refuse('Not now')
      await search('Row 1120')
      // The rows of the earlier, successful search must not stand in for the failed one.
      expect(screen.queryByText(/No results|Row 1005/)).toBeNull()

      service.answers['users.list'] = answer
      for (const text of ['Retry', 'Row 1120', ...ending]) await press(text)
      expect(heard).toMatchObject(['back', picked])
      await close()
      // After closing, the last request has neither a text nor a page number.
      expect(lastAsked('users.list')).toEqual({ page: { size: 100 } })
    },
  )
})

describe('attendees', () => {
  // No contact with the id 'unloaded' is served, so this attendee is known only by type and id.
  const attendees = [
    { type: 'user', id: me.id },
    { type: 'contact', id: 'unloaded' },
  ] as const
  const picker = <AttendeesSelectionModal calendarEvent={{ attendees, creator: attendees[0] }} onSave={report} />

  test('the creator and those without a record stay; a contact and a colleague with one id are two people', async () => {
    // The spy does nothing, so pressing 'Create Item' is recorded while the picker stays open for
    // the steps after it.
    const navigate = jest.spyOn(navigationService, 'open').mockImplementation(() => {})
    await open(picker)
    await press('Zoe Zimmer')
    await press('CONTACTS')
    await search('Row 1120')
    await press('Row 1120')
    await press('Create Item')
    expect(navigate).toHaveBeenCalledWith({ routeName: ROUTES.MODALS_CONTACTS_ADD })
    await press('COLLEAGUES')
    await press('Row 1120')
    await press('Save')
    // Both picks have the id r120, so only the type can keep them apart.
    const picked = ['contact', 'user'].map((kind) => ({ type: kind, id: 'r120' }))
    // The two original attendees come back first and unchanged, then the picks in the order they
    // were made.
    expect(heard).toMatchObject(['back', [...attendees, ...picked]])
  })

  test('who may not add contacts is offered none to add', async () => {
    await open(picker)
    // The permission is taken away while the picker is open, so the offer has to follow the store
    // and not just the state on opening.
    await dispatch(users.fetchCurrentUser.success({ ...me, permissions: ['calendar'] }))
    expect(screen.queryByText('Create Item')).toBeNull()
  })

  test('the first tab never pages and retries only what failed; the others page', async () => {
    const answer = service.answers['users.list']!
    service.answers['users.list'] = () => refuse('Not now')
    await open(picker)
    service.answers['users.list'] = answer
    await press('Retry')
    await reachEnd()
    // The retry asked again for colleagues only, as the contacts had come, and reaching the end of
    // the first tab added no request.
    expect(service.asked.map(([name]) => name)).toEqual(['users.list', 'contacts.list', 'users.list'])
    expect(rowCount()).toBe(202)
    await press('COLLEAGUES')
    await reachEnd()
    // More than a first page of 100 could give, so on this tab reaching the end did fetch the
    // second.
    expect(rowCount()).toBe(131)
  })

  test("a search for colleagues ends with its own answer, also when somebody else's overtakes it", async () => {
    const slow = heldBack({ data: [{ id: 'ann', last_name: 'Ann' }] })
    service.answers['users.list'] = slow.answer
    await open(picker)
    // Changes the answer for later requests only; the one made on opening still waits for `slow`.
    serve('users.list', [{ id: 'bob', last_name: 'Bob' }])
    // Somebody else's request uses the same action and is answered first. The picker must not take
    // Bob for its own result.
    await dispatch(users.fetchUsers.request({ filter: { ids: ['bob'] } }))
    slow.release()
    await press('COLLEAGUES')
    expect(screen.getByText('Ann')).toBeTruthy()
    expect(screen.queryByText('Bob')).toBeNull()
  })
})
