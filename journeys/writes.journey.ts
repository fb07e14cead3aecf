/*
 * Sets up moments in which the app's copy of a record differs from the service's, or in which an
 * answer is late, refused or missing, and checks what the app then writes and shows. `change`
 * writes to the service behind the app's back, `holdBack` keeps calls waiting until the function
 * it returns is called, and `service.answer` scripts replies. Order matters where these are used:
 * the app must have read a record before it is changed elsewhere, and a hold must be in place
 * before the press that sends the call. What was stored is read from the service and not from the
 * page.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, type SampleService, signIn, test } from './kit'
import { ann, me, mill, putSmallAccount } from './smallAccount'
import {
  answerAlert,
  button,
  confirmDeleting,
  euro,
  field,
  goBack,
  heading,
  inHours,
  logCallAs,
  loseConnectionBriefly,
  openArea,
  photograph,
  press,
  refusal,
  row,
  save,
  shown,
  tab,
  zoneAtNoon,
  holdBack,
} from './steps'

test.use({ timezoneId: zoneAtNoon() })
// The promise is returned, so a test waits until the account is in place. Hooks inside a describe
// run after this one and may build on its records.
test.beforeEach(({ service }) => putSmallAccount(service))

/**
 * A test body kept in a table under the name of its test. The loops below hand it the page and the
 * service of that test.
 */
type Way = (page: Page, service: SampleService) => Promise<void>

/** What another device does. */
async function change(service: SampleService, kind: string, id: string, fields: object) {
  // The stored record is laid under the new fields, because the whole record is put back: marking
  // a task as completed this way keeps its title. With an id that is not stored, the spread adds
  // nothing and a record of just the id and the given fields is written.
  const stored = (await service.getRecords<{ id: string }>(kind)).find((record) => record.id === id)
  await service.putRecords(kind, [{ ...stored, id, ...fields }])
}

/**
 * Polls, since a write may still be under way when the page has already moved on. Fields that are
 * not named may hold anything, but a named one is compared in full: an extra entry in `companies`
 * or `links` fails.
 */
const expectStored = (service: SampleService, kind: string, fields: Record<string, unknown>) =>
  expect.poll(() => service.getRecords(kind)).toContainEqual(expect.objectContaining(fields))

async function open(page: Page, area: string, title: string) {
  await openArea(page, area)
  await row(page, title).click()
}

/**
 * Serves both as the scripted reason and as the text looked for on the page, so counting it tells
 * how often the app has given the reason.
 */
const DOWN = 'Back in a minute'

