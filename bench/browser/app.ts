import type { Browser, Page } from '@playwright/test'
import { paceClicks, pressSignIn, SampleService } from '../../journeys/kit'
import { press, tab } from '../../journeys/steps'
import { createService } from '../../service/app'
import { prepareCountingDrawings } from './probes'

export const RUNS = 15

/** Each measurement has a sample service of its own. */
export async function withService<Result>(
  settings: Parameters<typeof createService>[0],
  work: (service: SampleService) => Promise<Result>,
) {
  const server = createService({ port: 0, control: true, appFolder: process.env['APP_DIR'], ...settings })
  const result = await work(new SampleService(await server.start()))
  await server.stop()
  return result
}

/** In a browser that was never here. Closing the page forgets everything. */
export async function newPage(browser: Browser) {
  const page = await browser.newPage({ viewport: { width: 412, height: 915 } })
  // The compiler wraps named functions in this helper, also those that are sent to the page.
  await page.addInitScript('globalThis.__name = (named) => named')
  await page.addInitScript(paceClicks)
  await prepareCountingDrawings(page)
  return page
}

/** Ends when the app has fetched its other screens too, and has nothing more to do. */
export async function signedIn(browser: Browser, { address }: SampleService) {
  const page = await newPage(browser)
  await page.goto(address)
  await pressSignIn(page)
  await page.getByRole('tablist').waitFor()
  await page.waitForFunction(() =>
    globalThis.screenFiles?.every((file) => performance.getEntriesByName(location.origin + file).length > 0),
  )
  return page
}

export async function openArea(page: Page, area: string) {
  await tab(page, 'Menu').click()
  await press(page, area)
}

export const many = <Item>(length: number, create: (number: number) => Item) =>
  Array.from({ length }, (_, number) => create(number))
