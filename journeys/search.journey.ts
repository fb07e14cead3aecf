/*
 * Searches companies and people while the service answers normally, slowly, late or with a
 * refusal. Before each test the account gets 130 companies and two contacts, and the user signs in
 * and opens the Search tab. A page holds 100 companies, so the rest of the list needs a second
 * request, which several tests bring about by scrolling to the end.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import { button, goBack, heading, tab } from './steps'

const field = (page: Page) => page.getByRole('searchbox', { name: 'Search' })
/** Rows are made as one scrolls, so the end comes in steps. */
const scrollUntil = (page: Page, hasArrived: () => Promise<void>) =>
  expect(async () => {
    // The wheel scrolls what lies under the mouse, so the mouse is first put over the list.
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, 5000)
    await hasArrived()
  }).toPass()
/**
 * Each look has to give up quickly, or it would wait at one place where the next scroll is needed.
 */
const soon = { timeout: 200 }

test.beforeEach(async ({ page, service }) => {
  await service.reset('empty')
  // The names run from Studio 1001 to Studio 1130, all equally long, so sorting by name keeps them
  // in number order. Studio 1100 ends the first page.
  await service.putRecords(
    'companies',
    Array.from({ length: 130 }, (_, place) => ({ id: `c${place}`, name: `Studio ${1001 + place}` })),
  )
  await service.putRecords('contacts', [
    { id: 'ann', first_name: 'Ann', last_name: 'Lee' },
    { id: 'bob', first_name: 'Bob', last_name: 'Stone' },
  ])
  await signIn(page)
  await page.getByRole('tab', { name: 'Search' }).click()
})

test('more hits than a page holds: the rest comes at the end of the list, for the term last searched', async ({
  page,
  service,
}) => {
  // Remembers the last call before the search, so that the requests compared at the end are only
  // those made after it.
  const [last] = (await service.calls()).slice(-1)
  await field(page).fill('studio')
  await expect(page.getByText('SEARCH RESULTS')).toBeVisible()
  await service.answer({ call: 'companies.list', match: { page: { number: 2 } }, status: 500, body: {} })
  const alert = page.getByRole('alert')
  await scrollUntil(page, () => expect(alert).toBeVisible(soon))
  // The refused second page must not take away the first, whose last row can still be reached.
  await scrollUntil(page, () => expect(button(page, 'Studio 1100')).toBeInViewport(soon))

  await alert.getByRole('button', { name: 'Retry' }).click()
  await expect(alert).toBeHidden()
  await scrollUntil(page, () => expect(button(page, 'Studio 1130')).toBeInViewport(soon))
  const pages = await service.bodies('companies.list', last?.n)
  const next = { filter: { term: 'studio' }, page: { size: 100, number: 2 } }
  // The first request names no page number; then come the refused second page and its repeat after
  // Retry. A fourth would mean that scrolling on under the alert had asked again.
  expect(pages).toEqual([{ filter: { term: 'studio' }, page: { size: 100 } }, next, next])
})

test('whoever is at the end of the list before it has been renewed sees how it goes on', async ({ page, service }) => {
  await expect(button(page, 'Studio 1001')).toBeVisible()
  await page.getByRole('tab', { name: 'Menu' }).click()
  // The list was loaded once already, so its rows are there to scroll through while the renewal
  // takes two seconds.
  await service.answer({ call: 'companies.list', delay: 2000 })
  await page.getByRole('tab', { name: 'Search' }).click()
  await scrollUntil(page, () => expect(button(page, 'Studio 1100')).toBeInViewport(soon))
  await scrollUntil(page, () => expect(button(page, 'Studio 1130')).toBeInViewport(soon))
})

test('a term finds people in the other tab too, or says that there are none', async ({ page }) => {
  await field(page).fill('stone')
  await expect(page.getByText('No companies to show')).toBeVisible()
  await tab(page, 'Contact').click()
  await button(page, 'Bob Stone').click()
  await expect(field(page)).toBeHidden()
  await page.keyboard.press('Escape')
  // Back from the person, the term must still be there, and so must the Contact tab with its
  // filtered rows.
  await expect(field(page)).toHaveValue('stone')
  await expect(button(page, 'Bob Stone')).toBeVisible()
  await expect(button(page, 'Ann Lee')).toBeHidden()

  await page.getByRole('button', { name: 'Clear' }).click()
  await expect(button(page, 'Ann Lee')).toBeVisible()
})

test('the answer to a former term comes too late', async ({ page, service }) => {
  await tab(page, 'Contact').click()
  await service.answer({ call: 'contacts.list', match: { filter: { term: 'ann' } }, delay: 2000 })
  // Both waits are set up before typing, as the request could otherwise be gone before anyone
  // listens.
  const late = page.waitForResponse((response) => Boolean(response.request().postData()?.includes('"ann"')))
  const isAsked = page.waitForRequest((request) => Boolean(request.postData()?.includes('"ann"')))
  await field(page).fill('ann')
  await isAsked
  await field(page).fill('bob')
  await expect(button(page, 'Bob Stone')).toBeVisible()
  // Only when the late answer has come in completely does the second look at Bob mean anything.
  await (await late).finished()
  await expect(button(page, 'Bob Stone')).toBeVisible()
  await expect(button(page, 'Ann Lee')).toBeHidden()
})

test('typing on over a slow line keeps what was found, and each of its rows opens', async ({ page, service }) => {
  await field(page).fill('studio 112')
  await expect(button(page, 'Studio 1121')).toBeVisible()
  await service.answer({ call: 'companies.list', delay: 1500, times: 0 })
  const isAsked = page.waitForRequest((request) => Boolean(request.postData()?.includes('"studio 1121"')))
  await field(page).fill('studio 1121')
  await isAsked
  // Studio 1125 fits "studio 112" but not "studio 1121", so it is on the screen only as a row of
  // the former term while the new answer is under way.
  await button(page, 'Studio 1125').click()
  await expect(heading(page, 'Studio 1125')).toBeVisible()
  await goBack(page)
  await expect(button(page, 'Studio 1125')).toBeHidden()
  await expect(button(page, 'Studio 1121')).toBeVisible()
})

test('a refused search says so, and finds after "Retry"', async ({ page, service }) => {
  await service.answer({ call: 'companies.list', match: { filter: { term: '111' } }, status: 500, body: {} })
  await field(page).fill('111')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  // A refusal must not read as an empty result.
  await expect(page.getByText('No companies to show')).toBeHidden()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(button(page, 'Studio 1113')).toBeVisible()
})

test('another tab starts at its top, with the search field', async ({ page }) => {
  await expect(button(page, 'Studio 1001')).toBeVisible()
  // The field has to be out of sight first, or finding it in the other tab would not show that the
  // tab starts at its top.
  await scrollUntil(page, () => expect(field(page)).not.toBeInViewport(soon))
  await tab(page, 'Contact').click()
  await expect(button(page, 'Ann Lee')).toBeVisible()
  await expect(field(page)).toBeInViewport()
})
