import type { Locator, Page, Request, Route } from '@playwright/test'
import { expect, signIn, test } from './kit'
import { putSmallAccount } from './smallAccount'
import { button, field, pick, press, row, save, shown, tab, zoneAtNoon } from './steps'

/** Every overview, detail and save against everything that a bad connection or an unwilling service can do to it. */

test.use({ timezoneId: zoneAtNoon() })

const REASON = 'The books are closed'

const faults: Record<string, (route: Route, page: Page) => Promise<unknown>> = {
  'a refusal with a reason': (route) => route.fulfill({ status: 422, json: { errors: [{ title: REASON }] } }),
  'no right': (route) => route.fulfill({ status: 403, json: {} }),
  'a dropped connection': (route) => route.abort('connectionreset'),
  'no answer': (_route, page) => page.clock.fastForward(40_000),
  // Of most replies to a change nothing is read: there only what isn't the service's at all can be wrong.
  'a reply of the wrong shape': (route) =>
    /\.(list|info|create)$/.test(route.request().url())
      ? route.fulfill({ json: { data: [{ id: 7 }] } })
      : route.fulfill({ contentType: 'text/html', body: '<h1>Welcome to the hotel</h1>' }),
}

/** A button by its name, or any other step. */
type Step = string | RegExp | ((page: Page) => Promise<unknown>)

async function walk(page: Page, steps: readonly Step[]) {
  for (const step of steps) await (typeof step === 'function' ? step(page) : press(page, step))
}

const onTab = (name: string) => (page: Page) => tab(page, name).click()
const menu = onTab('Menu')
const choose = (name: string) => (page: Page) => page.getByRole('menuitem', { name }).click()
const chooseAnn = (page: Page) => pick(page, /^Choose customer/, /Ann Abel$/)

const contact = [menu, 'Contacts', /^Ann Abel/]
const company = [menu, 'Companies', 'The Mill']
const meeting = [menu, 'Meetings', /^Site visit/]
const call = [menu, 'Calls', /^Call with Ann Abel/]
const task = [menu, 'Tasks', /^Order hooks/]
const deal = [menu, 'Deals', /^Solar roof/]
const invoice = [menu, 'Invoices', onTab('Not paid'), /^The Mill/]
const timeRecord = [onTab('Time tracking'), /^Wiring/]
const openBoiler = [/^Boiler /, choose('Edit')]
const workOrder = [menu, 'Work orders', ...openBoiler]

/** The call that fails, the way to the screen, and a button that is there once the screen is whole. */
const loads: [name: string, call: string, way: Step[], proof: string | RegExp][] = [
  ['the dashboard', 'tasks.list', ['Tomorrow'], 'Today'],
  ['the search', 'companies.list', [onTab('Search')], 'The Mill'],
  ['the contacts', 'contacts.list', [menu, 'Contacts'], /^Ann Abel/],
  ['the companies', 'companies.list', [menu, 'Companies'], 'The Mill'],
  ['the meetings', 'events.list', [menu, 'Meetings'], /^Site visit/],
  ['the calls', 'events.list', [menu, 'Calls'], /^Call with Ann Abel/],
  ['the tasks', 'tasks.list', [menu, 'Tasks'], /^Order hooks/],
  ['the deals', 'deals.list', [menu, 'Deals'], /^Solar roof/],
  ['the invoices', 'invoices.list', [menu, 'Invoices'], /^Ann Abel/],
  ['the work orders', 'workOrders.list', [menu, 'Work orders'], /^Boiler /],
  ['the tracked time', 'timeTracking.list', [onTab('Time tracking')], /^Wiring/],
  ['a contact', 'contacts.info', contact, 'Edit contact'],
  ['a company', 'companies.info', company, 'Edit company'],
  ['a meeting', 'events.info', meeting, 'Edit meeting'],
  ['a call', 'events.info', call, 'Edit call'],
  ['a task', 'tasks.info', task, 'Edit task'],
  ['a deal', 'deals.info', deal, 'Edit deal'],
  ['an invoice', 'invoices.info', invoice, 'Mark as paid'],
  ['a time record', 'timeTracking.info', timeRecord, 'Delete time tracking'],
]

