/*
 * Drives the time tracking screens: a running timer, the records of a day, and the turning of days
 * by button, finger and mouse. The service is emptied before each test, and the user found there
 * becomes the owner of the records that the tests put in. The timer tests and the one for a slow
 * device reckon from the real time, while the tests in Auckland fix the page's clock on a day in
 * October 2020. Results are read from the page, from the records in the service and from the calls
 * it received.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import { button, iso, quickAdd, refusal, tab, zoneAtNoon } from './steps'

const SWIPEABLE = 'mobile-swipeable-overview-timetracking'

/**
 * Starts with the title and ends with a duration, so "Resume: Wiring" does not count as a row of
 * Wiring. The title goes into the pattern as it is, so it should hold no characters with a meaning
 * there.
 */
const row = (page: Page, title: string) => button(page, new RegExp(`^${title}.*\\d\\d:\\d\\d:\\d\\d$`))
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name })
const description = (page: Page) => page.getByRole('textbox', { name: 'Description' })
const openTab = (page: Page) => page.getByRole('tab', { name: 'Time tracking' }).click()

/**
 * Filled in before each test and read when a record is made, so records have to be made inside a
 * test; at the level of a group the id would still be empty.
 */
let user = { type: 'user', id: '' }
/**
 * The description doubles as the id. The end follows from the start and the seconds: 08:00 and
 * 1800 give 08:30. The extra fields come last and so win over the defaults.
 */
const record = (id: string, start: number | string, duration = 1800, fields: object = {}) => ({
  id,
  description: id,
  user,
  started_at: iso(start),
  ended_at: iso(new Date(start).getTime() + duration * 1000),
  duration,
  ...fields,
})

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  const [me] = await service.getRecords<{ id: string }>('users')
  user = { type: 'user', id: me?.id ?? '' }
})