test.describe('what the user did not touch stays as the service has it', () => {
  const repair = { type: 'workType', id: 'work-3' }
  const buyer = [{ company: mill, position: 'Buyer', decision_maker: true }]
  const bob = { type: 'user', id: 'bob' }

  async function openTimer(page: Page, service: SampleService) {
    // Six minutes ago (0.1 of an hour). `changeUnderDetail` moves the start to two hours ago,
    // which makes the old and the new start easy to tell apart on the clock.
    await service.putRecords('timers', [{ id: 't', description: 'Roof', started_at: inHours(-0.1) }])
    await signIn(page)
    await tab(page, 'Time tracking').click()
    // Proves that the app has read the timer. A change made on the service from here on is one
    // that the app has not seen.
    await expect(field(page, 'Description')).toHaveValue('Roof')
  }

  /** The detail is open when another device changes all of the timer. */
  async function changeUnderDetail(page: Page, service: SampleService) {
    await openTimer(page, service)
    // Listening starts before the press, or a quick answer could be missed. Once it is in, the
    // detail has the old timer, and the change below comes too late for that read.
    const read = page.waitForResponse('**/api/timers.current')
    await press(page, 'Edit timer')
    await read
    const elsewhere = { started_at: inHours(-2), subject: mill, work_type: repair, invoiceable: false }
    await change(service, 'timers', 't', { ...elsewhere, description: 'Gutter' })
    // The description is left out because the callers expect different ones: 'Gutter' where the
    // user left it alone, null where the user emptied it.
    return elsewhere
  }

  /** The company's contacts are in the app when another device links Cas. */
  async function linkCasElsewhere(page: Page, service: SampleService, way: readonly string[]) {
    const cas = { id: 'cas', last_name: 'Claes' }
    await service.putRecords('contacts', [cas])
    // The picker's list stays the old one, however often it is asked.
    const firstPage = { call: 'contacts.list', match: { page: { number: 1 } } }
    // This page shows Cas without a company, so the picker goes on offering the contact as
    // unlinked after the change below.
    await service.answer({ ...firstPage, status: 200, body: { data: [cas] }, times: 0 })
    await open(page, 'Companies', 'The Mill')
    // A name may belong to a button or a tab, which lets both callers pass a plain list of names.
    for (const name of way) await button(page, name).or(tab(page, name)).click()
    await expect(button(page, /Claes/)).toBeVisible()
    // Made after the picker has shown Cas and before the press, so the app picks a contact whose
    // link to the company it has not seen.
    await change(service, 'contacts', 'cas', { companies: buyer })
    await press(page, /Claes/)
  }

  const ways: Record<string, Way> = {
    async 'a timer is stopped in its detail'(page, service) {
      const elsewhere = await changeUnderDetail(page, service)
      // The user has touched no field, so the time record must get all that the other device
      // wrote, though the detail was opened with 'Roof'.
      await press(page, 'Stop')
      await expect(button(page, 'Delete time tracking')).toBeVisible()
      await expect(field(page, 'Description')).toHaveValue('Gutter')
      await expectStored(service, 'timeTracking', { ...elsewhere, description: 'Gutter' })
    },
    async 'a timer is saved with an emptied description'(page, service) {
      const elsewhere = await changeUnderDetail(page, service)
      // Emptying is a change of its own and must be stored as null. The start, subject, work type
      // and invoiceable setting were not touched and must stay as the other device left them.
      await field(page, 'Description').fill('')
      await save(page)
      // A start two hours ago reads 02: on the clock; the old start of six minutes ago would read
      // 00:.
      await expect(page.getByRole('timer')).toHaveText(/^02:/)
      await expectStored(service, 'timers', { ...elsewhere, description: null })
    },
    async 'a timer is stopped in the bar'(page, service) {
      await openTimer(page, service)
      await change(service, 'timers', 't', { description: 'Gutter' })
      // Focus without typing is no change. The field was read as 'Roof'; if stopping sent its text
      // along, 'Gutter' would be lost.
      await field(page, 'Description').focus()
      await press(page, 'Stop')
      await expect(row(page, 'Gutter')).toBeVisible()
    },
    async 'a timer is stopped while its new description is on its way'(page, service) {
      await openTimer(page, service)
      // The update with 'Gutter' hangs while the timer is stopped. It is let through after that
      // press, and the time record must still get the new description.
      const letThrough = await holdBack(page, 'timers.update')
      await field(page, 'Description').fill('Gutter')
      await press(page, 'Edit timer')
      await expect(button(page, 'Save')).toBeVisible()
      await press(page, 'Stop')
      letThrough()
      await expectStored(service, 'timeTracking', { description: 'Gutter' })
    },
    async 'a resumed timer could not be read'(page, service) {
      await change(service, 'timeTracking', 'wiring', { subject: mill, work_type: repair })
      await signIn(page)
      const read = page.waitForResponse('**/api/timers.current')
      await tab(page, 'Time tracking').click()
      // The read that comes with the tab has to be over before the route below is set; otherwise
      // that one would fail, and not just the read after resuming.
      await read
      await page.route('**/api/timers.current', (route) => route.fulfill({ status: 500 }))
      await press(page, 'Resume: Wiring')
      await press(page, 'Edit timer')
      await expect(button(page, 'Retry')).toBeVisible()
      await page.unroute('**/api/timers.current')
      await press(page, 'Stop')
      await expect(button(page, 'Delete time tracking')).toBeVisible()
      const kept = { subject: mill, work_type: repair }
      // Two records are expected: the one that was resumed and the one that the stopped timer
      // became. Both need the subject and the work type, although the app could not read the
      // running timer.
      expect(await service.getRecords('timeTracking')).toMatchObject([kept, kept])
    },
    async 'a card is merged into a picked contact'(page, service) {
      await openArea(page, 'Contacts')
      await expect(button(page, 'Ann Abel')).toBeVisible()
      const fax = { type: 'fax', number: '+32 9 111 11 11' }
      const emails = [{ type: 'invoicing', email: 'bills@example.com' }]
      // Ann is already in the app's list without these fields, so a merge based on that copy would
      // wipe them.
      await change(service, 'contacts', ann.id, { telephones: [fax], emails, companies: buyer })
      const mobile = { type: 'mobile', number: '+32 470 12 34 56' }
      const data = { contact: { last_name: 'Maes', telephones: [mobile] }, meta: { company: 'The Mill' } }
      await service.answer({ call: 'POST /businessCards.upload', status: 200, body: { data } })
      await photograph(page)
      await save(page)
      await press(page, 'Update an existing contact')
      await press(page, 'Ann Abel')
      await press(page, 'Link Company')
      await expect(heading(page, 'Ann Maes')).toBeVisible()
      // The order of the numbers is left open, but the fax from the other device and the mobile
      // from the card must both be there. The emails and companies have to be exactly those put
      // above, so linking The Mill may neither add a second link nor drop the position Buyer.
      const telephones = expect.arrayContaining([fax, mobile])
      await expectStored(service, 'contacts', { telephones, emails, companies: buyer })
    },
    async "a contact is linked again in a company's tab"(page, service) {
      await service.changeFlags({ 'mobile.viewing-customer-files': false })
      await linkCasElsewhere(page, service, ['Contacts', 'Add contact'])
      await field(page, 'Function').fill('Owner')
      await press(page, 'Add function')
      await expect(button(page, /Claes/)).toContainText('Owner')
      // The user typed a function and nothing else: the position turns from Buyer into Owner,
      // `decision_maker` stays true, and there is still one link.
      await expectStored(service, 'contacts', { companies: [{ ...buyer[0], position: 'Owner' }] })
    },
    async "a contact is linked again in a company's form"(page, service) {
      await linkCasElsewhere(page, service, ['Edit company', 'Link contact'])
      await expect(button(page, 'Remove: Claes')).toBeVisible()
      await save(page)
      await expect(button(page, 'Edit company')).toBeVisible()
      // The other device's link already does what the form asks, so no call to link may go out.
      // The visible edit button shows that the save is over, which is why the calls can be read
      // without polling.
      expect(await service.calls('contacts.linkToCompany')).toEqual([])
      await expectStored(service, 'contacts', { id: 'cas', companies: buyer })
    },
    async 'a call gets another description'(page, service) {
      await service.putRecords('users', [{ id: bob.id, first_name: 'Bob', last_name: 'Baker' }])
      await change(service, 'events', 'ring', { organizer_id: bob.id })
      await open(page, 'Calls', 'Call with Ann Abel')
      await press(page, 'Edit call')
      await field(page, /Add a description/).fill('Ask for the key')
      await save(page)
      await expect(button(page, 'Edit call')).toBeVisible()
      // One update, holding just the id and the new text. An organizer in it would write back
      // something that the user did not touch, and that another device had changed to Bob.
      expect(await service.bodies('events.update')).toEqual([{ id: 'ring', title: 'Ask for the key' }])
    },
    async 'a refused choice of attendees is sent again later'(page, service) {
      await service.putRecords('users', [{ id: bob.id, first_name: 'Bob', last_name: 'Baker' }])
      await open(page, 'Meetings', 'Site visit')
      await tab(page, 'Attendees').click()
      await press(page, 'Edit attendees')
      await page.getByRole('checkbox', { name: /Bob Baker/ }).click()
      await service.answer(refusal('events.update', 'Not now'))
      await save(page)
      await expect(shown(page, 'Not now')).toBeVisible()
      await change(service, 'events', 'visit', { attendees: [me, ann] })
      // Brings the app to read the meeting again. Ann's button then proves that the new attendees
      // have arrived before the retry.
      await loseConnectionBriefly(page)
      await expect(button(page, /Ann Abel/)).toBeVisible()
      await press(page, 'Retry')
      // The retry must add Bob to the attendees as they are now. Sending the list of the refused
      // save again would drop Ann, who was added in between.
      await expectStored(service, 'events', { attendees: [me, ann, bob] })
    },
    async "nobody's task is planned after a colleague has taken it"(page, service) {
      await service.putRecords('users', [{ id: bob.id, first_name: 'Bob', last_name: 'Baker' }])
      await openArea(page, 'Tasks')
      await expect(row(page, 'Order hooks')).toBeVisible()
      await change(service, 'tasks', 'hooks', { assignee: null })
      await row(page, 'Order hooks').click()
      await expect(shown(page, 'Solar roof')).toBeVisible()
      await press(page, 'Add scheduled slot')
      await expect(button(page, 'Save')).toBeVisible()
      // The form was opened while the task was nobody's. If saving the slot assigned the task on
      // the strength of that, Bob would lose it.
      await change(service, 'tasks', 'hooks', { assignee: bob })
      await save(page)
      await expect(shown(page, 'Bob Baker')).toBeVisible()
      await expectStored(service, 'tasks', { assignee: bob })
    },
  }
  for (const [name, way] of Object.entries(ways)) test(name, ({ page, service }) => way(page, service))
})

