/*
 * Runs a series of timed scenarios in one Chromium, one after another, and hands the figures to
 * `row`. A scenario gets the address of a service from `withService`, brings a page to the state
 * that matters, and measures there with the page's own clock, so the time that messages to the
 * browser take stays out of the figures. The key and stall probes leave an array on the page's
 * `window` which a later call reads back, so they have to be installed before the work that they
 * observe.
 */
import { chromium, type Browser, type Locator, type Page } from '@playwright/test'
import { middle, signedIn, withService } from './browserKit'
import { row } from './kit'
import { draggingTheSheet } from './pullSheet'

/** Measurements in a real browser. Each app is served by a sample service of its own. */
const RUNS = 7

/** Milliseconds from opening the page until it shows a text. */
async function timeToText(page: Page, address: string, text: string) {
  // Goes on as soon as the reply begins to arrive. Waiting for the load event would start the
  // search too late for a text that is shown earlier.
  await page.goto(address, { waitUntil: 'commit' })
  // The page's clock starts at zero with the navigation, so its reading is already the time
  // wanted. Zero counts as "not yet" and makes the browser look again in the next frame.
  const shown = await page.waitForFunction(
    (wanted) => (document.body?.innerText.includes(wanted) ? performance.now() : 0),
    text,
    { polling: 'raf' },
  )
  return Number(await shown.jsonValue())
}

/** Of pages opened by somebody who was never here. */
async function firstOpening(browser: Browser, address: string, text: string) {
  const times: number[] = []
  let size = 0
  for (let run = 0; run < RUNS; run += 1) {
    // A new context has an empty cache and no stored data. With a shared one, the runs after the
    // first would load from the cache.
    const context = await browser.newContext()
    const page = await context.newPage()
    times.push(await timeToText(page, address, text))
    // Adds up the bodies as they were sent, still compressed and without headers, of what has
    // loaded by the time the text shows. The last run's sum is the one that stays.
    size = await page.evaluate(() =>
      [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')].reduce(
        (sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize,
        0,
      ),
    )
    await context.close()
  }
  return { time: middle(times), size: size / 1024 }
}

async function firstLoad(browser: Browser) {
  let empty = { time: 0, size: 0 }
  await withService({ appFolder: process.env['EMPTY_APP'] }, async (address) => {
    empty = await firstOpening(browser, address, 'Brevano')
  })
  await withService({}, async (address) => {
    const app = await firstOpening(browser, address, 'Log in')
    row('First text: an empty app', empty.time, 'ms')
    row('First text: this app', app.time, 'ms')
    // A ratio depends less on the machine than milliseconds do: 300 ms against 200 ms gives 1.50.
    row('First text: this app against an empty one', (app.time / empty.time).toFixed(2), 'times')
    row('First load, compressed: an empty app', empty.size, 'KB')
    row('First load, compressed: this app', app.size, 'KB')
  })
}

async function storedSession(browser: Browser) {
  await withService({}, async (address) => {
    const page = await signedIn(browser, address)
    // The length of the service's own record of calls. The difference between two readings is what
    // one opening has caused.
    const received = async () => {
      const reply = await fetch(`${address}/_control/calls`)
      return ((await reply.json()) as { calls: unknown[] }).calls.length
    }
    const times: number[] = []
    let calls = 0
    for (let run = 0; run < RUNS; run += 1) {
      const before = await received()
      times.push(await timeToText(page, address, 'SCHEDULED'))
      calls = (await received()) - before
      // Calls that follow the text have to end here, or they would be counted in the next run.
      await page.waitForLoadState('networkidle')
    }
    row("Stored session: the day's rows", middle(times), 'ms')
    row('Stored session: calls until then', String(calls))
    await page.context().close()
  })
}

/** Starts to time each key, until the browser has painted what it changed. Gives what reads the times. */
async function timeKeys(page: Page) {
  await page.evaluate(() => {
    const times: number[] = []
    Object.assign(window, { times })
    // Listening on the window in the capture phase puts the start ahead of the handlers further
    // down, so their work is part of the time.
    window.addEventListener(
      'keydown',
      () => {
        const start = performance.now()
        // A frame callback runs just before the browser paints; the timeout set in it runs
        // afterwards, so painting is included.
        requestAnimationFrame(() => setTimeout(() => times.push(performance.now() - start)))
      },
      true,
    )
  })
  return () => page.evaluate(() => (window as unknown as { times: number[] }).times)
}

async function typing(browser: Browser) {
  await withService({ scale: 100 }, async (address) => {
    const page = await signedIn(browser, address)
    await page.getByRole('tab', { name: 'Search' }).click()
    const field = page.getByRole('searchbox', { name: 'Search' })
    await field.click()
    // Counting starts at 0, so this waits for the 21st match: the list has to be filled before the
    // first key.
    await page.getByRole('button', { name: /^\w/ }).nth(20).waitFor()
    const keyTimes = await timeKeys(page)
    await page.keyboard.type('van den berghe en zonen', { delay: 120 })
    // A key's time is added only after its frame, so the last ones need a moment before the array
    // is read.
    await page.waitForTimeout(1500)
    const times = await keyTimes()
    row('Search in 100 times the data: a key, middle', middle(times), 'ms')
    row('Search in 100 times the data: a key, slowest', Math.max(...times), 'ms')
    await page.context().close()
  })
}

async function openingAContact(browser: Browser) {
  await withService({ scale: 100 }, async (address) => {
    const page = await signedIn(browser, address)
    await page.getByRole('tab', { name: 'Menu' }).click()
    await page.getByRole('button', { name: 'Contacts' }).click()
    const times: number[] = []
    const firstKeys: number[] = []
    const keyTimes = await timeKeys(page)
    for (let run = 0; run < RUNS; run += 1) {
      const contact = page.getByRole('button', { name: /^\S+ A/ }).nth(run)
      // From the press until the browser has painted the detail's last section.
      const time = await contact.evaluate(async (element: HTMLElement) => {
        const start = performance.now()
        element.click()
        // Looks at the text only after a frame has been painted, and waits for at least one even
        // if the click has changed the page at once.
        do await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)))
        while (!document.body.textContent.includes('Personal information'))
        return performance.now() - start
      })
      times.push(time)

      await page.getByRole('button', { name: 'Edit contact' }).click()
      await page.getByRole('textbox', { name: 'First name' }).click()
      await page.keyboard.press('a')
      await page.getByRole('button', { name: 'Cancel' }).click()
      // The array keeps growing, and the Escape below is recorded too: the second run reads "a",
      // Escape, "a". Only the newest entry belongs to this form.
      firstKeys.push(...(await keyTimes()).slice(-1))
      await page.getByText('Edit contact').waitFor({ state: 'detached' })
      await page.keyboard.press('Escape')
      // If the old detail were still there, the next run would find its text at once and measure
      // nothing.
      await page.getByText('Personal information').waitFor({ state: 'detached' })
    }
    row('Opening one of 15,000 contacts', middle(times), 'ms')
    row('The first key in its form', middle(firstKeys), 'ms')
    await page.context().close()
  })
}

