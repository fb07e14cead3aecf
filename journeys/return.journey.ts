/*
 * Changes records on the service while the user is away from the app, and checks what the app
 * shows on return. Before each test the small account is put on the service, and `changeWhileAway`
 * then changes one record, given by its kind and id. An open form has to keep the typed field and
 * take over the others, and lists and details have to be renewed without losing the chosen
 * colleague or tab.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './kit'
import { mill, putSmallAccount } from './smallAccount'
import {
  button,
  changeWhileAway,
  field,
  inHours,
  loseConnectionBriefly,
  openArea,
  pick,
  press,
  row,
  shown,
  tab,
  zoneAtNoon,
} from './steps'

test.use({ timezoneId: zoneAtNoon() })
test.beforeEach(({ service }) => putSmallAccount(service))

test.describe('coming back to the app, an open form keeps what was typed and shows the rest as it is by now', () => {
  // Returns a check that still waits for its page, so the table of cases can hold it before any
  // page exists.
  const has = (name: string | RegExp, value: string) => (page: Page) => expect(field(page, name)).toHaveValue(value)
  const hasTheMill = (page: Page) => expect(button(page, /The Mill/)).toBeVisible()
  const theirs = { description: 'Theirs' }
  // Each case types in one field and lets a colleague change another, so both rules show in one
  // form. For Ann the first name becomes Typed while `last_name` becomes Maes, and the form must
  // end up with both.
  const cases = [
    [
      'Contacts',
      'Ann',
      'Edit contact',
      'First name',
      'contacts',
      'ann',
      { last_name: 'Maes' },
      has('Last name', 'Maes'),
    ],
    [
      'Companies',
      'The Mill',
      'Edit company',
      'Website',
      'companies',
      'mill',
      { name: 'Mill' },
      has('Company name', 'Mill'),
    ],
    ['Deals', 'Solar', 'Edit deal', 'Title', 'deals', 'roof', { lead: { customer: mill } }, hasTheMill],
    ['Meetings', 'Site', 'Edit meeting', 'Title', 'events', 'visit', theirs, has(/^Add a description/, 'Theirs')],
    ['Calls', 'Call with Ann', 'Edit call', /^Add a description/, 'events', 'ring', { links: [mill] }, hasTheMill],
    ['Tasks', 'Order hooks', 'Edit task', 'Title', 'tasks', 'hooks', theirs, has('Description', 'Theirs')],
  ] as const
  for (const [area, title, edit, name, kind, id, changes, showsThem] of cases)
    test(edit, async ({ page, service }) => {
      await openArea(page, area)
      await row(page, title).click()
      await press(page, edit)
      await field(page, name).fill('Typed')
      await changeWhileAway(page, service, kind, id, changes)
      // The colleague's value comes first because it proves that the form has been renewed. In the
      // other order, Typed could be found before the new data had arrived.
      await showsThem(page)
      await expect(field(page, name)).toHaveValue('Typed')
    })
})

test('a meeting that the user and a colleague have moved is never half of each', async ({ page, service }) => {
  await openArea(page, 'Meetings')
  await row(page, 'Site').click()
  await press(page, 'Edit meeting')
  await press(page, /^End hour/)
  await page.getByRole('spinbutton').first().click()
  await page.keyboard.type('20')
  await press(page, 'Done')
  const times = { starts_at: inHours(-3), ends_at: inHours(-2) }
  // The start is read before the colleague moves the meeting, since the save has to send this one.
  // It relies on the visit being the first event returned.
  const [{ starts_at } = { starts_at: '' }] = await service.getRecords<{ starts_at: string }>('events')
  await changeWhileAway(page, service, 'events', 'visit', { ...times, title: 'Roof visit' })
  await expect(field(page, 'Title')).toHaveValue('Roof visit')
  await press(page, 'Save')
  await expect(button(page, 'Edit meeting')).toBeVisible()
  // The user changed only the end, yet the start goes along, so the colleague's start can't be
  // joined to the user's end. The title is left out because the user never touched it.
  expect(await service.bodies('events.update')).toEqual([{ id: 'visit', starts_at, ends_at: expect.any(String) }])
})

test('coming back to the app, or online, leaves the colleague who was chosen, also nobody', async ({
  page,
  service,
}) => {
  await service.putRecords('tasks', [{ id: 'sweep', title: 'Sweep the yard', due_on: inHours(24).slice(0, 10) }])
  await openArea(page, 'Tasks')
  await pick(page, /^Emma Verhaegen/, 'Unassigned')
  await expect(row(page, 'Sweep')).toBeVisible()
  await changeWhileAway(page, service, 'tasks', 'sweep', { title: 'Rake the yard' })
  await expect(row(page, 'Rake')).toBeVisible()
  // A third title under the same id tells this renewal from the former one, as Rake was already on
  // the screen before the connection was lost.
  await service.putRecords('tasks', [{ id: 'sweep', title: 'Weed the yard', due_on: inHours(24).slice(0, 10) }])
  await loseConnectionBriefly(page)
  await expect(row(page, 'Weed')).toBeVisible()
  await expect(button(page, 'Unassigned')).toBeVisible()
})

test('coming back to the app renews a list and a detail at their place', async ({ page, service }) => {
  await openArea(page, 'Meetings')
  await changeWhileAway(page, service, 'events', 'visit', { title: 'Moved visit' })
  // Pressing the row by its new title proves that the open list was renewed.
  await row(page, 'Moved visit').click()
  await tab(page, 'Attendees').click()
  await changeWhileAway(page, service, 'events', 'visit', { title: 'Moved again' })
  await expect(shown(page, 'Moved again').first()).toBeVisible()
  await expect(tab(page, 'Attendees')).toHaveAttribute('aria-selected', 'true')
})