test.describe('the timer', () => {
  // The records lie up to two hours before the real time and have to fall on the day that is open,
  // which would go wrong in a zone where midnight has just passed.
  test.use({ timezoneId: zoneAtNoon() })
  const ago = (minutes: number) => Date.now() - minutes * 60_000

  test('is started and renamed, outlives a reload, and ends as a record of the day', async ({ page, service }) => {
    await signIn(page)
    await openTab(page)
    // A double click may start one timer: the check below expects exactly one in the service.
    await button(page, 'Start new timer').dblclick()
    await description(page).fill('Boiler check')
    await description(page).press('Enter')
    await expect.poll(() => service.getRecords('timers')).toMatchObject([{ description: 'Boiler check' }])

    await page.reload()
    await openTab(page)
    await expect(description(page)).toHaveValue('Boiler check')
    // Comparing with the digits just read shows that the timer runs on after the reload, whatever
    // it stands at.
    const digits = await page.getByRole('timer').innerText()
    await expect(page.getByRole('timer')).not.toHaveText(digits)
    await button(page, 'Stop').click()
    await expect(row(page, 'Boiler check')).toBeVisible()
    await expect(button(page, 'Start new timer')).toBeVisible()
    expect(await service.getRecords('timeTracking')).toHaveLength(1)
  })

  test('resumes a record, and asks before it switches to another', async ({ page, service }) => {
    await service.changeFlags({ [SWIPEABLE]: false })
    await service.putRecords('timeTracking', [record('Wiring', ago(120)), record('Travel', ago(60))])
    await signIn(page)
    await openTab(page)
    await button(page, 'Resume: Wiring').click()
    await expect(description(page)).toHaveValue('Wiring')

    await button(page, 'Resume: Travel').click()
    await expect(page.getByText('Resuming a time tracking will stop and log this timer!')).toBeVisible()
    await button(page, 'Ok').click()
    await expect(description(page)).toHaveValue('Travel')
    // One is the record that was resumed, the other is what the timer logged when it was stopped
    // for Travel.
    await expect(row(page, 'Wiring')).toHaveCount(2)

    await service.answer(refusal('timeTracking.resume', 'This project is closed'))
    await button(page, 'Resume: Wiring').first().click()
    await button(page, 'Ok').click()
    await expect(page.getByText('This project is closed')).toBeVisible()
    // The refusal comes after the running timer was stopped: its time is logged as a second
    // Travel, and no timer is left running.
    await expect(row(page, 'Travel')).toHaveCount(2)
    await expect(button(page, 'Start new timer')).toBeVisible()
  })

  // Two ways to end the same timer, with the buttons to press in order. The second one stops it by
  // resuming another record and confirming that.
  for (const [way, pressesOf] of Object.entries({
    'in the bar': ['Stop'],
    'for another record': ['Resume: Wiring', 'Ok'],
  }))
    test(`that is stopped ${way} loses nothing on a device whose clock is slow`, async ({ page, service }) => {
      // The page is three minutes behind and the timer began two minutes ago, so by the page's
      // clock it starts a minute from now. A length reckoned by that clock would come out below
      // zero, while at least 00:02 is expected.
      await page.clock.install({ time: ago(3) })
      await service.putRecords('timeTracking', [record('Wiring', ago(120))])
      await service.putRecords('timers', [{ id: 't', description: 'Roof', started_at: iso(ago(2)) }])
      await signIn(page)
      await openTab(page)
      await expect(description(page)).toHaveValue('Roof')
      for (const name of pressesOf) await button(page, name).click()
      await expect(row(page, 'Roof')).toContainText(/00:0[2-9]:/)
    })

  test('runs on when the service is down at the stop, and stops at the next try', async ({ page, service }) => {
    await service.putRecords('timers', [{ id: 't', started_at: iso(ago(65)) }])
    await signIn(page)
    await openTab(page)
    // 65 minutes are 01:05; the pattern leaves some minutes for a slow run.
    await expect(page.getByRole('timer')).toHaveText(/^01:0[5-9]:/)
    await description(page).fill('Roof')
    await service.answer({ call: 'timers.update', status: 503, body: { errors: [{ title: 'Not renamed' }] } })
    await description(page).blur()
    await expect(page.getByText('Not renamed')).toBeVisible()
    // It may have been renamed all the same, so it is read again.
    const [renaming] = await service.calls('timers.update')
    // Counts from the failed rename on, so that the read done when the screen opened is not taken
    // for the one that follows the failure.
    await expect.poll(() => service.calls('timers.current', renaming?.n)).toHaveLength(1)

    const busy = { call: 'timers.current', status: 503, body: { errors: [{ title: 'Back in a minute' }] } }
    // The delay leaves time to type while the stop is under way.
    await service.answer({ ...busy, delay: 1500 })
    await button(page, 'Stop').click()
    await expect(description(page)).toBeHidden()
    // The field is hidden by now, so these keys must not reach it: the description that returns
    // with the failure has to be "Roof" and nothing more.
    await page.keyboard.type('lost')
    await expect(page.getByText('Back in a minute')).toBeVisible()
    await expect(description(page)).toHaveValue('Roof')
    await button(page, 'Stop').click()
    await expect(row(page, 'Roof')).toBeVisible()
  })

  test('is stopped from its detail with the task that was picked there', async ({ page, service }) => {
    await service.putRecords('companies', [{ id: 'c', name: 'Bakery Maes' }])
    await service.putRecords('projects', [{ id: 'p', title: 'New oven', status: 'active' }])
    const project = { type: 'project', id: 'p' }
    // The task belongs to the second phase, so falling back on the first phase of the project
    // would show.
    await service.putRecords('milestones', [
      { id: 'first', name: 'Design', project },
      { id: 'second', name: 'Fitting', project },
    ])
    const links = { project, milestone: { type: 'milestone', id: 'second' }, customer: { type: 'company', id: 'c' } }
    await service.putRecords('tasks', [
      { id: 'k', title: 'Connect the flue', completed: false, assignee: user, due_on: '2020-10-14', ...links },
    ])
    await service.putRecords('timers', [{ id: 't', started_at: iso(ago(30)), work_type: { id: 'work-1' } }])
    await signIn(page)
    await openTab(page)
    // Leaves today on purpose, so that the end of the test can tell whether the stopped timer
    // leads back to its own day.
    await button(page, 'Yesterday').click()
    await button(page, 'Edit timer').click()
    await button(page, /^Task/).click()
    await page.getByText('Connect the flue').click()
    await expect(button(page, /^New oven\s*Fitting/)).toBeVisible()
    await expect(button(page, /Bakery Maes/)).toBeVisible()
    await button(page, 'Stop').click()

    await expect(button(page, 'Delete time tracking')).toBeVisible()
    // The timer had a work type and the task has none, and the record follows the task: null, not
    // work-1.
    expect(await service.getRecords('timeTracking')).toMatchObject([
      { subject: { type: 'todo', id: 'k' }, work_type: null, invoiceable: true },
    ])
    await button(page, 'Cancel').click()
    await expect(heading(page, 'Today')).toBeVisible()
    await expect(row(page, 'No description')).toBeInViewport({ ratio: 1 })
  })
})