const TYPED = 'Typed in a hurry'
const callDescription = /Add a description/
const workType = (page: Page) => pick(page, /^Work type/, 'Repair')
const amount = (page: Page) => field(page, 'Amount').fill('900')
const outcome = (page: Page) => pick(page, /^Call outcome/, 'Reached')

/** The call that fails, the way to the form, and the field that is typed in. */
const forms: [name: string, call: string, way: Step[], typedIn: string | RegExp][] = [
  ['a new contact', 'contacts.add', ['Add item', 'Contact'], 'Last name'],
  ['a contact', 'contacts.update', [...contact, 'Edit contact'], 'Last name'],
  ['a new company', 'companies.add', ['Add item', 'Company'], /name/i],
  ['a company', 'companies.update', [...company, 'Edit company'], /name/i],
  ['a new meeting', 'events.create', ['Add item', 'Meeting'], 'Title'],
  ['a meeting', 'events.update', [...meeting, 'Edit meeting'], 'Title'],
  ['a meeting report', 'meetingReports.add', [...meeting, 'Meeting report'], 'Summary'],
  ['a new call', 'events.create', ['Add item', 'Call', chooseAnn], callDescription],
  ['a call', 'events.update', [...call, 'Edit call'], callDescription],
  ['the log of a call', 'calls.complete', [...call, 'Mark as done', outcome], 'Summary'],
  ['a new task', 'tasks.create', ['Add item', 'Task', workType], 'Title'],
  ['a task', 'tasks.update', [...task, 'Edit task'], 'Title'],
  ['time on a task', 'timeTracking.add', [...task, 'Add time tracking'], 'Description'],
  ['a new time record', 'timeTracking.add', ['Add item', 'Time tracking'], 'Description'],
  ['a time record', 'timeTracking.update', timeRecord, 'Description'],
  ['a new deal', 'deals.create', ['Add item', 'Deal', chooseAnn, amount], 'Title'],
  ['a deal', 'deals.update', [...deal, 'Edit deal'], 'Title'],
  ['a work order', 'workOrders.update', [...workOrder, 'Add Item', /^Description/], /./],
]

/** What is done without a form, and tried again by the same presses: the way there, they, and a text that shows it is done. */
const actions: [name: string, call: string, way: Step[], presses: Step[], proof: string | RegExp][] = [
  ['finishing a meeting', 'meetings.complete', meeting, ['Mark as done'], 'Meeting done!'],
  ['finishing a task', 'tasks.complete', task, ['Mark as done'], 'Task done!'],
  ['winning a deal', 'deals.win', [...deal, onTab('Phases')], [/^Deal status/, choose('Won')], 'Won'],
  ['a payment', 'invoices.registerPayment', invoice, ['Mark as paid', 'Fully paid'], 'Paid 2024 / 15'],
  ['starting the timer', 'timers.start', [onTab('Time tracking')], ['Start new timer'], /^00:0\d:\d\d$/],
  [
    'booking an invoice',
    'invoices.book',
    [menu, 'Invoices', /^Ann Abel/],
    ['Mark as booked', 'Confirm'],
    'Mark as paid',
  ],
  ['opening a work order', 'workOrders.info', [menu, 'Work orders'], openBoiler, 'Finalise'],
]