test.describe('what stands beside a record holds up only what needs it', () => {
  const phase = { type: 'milestone', id: 'fitting' }
  const project = { type: 'project', id: 'oven' }
  const task = { area: 'Tasks', title: 'Order hooks', edit: 'Edit task', kind: 'tasks', id: 'hooks' }
  const meeting = { area: 'Meetings', title: 'Site visit', edit: 'Edit meeting', kind: 'events', id: 'visit' }
  const call = { area: 'Calls', title: 'Call with Ann Abel', edit: 'Edit call', kind: 'events', id: 'ring' }

  test.beforeEach(async ({ service }) => {
    await service.putRecords('projects', [{ id: project.id, title: 'New oven', status: 'active' }])
    await service.putRecords('milestones', [{ id: phase.id, name: 'Fitting', status: 'open', project }])
    // Hangs the task on a phase of a project, which gives it the reads beside the record that the
    // cases below spoil.
    await change(service, 'tasks', 'hooks', { deal: null, milestone: phase, project })
  })

  // A status makes the call fail, and `hold` leaves it without an answer. The answer is part of
  // the test's name because projects.info comes twice for the task, and names have to differ.
  for (const [record, side, answer] of [
    [task, 'projects.info', { status: 404 }],
    [task, 'milestones.list', { status: 500 }],
    [task, 'events.list', { status: 422 }],
    [task, 'timeTracking.list', { status: 500 }],
    [task, 'projects.info', { hold: true }],
    [meeting, 'meetings.info', { status: 500 }],
    [call, 'timeTracking.list', { status: 500 }],
  ] as const)
    test(`"${record.edit}" with ${side} ${JSON.stringify(answer)}`, async ({ page, service }) => {
      const before = (await service.getRecords<{ id: string }>(record.kind)).find(({ id }) => id === record.id)
      await openArea(page, record.area)
      await expect(row(page, record.title)).toBeVisible()
      // Scripted once the list is there, so it spoils the detail and not the way to it. With
      // `times: 0` it holds for repeated calls too.
      await service.answer({ call: side, times: 0, ...answer })
      await row(page, record.title).click()
      // A held call has not failed, so there is nothing to retry; editing must be possible while
      // it is still open.
      if ('status' in answer) await expect(button(page, 'Retry')).toBeVisible()
      await press(page, record.edit)
      // Tasks and meetings have a title field. A call has a description instead, which is stored
      // as its title.
      await field(page, /^Title|^Add a description.*\*/).fill('Changed')
      await save(page)
      // All other fields must be as they were before the page was opened. What could not be read
      // beside the record, such as the project, may not be saved as if it were empty.
      await expectStored(service, record.kind, { ...before, title: 'Changed' })
    })

  test('a task without its project and its time is reopened, replanned and deleted', async ({ page, service }) => {
    await change(service, 'tasks', 'hooks', { completed: true })
    // Both calls go on failing for the whole test, and none of the presses below may depend on
    // them. A read of the time that has failed does not stop the deletion, while one still under
    // way does, as the next test shows.
    for (const side of ['projects.info', 'timeTracking.list'])
      await service.answer({ call: side, status: 500, times: 0 })
    await open(page, 'Tasks', 'Order hooks')
    await press(page, 'Reopen task')
    await expect(button(page, 'Mark as done')).toBeVisible()
    await row(page, '01:00').click()
    await confirmDeleting(page, 'Delete scheduled slot')
    await press(page, 'Edit task')
    await confirmDeleting(page, 'Delete task')
    await expect(shown(page, 'No tasks to show')).toBeVisible()
    expect(await service.getRecords('tasks')).toEqual([])
  })

  test('a task is not deleted before its time has come', async ({ page, service }) => {
    // Gives the task time of its own, which the app cannot know of until the held list comes in.
    await change(service, 'timeTracking', 'wiring', { subject: { type: 'todo', id: 'hooks' } })
    const letThrough = await holdBack(page, 'timeTracking.list')
    await open(page, 'Tasks', 'Order hooks')
    await press(page, 'Edit task')
    await confirmDeleting(page, 'Delete task')
    letThrough()
    // The deletion was confirmed before the time was known, so the app has to come back with a
    // question about it. Until that is answered, no tasks.delete may go out.
    await expect(page.getByRole('alert')).toContainText(/time/i)
    expect(await service.calls('tasks.delete')).toEqual([])
  })
})

