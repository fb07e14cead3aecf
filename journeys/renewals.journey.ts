/*
 * Checks that screens show what the service has after a change, a way back, a failure or a lost
 * answer. Most tests open a record of a small account, start a write and then disturb it: holdUp
 * keeps the call waiting, or the service is told to refuse it or to lose its answer. The user
 * meanwhile walks away, and the screen then on show has to catch up by itself. Functions such as
 * winDeal and bookInvoice hold the steps of one write, so that the tables of cases can share them.
 */
import type { Page, Request, Route } from '@playwright/test'
import { expect, type SampleService, signIn, test } from './kit'
import { me, mill, openInvoice, putSmallAccount } from './smallAccount'
import {
  button,
  field,
  goBack,
  inHours,
  logCallAs,
  openArea,
  pick,
  press,
  refusal,
  row,
  save,
  scrollTo,
  shown,
  tab,
  zoneAtNoon,
} from './steps'

// Many records below are placed some hours before or after now and looked for on one day, so the
// browser's time zone matters to them.
test.use({ timezoneId: zoneAtNoon() })
// Titles that no test puts in itself, such as "Solar", "Site" and "Order", belong to this account.
test.beforeEach(({ service }) => putSmallAccount(service))

test.describe('on the way back a long list has what the service has, and keeps its place', () => {
  // Takes the kind first and gives back a `make` for the table below. Each event starts an hour
  // after the one before: place 0 lasts from hour 48 to 49, place 3 from 51 to 52.
  const event = (kind: string) => (title: string, place: number) => ({
    title,
    activity_type: { type: 'activityType', id: kind },
    starts_at: inHours(48 + place),
    ends_at: inHours(49 + place),
    attendees: [me],
  })
  // `kind` names the records on the service, `area` the button in the menu, and `side` a tab to
  // open first where the area needs one. `make` gives a record without its id, which the test
  // adds.
  const lists: { area: string; side?: string; kind: string; make: (name: string, place: number) => object }[] = [
    { area: 'Contacts', kind: 'contacts', make: (last_name) => ({ last_name }) },
    { area: 'Companies', kind: 'companies', make: (name) => ({ name }) },
    { area: 'Deals', kind: 'deals', make: (title) => ({ title, responsible_user: me }) },
    { area: 'Meetings', kind: 'events', make: event('activity-1') },
    {
      area: 'Calls',
      kind: 'events',
      // The link leads to the company of the same number: place 7 belongs to company 107, which
      // the test names "Row 107".
      make: (title, place) => ({
        ...event('activity-2')(title, place),
        links: [{ type: 'company', id: `${100 + place}` }],
      }),
    },
    {
      area: 'Tasks',
      kind: 'tasks',
      // One day apart, so that the due dates alone put the tasks in the order of their places.
      make: (title, place) => ({ title, assignee: me, due_on: inHours(24 * (2 + place)).slice(0, 10) }),
    },
    { area: 'Invoices', side: 'Not paid', kind: 'invoices', make: (name) => openInvoice(name, mill) },
    {
      area: 'Work orders',
      kind: 'workOrders',
      make: (title, place) => ({ title, starts_at: inHours(48 + place), customer: mill }),
    },
  ]

  for (const { area, side, kind, make } of lists) {
    test(area, async ({ page, service }) => {
      // The ids run from 100 to 203 and match the titles. The id comes after the spread, so it
      // would win over one from `make`.
      const all = Array.from({ length: 104 }, (_, place) => ({
        ...make(`Row ${100 + place}`, place),
        id: `${100 + place}`,
      }))
      async function putAllBut(id: string) {
        // Everything goes first; a record left over from the round before would otherwise still be
        // there when it should be missing.
        await service.deleteRecords(kind)
        await service.putRecords(
          kind,
          all.filter((record) => record.id !== id),
        )
      }
      const rowOf = (id: string) => button(page, new RegExp(`Row ${id}`))
      // A call goes by the name of its customer.
      if (area === 'Calls')
        await service.putRecords(
          'companies',
          all.map(({ id }) => ({ id, name: `Row ${id}` })),
        )
      // The list is first read without 202 and scrolled to its last row. While the user is away
      // 202 comes in and 201 goes, so the number of rows stays the same and only a fresh reading
      // can tell the difference.
      await putAllBut('202')
      await openArea(page, area)
      if (side) await tab(page, side).click()
      await scrollTo(page, rowOf('203'))

      // The first page stays as it is.
      await putAllBut('201')
      await tab(page, 'Dashboard').click()
      await tab(page, 'Menu').click()
      // Being in view proves two things at once: the new row has been read, and the list stands
      // where it was left, near its end.
      await expect(rowOf('202')).toBeInViewport()
      await expect(rowOf('201')).toHaveCount(0)
    })
  }
})

