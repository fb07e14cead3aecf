/*
 * Follows records from screen to screen: those just made by quick add, and those opened from a
 * dashboard row, a history card or a follow-up. Each test starts from the small account, which
 * holds Ann Abel, The Mill, the task Order hooks and the deal Solar roof. A heading or a button
 * that belongs to the expected screen serves as proof of arrival. Going back is done with Escape
 * in some places and with `goBack` in others.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import { ann, putSmallAccount } from './smallAccount'
import {
  button,
  field,
  goBack,
  heading,
  inHours,
  logCallAs,
  openArea,
  pick,
  press,
  quickAdd,
  row,
  save,
  shown,
  tab,
  zoneAtNoon,
} from './steps'

/** What one area opens in another, and the way back from it. */

test.use({ timezoneId: zoneAtNoon() })
test.beforeEach(({ service }) => putSmallAccount(service))

const escape = (page: Page) => page.keyboard.press('Escape')

test('what is made by quick add opens, and back leads past its form to the dashboard or the menu', async ({ page }) => {
  const chooseAnn = () => pick(page, /^Choose customer/, /Ann Abel$/)
  // `below` is the heading that one step back from the new record must show: the dashboard for a
  // meeting, call or task, and the menu for the others. `more` is a function because it can only
  // fill in fields once the form is open.
  const entries: [kind: string, below: string, typedIn: string | RegExp, more?: () => Promise<unknown>][] = [
    ['Contact', 'More', 'Last name'],
    ['Company', 'More', /name/i],
    ['Meeting', 'Dashboard', 'Title'],
    ['Call', 'Dashboard', /Add a description/, chooseAnn],
    ['Task', 'Dashboard', 'Title', () => pick(page, /^Work type/, 'Repair')],
    ['Deal', 'More', 'Title', () => chooseAnn().then(() => field(page, 'Amount').fill('900'))],
  ]
  await signIn(page)
  for (const [kind, below, typedIn, more] of entries) {
    // The round before may have ended in the menu, so each one sets out from the dashboard again.
    await tab(page, 'Dashboard').click()
    await quickAdd(page, kind)
    await field(page, typedIn).fill(`New ${kind}`)
    await more?.()
    await save(page)
    await expect(button(page, `Edit ${kind.toLowerCase()}`)).toBeVisible()
    await expect(shown(page, `New ${kind}`).last()).toBeVisible()
    // A single Escape has to skip the form. If the form were still in between, the heading below
    // would not show.
    await escape(page)
    await expect(heading(page, below)).toBeVisible()
  }
  // The day has caught up with what was planned.
  await tab(page, 'Dashboard').click()
  await expect(button(page, /New Meeting/)).toBeVisible()
  await expect(button(page, /New Task/)).toBeVisible()
})

test(
  'a new deal lies on top of what the menu shows, and the tab that it was made in keeps its place',
  { tag: '@phones' },
  async ({ page }) => {
    // A task is left open here, so that there is a known screen for the new deal to lie on.
    await openArea(page, 'Tasks')
    await press(page, /^Order hooks/)
    await expect(button(page, 'Edit task')).toBeVisible()
    await tab(page, 'Search').click()
    await press(page, 'The Mill')
    await tab(page, 'Deals').click()
    await press(page, 'Add deal')
    await field(page, 'Title').fill('New sails')
    await field(page, 'Amount').fill('900')
    await save(page)
    await expect(button(page, 'Edit deal')).toBeVisible()
    // The deal was made from the company in Search, yet back uncovers the task, because the deal
    // was opened on top of the menu's screens.
    await goBack(page)
    await expect(button(page, 'Edit task')).toBeVisible()
    await tab(page, 'Search').click()
    // Search still stands at the company with its deals open, and the list there has taken in the
    // new one.
    await expect(button(page, /New sails/)).toBeVisible()
    await expect(heading(page, 'The Mill')).toBeVisible()
  },
)

