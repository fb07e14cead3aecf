/*
 * Each journey here seeds the sample service, works through the meetings screens as a user would,
 * and then checks both the screen and what the service received or now holds. Before every test
 * the same base data is rebuilt around one running meeting, `visit`, and a test overrides parts of
 * it by putting the record again with other fields. Prepared answers are queued before the press
 * that sets off the call they are for. An absence on the screen is checked after something that
 * proves the screen has come, because such a check also passes on a page still loading.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './kit'
import { button, field, goBack, heading, inHours, openArea, refusal, scrollTo, shown, tab } from './steps'

/**
 * Links, attendees and customers are compared as whole objects in the expectations, so a reference
 * carries these two keys and nothing else.
 */
interface Ref {
  type: string
  id: string
}
interface StoredEvent {
  id: string
  title: string
  starts_at: string
  ends_at: string
  attendees: Ref[]
  links: Ref[]
}

const user = (id: string) => ({ type: 'user', id })
const [me, bob] = [user('me'), user('bob')]
const ann = { type: 'contact', id: 'ann' }
const mill = { type: 'company', id: 'mill' }

/**
 * Both are filled anew before each test, because their times are relative to the present. They are
 * still undefined while the tests are being declared, so the loops further down may use them only
 * inside a test's body.
 */
let meeting: (id: string, title: string, hours: number, fields?: object) => object
let visit: object

test.beforeEach(async ({ service }) => {
  // The `service` fixture has already reset to the sample data by now; this second reset replaces
  // that with the empty set, so that lists and counts hold what the tests put there.
  await service.reset('empty')
  // Makes the signed-in user the one that `me` refers to, as creator and attendee.
  await service.changeUser({ id: me.id })
  // Activity types are still there after the empty reset, and their ids are looked up by name.
  // Were there no such type, the id would be undefined and drop out of the JSON that is sent.
  const kinds = await service.getRecords<{ id: string; name: string }>('activityTypes')
  const activity_type = { type: 'activityType', id: kinds.find(({ name }) => name === 'meeting')?.id }
  // A meeting lasts an hour and a half unless `fields` gives other times. `fields` is spread last,
  // so it replaces any default, the attendees included: `{ attendees: [bob] }` leaves `me` out.
  meeting = (id, title, hours, fields) => {
    const times = { starts_at: inHours(hours), ends_at: inHours(hours + 1.5) }
    return { id, title, activity_type, ...times, creator: me, attendees: [me], ...fields }
  }
  // Began half an hour ago and ends in an hour, so it is running during the test. The company
  // comes first in the links and the contact second.
  visit = meeting('visit', 'Roof visit', -0.5, { location: 'Mill Lane 1', attendees: [me, ann], links: [mill, ann] })
  const address = { line_1: 'Mill Lane 1', postal_code: '9000', city: 'Gent', country: 'BE' }
  await service.putRecords('users', [{ id: 'bob', first_name: 'Bob', last_name: 'Baker' }])
  await service.putRecords('contacts', [{ id: 'ann', first_name: 'Ann', last_name: 'Abel' }])
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill', addresses: [{ type: 'primary', address }] }])
  await service.putRecords('events', [visit])
  await service.putRecords('meetings', [{ id: 'record', event_id: 'visit' }])
})

/**
 * Waits for a button of the detail itself, so that a caller may go straight on to check that
 * something is not there.
 */
async function openVisit(page: Page) {
  await openArea(page, 'Meetings')
  await button(page, /^Roof visit/).click()
  await expect(button(page, 'Edit meeting')).toBeVisible()
}

test('browse into the past; a failed load says so', async ({ page, service }) => {
  // Place 0 is Old 100, 10 hours ago, and place 109 is Old 209, 119 hours ago: the higher the
  // number, the older the meeting. All the numbers have three digits, so no title is the beginning
  // of another.
  const old = Array.from({ length: 110 }, (_, place) => meeting(`o${place}`, `Old ${100 + place}`, -10 - place))
  // Putting records adds them to those present and replaces one with the same id: the visit is
  // still expected in the list below.
  await service.putRecords('events', old)
  // The match limits the failure to a list asked for in descending order, so the first list loads
  // and the Past tab fails. The answer serves one call, which is why Retry then succeeds.
  await service.answer({ call: 'events.list', match: { sort: { order: 'desc' } }, status: 500 })
  await openArea(page, 'Meetings')
  await expect(button(page, /^Roof visit.*Now$/)).toBeVisible()

  await tab(page, 'Past').click()
  await button(page, 'Retry').click()
  await expect(button(page, /^Old 100/)).toBeVisible()
  await expect(button(page, /^Roof visit/)).toBeHidden()
  // The running meeting came with the first page, which is full all the same.
  await scrollTo(page, button(page, /^Old 209/))
})