test.describe('rows that could not be renewed say so where it is seen, and can be asked for again there', () => {
  // Expects a record to be open that was reached from the list in question, and leaves the page
  // back on that list.
  const renewFails = async (page: Page, service: SampleService, call: string) => {
    // The failure is planted once the record is open, so that it meets the reading on the way back
    // and not the first one.
    await expect(button(page, 'Back to previous screen')).toBeVisible()
    await service.answer({ call, status: 500, body: {} })
    await goBack(page)
    const retry = button(page, 'Retry')
    await expect(retry).toBeInViewport({ ratio: 1 })
    // No floating button may lie over any part of it.
    const { width, height } = (await retry.boundingBox())!
    // Presses 4 pixels from the right edge, at half the height: on a button of 100 by 40 that is
    // the point (96, 20). Playwright clicks only when the target itself receives the press there,
    // so a button lying over that corner makes the test fail.
    await retry.click({ position: { x: width - 4, y: height / 2 } })
    await expect(retry).toBeHidden()
  }

  test('in an overview', async ({ page, service }) => {
    await openArea(page, 'Companies')
    await row(page, 'The Mill').click()
    await renewFails(page, service, 'companies.list')
  })

  test('at the end of a day', async ({ page, service }) => {
    const meeting = (_: unknown, place: number) => {
      // A quarter of an hour apart and an hour long each: place 0 began two hours ago, place 19
      // begins in 2.75 hours. Twenty of them make the day long enough to scroll.
      const times = { starts_at: inHours(place / 4 - 2), ends_at: inHours(place / 4 - 1) }
      return {
        title: `Visit ${place}`,
        activity_type: { type: 'activityType', id: 'activity-1' },
        attendees: [me],
        ...times,
      }
    }
    await service.putRecords('events', Array.from({ length: 20 }, meeting))
    await signIn(page)
    await button(page, /Visit 19/).click()
    await renewFails(page, service, 'events.list')
  })
})

test('a list that is too long to keep its place starts at its top', async ({ page, service }) => {
  const many = Array.from({ length: 510 }, (_, place) => ({ id: `${place}`, last_name: `Row ${100 + place}` }))
  await service.putRecords('contacts', many)
  await openArea(page, 'Contacts')
  // "Row 609" is the last of the 510, at place 509, so all pages have been read by now.
  await scrollTo(page, button(page, 'Row 609'))
  await tab(page, 'Dashboard').click()
  await tab(page, 'Menu').click()
  await expect(button(page, 'Ann Abel')).toBeInViewport()
  // The sixth page was asked for once, on the way down. A second time would mean that the return
  // had read the whole list again.
  const pages = (await service.bodies('contacts.list')) as { page: { number: number } }[]
  expect(pages.filter(({ page: { number } }) => number === 6)).toHaveLength(1)
})

/** Keeps the calls of this name from the service until the journey lets them go, which waits for all other replies. */
async function holdUp(page: Page, call: string) {
  // The handler stores the route without continuing or answering it, which leaves the request
  // pending. It must be set up before the write begins.
  const held: Route[] = []
  const underWay = new Set<Request>()
  await page.route(`**/api/${call}`, (route) => void held.push(route))
  // Requests that began before this line aren't counted. An answer with an error status counts as
  // finished too.
  page.on('request', (request) => request.url().includes('/api/') && underWay.add(request))
  page.on('requestfinished', (request) => underWay.delete(request))
  return {
    hasArrived: () => expect.poll(() => held.length).toBe(1),
    // The one that remains is the held call itself, so a size of 1 means that all the others have
    // been answered.
    hasOtherReplies: () => expect.poll(() => underWay.size).toBe(1),
    // Needs hasArrived first, as there is no route to continue before that. It lets the first held
    // call go.
    release: () => held[0]!.continue(),
  }
}

const openRow = async (page: Page, area: string, title: string) => {
  await openArea(page, area)
  await row(page, title).click()
}