async function timerTick(browser: Browser) {
  await withService({}, async (address) => {
    // Without a body, `JSON.stringify` gives undefined and nothing is sent, which `fetch` requires
    // of a GET.
    const control = (method: string, path: string, body?: object) =>
      fetch(`${address}/_control/${path}`, {
        method,
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(body),
      })
    const put = (kind: string, records: object[]) => control('PUT', `records/${kind}`, records)
    await control('POST', 'reset', { data: 'empty' })
    const [me] = (await (await control('GET', 'records/users')).json()) as { id: string }[]
    // Minutes after local midnight, written in UTC. Numbers above 59 carry over into the hours: 75
    // is 01:15.
    const minute = (number: number) =>
      new Date(new Date().setHours(0, number, 0, 0)).toISOString().replace('.000Z', '+00:00')
    // The records follow each other without gaps: 100 times 60 seconds are 6,000 seconds, the
    // 01:40:00 that is awaited below.
    await put(
      'timeTracking',
      Array.from({ length: 100 }, (_, number) => ({
        id: `record-${number}`,
        user: { type: 'user', id: me?.id },
        started_at: minute(number),
        ended_at: minute(number + 1),
        duration: 60,
      })),
    )
    await put('timers', [{ id: 'running', started_at: minute(0) }])
    const page = await signedIn(browser, address)
    await page.getByRole('tab', { name: 'Time tracking' }).click()
    await page.getByText('Total: 01:40:00').waitFor()
    await page.getByRole('timer').waitFor()
    // The list draws its last rows bit by bit.
    await page.waitForTimeout(3000)

    const tools = await page.context().newCDPSession(page)
    await tools.send('Performance.enable')
    // The browser gives a running total in seconds. From 0.500 to 0.530 over ten ticks would be 3
    // ms for each.
    const scriptTime = async () =>
      1000 * (await tools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'ScriptDuration')!.value
    const ticks = 10
    const before = await scriptTime()
    const changes = await page.evaluate(async (seconds) => {
      let count = 0
      const everything = { subtree: true, childList: true, attributes: true, characterData: true }
      new MutationObserver((found) => (count += found.length)).observe(document.body, everything)
      await new Promise((done) => setTimeout(done, 1000 * seconds))
      return count
    }, ticks)
    row("The timer's tick over 100 records: script", ((await scriptTime()) - before) / ticks, 'ms')
    row("The timer's tick over 100 records: changes to the page", changes / ticks)
    await page.context().close()
  })
}