test('search and filter by colleague', async ({ page, service }) => {
  // Bob's meeting has him alone as creator and attendee, so it belongs to the list only once the
  // filter lets in more than the user's own.
  await service.putRecords('events', [meeting('b', 'Roof check', 30, { creator: bob, attendees: [bob] })])
  await openArea(page, 'Meetings')
  // A list of one pattern demands exactly one matching button, so this also proves that Roof check
  // is absent.
  await expect(button(page, /^Roof/)).toHaveText([/^Roof visit/])
  await button(page, 'Emma Verhaegen').click()
  await button(page, 'Bob Baker').click()
  await expect(button(page, /^Roof check/)).toBeVisible()
  await expect(button(page, /^Roof visit/)).toBeHidden()
  await button(page, 'Cancel').click()
  await expect(button(page, /^Roof/)).toHaveCount(2)
  await page.getByRole('searchbox').fill('visit')
  await expect(button(page, /^Roof/)).toHaveCount(1)

  // Opening a detail and coming back must keep both the filter and the search text; leaving the
  // search below must empty it.
  await button(page, /^Roof visit/).click()
  await goBack(page)
  await expect(button(page, 'Emma Verhaegen')).toBeVisible()
  await expect(page.getByRole('searchbox')).toHaveValue('visit')
  await page.keyboard.press('Escape')
  await button(page, 'Meetings').click()
  await expect(page.getByRole('searchbox')).toHaveValue('')
})

test('plan one, with bad input and a refusal', async ({ page, service }) => {
  await openArea(page, 'Meetings')
  await button(page, 'Add meeting').click()
  await button(page, 'Save').click()
  await expect(shown(page, 'This field is required')).toBeVisible()
  await field(page, 'Title').fill('Kick-off')
  await button(page, /^Location type/).click()
  await page.getByRole('menuitem', { name: 'Company' }).click()
  await button(page, /The Mill$/).click()
  await button(page, /^Location type/).click()
  await expect(page.getByRole('menu')).toBeVisible()
  await page.keyboard.press('Escape')
  await button(page, 'Choose customer').click()
  await button(page, /Ann Abel$/).click()

  // Meant for the first Save. The form has to keep its input after the refusal, so that the next
  // Save can send it again.
  await service.answer(refusal('events.create', 'The room is taken'))
  await button(page, 'Save').click()
  await expect(shown(page, 'The room is taken')).toBeVisible()
  await expect(field(page, 'Title')).toHaveValue('Kick-off')
  // Two quick presses must create one meeting.
  await button(page, 'Save').dblclick()
  await expect(heading(page, 'Kick-off')).toBeVisible()

  // The first call is the refused one and the second the one that was saved; a third would mean
  // that the double click had sent it twice.
  const [, saved, ...more] = await service.calls('events.create')
  expect(more).toEqual([])
  // The place was taken from The Mill, yet the links hold Ann alone: choosing a company's address
  // does not make it the customer. The `s` flag lets the address run over several lines, and both
  // times must be sent in UTC.
  expect(saved?.body).toEqual({
    title: 'Kick-off',
    description: '',
    location: expect.stringMatching(/^Mill Lane 1.*Gent/s),
    starts_at: expect.stringMatching(/:\d\d\+00:00$/),
    ends_at: expect.stringMatching(/:\d\d\+00:00$/),
    activity_type_id: expect.any(String),
    links: [ann],
  })
})

test('an edit leaves alone what was not touched, also a customer that did not load', async ({ page, service }) => {
  await openArea(page, 'Meetings')
  await service.putRecords('companies', [{ id: 'far', name: 'Far Away' }])
  await service.putRecords('events', [{ ...visit, links: [{ type: 'company', id: 'far' }, ann] }])
  // With `times: 0` the failure lasts, so the company can't be loaded at any point of the edit.
  // The detail must offer a retry and not take the customer for a deleted one.
  await service.answer({ call: 'companies.list', status: 500, times: 0 })
  const before = await service.getRecords<StoredEvent>('events')
  await button(page, /^Roof visit/).click()
  await expect(button(page, 'Retry')).toBeVisible()
  await expect(shown(page, 'Deleted customer')).toBeHidden()
  await button(page, 'Edit meeting').click()
  await field(page, 'Title').fill('Gutter visit')
  await button(page, 'Save').click()
  await expect(heading(page, 'Gutter visit')).toBeVisible()
  // Compares the whole record with the one read before the edit, so a lost link to the company or
  // a shifted time fails here too.
  expect(await service.getRecords('events')).toEqual([{ ...before[0], title: 'Gutter visit' }])

  await button(page, 'Edit meeting').click()
  await button(page, 'Delete Meeting').click()
  await button(page, 'Delete').click()
  await expect(shown(page, 'No meetings to show')).toBeVisible()
})

