/*
 * Checks edits made while linked records are missing, late or changed by somebody else. A small
 * account is stored before each test, and a colleague's work is imitated by writing to the service
 * directly, before or after a form is opened. The expectations look mostly at request bodies and
 * stored records, because the point is what a save sends and what it leaves alone. When a change
 * is meant to arrive behind an open form, it has to come after the step that opens it.
 */
import type { Page } from '@playwright/test'
import { expect, type SampleService, test } from './kit'
import { ann, me, mill, putSmallAccount } from './smallAccount'
import { button, field, heading, openArea, pick, press, row, save, shown, tab, zoneAtNoon } from './steps'

test.use({ timezoneId: zoneAtNoon() })
test.beforeEach(({ service }) => putSmallAccount(service))

/** What a colleague does. */
async function change(service: SampleService, kind: string, id: string, fields: object) {
  const stored = (await service.getRecords<{ id: string }>(kind)).find((record) => record.id === id)
  await service.putRecords(kind, [{ ...stored, id, ...fields }])
}

/**
 * Ends in the open form. The opener is the name of the button on the detail, which differs by
 * area.
 */
async function edit(page: Page, area: string, title: string, opener: string) {
  await openArea(page, area)
  await row(page, title).click()
  await press(page, opener)
}

test('a deal whose customer was deleted can be changed, and gets another one', async ({ page, service }) => {
  await change(service, 'deals', 'roof', { lead: null })
  await edit(page, 'Deals', 'Solar roof', 'Edit deal')
  await field(page, 'Title').fill('Flat roof')
  await save(page)
  await expect(heading(page, 'Flat roof')).toBeVisible()
  await press(page, 'Edit deal')
  await press(page, /^Choose customer/)
  await press(page, /Ann Abel/)
  await save(page)
  await expect(shown(page, 'Ann Abel').first()).toBeVisible()
  // Each update names the deal and the one field that was changed, so the missing customer is not
  // sent along with the new title.
  expect(await service.bodies('deals.update')).toEqual([
    { id: 'roof', title: 'Flat roof' },
    { id: 'roof', lead: { customer: ann } },
  ])
})

test.describe('a task gets a project', () => {
  const project = { type: 'project', id: 'oven' }
  test.beforeEach(async ({ service }) => {
    await service.putRecords('projects', [{ id: project.id, title: 'New oven', status: 'active', customer: mill }])
    // Takes away the task's deal, so that its form offers the choice of a project or deal.
    await change(service, 'tasks', 'hooks', { deal: null })
  })

  async function saveWithProject(page: Page) {
    await edit(page, 'Tasks', 'Order hooks', 'Edit task')
    // The project belongs to The Mill, so the customer is changed before the project is picked.
    await press(page, 'Ann Abel')
    await tab(page, 'Companies').click()
    await press(page, /The Mill/)
    await pick(page, /^Choose project or deal/, 'New oven')
    await save(page)
  }

  test('before its phases have come: "Save" waits for them', async ({ page, service }) => {
    await service.putRecords('milestones', [{ id: 'fitting', name: 'Fitting', status: 'open', project }])
    // Three seconds keep the phases away until after "Save" has been pressed.
    await service.answer({ call: 'milestones.list', delay: 3000, times: 0 })
    await saveWithProject(page)
    await expect(button(page, 'Edit task')).toBeVisible()
    // The task holds no project of its own: the choice is stored as the id of the open phase,
    // which is why saving can't go ahead without the phases. The deal is sent as null because a
    // project takes its place.
    expect(await service.bodies('tasks.update')).toEqual([
      { id: 'hooks', customer: mill, deal_id: null, milestone_id: 'fitting' },
    ])
  })

  test('whose phases are all closed', async ({ page, service }) => {
    await service.putRecords('milestones', [{ id: 'fitting', name: 'Fitting', status: 'closed', project }])
    await saveWithProject(page)
    // The second when they hadn't come yet.
    await expect(shown(page, /^This field is required$|no open phases/)).toBeVisible()
    // Whichever message is shown, a task without an open phase must not be sent.
    expect(await service.bodies('tasks.update')).toEqual([])
  })
})

test("a colleague's link stays when the function at another company is changed", async ({ page, service }) => {
  await service.putRecords('companies', [{ id: 'bakery', name: 'Bakery Maes' }])
  await edit(page, 'Contacts', 'Ann Abel', 'Edit contact')
  const elsewhere = { company: { type: 'company', id: 'bakery' }, position: 'Buyer', decision_maker: false }
  // Arrives while the form is open on the older links. Saving has to start from the links as they
  // are now: sending the form's copy would delete the bakery.
  await change(service, 'contacts', ann.id, { companies: [{ company: mill }, elsewhere] })
  await field(page, 'Function').fill('Owner')
  await save(page)
  await expect(button(page, 'Edit contact')).toBeVisible()
  // The colleague's link is there unchanged, and the edited one follows it.
  expect(await service.getRecords('contacts')).toMatchObject([
    { companies: [elsewhere, { company: mill, position: 'Owner' }] },
  ])
})

test('a work order from the form is for the customer that was just chosen', async ({ page, service }) => {
  await edit(page, 'Meetings', 'Site visit', 'Edit meeting')
  await press(page, /Ann Abel/)
  await tab(page, 'Companies').click()
  await press(page, /The Mill/)
  await press(page, 'Add work order')
  // Nothing has been saved at this point, so the draft must take its customer from the form and
  // not from the stored meeting, which still names the contact.
  await expect.poll(() => service.bodies('workOrders.draft')).toMatchObject([{ customer: mill }])
})

test('somebody who has been deleted keeps nobody out of a meeting', async ({ page, service }) => {
  const gone = { type: 'user', id: 'gone' }
  const bob = { type: 'user', id: 'bob' }
  await service.putRecords('users', [{ id: bob.id, first_name: 'Bob', last_name: 'Baker' }])
  // The deleted user is both an attendee and the creator, and no user record exists for that id.
  await change(service, 'events', 'visit', { attendees: [me, gone], creator: gone })
  await openArea(page, 'Meetings')
  await row(page, 'Site visit').click()
  await tab(page, 'Attendees').click()
  await press(page, 'Edit attendees')
  await page.getByRole('checkbox', { name: /Bob Baker/ }).click()
  await save(page)
  await expect(shown(page, 'Bob Baker')).toBeVisible()
  // Saving adds the new attendee and drops the one who can't be found, while the signed-in user
  // stays.
  expect(await service.getRecords('events')).toContainEqual(expect.objectContaining({ attendees: [me, bob] }))
})
