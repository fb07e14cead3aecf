import type { Page } from '@playwright/test'
import { flagDefaults } from '../service/data/flags'
import { expect, signIn, test } from './kit'
import { putSmallAccount } from './smallAccount'
import { button, goBack, heading, press, row, shown, tab, zoneAtNoon } from './steps'

/** Every screen makes sense with next to nothing: no records, one permission, no flags. So it does with all but one. */

test.use({ timezoneId: zoneAtNoon() })

/** Each with its row in the small account. Invoices and work orders open in ways of their own. */
const areas = [
  { name: 'Companies', permission: 'companies', record: 'The Mill', form: 'Company' },
  { name: 'Contacts', permission: 'contacts', record: 'Ann Abel', form: 'Contact' },
  { name: 'Meetings', permission: 'calendar', record: 'Site visit', form: 'Meeting' },
  { name: 'Calls', permission: 'calendar', record: 'Call with', form: 'Call' },
  { name: 'Tasks', permission: 'calendar', record: 'Order hooks', form: 'Task' },
  { name: 'Deals', permission: 'deals', record: 'Solar roof', form: 'Deal' },
  { name: 'Invoices', permission: 'invoices', record: 'The Mill', onTab: 'Not paid' },
  {
    name: 'Work orders',
    permission: 'work_orders',
    record: '(Boiler|The Mill) Draft',
    form: 'Work order',
    option: 'Edit',
  },
]
const permissions = ['dashboard', 'time_tracking', ...new Set(areas.map(({ permission }) => permission))]
const allPermissions = [...permissions, 'todos', 'projects', 'products', 'tickets']

/** The screen has come to rest, and tells of no failure. */
async function expectSound(page: Page) {
  await expect(page.getByRole('progressbar')).toHaveCount(0)
  await expect(button(page, 'Retry').or(shown(page, /undefined|NaN|\[object|missing .* translation/))).toHaveCount(0)
}

/** The tabs of an overview or a detail. The last list of tabs is the app's own. */
async function visitTabs(page: Page) {
  await expectSound(page)
  const lists = await page.getByRole('tablist').all()
  for (const one of lists.length > 1 ? (await lists[0]!.getByRole('tab').all()).toReversed() : []) {
    await one.click()
    await expectSound(page)
  }
}

async function visitAll(page: Page, held: readonly string[], hasRecords: boolean) {
  await signIn(page)
  const homes = [held.includes('dashboard') && 'Dashboard', held.includes('time_tracking') && 'Time tracking', 'Search']
  for (const name of homes.filter((home) => home !== false)) {
    await tab(page, name).click()
    await visitTabs(page)
  }
  await tab(page, 'Menu').click()
  // Who has neither of the first two tabs may have started inside an area. A second press leads out of it.
  await tab(page, 'Menu').click()
  const open = areas.filter(({ permission }) => held.includes(permission))
  for (const { name, record, onTab, option } of open)
    await test.step(name, async () => {
      await press(page, name)
      await expect(heading(page, name)).toBeVisible()
      await visitTabs(page)
      if (hasRecords) {
        if (onTab) await tab(page, onTab).click()
        await row(page, record).click()
        if (option) await page.getByRole('menuitem', { name: option }).click()
        await expect(heading(page, name)).toBeHidden()
        await expect(button(page, /^Edit|^Mark as|^Finalise/).first()).toBeVisible()
        await visitTabs(page)
        await goBack(page)
        await expect(heading(page, name)).toBeVisible()
      } else await expect(shown(page, /^No .* to show/).first()).toBeVisible()
      await page.keyboard.press('Escape')
    })
  await press(page, 'Add item')
  await expectSound(page)
  for (const form of [...open.map(({ form }) => form), held.includes('time_tracking') && 'Time tracking']) {
    if (!form) continue
    await press(page, form)
    await expect(button(page, 'Save').or(heading(page, 'Who will you be working for?'))).toBeVisible()
    await expectSound(page)
    await page.keyboard.press('Escape')
    await expect(heading(page, 'Add Item')).toBeVisible()
  }
}

test('an empty account', async ({ page, service }) => {
  await service.reset('empty')
  await visitAll(page, allPermissions, false)
})

test('all flags off', async ({ page, service }) => {
  await putSmallAccount(service)
  await service.changeFlags(Object.fromEntries(Object.keys(flagDefaults).map((flag) => [flag, false])))
  await visitAll(page, allPermissions, true)

  // Without its flags this meeting has nothing but what the header says.
  for (const name of ['Close', 'Meetings', /^Site visit/]) await press(page, name)
  await expect(shown(page, 'No details to show')).toBeVisible()
})

for (const permission of permissions)
  test(`permission for ${permission} alone`, async ({ page, service }) => {
    await putSmallAccount(service)
    await service.changeUser({ permissions: [permission] })
    await visitAll(page, [permission], true)
  })

// What the areas that are left show of the one that is missing.
for (const [missing, form, offer] of [
  ['calendar'],
  ['todos'],
  ['contacts', 'Company', 'Link contact'],
  ['companies', 'Contact', 'Link Company'],
])
  test(`all permissions but ${missing}`, async ({ page, service }) => {
    const held = allPermissions.filter((permission) => permission !== missing)
    await putSmallAccount(service)
    await service.changeUser({ permissions: held })
    await visitAll(page, held, true)
    if (!form || !offer) return
    await press(page, form)
    await expect(button(page, 'Save')).toBeVisible()
    await expect(button(page, offer)).toHaveCount(0)
  })
