/*
 * Checks the day screen that follows signing in: tasks due and events scheduled for a day, and the
 * steps to the days around it. The setup places its records relative to the current date in
 * Brussels, with work today and tomorrow and nothing yesterday. The two halves of a day come from
 * separate calls, so tests let one fail and check what becomes of the other. Flags, clock and
 * prepared answers have to be set before the step that depends on them.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import { setVisibility } from './steps'

/** The day so many days from today, where the browser is. */
function dayIn(days: number) {
  // The Swedish locale writes a date as year-month-day, the form that records use. The time zone
  // matters near midnight: at 23:30 UTC it is already the next day in Brussels.
  const moment = new Date(Date.now() + days * 24 * 3600 * 1000)
  return moment.toLocaleDateString('sv', { timeZone: 'Europe/Brussels' })
}

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })
/**
 * Events are told from tasks by the pair of times in their name.
 */
const rows = (page: Page) => button(page, /\d\d:\d\d - \d\d:\d\d/)

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  const types = await service.getRecords<{ id: string; name: string }>('activityTypes')
  const [me] = await service.getRecords<{ id: string }>('users')
  const assignee = { type: 'user', id: me?.id }
  // Makes an event of half an hour that goes by its id as title. The hour is in UTC and needs two
  // digits to give a valid time; extra fields come last and win over the defaults.
  const event = (id: string, kind: string, day: number, hour: number, fields: object = {}) => ({
    id,
    title: id,
    activity_type: { type: 'activityType', id: types.find(({ name }) => name === kind)?.id },
    starts_at: `${dayIn(day)}T${hour}:00:00+00:00`,
    ends_at: `${dayIn(day)}T${hour}:30:00+00:00`,
    attendees: [assignee],
    ...fields,
  })
  await service.putRecords('contacts', [{ id: 'ann', first_name: 'Ann', last_name: 'Lee' }])
  await service.putRecords('tasks', [
    { id: 'paint', title: 'Paint', description: 'Two coats of white', assignee, due_on: dayIn(0) },
    { id: 'order', title: 'Order lamps', assignee, due_on: dayIn(1) },
  ])
  // Today's events are stored as 14, 11 and 12 o'clock, out of order, so the expected sequence of
  // call, task and meeting shows that the screen sorts them. The event "Slot" points to the task
  // 'paint' and is recognised by that task's description.
  await service.putRecords('events', [
    event('Kick-off', 'meeting', 0, 14),
    event('Ring', 'call', 0, 11, { links: [{ type: 'contact', id: 'ann' }] }),
    event('Slot', 'task', 0, 12, { task: { type: 'todo', id: 'paint' } }),
    event('Site visit', 'meeting', 1, 10),
  ])
  // The call is read after the events are in, and stored again as completed; that is what "Done"
  // stands for below.
  const [call] = await service.getRecords<{ id: string }>('calls')
  await service.putRecords('calls', [{ ...call, completed: true }])
})

for (const fetchesCalls of [true, false])
  test(`the day, the next one and back, ${fetchesCalls ? 'with' : 'without'} the records of calls`, async ({
    page,
    service,
  }) => {
    await service.changeFlags({ 'mobile.calls-list-domain-refactor': fetchesCalls })
    await signIn(page)
    await expect(rows(page)).toContainText(['Call with Ann Lee', 'Two coats of white', 'Kick-off'])
    await expect(button(page, 'Paint')).toBeVisible()
    await expect(page.getByText('Done')).toHaveCount(fetchesCalls ? 1 : 0)
    // With the flag off, the screen must do without the call records altogether, so not even a
    // request is made.
    expect(await service.calls('calls.list')).toHaveLength(fetchesCalls ? 1 : 0)

    await button(page, 'Tomorrow').click()
    await expect(rows(page)).toContainText(['Site visit'])
    await expect(button(page, 'Order lamps')).toBeVisible()
    await expect(button(page, 'Paint')).toHaveCount(0)

    await button(page, 'Today').first().click()
    await expect(rows(page)).toHaveCount(3)
    await button(page, 'Yesterday').click()
    await expect(page.getByText('No due items to show.')).toBeVisible()
    await expect(page.getByText('No scheduled items to show.')).toBeVisible()
  })

test('a half of the day that is refused shows no rows of another, and comes when it is asked for again', async ({
  page,
  service,
}) => {
  await signIn(page)
  // Today has to be complete before the failure is prepared, or today's own request could use it
  // up.
  await expect(rows(page)).toHaveCount(3)
  await service.answer({ call: 'events.list', status: 500, body: {} })
  await button(page, 'Tomorrow').click()
  await expect(button(page, 'Order lamps')).toBeVisible()
  await expect(rows(page)).toHaveCount(0)
  // A failed half must not pass for a day without events.
  await expect(page.getByText('No scheduled items to show.')).toBeHidden()
  await button(page, 'Retry').click()
  await expect(rows(page)).toContainText(['Site visit'])
})

test('a row opens its record, and the way back leads to the same day with its rows, should it not come anew', async ({
  page,
  service,
}) => {
  await signIn(page)
  // The arrows do nothing while a day loads.
  await expect(rows(page)).toHaveCount(3)
  await button(page, 'Tomorrow').click()
  await button(page, /Site visit/).click()
  await expect(button(page, /Site visit/)).toBeHidden()
  // Prepared while the record is open, so it meets the reload on the way back: the tasks fail,
  // while the events stay on the screen.
  await service.answer({ call: 'tasks.list', status: 500, body: {} })
  await page.keyboard.press('Escape')
  await expect(button(page, 'Retry')).toBeVisible()
  await expect(button(page, /Site visit/)).toBeVisible()
})

test('who comes back the next day does not find the day before called "Today"', async ({ page }) => {
  // All rows are over by then: nothing else on the screen changes until the morning.
  const evening = new Date(`${dayIn(0)}T20:00:00+00:00`)
  await page.clock.install({ time: evening })
  await signIn(page)
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible()
  await setVisibility(page, 'hidden')
  // Ten hours after 20:00 UTC is 06:00 UTC, the next date in Brussels too. Setting the time fires
  // no timers, so the return to visible is what has to make the page look at the date again.
  await page.clock.setSystemTime(new Date(evening.getTime() + 10 * 3600 * 1000))
  await setVisibility(page, 'visible')
  await expect(page.getByRole('heading', { name: 'Yesterday' })).toBeVisible()
})