test('change attendees: the choice outlives a new contact and a refusal', async ({ page, service }) => {
  await openArea(page, 'Meetings')
  // An attendee whose record doesn't come stays all the same.
  const unknown = { type: 'contact', id: 'unknown' }
  await service.putRecords('contacts', [{ id: unknown.id, last_name: 'Unknown' }])
  await service.putRecords('events', [{ ...visit, attendees: [me, unknown] }])
  // An empty but successful answer: the contact is simply not among the results, which is another
  // case than a failed load.
  await service.answer({ call: 'contacts.list', body: { data: [] }, status: 200, times: 0 })
  await button(page, /^Roof visit/).click()
  await tab(page, 'Attendees').click()
  await button(page, 'Edit attendees').click()
  // A locator is looked up again at each use, so this one still works after the form for the new
  // contact has covered the list.
  const choice = page.getByRole('checkbox', { name: /Bob Baker/ })
  await choice.click()
  await button(page, 'Create Item').click()
  await field(page, 'Last name').fill('Newman')
  await button(page, 'Save').click()
  await expect(choice).toBeChecked()

  await service.answer(refusal('events.update', 'Bob is on leave'))
  await button(page, 'Save').click()
  await expect(shown(page, 'Bob is on leave')).toBeVisible()
  await button(page, 'Retry').click()
  await expect(shown(page, 'Bob Baker')).toBeVisible()
  // Looks at the last update, the one sent by Retry. Existing attendees keep their order, the
  // unresolved one among them, Bob is added at the end, and no other field of the meeting is sent.
  expect((await service.bodies('events.update')).at(-1)).toEqual({ id: 'visit', attendees: [me, unknown, bob] })
})

test('mark as done, add a report and read it', async ({ page, service }) => {
  await openVisit(page)
  await service.answer(refusal('meetings.complete', 'Not yet'))
  await button(page, 'Mark as done').click()
  await expect(shown(page, 'Not yet')).toBeVisible()
  await button(page, 'Mark as done').click()
  await expect(heading(page, 'Meeting done!')).toBeVisible()

  await button(page, 'Meeting report').click()
  await button(page, 'Save').click()
  // One complaint, not two: the customer is already filled in with The Mill, as the next step
  // shows.
  await expect(shown(page, 'This field is required')).toHaveCount(1)
  await button(page, /^Choose customer.*The Mill$/).click()
  await button(page, /Ann Abel$/).click()
  await field(page, 'Summary').fill('The roof is sound.')
  await button(page, 'Save').click()
  await expect(shown(page, 'Meeting report added')).toBeVisible()
  await expect(button(page, 'Meeting report')).toBeHidden()
  await button(page, 'Continue').click()
  await expect(shown(page, 'Done')).toBeVisible()
  await expect(button(page, 'Mark as done')).toBeHidden()

  await button(page, /^Meeting report: /).click()
  await expect(page.locator('canvas').first()).toContainText('The roof is sound.')
  // Listening starts before the presses, since a download that began earlier would be missed; the
  // promise is awaited after them.
  const download = page.waitForEvent('download')
  await button(page, 'Share').click()
  await page.getByRole('menuitem', { name: 'Download' }).click()
  expect((await download).suggestedFilename()).toMatch(/^\d\d-\d\d-\d{4}\.pdf$/)
  // Removed behind the app's back: on return the detail must have asked again and not show the
  // report it had.
  await service.deleteRecords('meetingReports')
  await button(page, 'Cancel').click()
  await expect(heading(page, 'Roof visit')).toBeVisible()
  await expect(button(page, /^Meeting report: /)).toBeHidden()
})

