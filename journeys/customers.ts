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