test.describe('a press that starts from the latest record waits for it', () => {
  // In order: area, title in the list, kind, id, stored field, edit button and label in the form.
  // The kind also gives the call to hold, 'contacts' becoming contacts.info; meetings and calls
  // both read events.info.
  const cases = [
    ['Contacts', 'Ann Abel', 'contacts', 'ann', 'last_name', 'Edit contact', 'Last name'],
    ['Companies', 'The Mill', 'companies', 'mill', 'name', 'Edit company', 'Company name'],
    ['Deals', 'Solar', 'deals', 'roof', 'title', 'Edit deal', 'Title'],
    ['Meetings', 'Site visit', 'events', 'visit', 'title', 'Edit meeting', 'Title'],
    ['Calls', 'Call with Ann Abel', 'events', 'ring', 'title', 'Edit call', /^Add a description/],
    ['Tasks', 'Order hooks', 'tasks', 'hooks', 'title', 'Edit task', 'Title'],
  ] as const
  for (const [area, title, kind, id, key, edit, name] of cases)
    test(edit, async ({ page, service }) => {
      await openArea(page, area)
      await expect(row(page, title)).toBeVisible()
      await change(service, kind, id, { [key]: 'Changed' })
      const letThrough = await holdBack(page, `${kind}.info`)
      await row(page, title).click()
      await press(page, edit)
      // The press has to be seen waiting. The list still has the old text, so a form opened at
      // once would show that, and saving it could undo the other device's change.
      await expect(page.getByRole('progressbar').first()).toBeVisible()
      letThrough()
      await expect(field(page, name)).toHaveValue('Changed')
    })

  test('a work order for a meeting that has one by then', async ({ page, service }) => {
    await openArea(page, 'Meetings')
    await expect(row(page, 'Site visit')).toBeVisible()
    const letThrough = await holdBack(page, 'events.info')
    await row(page, 'Site visit').click()
    await shown(page, 'Add work order').click()
    await service.putRecords('workOrders', [{ id: 'other', title: 'Theirs', customer: mill }])
    // Linked while the read is held, so that the read brings the work order along once it is let
    // through. The press on 'Add work order' came earlier and must then lapse without asking for a
    // draft.
    await change(service, 'events', 'visit', { links: [{ type: 'work_order', id: 'other' }] })
    letThrough()
    await expect(shown(page, 'Add work order')).toHaveCount(0)
    expect(await service.calls('workOrders.draft')).toEqual([])
  })

  test('a stalled save of a deal holds up no contact', async ({ page, service }) => {
    await open(page, 'Deals', 'Solar')
    await press(page, 'Edit deal')
    await field(page, 'Title').fill('Changed')
    // This save gets no answer for the rest of the test. The contact is another record, so its
    // form must open all the same.
    await service.answer({ call: 'deals.update', hold: true })
    await save(page)
    await expect(page.getByRole('progressbar').first()).toBeVisible()
    await press(page, 'Cancel')
    await goBack(page)
    await press(page, 'Menu')
    await press(page, 'Contacts')
    await row(page, 'Ann Abel').click()
    await press(page, 'Edit contact')
    await expect(field(page, 'Last name')).toHaveValue('Abel')
  })
})

