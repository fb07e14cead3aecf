/*
 * Measures what the browser keeps in memory after contact details have been opened and closed. The
 * service gets a set of renamed contacts, and one signed-in page visits them in three rounds: the
 * first 20, the others, and then 100 of the same again. Each round ends at the same view of the
 * list, and most rows subtract the sample of the round before, so the rounds cannot change places.
 */
import type { Browser, Page } from '@playwright/test'
import { row } from '../../kit'
import { openArea, signedIn, withService } from '../app'
import { measureMemory } from '../probes'

/** Opens these contacts of the list, each until it has loaded. Playwright's own search would keep elements alive. */
async function visit(page: Page, names: readonly string[]) {
  for (const name of names) {
    await page.evaluate(async (wanted) => {
      const until = async (isMet: () => boolean) => {
        // One frame passes before the first check, even when the condition holds already.
        do await new Promise(requestAnimationFrame)
        while (!isMet())
      }
      const isOpen = () => document.body.textContent.includes('Personal information')
      const findRow = () => [...document.querySelectorAll('button')].find((one) => one.textContent === wanted)
      // The details opened before must have gone, or their text would pass for those of this
      // contact.
      await until(() => !isOpen() && !!findRow())
      // Forgets the `.info` calls of earlier contacts, so that the wait below needs one made after
      // this click.
      performance.clearResourceTimings()
      findRow()?.scrollIntoView({ block: 'center' })
      findRow()?.click()
      await until(
        () => isOpen() && performance.getEntriesByType('resource').some((call) => call.name.endsWith('.info')),
      )
    }, name)
    await page.waitForTimeout(100)
    await page.keyboard.press('Escape')
  }
}

export const measure = (browser: Browser) =>
  withService({ scale: 100 }, async (service) => {
    const samples = (await service.getRecords<object>('contacts')).slice(0, 200)
    // Place 7 becomes `007`, so names sort in the order of their places.
    const numberOf = (place: number) => String(place).padStart(3, '0')
    await service.deleteRecords('contacts')
    await service.putRecords(
      'contacts',
      samples.map((contact, place) => ({ ...contact, first_name: 'Ann', last_name: `A${numberOf(place)}` })),
    )
    const names = samples.map((_, place) => `Ann A${numberOf(place)}`)
    const page = await signedIn(browser, service)
    await openArea(page, 'Contacts')

    // Both times the list holds all its rows and stands at its top, so that only what the details left behind differs.
    async function measureAfter(visited: readonly string[]) {
      await visit(page, visited)
      // The wheel turns whatever lies under the pointer.
      await page.mouse.move(200, 600)
      // Twenty steps of 1000 pixels go down, then as many go up.
      for (const distance of [1000, -1000])
        for (let step = 0; step < 20; step += 1) {
          await page.mouse.wheel(0, distance)
          await page.waitForTimeout(100)
        }
      await page.waitForTimeout(2000)
      return measureMemory(page)
    }
    const before = await measureAfter(names.slice(0, 20))
    const after = await measureAfter(names.slice(20))
    row('Memory after 20 details', before.kilobytes, 'KB')
    // 200 visited in all less the first 20 leaves 180.
    row('Memory after 200 details: more for each', (after.kilobytes - before.kilobytes) / 180, 'KB')
    row('Memory after 200 details: more elements', after.nodes - before.nodes, '', 0)
    row('Memory after 200 details: more listeners', after.listeners - before.listeners, '', 0)
    // Their records are there by now: what still grows is something else.
    const again = await measureAfter(names.slice(0, 100))
    row('Memory after 100 of them once more: more for each', (again.kilobytes - after.kilobytes) / 100, 'KB')
    await page.close()
  })
