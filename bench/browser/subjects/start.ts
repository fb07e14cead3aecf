/*
 * Measures how the app starts, first for a new visitor and then for somebody with a stored
 * session. The new visitor's figures are set against those of an empty app, so two services run
 * side by side during that part. Both parts time the page with the same wait for a text, repeat it
 * and report the middle run.
 */
import type { Browser, Page } from '@playwright/test'
import type { SampleService } from '../../../journeys/kit'
import { middle, row } from '../../kit'
import { newPage, RUNS, signedIn, withService } from '../app'

/** Milliseconds from opening the page until it shows a text. */
async function timeToText(page: Page, { address }: SampleService, text: string) {
  await page.goto(address, { waitUntil: 'commit' })
  // The page's clock starts at the navigation, so its reading is the time taken. Zero counts as
  // not yet, and the body may still be absent at the first looks.
  const shown = await page.waitForFunction(
    (wanted) => (document.body?.innerText.includes(wanted) ? performance.now() : 0),
    text,
    { polling: 'raf' },
  )
  return Number(await shown.jsonValue())
}

/** By somebody who was never here. The size is all that the first screen fetches: code, fonts and pictures. */
async function firstOpening(browser: Browser, service: SampleService, text: string) {
  const page = await newPage(browser)
  const time = await timeToText(page, service, text)
  // Files that arrive after the text belong to the size too.
  await page.waitForLoadState('networkidle')
  // `encodedBodySize` is the body before it is unpacked, without its headers.
  const bytes = await page.evaluate(() =>
    [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')].reduce(
      (sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize,
      0,
    ),
  )
  await page.close()
  return { time, size: bytes / 1024 }
}

async function firstLoad(browser: Browser, service: SampleService, emptyService: SampleService) {
  const empty = []
  const app = []
  // In turns, so that a busy moment of the machine slows both.
  for (let run = 0; run < RUNS; run += 1) {
    empty.push(await firstOpening(browser, emptyService, 'Brevano'))
    app.push(await firstOpening(browser, service, 'Log in'))
  }
  const emptyTime = middle(empty.map(({ time }) => time))
  const appTime = middle(app.map(({ time }) => time))
  row('First text: an empty app', emptyTime, 'ms')
  row('First text: this app', appTime, 'ms')
  row('First text: this app against an empty one', appTime / emptyTime, 'times', 2.5)
  row('First load, compressed: an empty app', middle(empty.map(({ size }) => size)), 'KB')
  row('First load, compressed: this app', middle(app.map(({ size }) => size)), 'KB', 663)
}

async function storedSession(browser: Browser, service: SampleService) {
  const page = await signedIn(browser, service)
  const times: number[] = []
  const calls: number[] = []
  for (let run = 0; run < RUNS; run += 1) {
    // The service's list of calls grows from run to run, so each run counts the difference: 12
    // before and 19 after make 7.
    const before = (await service.calls()).length
    times.push(await timeToText(page, service, 'SCHEDULED'))
    calls.push((await service.calls()).length - before)
    // Calls that come after the text must end here, or the next run would count them.
    await page.waitForLoadState('networkidle')
  }
  row("Stored session: the day's rows", middle(times), 'ms')
  row('Stored session: calls until then', middle(calls))
  await page.close()
}

export const measure = (browser: Browser) =>
  withService({}, async (service) => {
    await withService({ appFolder: process.env['EMPTY_APP'] }, (empty) => firstLoad(browser, service, empty))
    await storedSession(browser, service)
  })