async function openDay(page: Page) {
  await signIn(page)
  await tab(page, 'Time tracking').click()
}

/**
 * Gives back a function of the page, so that it can stand in the tables of cases as it is.
 */
const markAsDone = (area: string, title: string) => async (page: Page) => {
  await openRow(page, area, title)
  await press(page, 'Mark as done')
}

async function winDeal(page: Page) {
  await openRow(page, 'Deals', 'Solar')
  await tab(page, 'Phases').click()
  await press(page, /^Deal status/)
  await page.getByRole('menuitem', { name: 'Won' }).click()
}

async function bookInvoice(page: Page) {
  await openRow(page, 'Invoices', 'Ann')
  await press(page, 'Mark as booked')
  await press(page, 'Confirm')
}

async function addTask(page: Page) {
  await openArea(page, 'Tasks')
  await press(page, 'Add task')
  await field(page, 'Title').fill('Sweep')
  await pick(page, /^Work type/, 'Repair')
  await save(page)
}

const goesOn = (page: Page) => shown(page, 'The last change is still being saved.')

test.describe('a write that the user has walked away from is told to go on, and renews what is on show', () => {
  interface Case {
    /**
     * The call that is held up while the user walks away.
     */
    call: string
    write: (page: Page) => Promise<void>
    /** The titles on the way back. */
    leavesFor: string[]
    /** What the screen that is then on show has only after the write. */
    gains: RegExp
  }
  // Gives all of a case but its call. Saving happens in a form on top of the record, so the first
  // Escape leads to the record's title and the second to the list of its area.
  const rename = (area: string, title: string, kind: string, name: string) => ({
    async write(page: Page) {
      await openRow(page, area, title)
      await press(page, `Edit ${kind}`)
      await field(page, name).fill('Renamed')
      await save(page)
    },
    leavesFor: [title, area],
    gains: /Renamed/,
  })
  const cases: Record<string, Case> = {
    contacts: { call: 'contacts.update', ...rename('Contacts', 'Ann', 'contact', 'Last name') },
    companies: { call: 'companies.update', ...rename('Companies', 'The Mill', 'company', 'Company name') },
    deals: { call: 'deals.update', ...rename('Deals', 'Solar', 'deal', 'Title') },
    meetings: { call: 'events.update', ...rename('Meetings', 'Site', 'meeting', 'Title') },
    tasks: { call: 'tasks.update', ...rename('Tasks', 'Order', 'task', 'Title') },
    invoices: { call: 'invoices.book', write: bookInvoice, leavesFor: ['Invoices'], gains: /^No invoices/ },
    'the dashboard': {
      call: 'events.update',
      // Opened from the dashboard instead of the list of meetings, so the way back ends at
      // "Today", and that is where the new title has to appear.
      async write(page) {
        await signIn(page)
        await press(page, /Site visit/)
        await press(page, 'Edit meeting')
        await field(page, 'Title').fill('Renamed')
        await save(page)
      },
      leavesFor: ['Site', 'Today'],
      gains: /Renamed/,
    },
    'a day of time tracking': {
      call: 'timeTracking.add',
      async write(page) {
        await openDay(page)
        await press(page, 'Add time tracking')
        await field(page, 'Description').fill('Sweeping')
        await save(page)
      },
      leavesFor: ['Time tracking'],
      gains: /^Sweeping/,
    },
    'a new task': {
      call: 'tasks.create',
      write: addTask,
      leavesFor: ['Tasks'],
      gains: /^Sweep/,
    },
    "a meeting's reports": {
      call: 'meetingReports.add',
      // One step back leads to the meeting, which stays on show; the report has to turn up on the
      // open screen itself.
      async write(page) {
        await openRow(page, 'Meetings', 'Site')
        await press(page, 'Meeting report')
        await field(page, 'Summary').fill('All dry')
        await save(page)
      },
      leavesFor: ['Site'],
      gains: /Created on/,
    },
    "a meeting's work order": {
      call: 'workOrders.draft',
      async write(page) {
        await openRow(page, 'Meetings', 'Site')
        await press(page, 'Add work order')
      },
      leavesFor: ['Site'],
      gains: /^Draft$/,
    },
  }

  for (const [name, { call, write, leavesFor, gains }] of Object.entries(cases)) {
    test(name, async ({ page }) => {
      const held = await holdUp(page, call)
      await write(page)
      await held.hasArrived()
      // Each Escape goes back one screen, and waiting for the heading keeps the next one from
      // coming too early.
      for (const title of leavesFor) {
        await page.keyboard.press('Escape')
        await expect(page.getByRole('heading', { name: title }).first()).toBeVisible()
      }
      // The screens behind have finished reading by now, without the write. What appears after the
      // release can therefore come only from a renewal that the write has set off.
      await held.hasOtherReplies()
      await expect(goesOn(page)).toBeVisible()
      await held.release()
      await expect(goesOn(page)).toBeHidden()
      await expect(shown(page, gains).first()).toBeVisible()
    })
  }

  test('a failure that comes late says what was not saved', async ({ page, service }) => {
    // The delay of 1.5 seconds leaves time to press "Cancel" before the refusal arrives.
    await service.answer({ ...refusal('tasks.create', 'Not today'), delay: 1500 })
    await addTask(page)
    await press(page, 'Cancel')
    // The form is gone, so the message has to name the action as well as the reason.
    await expect(shown(page, 'Add task: Not today')).toBeVisible()
  })

  test("a meeting's work order, left before the editor's code has come", async ({ page }) => {
    // A handler that does nothing leaves the request unanswered, so the editor's code doesn't
    // arrive during this test.
    await page.route('**/js/web/workorders-*', () => {})
    const held = await holdUp(page, 'workOrders.draft')
    await openRow(page, 'Meetings', 'Site')
    await press(page, 'Add work order')
    await held.hasArrived()
    await page.keyboard.press('Escape')
    await expect(goesOn(page)).toBeVisible()
    await held.release()
    await expect(shown(page, 'Draft').first()).toBeVisible()
    // The late answer must not pull the user into the editor: the meeting stays on show.
    await expect(button(page, 'Edit meeting')).toBeVisible()
  })
})

