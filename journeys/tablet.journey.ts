/*
 * Checks the layout in a 1200 by 900 window by measuring boxes on the page. The viewport and the
 * sums in the checks share one constant, so they change together. One signed-in page is led past
 * three lists and then to the quick add.
 */
import type { Locator } from '@playwright/test'
import { expect, signIn, test } from './kit'

const window = { width: 1200, height: 900 }
test.use({ viewport: window })

async function placeOf(element: Locator) {
  await expect(element).toBeVisible()
  return (await element.boundingBox())!
}

async function expectCentred(row: Locator) {
  const { x, width } = await placeOf(row)
  expect(width).toBeGreaterThan(900)
  expect(width).toBeLessThanOrEqual(920)
  // A row of 910 pixels has to start at 145, as 145 + 455 is 600, half of 1200; the margin leaves
  // room for fractions.
  expect(Math.abs(x + width / 2 - window.width / 2)).toBeLessThan(1)
}

test('in a wide window lists keep a readable width, and quick add is a grid within reach of the thumbs', async ({
  page,
  service,
}) => {
  await service.changeFlags({ 'mobile.tablet-mode': true })
  await signIn(page)
  const button = (name: string | RegExp) => page.getByRole('button', { name }).first()
  await expectCentred(button(/\d\d:\d\d - /))
  await page.getByRole('tab', { name: 'Search' }).click()
  await expectCentred(button(/^Apotheek/))
  await page.getByRole('tab', { name: 'Menu' }).click()
  await expectCentred(button('Companies'))

  await button('Add item').click()
  const [first, third, fourth] = [
    await placeOf(button('Contact')),
    await placeOf(button('Meeting')),
    await placeOf(button('Call')),
  ]
  expect(third.y).toBe(first.y)
  expect(third.x + third.width - first.x).toBeLessThanOrEqual(575)
  expect(fourth.y).toBeGreaterThan(first.y)
  expect(first.y).toBeGreaterThan(window.height / 2)
})