test.describe('whoever goes on at once finds what was saved', () => {
  const task = ['Tasks', 'Order hooks'] as const
  const cases = {
    'a meeting': ['Meetings', 'Site visit', 'Edit meeting', 'Title', 'Changed'],
    'a call': ['Calls', 'Call with Ann Abel', 'Edit call', /^Add a description/, 'Changed'],
    'a task': [...task, 'Edit task', 'Title', 'Changed'],
    'a new slot': [...task, 'Add scheduled slot', /: minutes/, '37'],
    'a slot': [...task, /^01:00/, /: minutes/, '37'],
    'new time': [...task, 'Add time tracking', /: minutes/, '37'],
  } as const
  // Holds up reads for two seconds and leaves writes alone. A screen that needs a fresh read to
  // show the saved value is thereby caught with the old one.
  const delayReads = (page: Page) =>
    page.route('**/api/*.{info,list,current}', (route) => setTimeout(() => void route.continue(), 2000))
  /** Presses the last button of a screen. What is there when it closes is there at once. */
  async function expectAtClose(page: Page, last: string, what: Locator) {
    await press(page, last)
    await expect(button(page, last)).toHaveCount(0)
    // `count` looks once and does not wait, unlike `toBeVisible`, which would keep trying until
    // the delayed read came in and so hide the gap.
    expect(await what.count()).toBeGreaterThan(0)
  }
  async function saveText(page: Page, name: string | RegExp, text: string) {
    await field(page, name).fill(text)
    // Starts after the field is filled, because opening the form needs reads of its own.
    await delayReads(page)
    // The optional part lets one pattern serve both sorts of text: a title reads 'Changed', a slot
    // or time with 37 minutes can read 01:37.
    await expectAtClose(page, 'Save', shown(page, new RegExp(`^(01:)?${text}`)))
  }
  for (const [kind, [area, title, opener, name, text]] of Object.entries(cases))
    test(kind, async ({ page }) => {
      await open(page, area, title)
      await press(page, opener)
      await saveText(page, name, text)
    })
  for (const [kind, opener] of Object.entries({
    'a new record of the day': 'Add time tracking',
    'a record': /^Wiring/,
  }))
    test(kind, async ({ page }) => {
      await signIn(page)
      await tab(page, 'Time tracking').click()
      await press(page, opener)
      await saveText(page, 'Description', 'Changed')
    })
  test('the timer', async ({ page, service }) => {
    await service.putRecords('timers', [{ id: 'running', started_at: inHours(-1) }])
    await signIn(page)
    await tab(page, 'Time tracking').click()
    await page.getByRole('timer').click()
    await field(page, 'Description').fill('Changed')
    await delayReads(page)
    // The description is the value of a field and not text on the page, so it is found by its
    // label and its value attribute together.
    await expectAtClose(page, 'Save', field(page, 'Description').and(page.locator('[value=Changed]')))
  })
  test("a meeting's report", async ({ page }) => {
    await open(page, 'Meetings', 'Site visit')
    await press(page, 'Meeting report')
    await field(page, 'Summary').fill('The roof is sound.')
    await delayReads(page)
    // Without a report the button reads just 'Meeting report', as pressed above; the colon comes
    // with the saved report.
    await expectAtClose(page, 'Save', button(page, /^Meeting report: /))
  })
  for (const [area, title] of [task, ['Meetings', 'Site visit'], ['Calls', 'Call with Ann Abel']] as const)
    test(`"Mark as done" in ${area}`, async ({ page }) => {
      await open(page, area, title)
      await delayReads(page)
      await press(page, 'Mark as done')
      // Just the call asks how it went before it offers 'Continue'.
      if (area === 'Calls') await logCallAs(page, 'Reached')
      await expectAtClose(page, 'Continue', shown(page, 'Done'))
    })
})

