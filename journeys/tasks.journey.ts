/*
 * Drives the task screens in a browser, against a service whose records and answers a test can set
 * and whose received bodies it can read back. Before a test starts, the clock is put in May 2021
 * and the service is emptied and filled with one task and the records around it. The tests then
 * press and type as a user would, and compare what is on show with what was sent or stored. Where
 * timing matters, a call is held back, something else is done meanwhile, and the call is let
 * through, so the order of those lines is the test itself.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import {
  answerAlert,
  button,
  field,
  goBack,
  heading,
  holdBack,
  openArea,
  pick,
  press,
  quickAdd,
  refusal,
  save,
  scrollTo,
  shown,
  tab,
} from './steps'

const me = { type: 'user', id: '42' }
const mill = { type: 'company', id: 'mill' }
const roof = { type: 'project', id: 'roof' }
const onHooks = { type: 'todo', id: 'hooks' }
/**
 * Due on the very day the clock is put at, so it is listed as due today. The 90 minutes come back
 * as 01:30 in a planned slot and in tracked time.
 */
const hooks = {
  id: 'hooks',
  title: 'Order hooks',
  description: 'The long ones.',
  due_on: '2021-05-12',
  work_type: { type: 'workType', id: 'work-1' },
  estimated_duration: { value: 90, unit: 'min' },
  assignee: me,
  customer: mill,
  milestone: { type: 'milestone', id: 'fitting' },
  project: roof,
}
/**
 * From 07:00 to 07:30 is 1800 seconds, the 00:30:00 by which the row is found later.
 */
const morning = { started_at: '2021-05-11T07:00:00+00:00', ended_at: '2021-05-11T07:30:00+00:00', duration: 1800 }

test.beforeEach(async ({ page, service }) => {
  // Has to come before the page is opened, or the app would start with the real date and "Due
  // today" would not hold. Time runs on from here.
  await page.clock.install({ time: '2021-05-12T10:00:00+02:00' })
  await service.reset('empty')
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
  await service.putRecords('contacts', [{ id: 'ann', first_name: 'Ann', last_name: 'Abel' }])
  await service.putRecords('deals', [
    { id: 'pump', title: 'Heat pump', lead: { customer: { type: 'contact', id: 'ann' } } },
  ])
  await service.putRecords('projects', [
    { id: 'roof', title: 'Solar roof', status: 'active', customer: mill },
    { id: 'shed', title: 'Old shed', status: 'active', customer: mill },
  ])
  // Solar roof has two open phases, of which Fitting is due first; the one phase of Old shed is
  // closed. Choosing a project therefore gives either a phase or a complaint, and the tests below
  // use both.
  await service.putRecords('milestones', [
    { id: 'plan', name: 'Planning', status: 'closed', due_on: '2021-04-01', project: roof },
    { id: 'fitting', name: 'Fitting', status: 'open', due_on: '2021-06-01', project: roof },
    { id: 'handover', name: 'Handover', status: 'open', due_on: '2021-07-01', project: roof },
    { id: 'gone', name: 'Pulled down', status: 'closed', project: { type: 'project', id: 'shed' } },
  ])
  await service.putRecords('tasks', [hooks])
})

async function openHooks(page: Page) {
  await openArea(page, 'Tasks')
  await press(page, /^Order hooks/)
  // Waits for something that belongs to the task itself, so that the next press of a test does not
  // land on the list.
  await expect(button(page, 'Add scheduled slot')).toBeVisible()
}

test('a task that is done late is celebrated over no form that the user has gone on to', async ({ page, service }) => {
  await openHooks(page)
  // Held back before the press, so that the completion is still under way when the user leaves for
  // the contact form.
  const letThrough = await holdBack(page, 'tasks.complete')
  await press(page, 'Mark as done')
  await tab(page, 'Dashboard').click()
  await quickAdd(page, 'Contact')
  await field(page, 'Last name').fill('Typed')
  // Listening starts before the call is let through, since an answer that came earlier would be
  // missed and the wait would run out. The form is saved after that answer, when a celebration
  // could have come up over it.
  const isDone = page.waitForResponse('**/api/tasks.complete')
  letThrough()
  await isDone
  await save(page)
  await expect(heading(page, 'Typed')).toBeVisible()
  await goBack(page)
  await expect(button(page, 'Reopen task')).toBeVisible()
  expect(await service.getRecords('tasks')).toMatchObject([{ completed: true }])
})