test.describe('what is added to something done is offered once', () => {
  async function logCall(page: Page) {
    await markAsDone('Calls', 'Call with')(page)
    await logCallAs(page, 'Reached')
  }
  // `way` is the series of presses from the finished item to the form. Its first step is the offer
  // itself, which the tests below expect to go away.
  const cases = {
    "a task's time": { finish: markAsDone('Tasks', 'Order'), way: ['Timetracking'], call: 'timeTracking.add' },
    "a call's time": { finish: logCall, way: ['Add time tracking'], call: 'timeTracking.add' },
    "a call's follow-up": { finish: logCall, way: ['Follow-up action', 'Call'], call: 'events.create' },
  }
  for (const [name, { finish, way, call }] of Object.entries(cases)) {
    test(`${name}, when the user walks away from the save`, async ({ page }) => {
      const offer = button(page, way[0]!)
      await finish(page)
      for (const step of way) await press(page, step)
      const held = await holdUp(page, call)
      await save(page)
      await held.hasArrived()
      // The user is back at the offer while the first save is still held, and presses it again.
      // That must not lead to a second entry, nor may the offer return once the first is through.
      await press(page, 'Cancel')
      await offer.click()
      await expect(offer).toBeHidden()
      await held.release()
      await expect(shown(page, /added$/)).toBeVisible()
      await expect(offer).toBeHidden()
    })
  }

  test("a call's time, when the answer is lost", async ({ page, service }) => {
    await logCall(page)
    await press(page, 'Add time tracking')
    // The time is added but the page doesn't hear of it, so the form shows an error. After
    // "Cancel" the screen has to find out by itself that the time is there.
    await service.answer({ call: 'timeTracking.add', lose: true })
    await save(page)
    await expect(page.getByRole('alert')).toBeVisible()
    await press(page, 'Cancel')
    await expect(shown(page, 'Timetracking added')).toBeVisible()
  })

  test("a call's time, on its detail", async ({ page }) => {
    await logCall(page)
    await press(page, 'Continue')
    await press(page, 'Track time')
    const held = await holdUp(page, 'timeTracking.add')
    await save(page)
    await held.hasArrived()
    await press(page, 'Cancel')
    await expect(shown(page, /still being saved/)).toBeVisible()
    await held.hasOtherReplies()
    // Pressed again while the first save is still held. When that one comes through, its hour is
    // shown and the offer goes.
    await press(page, 'Track time')
    await held.release()
    await expect(shown(page, '01:00:00')).toBeVisible()
    await expect(button(page, 'Track time')).toBeHidden()
    // The second press must not leave a form open in which the same time could be saved again.
    await expect(button(page, 'Save')).toHaveCount(0)
  })
})