test.describe("no other record's save holds up", () => {
  /** Leaves a form while its save goes on, and opens the task. */
  async function leaveSave(page: Page, service: SampleService, call: string, name: string) {
    await field(page, name).fill('Changed')
    // The hold is not lifted, so this save is still open during all that the callers do
    // afterwards.
    await service.answer({ call, hold: true })
    await save(page)
    await press(page, 'Cancel')
    await expect(shown(page, 'The last change is still being saved.')).toBeVisible()
    await tab(page, 'Dashboard').click()
    // Takes the first match, in case the dashboard offers the task in more than one place.
    await button(page, /^Order hooks/)
      .first()
      .click()
  }

  test('what is offered after a done task', async ({ page, service }) => {
    await open(page, 'Meetings', 'Site visit')
    await press(page, 'Edit meeting')
    await leaveSave(page, service, 'events.update', 'Title')
    await press(page, 'Mark as done')
    await press(page, 'Timetracking')
    await expect(button(page, 'Save')).toBeVisible()
  })

  test('the time of a task', async ({ page, service }) => {
    const [wiring] = await service.getRecords<object>('timeTracking')
    // A copy of the existing record with its own id and the task as subject. Two records of the
    // same kind are needed: the save of 'Wiring' hangs while the other one is opened.
    await service.putRecords('timeTracking', [
      { ...wiring, id: 'own', description: 'Hooks', subject: { type: 'todo', id: 'hooks' } },
    ])
    await signIn(page)
    await tab(page, 'Time tracking').click()
    await row(page, 'Wiring').click()
    await leaveSave(page, service, 'timeTracking.update', 'Description')
    await row(page, '01:00:00').click()
    await expect(button(page, 'Delete time tracking')).toBeVisible()
  })
})