test('browse both sides, search, and look at what is assigned to nobody', async ({ page, service }) => {
  await service.putRecords('tasks', [
    { id: 'call', title: 'Call back', due_on: '2021-05-13', assignee: me },
    { id: 'file', title: 'File the report', due_on: '2021-05-11', assignee: me, completed: true },
    { id: 'sweep', title: 'Sweep the yard', due_on: '2021-06-01' },
  ])
  await openArea(page, 'Tasks')
  // A list of patterns has to match in number and order too, so this also shows that the finished
  // task and the one without an assignee are absent.
  await expect(button(page, /Due /)).toHaveText([/Order hooks.*Due today/, /Call back.*Due tomorrow/])
  await tab(page, 'Past').click()
  await expect(button(page, /Due /)).toHaveText([/File the report.*Due yesterday.*Done/])
  await tab(page, 'Upcoming').click()

  await page.getByRole('searchbox').fill('call')
  await expect(button(page, /Due /)).toHaveText([/Call back/])
  await page.getByRole('searchbox').fill('')
  await expect(button(page, /Due /)).toHaveCount(2)
  // The task without an assignee was not among the user's own above. The request below asks for it
  // with a null user, which is not the same as leaving the filter out.
  await pick(page, /^Emma Verhaegen/, 'Unassigned')
  await expect(button(page, /Due /)).toHaveText([/Sweep the yard.*Due 06\/01\/2021/])
  expect(await service.bodies('tasks.list')).toContainEqual({
    filter: { due_from: '2021-05-12', user_id: null },
    page: { size: 100, number: 1 },
    sort: [{ field: 'due_on', order: 'asc' }],
  })

  await press(page, /^Sweep the yard/)
  await goBack(page)
  // Back from the task, the list shows the user's own tasks again, not the unassigned ones.
  await expect(button(page, /Due /)).toHaveText([/Order hooks/, /Call back/])
})

test('a task of the second page is in its place on the way back', async ({ page, service }) => {
  // The years run from 2022 to 2171, so by due date Task 149 is the last. With the hooks there are
  // 151 tasks, and at 100 a page the last 51 need a second request.
  const more = Array.from({ length: 150 }, (_, n) => ({ id: `t${n}`, title: `Task ${n}`, due_on: `${2022 + n}-01-01` }))
  await service.putRecords(
    'tasks',
    more.map((task) => ({ ...task, assignee: me })),
  )
  await openArea(page, 'Tasks')
  const last = page.getByText('Task 149')
  await scrollTo(page, last)
  await last.click()
  await expect(heading(page, 'Task 149')).toBeVisible()
  await goBack(page)
  // Its neighbour is in view only if both the second page and the scroll position are there again.
  await expect(button(page, /^Task 148/)).toBeInViewport()
})

test('add from the quick add, picking customer, deal, project and phase in any order', async ({ page, service }) => {
  await signIn(page)
  await press(page, 'Add item')
  await press(page, 'Task')
  await field(page, 'Title').fill('  ')
  await press(page, 'Save')
  // One message is for the title, as spaces count as empty, and one for the work type. The other
  // fields can be left as they are.
  await expect(shown(page, 'This field is required')).toHaveCount(2)
  await field(page, 'Title').fill('Fit the panels')
  await pick(page, /^Work type/, 'Repair')
  await field(page, /: minutes/).fill('45')

  // A deal brings its customer; another customer takes the deal away.
  await press(page, /^Choose project or deal/)
  await tab(page, 'Deals').click()
  await press(page, 'Heat pump')
  await press(page, /^Ann Abel/)
  await tab(page, 'Companies').click()
  await press(page, /The Mill/)

  // Set up before the pick, so that a quick answer is not missed. Once the phases are known, Old
  // shed turns out to have no open one, and the one message left is about that.
  const phases = page.waitForResponse('**/api/milestones.list')
  await pick(page, /^Choose project or deal/, 'Old shed')
  await phases
  await press(page, 'Save')
  await expect(shown(page, 'This field is required')).toHaveCount(1)
  // The field now goes by another label because it holds a project. The new project fills in
  // Fitting by itself, which is why the next line looks for that name to change it.
  await pick(page, /^Project/, 'Solar roof')
  await pick(page, /Fitting/, 'Handover')

  await service.answer(refusal('tasks.create', 'Not today'))
  await press(page, 'Save')
  await expect(shown(page, 'Not today')).toBeVisible()
  // The refused try left the form filled in, so it can be sent again. The double click has to
  // count as one: the two bodies expected below are the refused one and a single accepted one.
  await button(page, 'Save').dblclick()
  await expect(heading(page, 'Fit the panels')).toBeVisible()
  for (const text of ['The Mill', 'Solar roof', 'Handover', 'Repair', '00:45'])
    await expect(shown(page, text)).toBeVisible()
  // Compared as a whole: the project is sent by way of its milestone, and nothing is left of the
  // deal that was dropped. The date and the assignee were not touched, and default to today and
  // the user.
  const body = {
    title: 'Fit the panels',
    description: '',
    due_on: '2021-05-12',
    work_type_id: 'work-3',
    estimated_duration: { value: 45, unit: 'min' },
    assignee: me,
    customer: mill,
    milestone_id: 'handover',
    custom_fields: [],
  }
  expect(await service.bodies('tasks.create')).toEqual([body, body])

  // One step back passes over both the form and the quick add, so neither can be met again after
  // saving.
  await goBack(page)
  await expect(button(page, 'Add item')).toBeVisible()
  await expect(heading(page, 'Add task')).toBeHidden()
  await expect(heading(page, 'Add Item')).toBeHidden()
})

