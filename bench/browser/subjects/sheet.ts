/*
 * Drags the sheet in the work-order editor open and shut, and reports the time and the drawn
 * components for each frame. The service holds a single draft with 30 materials and 30 images, and
 * the sheet is closed before the first drag. Two drags are timed and two are counted; each starts
 * where the one before left the sheet, so up and down have to alternate.
 */
import type { Browser, Page } from '@playwright/test'
import { button, euro, inHours, press } from '../../../journeys/steps'
import { row } from '../../kit'
import { many, openArea, signedIn, withService } from '../app'
import { countDrawings, longest, sum, timeTasks } from '../probes'

const MOVES = 60
const DISTANCE = 400

/** Takes the handle, moves it once a frame while `watch` looks on, and lets the sheet come to rest. */
async function drag<Seen>(page: Page, distance: number, watch: (move: () => Promise<void>) => Promise<Seen>) {
  // The locator looks the button up again at each use, so it still finds the handle after the
  // sheet has moved.
  const handle = button(page, 'Work order items')
  await handle.hover()
  const { x, y, width, height } = (await handle.boundingBox())!
  const wasOpen = await handle.getAttribute('aria-expanded')
  await page.mouse.down()
  const seen = await watch(async () => {
    for (let move = 1; move <= MOVES; move += 1) {
      // Counted from the starting point, so rounding does not add up: at move 30 of 60 the pointer
      // is 200 of 400 pixels away.
      await page.mouse.move(x + width / 2, y + height / 2 + (distance * move) / MOVES)
      await page.evaluate(() => new Promise(requestAnimationFrame))
    }
  })
  await page.mouse.up()
  await page.waitForTimeout(1000)
  // A sheet that fell back to its old state would give figures for a drag that did not happen.
  if ((await handle.getAttribute('aria-expanded')) === wasOpen) throw new Error('The sheet has not followed')
  return seen
}

export const measure = (browser: Browser) =>
  withService({}, async (service) => {
    const orders = await service.getRecords<{ customer: unknown }>('workOrders')
    await service.deleteRecords('workOrders')
    // An order with a customer lends its other fields; the values written after the spread replace
    // its own.
    await service.putRecords('workOrders', [
      {
        ...orders.find(({ customer }) => customer),
        title: 'Boiler',
        state: 'draft',
        starts_at: inHours(48),
        materials: many(30, (number) => ({ product: null, name: `Pipe ${number}`, quantity: 1, unit_price: euro(3) })),
        images: many(30, (number) => ({ id: `roof-${number}`, location: `pictures/roof-${number}` })),
      },
    ])
    const page = await signedIn(browser, service)
    await openArea(page, 'Work orders')
    await press(page, /^Boiler /)
    await page.getByRole('menuitem', { name: 'Edit' }).click()
    await button(page, 'Work order items').waitFor()
    await page.waitForTimeout(1000)
    // An upward drag of a sheet that is already open would change nothing, and `drag` would throw.
    if ((await button(page, 'Work order items').getAttribute('aria-expanded')) === 'true') {
      await press(page, 'Work order items')
      await page.waitForTimeout(1000)
    }

    const timed = (move: () => Promise<void>) => timeTasks(browser, page, move)
    const counted = (move: () => Promise<void>) => countDrawings(page, move)
    const tasks = [...(await drag(page, -DISTANCE, timed)), ...(await drag(page, DISTANCE, timed))]
    const drawn = [await drag(page, -DISTANCE, counted), await drag(page, DISTANCE, counted)]
    const name = 'Dragging the sheet of 30 products and 30 pictures'
    // Two drags of 60 moves make 120 frames.
    row(`${name}: a frame`, sum(tasks) / (2 * MOVES), 'ms', 16)
    row(`${name}: longest stall`, longest(tasks), 'ms', 50)
    row(`${name}: components drawn a frame`, sum(drawn.map(({ components }) => components)) / (2 * MOVES))
    await page.close()
  })