test.describe('a press that does something does it, wherever the user goes', () => {
  test('"Mark as done" of a meeting, and back at once', async ({ page, service }) => {
    await openArea(page, 'Meetings')
    await expect(row(page, 'Site visit')).toBeVisible()
    // Holds the read of the event and all calls on meetings, so the press has nothing to work with
    // until the user has left the screen. It must be carried out then, not dropped with the
    // screen.
    const letThrough = await holdBack(page, '{events.info,meetings.*}')
    await row(page, 'Site visit').click()
    await press(page, 'Mark as done')
    await goBack(page)
    letThrough()
    await expectStored(service, 'meetings', { event_id: 'visit', completed: true })
  })

  test('"Reopen task" on a toast, while a form lies over the task', async ({ page, service }) => {
    await service.changeFlags({ 'tasks-deny-updating-done-tasks-in-the-api': true })
    await change(service, 'tasks', 'hooks', { completed: true })
    await open(page, 'Tasks', 'Order hooks')
    await press(page, 'Add scheduled slot')
    await row(page, '01:00').click()
    await expect(button(page, 'Save')).toBeVisible()
    // The task's read is held while the toast is pressed, so reopening has to finish while the
    // slot's form lies on top.
    const letThrough = await holdBack(page, 'tasks.info')
    await shown(page, 'Reopen task').click()
    letThrough()
    await expectStored(service, 'tasks', { id: 'hooks', completed: false })
    // The form was opened after the toast appeared, and reopening the task may not close it.
    await expect(button(page, 'Save')).toBeVisible()
  })
})

test.describe('a press that opens something', () => {
  test('lapses when another has come since', async ({ page }) => {
    await openArea(page, 'Meetings')
    await expect(row(page, 'Site visit')).toBeVisible()
    const letThrough = await holdBack(page, 'events.info')
    await row(page, 'Site visit').click()
    await press(page, 'Edit meeting')
    await press(page, 'Delete meeting')
    // Both presses have been waiting for this read. The later one counts: the question about
    // deleting appears, and the edit form must not open over it or after it.
    letThrough()
    await answerAlert(page, 'Delete')
    await expect(heading(page, 'Meetings')).toBeVisible()
    await expect(button(page, 'Save')).toHaveCount(0)
  })

  test('asks about a work order that has just been added', async ({ page }) => {
    await open(page, 'Meetings', 'Site visit')
    await press(page, 'Add work order')
    await expect(button(page, 'Finalise')).toBeVisible()
    // Held before going back, so the detail cannot yet know of the new work order when 'Delete
    // meeting' is pressed. The question has to wait for the read, or it would leave the work order
    // out.
    const letThrough = await holdBack(page, 'events.info')
    await goBack(page)
    await press(page, 'Delete meeting')
    letThrough()
    await expect(page.getByRole('alertdialog')).toContainText('work order')
  })

  test('follows up a call with the customer that it has by now', async ({ page, service }) => {
    const [record] = await service.getRecords<{ id: string }>('calls')
    await change(service, 'calls', record!.id, { completed: true })
    await open(page, 'Calls', 'Call with Ann Abel')
    await expect(button(page, 'Follow-up action')).toBeVisible()
    await goBack(page)
    // The app has already shown the call with its earlier customer. The follow-up must start from
    // The Mill, which is known to the service alone until the held read is back.
    await change(service, 'events', 'ring', { links: [mill] })
    const letThrough = await holdBack(page, 'events.info')
    await row(page, 'Call with').click()
    await press(page, 'Follow-up action')
    // Let go by a clock, so the test can go on to press 'Call' in the meantime without waiting for
    // the read.
    setTimeout(letThrough, 2000)
    await press(page, 'Call')
    await expect(button(page, /The Mill$/)).toBeVisible()
  })
})