/** Stands between the app and the service. Until `mend`, each request for one call waits there for its fault. */
async function intercept(page: Page, name: string) {
  const waiting: Route[] = []
  const others = new Set<Request>()
  const address = `**/api/${name}`
  page.on(
    'request',
    (request) => request.url().includes('/api/') && !request.url().endsWith(name) && others.add(request),
  )
  page.on('requestfinished', (request) => others.delete(request))
  page.on('requestfailed', (request) => others.delete(request))
  await page.route(address, (route) => void waiting.push(route))
  return {
    mend: () => page.unroute(address),
    /** Gives the number of requests that it met. A screen may send several, in any order: it goes on until `effect`. */
    strike: async (fault: (typeof faults)[string], effect?: Locator) => {
      let met = 0
      await expect(async () => {
        // The clock runs out for all requests alike, so the others get their answers first.
        expect([...others].map((request) => request.url())).toEqual([])
        for (const route of waiting.splice(0)) {
          await fault(route, page)
          met++
        }
        expect(met, `requests for ${name}`).toBeGreaterThan(0)
        if (effect) await expect(effect).toBeInViewport({ timeout: 1000 })
      }).toPass({ timeout: 40_000 })
      return met
    },
  }
}

/** The service's own reason where it gave one, and none that is left over from the fault before. */
async function expectTold(page: Page, kind: string) {
  const [reason, inGeneral] = [shown(page, REASON), shown(page, /^An error occured while saving|^Something went wrong/)]
  const [told, untold] = kind.includes('reason') ? [reason, inGeneral] : [inGeneral, reason]
  await expect(told.last()).toBeInViewport()
  await expect(untold).toHaveCount(0)
}

test.beforeEach(async ({ page, service }) => {
  await putSmallAccount(service)
  await page.clock.install()
  await signIn(page)
  await expect(row(page, 'Order hooks').first()).toBeVisible()
})

for (const [name, failing, way, proof] of loads)
  test(`loading ${name}`, async ({ page }) => {
    const retry = button(page, 'Retry')
    await walk(page, way.slice(0, -1))
    const { strike, mend } = await intercept(page, failing)
    await walk(page, way.slice(-1))
    for (const [turn, [kind, fault]] of Object.entries(faults).entries())
      await test.step(kind, async () => {
        if (turn > 0) await retry.click()
        await expect(retry).toHaveCount(0)
        await strike(fault, retry)
        await expect(shown(page, /error|went wrong|books are closed/i).first()).toBeVisible()
        // The other half of the dashboard's day has come, and holds nothing.
        await expect(shown(page, /^No (?!scheduled items).* to show|while saving/)).toHaveCount(0)
      })
    await mend()
    await retry.click()
    await expect(button(page, proof).first()).toBeVisible()
    await expect(retry).toHaveCount(0)
  })

for (const [name, failing, way, typedIn] of forms)
  test(`saving ${name}`, async ({ page, service }) => {
    await walk(page, way)
    await field(page, typedIn).fill(TYPED)
    const { strike, mend } = await intercept(page, failing)
    for (const [kind, fault] of Object.entries(faults))
      await test.step(kind, async () => {
        await button(page, 'Save').dblclick()
        await expect(page.getByRole('alert')).toHaveCount(0)
        expect(await strike(fault)).toBe(1)
        await expectTold(page, kind)
        await expect(field(page, typedIn)).toHaveValue(TYPED)
      })
    await mend()
    await save(page)
    await expect(button(page, 'Save')).toBeHidden()
    const calls = await service.calls(failing)
    expect(calls.map(({ status }) => status !== null && status < 300)).toEqual([true])
    expect(JSON.stringify(calls[0]?.body)).toContain(TYPED)
  })

for (const [name, failing, way, presses, proof] of actions)
  test(name, async ({ page, service }) => {
    await walk(page, way)
    const { strike, mend } = await intercept(page, failing)
    for (const [kind, fault] of Object.entries(faults))
      await test.step(kind, async () => {
        await walk(page, presses)
        expect(await strike(fault)).toBe(1)
        await expectTold(page, kind)
        await expect(shown(page, proof)).toHaveCount(0)
        // Long enough for a toast to go.
        await page.clock.fastForward(15_000)
      })
    await mend()
    await walk(page, presses)
    await expect(shown(page, proof).first()).toBeVisible()
    expect(await service.calls(failing)).toHaveLength(1)
  })