test('"Save" right after a project was chosen waits for its phase, and says when there is none', async ({
  page,
  service,
}) => {
  await openArea(page, 'Tasks')
  await press(page, 'Add task')
  await field(page, 'Title').fill('Fit the panels')
  await pick(page, /^Work type/, 'Repair')
  // Both rounds use the same form. The first ends in a complaint and leaves a project in the
  // field, hence the other opener for the second.
  for (const [opener, project, outcome] of [
    [/^Choose project or deal/, 'Old shed', shown(page, /no open phases/)],
    [/^Project/, 'Solar roof', heading(page, 'Fit the panels')],
  ] as const) {
    // Without this the phases could be there before "Save" is pressed, and the waiting would go
    // untested.
    const letThrough = await holdBack(page, 'milestones.list')
    await pick(page, opener, project)
    await save(page)
    letThrough()
    await expect(outcome).toBeVisible()
  }
  // The length of the array counts too: the round with Old shed may not have created anything.
  expect(await service.bodies('tasks.create')).toMatchObject([{ milestone_id: 'fitting' }])
})

test('an edit keeps the links that could not be loaded, and sends null for removed ones', async ({ page, service }) => {
  const [stored] = await service.getRecords('tasks')
  await service.answer({ call: 'tasks.info', status: 200, body: { data: stored } })
  await service.answer({ call: 'customFieldDefinitions.list', status: 500, times: 0 })
  await openHooks(page)
  await press(page, 'Edit task')
  await press(page, 'Save')
  await expect(shown(page, 'Solar roof')).toBeVisible()
  expect(await service.getRecords('tasks')).toEqual([stored])
  // Saving a form in which nothing was changed sends no update, so links that failed to load
  // cannot be wiped by it.
  expect(await service.bodies('tasks.update')).toEqual([])

  await press(page, 'Edit task')
  await field(page, 'Title').fill('Order rails')
  await press(page, 'Remove: Emma Verhaegen')
  await press(page, 'Remove: The Mill')
  await press(page, 'Save')
  await expect(heading(page, 'Order rails')).toBeVisible()
  await expect(shown(page, 'Solar roof')).toBeHidden()
  // What was not touched, such as the description and the due date, is left out. Taking away the
  // customer also clears the deal and the milestone, and with the milestone the project goes from
  // the screen.
  expect((await service.bodies('tasks.update'))[0]).toEqual({
    id: 'hooks',
    title: 'Order rails',
    assignee: null,
    customer: null,
    deal_id: null,
    milestone_id: null,
  })
})

test('a task stays in view while it is renewed, and "Edit" waits for what is on its way', async ({ page, service }) => {
  await service.answer({ call: 'tasks.info', hold: true })
  await openHooks(page)
  // The fresh copy is still held back here, so the text on show cannot have waited for it.
  await expect(shown(page, 'The long ones.')).toBeVisible()
  await goBack(page)
  await expect(button(page, /^Order hooks/)).toBeVisible()

  // "Edit" is pressed within the 1.5 seconds that the answer takes. A form opened at once would
  // have held "Order hooks".
  await service.answer({ call: 'tasks.info', delay: 1500, status: 200, body: { data: { ...hooks, title: 'Rails' } } })
  await press(page, /^Order hooks/)
  await press(page, 'Edit task')
  await expect(field(page, 'Title')).toHaveValue('Rails')
})