test.describe('a press that comes to nothing says so', () => {
  // Makes a test from the button to press and the message to expect. The list is read while the
  // task is still open, so the button is there to press; the held read then tells that the task is
  // done, and a message must come in place of the form.
  const pressOnTaskDoneElsewhere =
    (name: string, told: RegExp): Way =>
    async (page, service) => {
      await openArea(page, 'Tasks')
      await expect(row(page, 'Order hooks')).toBeVisible()
      await change(service, 'tasks', 'hooks', { completed: true })
      const letThrough = await holdBack(page, 'tasks.info')
      await row(page, 'Order hooks').click()
      await press(page, name)
      letThrough()
      await expect(shown(page, told)).toBeVisible()
      await expect(button(page, 'Save')).toHaveCount(0)
    }

  async function typePayment(page: Page) {
    await openArea(page, 'Invoices')
    await tab(page, 'Not paid').click()
    await row(page, 'The Mill').click()
    await press(page, 'Mark as paid')
    await answerAlert(page, 'Partially paid')
    // Leaves the prompt open with 40 typed, so a caller can change the invoice underneath before
    // confirming.
    await page.getByRole('dialog').getByRole('textbox').fill('40')
  }

  /** The invoice is read again when the connection is back. */
  async function renewUnderPrompt(page: Page) {
    const renewed = page.waitForResponse('**/api/invoices.info')
    await loseConnectionBriefly(page)
    await renewed
  }

  const ways: Record<string, Way> = {
    '"Edit" on a task that turns out to be done': pressOnTaskDoneElsewhere('Edit task', /can’t be edited/),
    'a slot for a task that turns out to be done': pressOnTaskDoneElsewhere('Add scheduled slot', /can’t be scheduled/),
    'time for a task that turns out to be done': pressOnTaskDoneElsewhere('Track time', /can’t be tracked/),
    async '"Edit" on a task that cannot be read'(page, service) {
      // The status stands after the spread and so replaces any that the refusal brings.
      await service.answer({ ...refusal('tasks.info', DOWN), status: 503, times: 0 })
      await open(page, 'Tasks', 'Order hooks')
      await expect(shown(page, DOWN)).toHaveCount(1)
      await press(page, 'Edit task')
      // The first message came with opening the task. A second one proves that the press gave its
      // own answer and did not just do nothing.
      await expect(shown(page, DOWN)).toHaveCount(2)
    },
    async "a payment on an invoice that can't be read any more"(page, service) {
      await typePayment(page)
      // Set after the prompt is open, since the invoice has to be readable to get that far.
      await service.answer({ ...refusal('invoices.info', DOWN), status: 503, times: 0 })
      await renewUnderPrompt(page)
      await expect(shown(page, DOWN)).toBeVisible()
      await press(page, 'Confirm')
      await expect(shown(page, DOWN)).toHaveCount(2)
      expect(await service.calls('invoices.registerPayment')).toEqual([])
    },
    async 'a payment on an invoice that a colleague has settled'(page, service) {
      await typePayment(page)
      await change(service, 'invoices', 'invoice', { status: 'matched', paid: true })
      await renewUnderPrompt(page)
      await expect(shown(page, 'Paid 2024 / 15')).toBeVisible()
      await press(page, 'Confirm')
      await expect(shown(page, /^Nothing was sent/)).toBeVisible()
      // Confirming must use the invoice as it was read again. The 40 typed earlier would otherwise
      // be registered on an invoice that is already settled.
      expect(await service.calls('invoices.registerPayment')).toEqual([])
    },
    async 'a payment on an invoice that the office settles meanwhile'(page, service) {
      await openArea(page, 'Invoices')
      await tab(page, 'Not paid').click()
      await row(page, 'The Mill').click()
      await press(page, 'Mark as paid')
      // Unlike in the test above, nothing makes the app read again before the press. It has to ask
      // for the invoice itself to learn that 0 of the 100 is still due.
      await change(service, 'invoices', 'invoice', {
        status: 'matched',
        paid: true,
        total: { payable: euro(100), due: euro(0) },
      })
      await answerAlert(page, 'Fully paid')
      await expect(shown(page, /^Nothing was sent/)).toBeVisible()
      expect(await service.calls('invoices.registerPayment')).toEqual([])
    },
    async '"Resume" while another record is being resumed'(page, service) {
      const [wiring] = await service.getRecords<object>('timeTracking')
      await service.putRecords('timeTracking', [{ ...wiring, id: 'travel', description: 'Travel' }])
      await signIn(page)
      await tab(page, 'Time tracking').click()
      // The returned function is not kept, so the resuming stays unfinished and the second press
      // is sure to meet it.
      await holdBack(page, 'timeTracking.resume')
      await press(page, 'Resume: Wiring')
      await press(page, 'Resume: Travel')
      await expect(shown(page, /still being saved/)).toBeVisible()
    },
    async '"Resume" while a timer is being started'(page) {
      await signIn(page)
      await tab(page, 'Time tracking').click()
      // Starting and resuming are different calls, yet the one has to bar the other while it is
      // under way.
      await holdBack(page, 'timers.start')
      await press(page, 'Start new timer')
      await press(page, 'Resume: Wiring')
      await expect(shown(page, /still being saved/)).toBeVisible()
    },
  }
  for (const [name, way] of Object.entries(ways)) test(name, ({ page, service }) => way(page, service))
})
