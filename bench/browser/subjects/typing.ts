/*
 * Measures how quickly a typed key shows, in the search, in a contact's form and in a customer
 * picker. The search and the form share one routine: it types a text once for the times, pauses,
 * and types it again while drawings are counted. The picker is timed from its request to its rows
 * instead. Each place gets a freshly signed-in page, so none inherits what another left open.
 */
import type { Browser, Page } from '@playwright/test'
import { button, field, press, quickAdd, tab } from '../../../journeys/steps'
import { middle, row } from '../../kit'
import { openArea, RUNS, signedIn, withService } from '../app'
import { countDrawings } from '../probes'

const TEXT = 'van den berghe en zonen'
const FRAME_MS = 16

/** Milliseconds for each key, until the browser has painted what it changed. */
async function timeKeys(page: Page, text: string) {
  const timing = await page.evaluateHandle(() => {
    const times: number[] = []
    const end = new AbortController()
    // The frame callback runs just before the browser paints, and a timeout set in it runs after
    // that.
    const onKey = () => {
      const start = performance.now()
      requestAnimationFrame(() => setTimeout(() => times.push(performance.now() - start)))
    }
    // Capturing on the window comes before the handlers of the elements, so their work falls
    // inside the measured time.
    addEventListener('keydown', onKey, { capture: true, signal: end.signal })
    return { times, end }
  })
  await page.keyboard.type(text, { delay: 120 })
  await page.waitForTimeout(200)
  // The listener goes first: left in place, it would also run at later keys, including those of
  // the counted typing.
  return timing.evaluate(({ times, end }) => (end.abort(), times))
}

/** In the field that has the focus. */
async function typeIn(page: Page, place: string) {
  row(`A key in ${place}`, middle(await timeKeys(page, TEXT)), 'ms', FRAME_MS)
  await page.waitForTimeout(1500)
  const { components, inputs } = await countDrawings(page, () => page.keyboard.type(TEXT, { delay: 30 }))
  row(`A key in ${place}: fields drawn again`, inputs, '', 1)
  // The text has 23 keys, so 46 drawn components would give 2.
  row(`A key in ${place}: components drawn again`, components / TEXT.length)
}

async function inSearch(page: Page) {
  await tab(page, 'Search').click()
  await page.getByRole('searchbox', { name: 'Search' }).click()
  await button(page, /^\w/).nth(20).waitFor()
  await typeIn(page, 'the search')
}

/** A contact's form is the largest: it has the most fields of its own, and custom fields of every type. */
async function inForm(page: Page) {
  await openArea(page, 'Contacts')
  // One word, a space and an A: a contact whose second word starts with A.
  await button(page, /^\S+ A/)
    .first()
    .click()
  const edit = async () => {
    await press(page, 'Edit contact')
    await field(page, 'First name').click()
  }
  const firstKeys: number[] = []
  // A form has one first key, so it is opened anew for each run.
  for (let run = 0; run < RUNS; run += 1) {
    await edit()
    firstKeys.push(...(await timeKeys(page, 'a')))
    await press(page, 'Cancel')
    // Pressing the edit button too early could meet the form that is still leaving.
    await page.getByText('Edit contact').waitFor({ state: 'detached' })
  }
  row("The first key in a contact's form", middle(firstKeys), 'ms', FRAME_MS)
  await edit()
  await typeIn(page, "a contact's form")
}

async function inPicker(page: Page) {
  await quickAdd(page, 'Task')
  await press(page, /^Choose customer/)
  await button(page, /Aerts/).first().waitFor()
  const times: number[] = []
  for (let run = 0; run < RUNS; run += 1) {
    // The names take turns, since filling in the same one again would change nothing to search
    // for.
    const name = run % 2 ? 'Bakker' : 'Claes'
    // Without this, the request of the run before could be taken for the new one.
    await page.evaluate(() => performance.clearResourceTimings())
    await page.getByRole('searchbox').fill(name)
    const time = await page.evaluate(async (wanted) => {
      for (;;) {
        await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)))
        // `startTime` and `performance.now()` count from the same origin, so their difference is
        // the wait.
        const asked = performance.getEntriesByType('resource').findLast((call) => call.name.endsWith('/contacts.list'))
        if (asked && document.body.textContent.includes(wanted)) return performance.now() - asked.startTime
      }
    }, name)
    times.push(time)
  }
  row("A picker of 15,000 contacts: from the last key's request to its rows", middle(times), 'ms')
}

export const measure = (browser: Browser) =>
  withService({ scale: 100 }, async (service) => {
    for (const type of [inSearch, inForm, inPicker]) {
      const page = await signedIn(browser, service)
      await type(page)
      await page.close()
    }
  })
