import AxeBuilder from '@axe-core/playwright'
import type { Page } from '@playwright/test'
import { timeZone } from '../service/data/clock'
import { expect, test } from './kit'
import { walks } from './walks'

/** The height of the phone's status bar and of its navigation bar. */
const BAR = 32

/** Colours are the house style's, whatever their contrast. */
async function findViolations(page: Page) {
  // Handing the checker to the page takes longer than a check, so it is done once.
  const axeSource = (await page.evaluate(() => 'axe' in window)) ? ';' : undefined
  const { violations } = await new AxeBuilder({ page, axeSource })
    .setLegacyMode()
    .options({ resultTypes: ['violations'], iframes: false })
    .disableRules(['color-contrast', 'region'])
    .analyze()
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ help, nodes }) => `${help}: ${nodes[0]?.html}`)
}

/** Runs in the page: what can be pressed but has no role or key or is too small for a thumb, and what lies under one of the phone's bars. */
function findOutOfReach(bar: number) {
  const scrolls = (element: Element | null): boolean =>
    element !== null && (/auto|scroll/.test(getComputedStyle(element).overflowY) || scrolls(element.parentElement))
  const isPressable = (element: Element | null) => element !== null && getComputedStyle(element).cursor === 'pointer'

  return [...document.querySelectorAll<HTMLElement>('body *')]
    .filter((element) => !element.closest('[inert], [aria-hidden="true"], [aria-disabled="true"], :disabled'))
    .filter((element) => element.role === 'heading' || (isPressable(element) && !isPressable(element.parentElement)))
    .filter((element) => element.checkVisibility())
    .flatMap((element) => {
      const name = element.ariaLabel ?? element.textContent
      const { top, bottom, width, height } = element.getBoundingClientRect()
      const middle = (top + bottom) / 2
      // Among radio buttons the arrow keys move. A surface without a role only widens the button that lies on it.
      const needsKey = element.role !== null && !['heading', 'radio'].includes(element.role)
      const isStop = element.tabIndex >= 0
      const isSmall = element.role !== null && element.role !== 'heading' && Math.min(width, height) < 43.5
      return [
        ...(isSmall ? [`Too small to touch: ${name}, ${width} by ${height}`] : []),
        ...(needsKey && !isStop ? [`Not reached by keyboard: ${name}`] : []),
        ...(isStop && element.matches('div:not([role])') ? [`Without a role: ${name}`] : []),
        ...(!scrolls(element) && (middle < bar || middle > innerHeight - bar) ? [`Under a bar: ${name}`] : []),
      ]
    })
}

test.use({ timezoneId: timeZone, actionTimeout: 20_000 })

for (const [title, walk] of Object.entries(walks))
  test(`${title}: everything has a name, is reached by keyboard and stays clear of the phone's bars`, async ({
    page,
    service,
  }) => {
    test.setTimeout(300_000)
    const browser = await page.context().newCDPSession(page)
    await browser.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: BAR, bottom: BAR } })
    const seen = new Set<string>()

    async function look(name: string) {
      // A screen is there when the page reads as it never did before, and nothing on it is loading any more.
      await expect(async () => {
        const reading = await page.locator('body').ariaSnapshot()
        expect(seen.has(reading), `${name} has not opened`).toBe(false)
        expect(reading, name).not.toContain('progressbar "Loading')
        expect(await page.evaluate(findOutOfReach, BAR), name).toEqual([])
        seen.add(reading)
      }).toPass({ intervals: [50, 100], timeout: 20_000 })
      expect.soft(await findViolations(page), name).toEqual([])
    }
    await walk(page, look, service)
  })