test('a work order starts from the meeting, with its hours and its place', async ({ page, service }) => {
  await openVisit(page)
  await button(page, 'Add work order').click()
  // The default keeps an empty list from throwing here; the comparison below then fails with a
  // readable difference.
  const [{ starts_at: started_at } = { starts_at: '' }] = await service.getRecords<StoredEvent>('events')
  // The call may arrive some time after the press, hence the poll. The list must match in length
  // as well, so a second draft would fail. The duration is in seconds: 1.5 hours × 3600 = 5400.
  await expect
    .poll(() => service.bodies('workOrders.draft'))
    .toMatchObject([
      {
        customer: mill,
        event_id: 'visit',
        title: 'Roof visit',
        location: 'Mill Lane 1',
        time: [{ user_ids: ['me'], started_at, duration: 5400 }],
      },
    ])
  await expect(button(page, 'Add Item')).toBeVisible()
  await goBack(page)
  await expect(button(page, /Roof visit.*The Mill.*1\.5 hour\s*Draft/)).toBeVisible()
  await expect(button(page, 'Add work order')).toBeHidden()
  await goBack(page)
  await expect(heading(page, 'Meetings')).toBeVisible()
})

test('a work order from the edit form comes after the save, with the new title and the address of the customer', async ({
  page,
  service,
}) => {
  await openVisit(page)
  await button(page, 'Edit meeting').click()
  await field(page, 'Title').fill('Gutter visit')
  await button(page, 'Add work order').click()
  await expect(button(page, 'Add Item')).toBeVisible()
  // No poll is needed, as the work order's own button is already on the screen. The location is
  // now the customer's address as an object, where the detail sends the meeting's own text.
  expect(await service.calls('workOrders.draft')).toMatchObject([
    { body: { title: 'Gutter visit', location: { city: 'Gent' } } },
  ])
  expect(await service.getRecords('events')).toMatchObject([{ title: 'Gutter visit' }])
  // The form has gone too: it does not know of the work order.
  await goBack(page)
  await expect(button(page, /Gutter visit.*Draft/)).toBeVisible()
})

test('delete with work orders: they go only when the meeting has gone', async ({ page, service }) => {
  const time = [{ started_at: inHours(0), duration: 5400, users: [me] }]
  const orders = ['w1', 'w2'].map((id) => ({ id, state: 'draft', title: 'Panels', customer: mill, time }))
  await service.putRecords('workOrders', orders)
  // These links replace the customers of the visit, so The Mill in the button below comes from the
  // work order.
  await service.putRecords('events', [{ ...visit, links: orders.map(({ id }) => ({ type: 'work_order', id })) }])
  await service.answer({ call: 'workOrders.info', status: 500 })
  await openVisit(page)
  await button(page, 'Retry').click()
  await expect(button(page, /Panels.*The Mill.*1\.5 hour\s*Draft/)).toBeVisible()
  await expect(button(page, 'Add work order')).toBeHidden()

  await service.answer(refusal('events.cancel', 'It has been invoiced'))
  await button(page, 'Delete meeting').click()
  await expect(page.getByRole('alertdialog')).toContainText('Delete Roof visit and work orders')
  await button(page, 'Delete both').click()
  await expect(shown(page, 'It has been invoiced')).toBeVisible()
  // The meeting is cancelled first. If that is refused, no work order may have been deleted.
  expect(await service.calls('workOrders.delete')).toEqual([])

  await button(page, 'Delete meeting').click()
  await button(page, 'Delete both').click()
  await expect(shown(page, 'No meetings to show')).toBeVisible()
  // The work orders are deleted after the meeting, so the list may already be on the screen while
  // they are still going.
  await expect.poll(() => service.getRecords('workOrders')).toEqual([])
})

// Each user is paired with a customer of the kind they may not see: contacts with the company,
// companies with the contact.
for (const [sees, customer] of [
  ['contacts', mill],
  ['companies', ann],
] as const)
  test(`who sees ${sees} alone works with a meeting at a ${customer.type}, which keeps its customer`, async ({
    page,
    service,
  }) => {
    await service.changeUser({ permissions: ['calendar', sees] })
    await service.putRecords('workOrders', [{ id: 'w', title: 'Panels', customer: mill }])
    // Neither link is visible to this user, and the edit below must send or leave both as they
    // were.
    const links = [customer, { type: 'work_order', id: 'w' }]
    await service.putRecords('events', [{ ...visit, links }])
    await openVisit(page)
    await expect(shown(page, /customer$/)).toHaveCount(0)
    await button(page, 'Edit meeting').click()
    await field(page, 'Title').fill('Gutter visit')
    await expect(button(page, /customer/)).toHaveCount(0)
    await button(page, 'Save').click()
    await expect(heading(page, 'Gutter visit')).toBeVisible()
    expect(await service.getRecords('events')).toMatchObject([{ title: 'Gutter visit', links }])

    await button(page, 'Meeting report').click()
    await field(page, 'Summary').fill('The gutter leaks.')
    await button(page, 'Save').click()
    await expect(button(page, /^Meeting report: /)).toBeVisible()
    // The report takes over the meeting's customer even though the form could not show it.
    expect(await service.getRecords('meetingReports')).toMatchObject([{ summary: 'The gutter leaks.', customer }])

    await button(page, 'Delete meeting').click()
    // The dialog offers a plain Delete, as this user does not see the linked work order, which
    // must therefore still exist afterwards.
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete', exact: true }).click()
    await expect(shown(page, 'No meetings to show')).toBeVisible()
    expect(await service.getRecords('workOrders')).toHaveLength(1)
  })

