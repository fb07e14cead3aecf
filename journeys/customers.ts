import type { Page } from '@playwright/test'
import { expect, signIn } from './kit'

/** What the journeys through contacts and companies both do. Screens below the one in front are hidden from roles. */

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true })
export const goBack = (page: Page) => button(page, 'Back to previous screen').last().click()

export async function openArea(page: Page, area: string) {
  await signIn(page)
  await tab(page, 'Menu').click()
  await button(page, area).click()
}

/** Rows are made as one scrolls, so the end comes in steps. */
export const scrollTo = (page: Page, target: ReturnType<Page['locator']>) =>
  expect(async () => {
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, 5000)
    await expect(target).toBeInViewport({ timeout: 200 })
  }).toPass()

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
export const save = (page: Page) => button(page, 'Save').click()

/** A prepared answer with which the service refuses one call. */
export const refusal = (call: string, title: string) => ({ call, status: 422, body: { errors: [{ title }] } })

export async function confirmDeleting(page: Page, name: string) {
  await button(page, name).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
}

/** Of all that contacts and companies both can hold, what a form doesn't show and could therefore lose. */
export const unshown = {
  telephones: [
    { type: 'phone', number: '02 111 11 11' },
    { type: 'mobile', number: '0470 11 11 11' },
    { type: 'phone', number: '02 222 22 22' },
  ],
  emails: [
    { type: 'primary', email: 'first@mill.test' },
    { type: 'invoicing', email: 'bills@mill.test' },
    { type: 'private', email: 'home@mill.test' },
    { type: 'primary', email: 'second@mill.test' },
  ],
  addresses: [
    { type: 'invoicing', address: { addressee: 'Accounts', line_1: 'Box 4', city: 'Gent', country: 'BE' } },
    { type: 'primary', address: { line_1: 'Kaai 1', country: 'BE', floor: '3' } },
  ],
  national_identification_number: 'Hidden in Belgium',
}

/** A stored record, without the time of its last change. */
export const timeless = (record: object | undefined) => ({ ...record, updated_at: undefined })
