import type { Browser, Page } from '@playwright/test'
import type { SampleService } from '../../../journeys/kit'
import { button, iso, press, quickAdd, tab } from '../../../journeys/steps'
import { row } from '../../kit'
import { many, openArea, signedIn, withService } from '../app'
import { longest, timeTasks } from '../probes'

const ROWS = 2000
/** Nearly two screens at each turn of the wheel: faster than a thumb. */
const STEP = 1500
/** Turns of the wheel in which the next page has to come. */
const PATIENCE = 200

interface List {
  name: string
  /** The call that brings its rows. */
  call: string
  open: (page: Page, service: SampleService) => Promise<void>
}

const inMenu = (area: string, side?: string) => async (page: Page) => {
  await openArea(page, area)
  if (side) await tab(page, side).click()
}

const lists: List[] = [
  { name: 'contacts by letter', call: 'contacts.list', open: inMenu('Contacts') },
  {
    name: 'meetings by day',
    call: 'events.list',
    async open(page) {
      await inMenu('Meetings', 'Past')(page)
      // Those of all colleagues: the user's own are too few.
      await press(page, 'Cancel')
    },
  },
  { name: 'deals', call: 'deals.list', open: inMenu('Deals', 'All deals') },
  { name: 'invoices', call: 'invoices.list', open: inMenu('Invoices', 'Not paid') },
  {
    name: 'work-order cards',
    call: 'workOrders.list',
    // They stand below each other when all of them are today's.
    async open(page, service) {
      const orders = await service.getRecords<object>('workOrders')
      const starts_at = iso(new Date().setHours(23, 59, 0, 0))
      await service.deleteRecords('workOrders')
      await service.putRecords(
        'workOrders',
        orders.slice(0, ROWS).map((order) => ({ ...order, starts_at, state: 'draft' })),
      )
      await openArea(page, 'Work orders')
    },
  },
  {
    name: 'activity',
    call: 'history.list',
    async open(page, service) {
      const about = { type: 'contact', id: 'first' }
      await service.putRecords('contacts', [{ id: about.id, first_name: 'Aa', last_name: 'Aa' }])
      await service.putRecords(
        'history',
        many(ROWS, (number) => ({
          id: `note-${number}`,
          type: 'note',
          title: `Visit ${number}`,
          description: 'South side, no shade.',
          recorded_at: iso(Date.now() - number * 12 * 3_600_000),
          about,
        })),
      )
      await openArea(page, 'Contacts')
      await press(page, 'Aa Aa')
      await tab(page, 'Activity').click()
    },
  },
  {
    name: 'a picker',
    call: 'contacts.list',
    async open(page) {
      await quickAdd(page, 'Task')
      await press(page, /^Choose customer/)
      await button(page, /Aerts/).first().waitFor()
    },
  },
]

/** Down until 2,000 rows have come, and a good way up again. */
async function scroll(browser: Browser, service: SampleService, { name, call, open }: List) {
  const page = await signedIn(browser, service)
  // A page is asked only after a full one. Reading the replies themselves would be work for the page's thread.
  let loaded = 0
  page.on('requestfinished', (request) => {
    if (!request.url().endsWith(`/${call}`)) return
    const { page: asked } = request.postDataJSON() as { page?: { size: number; number: number } }
    if (asked) loaded = Math.max(loaded, asked.size * asked.number)
  })
  await open(page, service)
  await page.waitForTimeout(1000)

  let mostElements = 0
  async function turnWheel(distance: number) {
    await page.mouse.wheel(0, distance)
    await page.waitForTimeout(16)
    mostElements = Math.max(mostElements, await page.evaluate(() => document.getElementsByTagName('*').length))
  }
  await page.mouse.move(200, 600)
  const tasks = await timeTasks(browser, page, async () => {
    while (loaded < ROWS) {
      const before = loaded
      for (let step = 0; loaded === before; step += 1) {
        if (step > PATIENCE) throw new Error(`The list of ${name} has stopped at ${loaded} rows`)
        await turnWheel(STEP)
      }
    }
    for (let step = 0; step < 30; step += 1) await turnWheel(-STEP)
  })
  row(`Scrolling 2,000 rows, ${name}: longest stall`, longest(tasks), 'ms', 50)
  row(`Scrolling 2,000 rows, ${name}: most elements in the page`, mostElements)
  await page.close()
}

export const measure = (browser: Browser) =>
  withService({ scale: 100 }, async (service) => {
    for (const list of lists) await scroll(browser, service, list)
  })
