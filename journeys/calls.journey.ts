/*
 * Walks through the life of a call in the app: planning, editing, logging, tracking its time, and
 * ringing from a contact or from a planned call. Each test starts with one planned call, named
 * `roof`, its record and its customers. Phone calls are imitated with a set clock and events sent
 * into the page, so durations come out exactly. Many tests make the service fail or hold an answer
 * back, then check both the screen and the requests that arrived.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import {
  button,
  field,
  goBack,
  heading,
  holdBack,
  inHours,
  logCallAs,
  openArea,
  refusal,
  scrollTo,
  setOnline,
  setVisibility,
  shown,
  tab,
  quickAdd,
} from './steps'

/**
 * The id of the signed-in user, which the app sends as organizer and in its filters.
 */
const me = { type: 'user', id: '42' }
const ann = { type: 'contact', id: 'ann' }
const mill = { type: 'company', id: 'mill' }

/** An hour long, from so many hours ago or ahead. */
function callEvent(id: string, hours: number, fields: object = {}) {
  // The app plans calls with this same type and filters its list by it, so these events show up
  // among the calls.
  const kind = { type: 'activityType', id: 'activity-2' }
  // With -0.5 the call began half an hour ago and ends in half an hour, so it is still going on.
  const times = { starts_at: inHours(hours), ends_at: inHours(hours + 1) }
  return { id, title: 'About the roof', activity_type: kind, ...times, attendees: [me], links: [ann], ...fields }
}

/**
 * Matches the beginning, because the row's name goes on with details such as Now or Done.
 */
const annsRow = (page: Page) => button(page, /^Call with Ann Abel/)

/** Confirms the number, leaves the app for a phone call of so many seconds, and comes back, maybe before its end. */
async function phone(page: Page, seconds: number, meanwhile?: () => Promise<void>) {
  // Ringing must open no real window, yet the app still gets one back.
  await page.evaluate(() => void (window.open = () => window))
  await page.getByRole('alertdialog').getByRole('button', { name: 'Call' }).click()
  const report = (state: string) =>
    page.evaluate((detail) => void window.dispatchEvent(new CustomEvent('phonecall', { detail })), state)

  // The app is hidden before dialling is reported, as when the phone's own screen comes up.
  await setVisibility(page, 'hidden')
  const start = Date.now()
  // The clock stands still from here, so the time that the test itself takes does not lengthen the
  // call.
  await page.clock.setFixedTime(start)
  await report('Dialing')
  if (meanwhile) {
    // While the app is used during the call its clock runs again, from the moment at which the
    // call began.
    await page.clock.setSystemTime(start)
    await setVisibility(page, 'visible')
    await meanwhile()
  }
  // The end is reckoned from the start, however long `meanwhile` took: 250 seconds stay 250.
  await page.clock.setFixedTime(start + seconds * 1000)
  await report('Disconnected')
  await page.clock.setSystemTime(start + seconds * 1000)
  await setVisibility(page, 'visible')
}

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
  await service.putRecords('contacts', [
    { id: 'ann', first_name: 'Ann', last_name: 'Abel', telephones: [{ type: 'mobile', number: '+32 470 12 34 56' }] },
  ])
  // The record first: an event that finds none is given one.
  await service.putRecords('calls', [{ id: 'record-of-roof', event_id: 'roof' }])
  // Thirty hours ahead, so it is upcoming. The second customer is there to show which links are
  // kept or passed on.
  await service.putRecords('events', [callEvent('roof', 30, { links: [ann, mill] })])
})

