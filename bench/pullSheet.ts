/*
 * Measures how evenly frames follow each other while the work-order sheet is dragged. One full
 * draft replaces the stored orders, its editor is opened, and a recorder in the page notes the
 * moment of each frame while the pointer goes down and up twice. The gaps between those moments
 * give the middle and the slowest frame.
 */
import type { Browser } from '@playwright/test'
import { middle, signedIn, withService } from './browserKit'
import { row } from './kit'

const thirty = <T>(make: (place: number) => T) => Array.from({ length: 30 }, (_, place) => make(place))

const draft = {
  id: 'full',
  title: 'Full draft',
  starts_at: new Date().toISOString().replace(/\.\d+Z/, '+00:00'),
  materials: thirty((place) => ({
    product: null,
    name: `Part ${place}`,
    quantity: 1,
    unit_price: { amount: 1, currency: 'EUR' },
  })),
  images: thirty((place) => ({ id: `roof-${place}`, location: `pictures/roof-${place}` })),
}

/** The open sheet of the work-order editor, with all of its cards drawn, goes down and up under the pointer. */
export async function draggingTheSheet(browser: Browser) {
  await withService({}, async (address) => {
    const records = `${address}/_control/records/workOrders`
    // Leaves the draft below as the single order.
    await fetch(records, { method: 'DELETE' })
    await fetch(records, {
      method: 'PUT',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify([draft]),
    })
    const page = await signedIn(browser, address)
    await page.getByRole('tab', { name: 'Menu' }).click()
    await page.getByRole('button', { name: 'Work orders' }).click()
    await page.getByRole('button', { name: /^Full draft/ }).click()
    await page.getByRole('menuitem', { name: 'Edit' }).click()
    await page.getByRole('group', { name: '30 Pictures' }).waitFor()
    // Puts the pointer on the handle, where the button is then pressed.
    await page.getByRole('button', { name: 'Work order items' }).hover()

    await page.mouse.down()
    const recording = await page.evaluateHandle(() => {
      const moments: number[] = []
      // Nobody waits for this endless loop: the array is handed out at once and goes on filling
      // until the page closes.
      void (async () => {
        for (;;) moments.push(await new Promise<number>(requestAnimationFrame))
      })()
      return moments
    })
    for (const y of [700, 100, 700, 100]) await page.mouse.move(206, y, { steps: 60 })
    const moments = await recording.jsonValue()
    // Without its first entry the list runs one place ahead, so each moment meets the one before
    // it: 0, 16, 50 gives 16 and 34.
    const frames = moments.slice(1).map((moment, place) => moment - moments[place]!)
    row('Sheet of 30 products and 30 pictures: a frame, middle', middle(frames), 'ms')
    row('Sheet of 30 products and 30 pictures: a frame, slowest', Math.max(...frames), 'ms')
    await page.context().close()
  })
}
