/*
 * Tests what two pages of one browser do to each other's session, and where the browser's back
 * button leads. openTwice signs in on one page and opens the second in the same context, so that
 * the second is signed in without a form. The tests then renew, end or replace the session from
 * one side and look at both.
 */
import type { Page } from '@playwright/test'
import { expect, pressSignIn, signIn, test } from './kit'
import { field, heading, press, save, tab } from './steps'

/** The app in two pages of one browser, which share the session. */
async function openTwice(page: Page) {
  await signIn(page)
  const other = await page.context().newPage()
  await other.goto('/')
  await expect(other.getByRole('tablist')).toBeVisible()
  return other
}

test('two pages that renew the session at the same moment both stay signed in', async ({ page, service }) => {
  const other = await openTwice(page)
  // Taken before the reloads, so that the token calls of the sign-in stay out of the renewals
  // counted below.
  const { n: last } = (await service.calls()).at(-1)!
  // With half a second for each answer, the second page asks while the first is still waiting.
  await service.answer({ call: 'POST /oauth2/access_token', delay: 500, times: 2 })
  await Promise.all([page.reload(), other.reload()])
  for (const one of [page, other]) await expect(one.getByRole('tablist')).toBeVisible()
  const renewals = await service.calls('POST /oauth2/access_token', last)
  expect(renewals.map(({ status }) => status)).toEqual([200, 200])
})

test('a page shows nobody who has signed out in another one', async ({ page, service }) => {
  const other = await openTwice(page)
  await page.getByRole('tab', { name: 'Menu' }).click()
  await page.getByRole('button', { name: 'Log out' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click()
  for (const one of [page, other]) await expect(one.getByRole('button', { name: 'Log in' })).toBeVisible()

  await service.changeUser({ id: '77', first_name: 'Nils', last_name: 'Holm' })
  // The wait for the popup starts before the press, as a popup that opened earlier would be
  // missed.
  const opened = other.waitForEvent('popup')
  await other.getByRole('button', { name: 'Log in' }).click()
  await (await opened).getByRole('button', { name: 'Sign in' }).click()
  // The sign-in happened in one page, yet both must show the new user and not the former one.
  for (const one of [page, other]) {
    await one.getByRole('tab', { name: 'Menu' }).click()
    await expect(one.getByText('Nils Holm')).toBeVisible()
  }
})

test('a session that ends, and its next sign-in, leave what is typed in another page', async ({ page, service }) => {
  const other = await openTwice(page)
  await tab(other, 'Menu').click()
  await press(other, 'Contacts')
  await press(other, 'Add contact')
  await field(other, 'Last name').fill('Vandevelde')
  // From here the tokens are void, and each page finds out by its own call: one by opening
  // "Search", the other by saving the contact.
  await service.changeTokens({ revoke: true })
  await tab(page, 'Search').click()
  await save(other)
  for (const one of [page, other]) await expect(heading(one, 'Your session has ended')).toBeVisible()
  await pressSignIn(page)
  // The heading with the typed name shows that the form's content outlived the sign-in in the
  // other page.
  await expect(heading(other, 'Vandevelde')).toBeVisible()
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('the browser’s back button goes back in the app, and leaves it from the home screen', async ({ page }) => {
  // Gives the history an entry before the app, for the last step back to land on.
  await page.goto('about:blank')
  await signIn(page)
  await page.getByRole('tab', { name: 'Menu' }).click()
  await page.getByRole('button', { name: 'Companies' }).click()
  await expect(page.getByRole('heading', { name: 'Companies' })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('button', { name: 'Log out' })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL('about:blank')
})
