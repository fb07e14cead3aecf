import { expect, test } from './kit'

test.use({ deviceScaleFactor: 2 })

test('pictures are as fine as the screen', async ({ page }) => {
  await page.goto('/')
  const logo = page.locator('img[src*="logo_inverse"]')
  await expect.poll(() => logo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(320)
})
