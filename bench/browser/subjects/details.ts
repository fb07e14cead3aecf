/*
 * Compares how fast a contact's detail opens with little data and with 100 times as much. Two
 * services and two signed-in pages stay open side by side, and `open` presses a contact in each by
 * turns, leaving the list as it found it for the next press.
 */
import type { Browser, Page } from '@playwright/test'
import { button } from '../../../journeys/steps'
import { middle, row } from '../../kit'
import { openArea, signedIn, withService } from '../app'

const PRESSES = 31

/** Milliseconds from the press on a contact until the browser has painted its name as a title. */
async function open(page: Page, place: number) {
  const contact = button(page, /^\S+ [A-C]/).nth(place)
  const time = await contact.evaluate(async (element: HTMLElement) => {
    // Read before the click, because the same text is then looked for among the headings.
    const name = element.textContent
    const start = performance.now()
    element.click()
    do await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)))
    while (![...document.querySelectorAll('[role=heading]')].some((title) => title.textContent === name))
    return performance.now() - start
  })
  await page.getByText('Personal information').waitFor()
  await page.waitForTimeout(200)
  await page.keyboard.press('Escape')
  // A title left from this press could end the next measurement too early.
  await page.getByText('Personal information').waitFor({ state: 'detached' })
  await page.waitForTimeout(200)
  return time
}

/**
 * Nested, because both services have to run until the last press.
 */
export const measure = (browser: Browser) =>
  withService({}, (sample) =>
    withService({ scale: 100 }, async (large) => {
      const few = { page: await signedIn(browser, sample), times: [] as number[] }
      const all = { page: await signedIn(browser, large), times: [] as number[] }
      for (const { page } of [few, all]) await openArea(page, 'Contacts')
      // In turns, so that a busy moment of the machine slows both.
      for (let run = 0; run < PRESSES; run += 1)
        for (const { page, times } of [few, all]) times.push(await open(page, run % 8))
      row("From a press to the detail's title: one of 150 contacts", middle(few.times), 'ms')
      row("From a press to the detail's title: one of 15,000", middle(all.times), 'ms')
      row("From a press to the detail's title: 100 times the data", middle(all.times) / middle(few.times), 'times', 1.2)
      for (const { page } of [few, all]) await page.close()
    }),
  )