test.describe('days in a zone far from UTC', () => {
  test.use({ timezoneId: 'Pacific/Auckland' })
  /** A Wednesday and the days before it, 13 hours ahead of UTC. */
  const at = (day: number, time: string) => `2020-10-${day}T${time}:00+13:00`

  async function openAt(page: Page, time: string) {
    // Comes before signing in, as the app decides on loading which day is today.
    await page.clock.install({ time: new Date(at(14, time)) })
    await signIn(page)
    await openTab(page)
  }

  /** With a finger, across most of the screen. The seconds of a step and of the whole go by the events' clock. */
  async function swipe(page: Page, towards: 'earlier' | 'later', { pace = 0.016, lasts = 0.5 } = {}) {
    // The touchscreen of Playwright can tap but not drag, so the touches are sent through the
    // DevTools protocol, which ties these tests to Chromium.
    const touch = await page.context().newCDPSession(page)
    // The events are dated back so that the last one falls at the present. By default the finger
    // moves for 10 × 0.016 = 0.16 seconds and is lifted at 0.5, so it rests before letting go and
    // there is no fling. The whole should last no less than ten steps, or the end would lie before
    // the last move.
    const start = Date.now() / 1000 - lasts
    // Step 0 puts the finger down, and ten moves of 32 pixels take it from 40 to 360, or from 360
    // to 40 for a later day.
    for (let step = 0; step <= 10; step += 1) {
      const x = towards === 'earlier' ? 40 + 32 * step : 360 - 32 * step
      await touch.send('Input.dispatchTouchEvent', {
        type: step ? 'touchMove' : 'touchStart',
        touchPoints: [{ x, y: 640 }],
        timestamp: start + step * pace,
      })
    }
    await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp: start + lasts })
  }

  test('a record is added, edited and deleted', async ({ page, service }) => {
    await service.putRecords('companies', [{ id: 'c', name: 'Bakery Maes' }])
    await openAt(page, '11:30')
    await button(page, 'Add time tracking').click()
    await description(page).fill('Site visit')
    await page.getByRole('textbox', { name: 'Duration: hours' }).click()
    // The digits run on from the hours into the minutes and seconds: 02, 00 and 05 make 7205
    // seconds. From 11:30 that ends shortly after 13:30.
    await page.keyboard.type('020005')
    await expect(button(page, /^End hour.*13:3\d/)).toBeVisible()
    await page.getByRole('switch', { name: 'Lunch breaks' }).click()
    await button(page, /^Customer/).click()
    await page.getByRole('tab', { name: 'Companies' }).click()
    await page.getByText('Bakery Maes').click()
    await expect(page.getByRole('switch', { name: 'Billable' })).toBeChecked()
    await service.answer(refusal('timeTracking.add', 'This week is locked'))
    await button(page, 'Save').click()
    await expect(page.getByText('This week is locked')).toBeVisible()
    await button(page, 'Save').click()
    await row(page, 'Site visit').click()
    // Takes the last body, as the refused try was sent too. The start is 11:30 in Auckland, still
    // the 13th in UTC.
    expect((await service.bodies('timeTracking.add')).at(-1)).toEqual({
      started_at: expect.stringMatching(/^2020-10-13T22:3/),
      duration: 7205,
      description: 'Site visit',
      subject: { type: 'company', id: 'c' },
      invoiceable: true,
      subtract_breaks: false,
    })

    await description(page).fill('Second visit')
    await service.answer({ call: 'timeTracking.info', status: 500 })
    await button(page, 'Save').click()
    await row(page, 'Second visit').click()
    await button(page, 'Delete time tracking').click()
    await expect(page.getByRole('alertdialog')).toContainText('Delete Second visit')
    await button(page, 'Delete').click()
    await expect(button(page, 'Start new timer')).toBeVisible()
    await expect(row(page, 'Second visit')).toHaveCount(0)
    expect(await service.getRecords('timeTracking')).toEqual([])
  })

  test('a record whose load is refused is not saved from its old copy', async ({ page, service }) => {
    await service.putRecords('timeTracking', [record('Wiring', at(14, '08:00'), 1800)])
    await openAt(page, '15:00')
    await expect(row(page, 'Wiring')).toBeVisible()
    // Changed after the page has listed the record, so the page holds 1800 seconds and the service
    // 2700. With the read refused below, the page cannot know that its copy is old.
    await service.putRecords('timeTracking', [record('Wiring', at(14, '08:00'), 2700)])
    await service.answer({ call: 'timeTracking.info', status: 500 })
    await row(page, 'Wiring').click()
    await description(page).fill('Rewiring')
    await expect(button(page, 'Retry')).toBeVisible()
    // Saving from here could put 1800 back, so it is not offered until the record has been read.
    // The text typed meanwhile has to outlive "Retry".
    await expect(button(page, 'Save')).toHaveCount(0)
    await button(page, 'Retry').click()
    await button(page, 'Save').click()
    await expect(row(page, 'Rewiring')).toBeVisible()
    expect(await service.getRecords('timeTracking')).toMatchObject([{ description: 'Rewiring', duration: 2700 }])
  })

  test("a record from the dashboard's quick add leads to its day", async ({ page, service }) => {
    await page.clock.install({ time: new Date(at(14, '09:00')) })
    await signIn(page)
    await button(page, /^Add/).first().click()
    await button(page, 'Time tracking').click()
    await button(page, 'Save').dblclick()
    await expect(row(page, 'No description')).toBeVisible()
    const bodies = await service.bodies('timeTracking.add')
    // A form that was left alone sends a start, one hour and the breaks, without empty fields for
    // a description or a subject. The single body also shows that the double click saved once.
    expect(bodies).toEqual([{ started_at: expect.any(String), duration: 3600, subtract_breaks: true }])
  })

  test('records on a project and on a meeting keep their subjects', async ({ page, service }) => {
    await service.putRecords('companies', [{ id: 'c', name: 'Bakery Maes' }])
    await service.putRecords('projects', [{ id: 'p', title: 'New oven', customer: { type: 'company', id: 'c' } }])
    // Calls a function that is declared below it, which works because declarations are hoisted.
    // The id is looked up by name, so the test does not depend on how the types are numbered.
    await service.putRecords('events', [{ id: 'e', title: 'Kick-off', activity_type: await meetingType() }])
    async function meetingType() {
      const types = await service.getRecords<{ id: string; name: string }>('activityTypes')
      return { type: 'activityType', id: types.find(({ name }) => name === 'meeting')?.id }
    }
    await service.putRecords('timeTracking', [
      record('Drawings', at(14, '08:00'), 1800, {
        subject: { type: 'project', id: 'p' },
        subtract_breaks: true,
        invoiceable: false,
      }),
      record('Kick-off', at(14, '09:00'), 1800, { subject: { type: 'event', id: 'e' }, subtract_breaks: true }),
    ])
    // Read back from the service instead of built from the input, so that the comparison at the
    // end covers the records exactly as they are kept.
    const before = await service.getRecords('timeTracking')
    await openAt(page, '15:00')

    await row(page, 'Drawings').click()
    await expect(button(page, /Bakery Maes/)).toBeVisible()
    await button(page, 'Save').click()
    await row(page, 'Kick-off').click()
    await expect(button(page, 'Delete time tracking')).toBeVisible()
    // On a meeting there is no description to edit, so the check for the delete button comes first
    // to make sure that the form is there.
    await expect(description(page)).toHaveCount(0)
    await button(page, 'Save').click()
    await expect(row(page, 'Kick-off')).toBeVisible()
    expect(await service.calls('timeTracking.update')).toEqual([])
    expect(await service.getRecords('timeTracking')).toEqual(before)
  })

  test('a day whose lunch was taken off keeps its end when it is renamed', async ({ page, service }) => {
    // Eight hours from 07:00 end at 15:00, while the length is seven. An end worked out again from
    // start and length would move to 14:00.
    const day = { ...record('Attic', at(14, '07:00'), 8 * 3600), duration: 7 * 3600 }
    await service.putRecords('timeTracking', [day])
    await openAt(page, '18:00')
    await row(page, 'Attic').click()
    await description(page).fill('Whole attic')
    await button(page, 'Save').click()
    await expect(row(page, 'Whole attic')).toBeVisible()
    expect(await service.getRecords('timeTracking')).toMatchObject([{ ...day, description: 'Whole attic' }])
  })

  test('a record that is being edited outlives another tab, and one that is added there', async ({ page, service }) => {
    await service.putRecords('timeTracking', [record('Wiring', at(14, '08:00'), 1800)])
    await openAt(page, '15:00')
    await row(page, 'Wiring').click()
    await description(page).fill('Wiring upstairs')
    await page.getByRole('tab', { name: 'Dashboard' }).click()
    await quickAdd(page, 'Time tracking')
    await description(page).fill('Travel')
    await button(page, 'Save').click()
    // Saving the new record leads to the time tracking tab, where the form that was left halfway
    // must still be open with its text. The next "Save" is for that form.
    await expect(tab(page, 'Time tracking')).toHaveAttribute('aria-selected', 'true')
    await expect(description(page)).toHaveValue('Wiring upstairs')
    await button(page, 'Save').click()
    for (const name of ['Wiring upstairs', 'Travel']) await expect(row(page, name)).toBeVisible()
  })

  test('a record that is added while another day is on show opens its own', async ({ page }) => {
    await openAt(page, '15:00')
    // With yesterday on show, the new record would be out of sight after saving unless the page
    // turns to the day it belongs to.
    await button(page, 'Yesterday').click()
    await expect(heading(page, 'Yesterday')).toBeVisible()
    await button(page, 'Add time tracking').click()
    await description(page).fill('Of today')
    await button(page, 'Save').click()
    await expect(row(page, 'Of today')).toBeVisible()
    await expect(heading(page, 'Today')).toBeVisible()
  })

  test('days are swiped through, one of them refused, and midnight brings a new one', async ({ page, service }) => {
    // The two meet around midnight: Early begins at 00:00, and Late runs 1799 seconds from 23:30,
    // to 23:59:59. Either would land on the wrong day if the bounds were off.
    await service.putRecords('timeTracking', [
      record('Early', at(14, '00:00')),
      record('Late', at(13, '23:30'), 1799),
      record('Monday', at(12, '09:00')),
    ])
    // Picks out the request for Monday the 12th, whose filter begins a minute before that day. The
    // other days load as usual.
    const monday = { filter: { started_after: iso(at(11, '23:59')) } }
    await service.answer({ call: 'timeTracking.list', match: monday, status: 422 })
    await openAt(page, '23:00')
    await expect(row(page, 'Early')).toBeInViewport()
    await expect(row(page, 'Late')).toHaveCount(0)
    // A browser takes a swipe back when a page is drawn meanwhile, so the days beside have to be there.
    await expect(page.getByText('Late')).toBeAttached()
    await expect(page.getByText('Retry')).toBeAttached()
    await expect.poll(() => service.calls('timeTracking.list')).toHaveLength(4)

    await swipe(page, 'earlier')
    await expect(heading(page, 'Yesterday')).toBeVisible()
    await expect(row(page, 'Late')).toBeInViewport({ ratio: 1 })
    await swipe(page, 'earlier')
    // The day that was refused in advance is now on show, with its own "Retry".
    await button(page, 'Retry').click()
    await expect(row(page, 'Monday')).toBeInViewport({ ratio: 1 })
    await swipe(page, 'later')
    await expect(heading(page, 'Yesterday')).toBeVisible()

    // The button for the day before carries that day's date, so the names count down from 12 while
    // the page goes from the 13th to the 7th.
    for (const day of [12, 11, 10, 9, 8, 7]) await button(page, new RegExp(`October ${day}`)).click()
    await expect(heading(page, /October 7/)).toBeVisible()
    await button(page, 'Today').click()
    await expect(row(page, 'Early')).toBeInViewport({ ratio: 1 })
    await expect(button(page, 'Tomorrow')).toBeDisabled()

    // From 23:00 an hour takes the clock past midnight. The page stays on the 14th, which is now
    // called yesterday, and the 15th can be reached and is empty.
    await page.clock.fastForward('01:00:00')
    await expect(heading(page, 'Yesterday')).toBeVisible()
    await swipe(page, 'later')
    await expect(heading(page, 'Today')).toBeVisible()
    await expect(row(page, 'Early')).toHaveCount(0)
  })

  test('a fling that the browser takes past the next day turns one', async ({ page, service }) => {
    await service.putRecords('timeTracking', [record('Early', at(14, '08:00')), record('Late', at(13, '20:00'))])
    await openAt(page, '15:00')
    await expect(row(page, 'Early')).toBeInViewport({ ratio: 1 })
    // Ten steps of 0.004 seconds end at the moment of release: 320 pixels in 0.04 seconds, with no
    // rest. The speed could carry the days further, but one turn is expected.
    await swipe(page, 'earlier', { pace: 0.004, lasts: 0.04 })
    await expect(heading(page, 'Yesterday')).toBeVisible()
    await expect(row(page, 'Late')).toBeInViewport({ ratio: 1 })
  })

  test('a slide that ends between two days is put right', async ({ page, service }) => {
    await service.putRecords('timeTracking', [record('Late', at(13, '20:00'))])
    await openAt(page, '15:00')
    await button(page, 'Yesterday').click()
    await expect(row(page, 'Late')).toBeInViewport({ ratio: 1 })
    // What a busy browser does when "Today" interrupts a slide.
    await row(page, 'Late').evaluate((element) => {
      let pager = element
      // Climbs from the row to the element that scrolls the days, known by content at least 100
      // screens wide. The overflow is checked as well, because a wide element that does not scroll
      // would ignore the change below.
      while (pager.scrollWidth < 100 * innerWidth || getComputedStyle(pager).overflowX === 'visible')
        pager = pager.parentElement!
      // Far less than the width of a day, and done without a finger or a wheel, so the page has to
      // notice the offset by itself.
      pager.scrollLeft -= 70
    })
    await expect(row(page, 'Late')).toBeInViewport({ ratio: 1 })
  })

  test('a mouse drags the days too, and opens no record by letting go', async ({ page, service }) => {
    await service.putRecords('timeTracking', [record('Early', at(14, '08:00')), record('Late', at(13, '20:00'))])
    await openAt(page, '15:00')
    await row(page, 'Early').hover({ position: { x: 40, y: 30 } })
    const { y = 0 } = (await row(page, 'Early').boundingBox()) ?? {}
    await page.mouse.down()
    // Moves in steps, so that the page sees a drag and not one jump. Going right brings the
    // earlier day.
    await page.mouse.move(200, y + 30, { steps: 8 })
    await page.mouse.up()
    await expect(heading(page, 'Yesterday')).toBeVisible()
    await expect(row(page, 'Late')).toBeInViewport({ ratio: 1 })
    await row(page, 'Late').click()
    await expect(description(page)).toHaveValue('Late')
    // The one read belongs to the click on Late; letting go of the drag over a row must not have
    // opened anything.
    expect(await service.calls('timeTracking.info')).toHaveLength(1)
  })

  test('a single day keeps its rows when it cannot be renewed, and drops those removed elsewhere', async ({
    page,
    service,
  }) => {
    await service.changeFlags({ [SWIPEABLE]: false })
    await service.putRecords('timeTracking', [record('Wiring', at(14, '08:00')), record('Travel', at(14, '09:00'))])
    await openAt(page, '15:00')
    await expect(page.getByText('Total: 01:00:00')).toBeVisible()
    await button(page, 'Yesterday').click()
    await expect(page.getByText('No activity')).toBeVisible()

    // Travel disappears from the service while the page still remembers it. As the next list
    // fails, the old rows stay beside "Retry", and the total drops from two half hours to one once
    // the day is read.
    await service.deleteRecords('timeTracking')
    await service.putRecords('timeTracking', [record('Wiring', at(14, '08:00'))])
    await service.answer({ call: 'timeTracking.list', status: 500 })
    await button(page, 'Today').first().click()
    await expect(button(page, 'Retry')).toBeVisible()
    await expect(row(page, 'Travel')).toBeVisible()
    await button(page, 'Retry').click()
    await expect(page.getByText('Total: 00:30:00')).toBeVisible()
  })
})