/** Turns the wheel for as long as is asked: the most rows that were in the page, and the longest stall. */
async function scroll(page: Page, rows: Locator, goesOn: (step: number) => boolean) {
  // Browsers report only tasks of more than 50 ms as long ones, so the list may stay empty; the
  // zero in the result covers that.
  await page.evaluate(() => {
    const stalls: number[] = []
    Object.assign(window, { stalls })
    new PerformanceObserver((list) => stalls.push(...list.getEntries().map(({ duration }) => duration))).observe({
      entryTypes: ['longtask'],
    })
  })
  // The wheel turns whatever is under the pointer, so this decides which list scrolls.
  await page.mouse.move(200, 500)
  let most = 0
  for (let step = 0; goesOn(step); step += 1) {
    await page.mouse.wheel(0, 1500)
    await page.waitForTimeout(16)
    most = Math.max(most, await rows.count())
  }
  const stalls = await page.evaluate(() => (window as unknown as { stalls: number[] }).stalls)
  return { most, stall: Math.max(0, ...stalls) }
}

async function customerPicker(browser: Browser) {
  await withService({ scale: 100 }, async (address) => {
    const page = await signedIn(browser, address)
    // `exact` keeps "Task" from matching longer names; it has no effect on the pattern.
    for (const name of ['Add item', 'Task', /^Choose customer/])
      await page.getByRole('button', { name, exact: true }).click()
    await page.getByRole('button', { name: /Aerts/ }).first().waitFor()

    // Starts at 1 because the first page came before the listener. Scrolling ends with the 21st
    // reply, or after 2,000 turns, which then counts as a failure.
    let pages = 1
    page.on('response', (reply) => (pages += Number(reply.url().endsWith('/contacts.list'))))
    const { most, stall } = await scroll(page, page.locator('button'), (step) => pages <= 20 && step < 2000)
    if (pages <= 20) throw new Error(`The picker has stopped at page ${pages}`)
    row('A picker over 2,000 rows: most buttons in the page', String(most))
    row('A picker over 2,000 rows: longest stall', stall, 'ms')

    const times: number[] = []
    for (let run = 0; run < RUNS; run += 1) {
      // Two names in turn, so that each run changes the field and has to ask again.
      const name = run % 2 ? 'Bakker' : 'Claes'
      // Removes the calls of earlier runs, which could otherwise be taken for this one's.
      await page.evaluate(() => performance.clearResourceTimings())
      await page.getByRole('searchbox').fill(name)
      // From the request until the browser has painted the first row that it found.
      times.push(
        await page.evaluate(async (wanted) => {
          for (;;) {
            await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)))
            // A call is listed once its reply is complete, and its start is on the same clock as
            // `performance.now()`. Any delay between typing and asking is therefore left out.
            const asked = performance
              .getEntriesByType('resource')
              .findLast((call) => call.name.endsWith('/contacts.list'))
            if (asked && document.body.textContent.includes(wanted)) return performance.now() - asked.startTime
          }
        }, name),
      )
    }
    row('A picker of 15,000 contacts: from the request to its rows', middle(times), 'ms')
    await page.context().close()
  })
}

async function longList(browser: Browser) {
  await withService({ appFolder: process.env['ROWS_APP'] }, async (address) => {
    const page = await browser.newPage({ viewport: { width: 412, height: 915 } })
    await page.goto(address)
    await page.getByText('Row 1', { exact: true }).waitFor()
    // Needs no end condition from the network: the rows are all in the app, and 100 turns ask for
    // 150,000 pixels.
    const { most, stall } = await scroll(page, page.getByText(/^Row \d+$/), (step) => step < 100)
    row('10,000 rows: most in the page while scrolling', String(most))
    row('10,000 rows: longest stall', stall, 'ms')
    await page.close()
  })
}

async function measure() {
  const browser = await chromium.launch({
    executablePath: process.env['CHROMIUM'],
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  })
  // Each part is awaited before the next starts, so that they don't slow each other down.
  for (const part of [
    firstLoad,
    storedSession,
    typing,
    openingAContact,
    timerTick,
    customerPicker,
    draggingTheSheet,
    longList,
  ])
    await part(browser)
  await browser.close()
}

// Ends the process even if something still holds it open, and tells the caller by the exit code
// whether a part has failed.
void measure().then(
  () => process.exit(0),
  (error: unknown) => {
    console.error(error)
    process.exit(1)
  },
)