test('each row of the dashboard opens its record, and leads on from there and back', async ({ page }) => {
  await signIn(page)
  const rows = [
    [/Site visit/, 'Edit meeting'],
    [/Call with Ann Abel/, 'Edit call'],
    [/The long ones/, 'Edit task'],
  ] as const
  for (const [name, proof] of rows) {
    await press(page, name)
    await expect(button(page, proof)).toBeVisible()
    await goBack(page)
  }

  // Nothing is closed between these steps, so the screens pile up for the way back below.
  const chain = [
    [/Order hooks/, 'Order hooks'],
    [/Ann Abel/, 'Ann Abel'],
    [/^The Mill/, 'The Mill'],
  ] as const
  for (const [name, title] of chain) {
    await press(page, name)
    await expect(heading(page, title)).toBeVisible()
  }
  await press(page, /Ann Abel/)
  await tab(page, 'Deals').click()
  await press(page, /Solar roof/)
  await expect(button(page, 'Edit deal')).toBeVisible()
  // Back retraces the way step by step. Ann comes twice, once opened from the company and once
  // from the task, and choosing her Deals tab counts as no step of its own.
  for (const title of ['Ann Abel', 'The Mill', 'Ann Abel', 'Order hooks', 'Dashboard']) {
    await escape(page)
    await expect(heading(page, title)).toBeVisible()
  }
})

test('each kind of activity card opens its record, and back leads to the history', async ({ page, service }) => {
  const cards = [
    ['call', 'ring', 'Edit call'],
    ['meeting', 'visit', 'Edit meeting'],
    ['todo', 'hooks', 'Edit task'],
    ['company', 'mill', 'Edit company'],
    ['deal', 'roof', 'Edit deal'],
    ['invoice', 'invoice', 'Mark as paid'],
    ['timeTracking', 'wiring', 'Delete time tracking'],
  ] as const
  // The entries are all notes about Ann and differ only in id, title and related record, so that
  // record alone decides what opens.
  const entry = { type: 'note', about: ann, recorded_at: inHours(-1) }
  await service.putRecords(
    'history',
    cards.map(([type, id]) => ({ ...entry, id, title: `About ${type}`, relates_to: { type, id } })),
  )
  await openArea(page, 'Contacts')
  await row(page, 'Ann Abel').click()
  await tab(page, 'Activity').click()
  for (const [type, , proof] of cards) {
    await press(page, new RegExp(`About ${type}`))
    await expect(button(page, proof)).toBeVisible()
    await escape(page)
    // The next round presses a card in this same list, so back must return to the Activity tab as
    // well as to the contact.
    await expect(tab(page, 'Activity')).toHaveAttribute('aria-selected', 'true')
  }
})

for (const [kind, records] of [
  ['Meeting', 'events'],
  ['Task', 'tasks'],
] as const)
  test(`a call is followed up by a ${kind.toLowerCase()} that starts from it`, async ({ page, service }) => {
    // The button is sought inside the dialog and by its exact name, so that one with a similar
    // name elsewhere on the page isn't pressed.
    const followUp = async () => {
      await press(page, 'Follow-up action')
      await page.getByRole('dialog').getByRole('button', { name: kind, exact: true }).click()
    }
    await signIn(page)
    await press(page, /Call with Ann Abel/)
    await press(page, 'Mark as done')
    await logCallAs(page, 'Reached')
    await followUp()
    await expect(field(page, 'Title')).toBeVisible()
    // A cancelled follow-up must leave the call ready for another one.
    await press(page, 'Cancel')
    await followUp()
    await field(page, 'Title').fill('Bring samples')
    if (kind === 'Task') await pick(page, /^Work type/, 'Repair')
    await save(page)
    await expect(shown(page, 'Follow-up item added')).toBeVisible()
    await press(page, 'Continue')
    await expect(heading(page, 'Call with Ann Abel')).toBeVisible()
    await goBack(page)
    await expect(heading(page, 'Dashboard')).toBeVisible()

    // The small account has events and tasks of its own, so the new record is found by its title.
    // A task takes over the call's customer and a meeting its description, and the match allows
    // only one such record.
    const made = (await service.getRecords<{ title: string }>(records)).filter(({ title }) => title === 'Bring samples')
    expect(made).toMatchObject([kind === 'Task' ? { customer: ann } : { description: 'About the roof' }])
  })