test('plan a call, with a failure on the way', async ({ page, service }) => {
  await openArea(page, 'Calls')
  await button(page, 'Add call').click()
  await button(page, 'Save').click()
  // The description and the customer, which the next steps fill in.
  await expect(shown(page, 'This field is required')).toHaveCount(2)

  await field(page, /Add a description/).fill('Ask for the plans')
  await button(page, /^Choose customer/).click()
  await tab(page, 'Companies').click()
  await button(page, /The Mill/).click()
  await expect(button(page, /^Choose customer.*The Mill/)).toBeVisible()
  // Fails the first save, after which the form must keep its input.
  await service.answer({ call: 'events.create', status: 500 })
  await button(page, 'Save').click()
  await expect(page.getByRole('alert')).toBeVisible()
  // A double click must save once.
  await button(page, 'Save').dblclick()

  await expect(heading(page, 'Call with The Mill')).toBeVisible()
  await expect(shown(page, 'Ask for the plans')).toBeVisible()
  const sent = await service.bodies('events.create')
  // The failed request and a single one for the double click.
  expect(sent).toHaveLength(2)
  // Times go out in UTC on whole minutes. The attendee carries a name, while the link is the bare
  // reference.
  expect(sent[1]).toEqual({
    activity_type_id: 'activity-2',
    title: 'Ask for the plans',
    starts_at: expect.stringMatching(/:00\+00:00$/),
    ends_at: expect.stringMatching(/:00\+00:00$/),
    organizer_id: '42',
    attendee: expect.objectContaining({ ...mill, name: 'The Mill' }),
    links: [mill],
  })
  await goBack(page)
  // No start was chosen, so the call is planned for this moment.
  await expect(button(page, /^Call with The Mill.*Now/)).toBeVisible()
})

test('an edit keeps what the form does not show, and a deletion leads back to the list', async ({ page, service }) => {
  // The whole record, to compare with after the edit.
  const [before] = await service.getRecords<object>('events')
  await openArea(page, 'Calls')
  await annsRow(page).click()
  await button(page, 'Edit call').click()
  await expect(field(page, /Add a description/)).toHaveValue('About the roof')
  await field(page, /Add a description/).fill('About the gutter')
  await button(page, 'Save').click()
  // The details come back once the save is through; reading the service sooner could give the old
  // record.
  await expect(button(page, 'Mark as done')).toBeVisible()
  // Apart from the title all stays equal, including the link to the company and the attendees.
  expect(await service.getRecords('events')).toEqual([{ ...before, title: 'About the gutter' }])

  await button(page, 'Edit call').click()
  await button(page, 'Delete Call').click()
  await expect(page.getByRole('alertdialog')).toContainText("Delete 'Call with Ann Abel'")
  await button(page, 'Delete').click()
  await expect(shown(page, 'No calls to show')).toBeVisible()
  await expect(button(page, 'Add some calls')).toBeVisible()
})

test('log a call, refused and then accepted, and plan the next one', async ({ page, service }) => {
  await openArea(page, 'Calls')
  await annsRow(page).click()
  await button(page, 'Mark as done').click()
  await field(page, 'Summary').fill('She wants a quotation')
  // No outcome has been chosen yet, so the form itself stops this save and nothing is sent.
  await button(page, 'Save').click()
  await expect(shown(page, 'This field is required')).toBeVisible()

  await service.answer(refusal('calls.complete', 'Try again later'))
  await logCallAs(page, 'Reached')
  await expect(shown(page, 'Try again later')).toBeVisible()
  await button(page, 'Save').click()
  await expect(heading(page, 'Call done!')).toBeVisible()
  const body = { event_id: 'roof', outcome_id: 'outcome-1', outcome_summary: 'She wants a quotation' }
  // One refused and one accepted request with the same content: the refusal lost neither the
  // outcome nor the summary.
  expect(await service.bodies('calls.complete')).toEqual([body, body])

  await button(page, 'Follow-up action').click()
  // Looked up inside the dialog and by its exact name, since other names on the screen contain the
  // word Call too.
  await page.getByRole('dialog').getByRole('button', { name: 'Call', exact: true }).click()
  await expect(field(page, /Add a description/)).toHaveValue('About the roof')
  await button(page, 'Save').click()
  await expect(shown(page, 'Follow-up item added')).toBeVisible()
  // Ann is passed on to the follow-up, but the company that was linked as well is not.
  expect(await service.bodies('events.create')).toMatchObject([{ links: [ann], organizer_id: '42' }])

  // Back leads to the call, and not to logging it once more.
  await page.keyboard.press('Escape')
  await expect(button(page, 'Track time')).toBeVisible()
  for (const text of ['Reached', 'She wants a quotation']) await expect(shown(page, text)).toBeVisible()
})