test('a task that was left during its save is not edited from its old values, also when it fails to come', async ({
  page,
}) => {
  await openHooks(page)
  await press(page, 'Edit task')
  await field(page, 'Title').fill('Order rails')
  const letThrough = await holdBack(page, 'tasks.update')
  await press(page, 'Save')
  // Leaving the form reads the task while the update is still held back, so this answer carries
  // the old title. "Edit" is then pressed with that copy at hand.
  const oldTask = page.waitForResponse('**/api/tasks.info')
  await press(page, 'Cancel')
  await oldTask
  await press(page, 'Edit task')
  // Has to be in place before the update is let through, because the read that follows the update
  // is the one that must fail. An answer without data counts as a failure.
  await page.route('**/api/tasks.info', (route) => route.fulfill({ json: {} }))
  letThrough()
  // On the task, and for the press.
  await expect(shown(page, 'An error occured while fetching data.')).toHaveCount(2)
  // A form opened now would hold the title from before the save, and saving it could undo the
  // change.
  await expect(field(page, 'Title')).toBeHidden()

  await page.unroute('**/api/tasks.info')
  await press(page, 'Edit task')
  await expect(field(page, 'Title')).toHaveValue('Order rails')
})

test('plan a slot, move it and delete it', async ({ page, service }) => {
  await openHooks(page)
  await press(page, 'Add scheduled slot')
  await press(page, 'Save')
  await press(page, /^01:30.*May 12/)
  await press(page, /^Start date/)
  await page.getByRole('radio', { name: 'Friday, May 14th, 2021' }).click()
  await press(page, 'Done')
  // The 30 minutes of the estimate stay in their own field, so 2 hours make 02:30.
  await field(page, /: hours/).fill('2')
  await press(page, 'Save')
  await press(page, /^02:30.*May 14/)
  // Pins the day and the UTC notation but leaves the time of day open.
  const at = (day: number) => expect.stringMatching(`^2021-05-${day}T\\d\\d:\\d\\d:\\d\\d\\+00:00$`)
  // The slot is planned through the task and moved as an event, and neither step may send an
  // update of the task.
  expect(await service.bodies('tasks.schedule')).toEqual([{ id: 'hooks', starts_at: at(12), ends_at: at(12) }])
  expect(await service.bodies('events.update')).toEqual([
    { id: expect.any(String), starts_at: at(14), ends_at: at(14) },
  ])
  expect(await service.bodies('tasks.update')).toEqual([])

  await press(page, 'Delete scheduled slot')
  await answerAlert(page, 'Delete')
  await expect(button(page, 'Add scheduled slot')).toBeVisible()
  await expect(button(page, /^02:30/)).toBeHidden()
  expect(await service.getRecords('events')).toEqual([])
})

test('complete, track time, find the task locked, and reopen it', async ({ page, service }) => {
  await openHooks(page)
  await service.answer(refusal('tasks.complete', 'Not yours'))
  await press(page, 'Mark as done')
  await expect(shown(page, 'Not yours')).toBeVisible()
  // Closes the phase behind the task, so that reopening the task later raises the question about a
  // closed phase.
  await service.putRecords('milestones', [{ id: 'fitting', name: 'Fitting', status: 'closed', project: roof }])
  await press(page, 'Mark as done')
  await expect(heading(page, 'Task done!')).toBeVisible()
  await press(page, 'Timetracking')
  await press(page, 'Save')
  await expect(heading(page, 'Timetracking added!')).toBeVisible()
  // The title, the subject and the work type are taken over from the task; the length shows below
  // as 01:30:00, the estimate of 90 minutes.
  expect(await service.bodies('timeTracking.add')).toEqual([
    {
      description: 'Order hooks',
      subject: onHooks,
      started_at: expect.any(String),
      ended_at: expect.any(String),
      work_type_id: 'work-1',
      invoiceable: expect.any(Boolean),
    },
  ])
  await press(page, 'Continue')

  await expect(button(page, /^01:30:00/)).toBeVisible()
  await expect(shown(page, /isn’t possible on done tasks/)).toBeVisible()
  await expect(button(page, 'Edit task')).toBeHidden()

  // The question that follows is not for whoever has left.
  const letThrough = await holdBack(page, 'tasks.info')
  await press(page, 'Reopen task')
  await goBack(page)
  // The reopening ends with a read of the project. After that answer the question would have come
  // up, and the presses below would run into it.
  const lastRead = page.waitForResponse('**/api/projects.info')
  letThrough()
  await lastRead
  await press(page, /^Order hooks/)
  await press(page, 'Add scheduled slot')
  await expect(shown(page, /can’t be scheduled/)).toBeVisible()
  // The page has a "Reopen task" of its own; the last one belongs to the message that has just
  // appeared.
  await page.getByText('Reopen task').last().click()
  await expect(page.getByRole('alertdialog')).toContainText('Reopening closed phase')
  await expect(shown(page, 'Add scheduled slot')).toBeVisible()
  await answerAlert(page, 'Confirm')
  await expect(button(page, 'Mark as done')).toBeVisible()
  await expect(button(page, 'Edit task')).toBeVisible()
})