test("a work order's picture that is still on its way holds up no other record", async ({ page }) => {
  await openRow(page, 'Meetings', 'Site')
  await expect(button(page, 'Edit meeting')).toBeVisible()
  await press(page, 'Add work order')
  await press(page, 'Add Item')
  await page.getByRole('dialog').getByRole('button', { name: 'Pictures' }).click()
  const held = await holdUp(page, 'workOrders.attachImage')
  // The wait for the file chooser and the press start together, since a chooser that opened before
  // the wait would be missed.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Choose from gallery')])
  await chooser.setFiles('src/common/assets/images/illustrations/120x120_puzzle.png')
  await held.hasArrived()
  // The upload is still held and isn't released in this test, so going back has to work without
  // it.
  await goBack(page)
  await expect(button(page, 'Edit meeting')).toBeVisible()
})

test.describe('a change on a detail whose answer is lost shows all the same', () => {
  // `gains` is a text that the detail shows only after the change, such as "Reopen task" for a
  // task that is done.
  const cases: Record<string, { call: string; change: (page: Page) => Promise<void>; gains: string | RegExp }> = {
    deal: { call: 'deals.win', change: winDeal, gains: 'Won' },
    meeting: { call: 'meetings.complete', change: markAsDone('Meetings', 'Site'), gains: 'Done' },
    task: { call: 'tasks.complete', change: markAsDone('Tasks', 'Order'), gains: 'Reopen task' },
    invoice: { call: 'invoices.book', change: bookInvoice, gains: 'Mark as paid' },
  }
  for (const [name, { call, change, gains }] of Object.entries(cases)) {
    test(name, async ({ page, service }) => {
      // Set before the change, so that the write reaches the service while its answer doesn't
      // reach the page.
      await service.answer({ call, lose: true })
      await change(page)
      await expect(shown(page, gains)).toBeVisible()
    })
  }
})

test('a deal that cannot be read after its change says so, and is edited when it has come', async ({
  page,
  service,
}) => {
  // Holding the win makes room for two steps in between: asking to edit while the change is under
  // way, and planting a failure for the reading that follows it.
  const held = await holdUp(page, 'deals.win')
  await winDeal(page)
  await held.hasArrived()
  await tab(page, 'Details').click()
  await press(page, 'Edit deal')
  // Planted before the release, as the deal is read again once the win has been answered.
  await service.answer({ call: 'deals.info', status: 500 })
  await held.release()
  // The toast tells of the press, and has no "Retry" beside that above the deal.
  await expect(button(page, 'Retry')).toHaveCount(1)
  // The failure has been used up, so this press can read the deal and open its form.
  await press(page, 'Edit deal')
  await expect(button(page, 'Save')).toBeVisible()
  await press(page, 'Cancel')
  await tab(page, 'Phases').click()
  // The cancelled form has changed nothing, and the status comes from the win that was held at the
  // start.
  await expect(button(page, /^Deal status/)).toContainText('Won')
})

test('a day after the shown one is read again when the timer has ended', async ({ page, service }) => {
  await service.putRecords('timers', [{ id: 'running', started_at: inHours(-1) }])
  await openDay(page)
  // Makes sure that today has been read before the user leaves it; an old copy of the day then
  // exists, without the new entry.
  await expect(row(page, 'Wiring')).toBeVisible()
  await press(page, 'Yesterday')
  // Ends the timer behind the app's back: it disappears from the service, and an entry of an hour
  // takes its place.
  await service.deleteRecords('timers')
  const time = { started_at: inHours(-1), ended_at: inHours(0), duration: 3600 }
  await service.putRecords('timeTracking', [{ id: 'stopped', description: 'Stopped elsewhere', user: me, ...time }])
  // Pressed while yesterday is on show, for a timer that the service no longer has. Today, the day
  // after, must then be read anew, or "Stopped elsewhere" would be missing.
  await press(page, 'Stop')
  await expect(button(page, 'Start new timer')).toBeVisible()
  await button(page, 'Today').first().click()
  await expect(row(page, 'Stopped elsewhere')).toBeInViewport()
})
