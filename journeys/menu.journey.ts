/*
 * Checks the Menu tab against a user's permissions: which areas and quick-add forms come up, that
 * each one opens and leads back, and that logging out asks first. Permissions are set on the
 * service before the sign-in, and openMenu does the sign-in and the step to the tab in one go. The
 * table of cases becomes one test per entry. Throughout, a visible "Log out" button is the sign
 * that the menu is on show again.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import { button } from './steps'

const openMenu = async (page: Page) => {
  await signIn(page)
  await page.getByRole('tab', { name: 'Menu' }).click()
}

const areas = ['Companies', 'Contacts', 'Meetings', 'Calls', 'Tasks', 'Deals', 'Invoices', 'Work orders']
const forms = ['Contact', 'Company', 'Meeting', 'Call', 'Task', 'Time tracking', 'Deal', 'Work order']

/**
 * A name that a case leaves out must be absent: for "contacts, invoices, time_tracking" the area
 * "Deals" has to have a count of 0.
 */
const cases: { permissions: string[]; shownAreas: string[]; shownForms: string[] }[] = [
  {
    permissions: ['dashboard', 'calendar'],
    shownAreas: ['Meetings', 'Calls', 'Tasks'],
    shownForms: ['Meeting', 'Call', 'Task'],
  },
  {
    permissions: ['contacts', 'invoices', 'time_tracking'],
    shownAreas: ['Contacts', 'Invoices'],
    shownForms: ['Contact', 'Time tracking'],
  },
  { permissions: ['dashboard'], shownAreas: [], shownForms: [] },
]

for (const { permissions, shownAreas, shownForms } of cases)
  test(`menu and quick add with permission for ${permissions.join(', ')}`, async ({ page, service }) => {
    await service.changeUser({ permissions })
    await openMenu(page)
    await expect(button(page, 'Log out')).toBeVisible()
    // A count of 0 also holds on a screen that is still empty, so the wait for "Log out" has to
    // come first.
    for (const name of areas) await expect(button(page, name)).toHaveCount(shownAreas.includes(name) ? 1 : 0)
    await button(page, 'Add item').click()
    await expect(page.getByRole('heading', { name: 'Add Item' })).toBeVisible()
    for (const name of forms) await expect(button(page, name)).toHaveCount(shownForms.includes(name) ? 1 : 0)

    await button(page, 'Close').click()
    await expect(button(page, 'Log out')).toBeVisible()
    // From here the back button leads to the dashboard, or out of the app, which a browser can't leave.
    await page.keyboard.press('Escape')
    // The second case lacks "dashboard", so there Escape has to end at "More".
    const hasDashboard = permissions.includes('dashboard')
    await expect(page.getByRole('heading', { name: hasDashboard ? 'Dashboard' : 'More' })).toBeVisible()
  })

test('every area and every form opens, and leads back', async ({ page }) => {
  await openMenu(page)
  for (const name of areas) {
    await button(page, name).click()
    await expect(page.getByRole('heading', { name })).toBeVisible()
    await page.keyboard.press('Escape')
    await expect(button(page, 'Log out')).toBeVisible()
  }
  await button(page, 'Add item').click()
  for (const name of forms) {
    await button(page, name).click()
    // The forms' own headings differ from the names on their buttons, so the sheet's heading going
    // away stands for "a form has opened".
    await expect(page.getByRole('heading', { name: 'Add Item' })).toBeHidden()
    await page.keyboard.press('Escape')
    await expect(page.getByRole('heading', { name: 'Add Item' })).toBeVisible()
  }
  await button(page, 'Close').click()
  await expect(button(page, 'Log out')).toBeVisible()
})

test('log out, after a second thought', async ({ page }) => {
  await openMenu(page)
  const question = page.getByRole('alertdialog', { name: 'Log out' })
  await button(page, 'Log out').click()
  await question.getByRole('button', { name: 'No' }).click()
  await expect(question).toBeHidden()
  await expect(button(page, 'Companies')).toBeVisible()
  await button(page, 'Log out').click()
  await question.getByRole('button', { name: 'Yes' }).click()
  await expect(button(page, 'Log in')).toBeVisible()
  // Loading the page again shows that the session itself is gone, not just the screen.
  await page.reload()
  await expect(button(page, 'Log in')).toBeVisible()
})