test.describe('on a slow device', () => {
  test.use({ timezoneId: zoneAtNoon() })

  test('each press on the arrow turns one whole day', async ({ page, service }) => {
    const days = [1, 2, 3, 4, 5, 6]
    // Replaces the empty service that was set up before the test with a fuller one; the owner of
    // the records is still the user found earlier.
    await service.reset('sample')
    // Puts one record on each of the six days before today, at whole multiples of 24 hours.
    await service.putRecords(
      'timeTracking',
      days.map((day) => record(`Day ${day}`, Date.now() - day * 86_400_000)),
    )
    await signIn(page)
    await openTab(page)
    await expect(page.getByText(/^Total/).first()).toBeAttached()
    // Measured once and before the slowing down: after the first turn the button has another name,
    // so the taps go by place.
    const { x, y, width, height } = (await button(page, 'Yesterday').boundingBox())!
    const browser = await page.context().newCDPSession(page)
    // Makes the processor ten times slower for the page, so that taps and slides can get in each
    // other's way.
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 10 })
    for (const day of days) {
      await page.touchscreen.tap(x + width / 2, y + height / 2)
      // Time for a slide to go on too far.
      await page.waitForTimeout(2000)
      // The whole row has to be in view: a slide that went one day too far, or stopped halfway,
      // would fail here.
      await expect(row(page, `Day ${day}`)).toBeInViewport({ ratio: 1 })
    }
  })
})