test('a save that answers under the no-internet screen neither takes it away nor makes it stay', async ({
  page,
  service,
}) => {
  const notice = heading(page, 'No internet connection')
  await openArea(page, 'Calls')
  await annsRow(page).click()
  await button(page, 'Mark as done').click()
  // The connection drops while the save is under way, and the request goes on once the notice is
  // up. Its answer therefore arrives beneath the notice.
  await page.route('**/api/calls.complete', async (route) => {
    await setOnline(page, false)
    await expect(notice).toBeVisible()
    await route.continue()
  })
  // Set up before the save, so that neither answer slips by. The record is fetched again after the
  // save, which shows that the app has dealt with the answer.
  const renewal = page.waitForResponse('**/api/calls.complete').then(() => page.waitForResponse('**/api/calls.info'))
  await logCallAs(page, 'Reached')
  await renewal
  await expect(notice).toBeVisible()
  await setOnline(page, true)
  await expect(heading(page, 'Call done!')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(button(page, 'Track time')).toBeVisible()
  // Coming back online must not send the save a second time.
  expect(await service.calls('calls.complete')).toHaveLength(1)
})

test('track time on a call that is done, change it and delete it', async ({ page, service }) => {
  // The same id as in the setup, so the record is replaced by one that is done.
  await service.putRecords('calls', [{ id: 'record-of-roof', event_id: 'roof', completed: true }])
  await openArea(page, 'Calls')
  await annsRow(page).click()
  await button(page, 'Track time').click()
  await expect(field(page, 'Description')).toHaveValue('Call with Ann Abel')
  await button(page, 'Save').click()
  // The proposed time is the planned length of the call, one hour.
  await expect(shown(page, '01:00:00')).toBeVisible()
  await expect(button(page, 'Track time')).toHaveCount(0)

  await button(page, 'Edit: Timetracking').click()
  await field(page, 'Description').fill('')
  // The hour field keeps its 1, so the total is 75 minutes, or 4500 seconds.
  await field(page, 'Duration: minutes').fill('15')
  await button(page, 'Save').click()
  await expect(shown(page, '01:15:00')).toBeVisible()
  // An emptied description is sent as null, not as an empty text.
  expect(await service.bodies('timeTracking.update')).toMatchObject([
    { description: null, started_at: expect.any(String), duration: 4500 },
  ])

  await button(page, 'Edit: Timetracking').click()
  await button(page, 'Delete time tracking').click()
  await button(page, 'Delete').click()
  // With its time gone the call offers tracking again.
  await expect(button(page, 'Track time')).toBeVisible()
  expect(await service.getRecords('timeTracking')).toEqual([])
})

test('a phone call from a contact is followed, logged once, and its time is tracked', async ({ page, service }) => {
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  await button(page, 'Call').click()
  // 250 seconds are 4 minutes and 10 seconds.
  await phone(page, 250)
  await expect(shown(page, 'Call ended after 4 minutes and 10 seconds.')).toBeVisible()
  await button(page, 'Log call').click()

  // Logging takes two requests here, one that creates the call and one that completes it. Only the
  // second fails.
  await service.answer({ call: 'calls.complete', status: 500 })
  await logCallAs(page, 'Reached')
  await expect(page.getByRole('alert')).toBeVisible()
  // The completed call cannot be fetched afterwards, which must not hide that the logging itself
  // succeeded.
  await service.answer({ call: 'calls.info', status: 500, times: 2 })
  await button(page, 'Save').click()
  await expect(heading(page, 'Call done!')).toBeVisible()
  // One creation for two saves: the second save went on with the call that the first had made.
  expect(await service.bodies('events.create')).toMatchObject([{ title: 'Call with Ann Abel', links: [ann] }])
  // No summary was typed, so none is sent.
  expect((await service.bodies('calls.complete'))[1]).toEqual({
    event_id: expect.any(String),
    outcome_id: 'outcome-1',
  })

  // Fetches the call whose renewal failed above.
  await button(page, 'Retry').click()
  await button(page, 'Add time tracking').click()
  await button(page, 'Save').click()
  await expect(heading(page, 'Timetracking added!')).toBeVisible()
  await button(page, 'Continue').click()
  await expect(heading(page, 'Call with Ann Abel')).toBeVisible()
  // The tracked time is that of the phone call, not a planned hour.
  await expect(shown(page, '00:04:10')).toBeVisible()
})

test('a phone call belongs to the planned call only when it was rung from there', async ({ page, service }) => {
  await openArea(page, 'Calls')
  await annsRow(page).click()
  await tab(page, 'Attendees').click()
  // Leads from the planned call to Ann's own page, so the next phone call is rung from the
  // contact.
  await button(page, /Ann Abel$/).click()
  await expect(heading(page, 'Ann Abel')).toBeVisible()
  await button(page, 'Call').click()
  await phone(page, 900)
  // 900 seconds are 15 minutes. The app asks what to do with this call and does not take it for
  // the planned one.
  await expect(page.getByRole('alertdialog')).toContainText("You've called for 15 minutes and 0 seconds.")
  await button(page, 'Cancel').click()

  await goBack(page)
  await tab(page, 'Details').click()
  // Rung from the planned call this time, so the log opens at once and without a question.
  await button(page, 'Call').click()
  await phone(page, 30)
  await expect(heading(page, 'Log call')).toBeVisible()
  await expect(page.getByText('Call ended after')).toHaveCount(0)
  await logCallAs(page, 'No answer')
  await button(page, 'Continue').click()
  await expect(button(page, 'Track time')).toBeVisible()
  // Neither phone call made a new event: the first was dismissed and the second was logged on the
  // planned call.
  expect(await service.calls('events.create')).toEqual([])
  await goBack(page)
  await expect(button(page, /^Call with Ann Abel.*Done/)).toBeVisible()
})

test('a planned call that is logged while talking is logged once, with the times of the phone call', async ({
  page,
  service,
}) => {
  await openArea(page, 'Calls')
  await annsRow(page).click()
  await button(page, 'Call').click()
  // The save stays unanswered until `letSave` is called, after the phone call has ended.
  const letSave = await holdBack(page, 'calls.complete')
  await phone(page, 250, async () => {
    await button(page, 'Mark as done').click()
    await field(page, 'Summary').fill('Wants slate')
    await logCallAs(page, 'Reached')
    // While the save is under way it cannot be sent again.
    await expect(button(page, 'Save')).toBeDisabled()
  })
  letSave()
  await button(page, 'Add time tracking').click()
  await button(page, 'Save').click()
  await button(page, 'Continue').click()
  // The save was sent before the call ended, and yet its time runs to the end: 250 seconds.
  await expect(shown(page, '00:04:10')).toBeVisible()
  expect(await service.bodies('calls.complete')).toMatchObject([{ event_id: 'roof', outcome_summary: 'Wants slate' }])
  expect(await service.calls('events.create')).toEqual([])
})

test('a save that answers while a call is being logged leaves the log as it is', async ({ page }) => {
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  await button(page, 'Call').click()
  // Holds the meeting's save, so that its answer comes while the log lies over its form.
  const letSave = await holdBack(page, 'events.create')
  await phone(page, 60, async () => {
    await tab(page, 'Dashboard').click()
    await quickAdd(page, 'Meeting')
    await field(page, 'Title').fill('Typed on the phone')
    await button(page, 'Save').click()
  })
  await button(page, 'Log call').click()
  await field(page, 'Summary').fill('Wants slate')
  // Released after the summary is typed, to see whether the answer disturbs the open log.
  letSave()
  // The form below has gone.
  await expect(page.getByLabel('Title')).toHaveCount(0)
  await logCallAs(page, 'Reached')
  await button(page, 'Continue').click()
  await expect(shown(page, 'Wants slate')).toBeVisible()
  await goBack(page)
  // Going back from the logged call leads to the meeting that was saved meanwhile.
  await expect(heading(page, 'Typed on the phone')).toBeVisible()
})

test('time on a call that nobody answered starts from nothing, not from the planned hour', async ({
  page,
  service,
}) => {
  await openArea(page, 'Calls')
  await annsRow(page).click()
  await button(page, 'Call').click()
  // Nobody answered, so the call lasts no time at all.
  await phone(page, 0)
  await logCallAs(page, 'No answer')
  await button(page, 'Add time tracking').click()
  await button(page, 'Save').click()
  // Had the planned hour been proposed, this save would have gone through.
  await expect(shown(page, 'The duration must be bigger than 0 seconds')).toBeVisible()
  await field(page, 'Duration: minutes').fill('2')
  await button(page, 'Save').click()
  await expect(heading(page, 'Timetracking added!')).toBeVisible()
  // Two minutes are 120 seconds.
  expect(await service.getRecords('timeTracking')).toMatchObject([{ duration: 120 }])
})

test('a form that is open when a phone call ends outlives the logging and its follow-up', async ({ page, service }) => {
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  await button(page, 'Call').click()
  // The meeting's form is left open and unsaved when the call ends.
  await phone(page, 900, async () => {
    await tab(page, 'Dashboard').click()
    await button(page, 'Add item').click()
    await button(page, 'Meeting').click()
    await field(page, 'Title').fill('Typed on the phone')
  })
  await button(page, 'Log call').click()
  await logCallAs(page, 'Reached')
  await button(page, 'Follow-up action').click()
  await button(page, 'Meeting').click()
  // The follow-up takes its description from the title of the phone call.
  await expect(field(page, /Add a description/)).toHaveValue('Call with Ann Abel')
  await field(page, 'Title').fill('Follow-up')
  await button(page, 'Save').click()
  await button(page, 'Continue').click()

  // This button belongs to the first meeting's form, which lay under the log and the follow-up all
  // the while.
  await button(page, 'Save').click()
  await expect(heading(page, 'Typed on the phone')).toBeVisible()
  // The first creation is the phone call itself, so it is skipped. The empty description shows
  // that nothing of the follow-up got into the older form.
  expect((await service.bodies('events.create')).slice(1)).toMatchObject([
    { title: 'Follow-up' },
    { title: 'Typed on the phone', description: '' },
  ])
})

test('a press on a call that could not be renewed asks for it again, and a customer who did not come is told', async ({
  page,
  service,
}) => {
  await openArea(page, 'Calls')
  await expect(annsRow(page)).toBeVisible()
  // The list has the call already, but fetching it by itself fails when it is opened.
  await service.answer({ call: 'events.info', status: 500 })
  await annsRow(page).click()
  await expect(button(page, 'Retry')).toBeVisible()

  // The call's time is another matter: nothing else waits for it.
  await service.answer({ call: 'timeTracking.list', match: { filter: { subject: { id: 'roof' } } }, hold: true })
  await button(page, 'Mark as done').click()
  // The form opens although the answer about the call's time is still held.
  await expect(button(page, 'Cancel')).toBeVisible()
  await service.putRecords('contacts', [{ id: 'far', last_name: 'Far' }])
  // Replaces the call by one with a customer whom the app has not met yet.
  await service.putRecords('events', [callEvent('roof', 30, { links: [{ type: 'contact', id: 'far' }] })])
  // The customer's own request fails once, so the call is known while its name is not.
  await service.answer({ call: 'contacts.list', match: { filter: { ids: ['far'] } }, status: 500 })
  await button(page, 'Cancel').click()
  await button(page, 'Retry').click()
  // Far can stand here only once both the changed call and the new contact have come.
  await expect(heading(page, 'Call with Far')).toBeVisible()
})

test("a colleague's call opens from the dashboard, after a failure, and is not the user's to log", async ({
  page,
  service,
}) => {
  await service.putRecords('users', [{ id: 'bob', first_name: 'Bob', last_name: 'Baes' }])
  // A contact who has the user's id stands first, and is no organizer.
  const attendees = [{ type: 'contact', id: me.id }, { type: 'user', id: 'bob' }, me]
  await service.putRecords('contacts', [{ id: me.id, last_name: 'Namesake' }])
  // It is going on now, so the dashboard shows it. Bob is the first attendee of type user and so
  // the organizer, ahead of the signed-in user.
  await service.putRecords('events', [callEvent('roof', -0.5, { attendees })])
  // An answer without content counts as a failure too, even with status 200.
  await service.answer({ call: 'calls.info', status: 200, body: {} })
  // Set before signing in, so that the app starts with it.
  await service.changeFlags({ 'mobile.calls-list-domain-refactor': false })
  await signIn(page)
  await button(page, /Call with Ann Abel/).click()
  await button(page, 'Retry').click()
  // Shows that the details have loaded; the missing button below would prove nothing on an empty
  // screen.
  await expect(button(page, 'Text')).toBeVisible()
  await expect(button(page, 'Mark as done')).toHaveCount(0)
  await tab(page, 'Attendees').click()
  await expect(shown(page, 'Bob Baes')).toBeVisible()
})

for (const listsRecords of [true, false]) {
  test(`250 past calls with a failing third page, ${listsRecords ? 'with' : 'without'} call records`, async ({
    page,
    service,
  }) => {
    // The same list has to work with the flag on and off; the expectations below differ only where
    // call records matter.
    await service.changeFlags({ 'mobile.calls-list-domain-refactor': listsRecords })
    // The first is still going on: it is upcoming, and must not make the first page look like the last.
    const past = Array.from({ length: 249 }, (_, n) => callEvent(`past-${n}`, -0.5 - n))
    await service.putRecords('calls', [{ id: 'record-of-oldest', event_id: 'oldest', completed: true }])
    // With pages of 100, the 250 calls make 100, 100 and 50. The oldest, 300 hours back, closes
    // the third page, and its other customer makes it easy to find.
    await service.putRecords('events', [...past, callEvent('oldest', -300, { links: [mill] })])
    await service.answer({ call: 'events.list', match: { page: { number: 3 } }, status: 500 })
    await openArea(page, 'Calls')
    await expect(button(page, /^Call with Ann Abel.*Now/)).toBeVisible()
    await tab(page, 'Past').click()
    // The call that is still going on belongs to the other tab.
    await expect(annsRow(page).first()).not.toContainText('Now')

    // By text: among hundreds of rows, a search by role takes longer than a step of scrolling waits.
    await scrollTo(page, shown(page, 'Retry'))
    // The line that says so has taken the place of the last row, which is a step further now.
    await scrollTo(page, shown(page, 'Call with Ann Abel').last())
    await shown(page, 'Retry').click()
    await scrollTo(page, shown(page, 'Call with The Mill'))
    // Done comes from the call record, so without the records the same call shows no mark.
    await expect(button(page, /^Call with The Mill/).getByText('Done')).toHaveCount(listsRecords ? 1 : 0)

    const third = { page: { size: 100, number: 3 } }
    // The last request is the repeated third page. Spreading `false` adds nothing, so `include` is
    // expected only with the flag on.
    expect((await service.bodies('events.list')).at(-1)).toEqual({
      ...third,
      filter: { activity_type_id: 'activity-2', starts_before: expect.any(String), user_id: '42' },
      sort: { field: 'starts_at', order: 'desc' },
      ...(listsRecords && { include: 'links' }),
    })
    const records = {
      ...third,
      filter: { scheduled_before: expect.any(String), user_id: '42' },
      sort: { field: 'scheduled_at', order: 'desc' },
    }
    // With the flag off no such request was made, and the last of an empty list is undefined.
    expect((await service.bodies('calls.list')).at(-1)).toEqual(listsRecords ? records : undefined)
  })
}