test('a report that could be for nobody is not offered', async ({ page, service }) => {
  await service.changeUser({ permissions: ['calendar'] })
  // Without a linked customer, and without the right to contacts or companies to choose one from,
  // a report would have no one to be for.
  await service.putRecords('events', [{ ...visit, links: [] }])
  await openVisit(page)
  await expect(button(page, 'Meeting report')).toBeHidden()
  await button(page, 'Mark as done').click()
  await expect(heading(page, 'Meeting done!')).toBeVisible()
  // The list names every button on the page, so an offer of a report or a work order would fail
  // here.
  await expect(page.getByRole('button')).toHaveText(['Continue'])
})

test('without the calendar the detail does not open', async ({ page, service }) => {
  await service.changeUser({ permissions: ['contacts'] })
  const relates_to = { type: 'meeting', id: 'visit' }
  // The activity of a contact leads to the meeting by a way that does not need the calendar.
  await service.putRecords('history', [{ id: 'h', type: 'meeting', title: 'Roof visit', about: ann, relates_to }])
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  await tab(page, 'Activity').click()
  await button(page, /Roof visit/).click()
  await expect(shown(page, "You don't have access to this feature")).toBeVisible()
  // The app itself must stop before asking the service for the meeting.
  expect(await service.calls('events.info')).toEqual([])
})

test('who neither attends nor sees work orders is offered neither', async ({ page, service }) => {
  await service.changeUser({ permissions: ['calendar', 'contacts', 'companies'] })
  // A contact with the same id as the user. Someone attends only if type and id both agree; by id
  // alone this contact would pass for the user.
  await service.putRecords('contacts', [{ id: me.id, last_name: 'Namesake' }])
  await service.putRecords('events', [{ ...visit, attendees: [bob, { type: 'contact', id: me.id }] }])
  await openVisit(page)
  await expect(button(page, 'Navigate')).toBeVisible()
  await expect(button(page, /Mark as done|Meeting report|Add work order/)).toHaveCount(0)
})

/**
 * The texts that each flag brings to the detail. Under one flag its own texts must appear and
 * those of all the others must be absent, so a text belongs under a single flag.
 */
const shownByFlag: Record<string, readonly string[]> = {
  'mobile.mark-meetings-as-done-and-track-time': ['Mark as done'],
  'mobile.add-meeting-reports': ['Meeting report'],
  'mobile.list-meeting-reports-and-download': ['Created on'],
  'mobile.link-customer-to-meeting': ['Linked customer'],
  'mobile.create-work-order-from-meeting': ['Add work order', 'Delete meeting'],
}

for (const [flag, own] of Object.entries(shownByFlag)) {
  test(`the detail with only ${flag}`, async ({ page, service }) => {
    // Sends every flag explicitly, one true and the others false, so that no default of the
    // service counts.
    await service.changeFlags(Object.fromEntries(Object.keys(shownByFlag).map((name) => [name, name === flag])))
    const reports = ['r1', 'r2'].map((id) => ({ id, event: { type: 'event', id: 'visit' } }))
    await service.putRecords('meetingReports', reports)
    await openVisit(page)
    for (const text of own) await expect(shown(page, text).first()).toBeVisible()
    for (const text of Object.values(shownByFlag).flat()) {
      if (!own.includes(text)) await expect(shown(page, text)).toHaveCount(0)
    }
    // In the contact bar or as a quick option, never as both.
    await expect(button(page, 'Navigate')).toHaveCount(1)
    // The separate meeting record is fetched once for the two flags that need it, and not at all
    // for the other three.
    expect(await service.calls('meetings.info')).toHaveLength(/as-done|link-customer/.test(flag) ? 1 : 0)
  })
}