test('a task is deleted only when its time is gone; time keeps its own work type', async ({ page, service }) => {
  const work_type = { type: 'workType', id: 'work-7' }
  // The task has work-1 and its time has work-7. Saving the time unchanged must send nothing, or
  // the task's work type could replace it.
  await service.putRecords('timeTracking', [{ id: 'drive', ...morning, user: me, subject: onHooks, work_type }])
  await openHooks(page)
  await press(page, 'Edit task')
  await press(page, 'Delete task')
  await expect(page.getByRole('alertdialog')).toContainText("This task can't be deleted")
  await answerAlert(page, 'OK')
  await press(page, 'Cancel')

  await press(page, /^00:30:00/)
  await press(page, 'Save')
  await press(page, /^00:30:00/)
  expect(await service.bodies('timeTracking.update')).toEqual([])
  await press(page, 'Delete time tracking')
  await answerAlert(page, 'Delete')
  await expect(button(page, 'Add time tracking')).toBeVisible()

  await press(page, 'Edit task')
  // The same press now asks for confirmation, as the time that stood in the way is gone.
  await press(page, 'Delete task')
  await expect(page.getByRole('alertdialog')).toContainText("Delete 'Order hooks'")
  await answerAlert(page, 'Delete')
  await expect(shown(page, 'No tasks to show')).toBeVisible()
  expect(await service.bodies('tasks.delete')).toEqual([{ id: 'hooks' }])
})

test('a new task that cannot be loaded has a way back and "Retry"', async ({ page, service }) => {
  await openArea(page, 'Tasks')
  await press(page, 'Add task')
  await field(page, 'Title').fill('Sweep the yard')
  await pick(page, /^Work type/, 'Repair')
  // The task is created, but the first attempt to read it fails, so the user is left on a screen
  // without a task.
  await service.answer({ call: 'tasks.info', status: 500 })
  await press(page, 'Save')
  await press(page, /Retry|Try again/)
  await expect(heading(page, 'Sweep the yard')).toBeVisible()
  await goBack(page)
  await expect(button(page, /^Sweep the yard/)).toBeVisible()
})

test('from the dashboard, for somebody who may neither track time nor see projects', async ({ page, service }) => {
  await service.changeUser({ permissions: ['dashboard', 'calendar', 'deals'] })
  await signIn(page)
  await press(page, /Order hooks/)
  await expect(shown(page, 'Fitting')).toBeVisible()
  // Absence would also hold on an empty page, which is why the phase is awaited first. "Retry" is
  // among the names because a read that this user may not do should not show up as a failure.
  await expect(button(page, /Retry|Track time|Add time tracking/)).toHaveCount(0)

  await press(page, 'Edit task')
  await expect(field(page, 'Title')).toBeVisible()
  await expect(button(page, /Project/)).toBeHidden()
  await press(page, 'Save')
  await press(page, 'Mark as done')
  await expect(heading(page, 'Task done!')).toBeVisible()
  // Lists the buttons of the whole page, so the "Timetracking" that others are offered here is
  // ruled out.
  await expect(page.getByRole('button')).toHaveText(['Continue'])
  expect(await service.bodies('tasks.update')).toEqual([])
})
