/*
 * Runs a piece of work against a freshly started service, and signs a phone-sized browser page in
 * to it.
 */
import type { Browser } from '@playwright/test'
import { createService } from '../service/app'

/**
 * An even count gives the upper of the two in the middle: 3 for 1, 2, 3, 4.
 */
export const middle = (numbers: number[]) =>
  numbers.toSorted((first, second) => first - second)[Math.floor(numbers.length / 2)]!

export async function withService(
  settings: Parameters<typeof createService>[0],
  work: (address: string) => Promise<void>,
) {
  const service = createService({ port: 0, control: true, ...settings })
  await work(await service.start())
  await service.stop()
}

export async function signedIn(browser: Browser, address: string) {
  const page = await (await browser.newContext({ viewport: { width: 412, height: 915 } })).newPage()
  await page.goto(address)
  // Listening starts before the click, or the popup could be missed.
  const popup = page.waitForEvent('popup')
  await page.getByRole('button', { name: 'Log in' }).click()
  await (await popup).getByRole('button', { name: 'Sign in' }).click()
  await page.getByRole('tablist').waitFor()
  return page
}
