/*
 * Checks two pictures in a browser with two device pixels to one CSS pixel: that the logo is
 * loaded in its fine version, and that the offline picture still appears once the network is gone.
 */
import { expect, signIn, test } from './kit'

test.use({ deviceScaleFactor: 2 })

test('pictures are as fine as the screen', async ({ page }) => {
  await page.goto('/')
  const logo = page.locator('img[src*="logo_inverse"]')
  // Until the image has loaded its natural width is 0, hence the poll.
  await expect.poll(() => logo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(320)
})

test('the picture of a lost connection is there when the connection isn’t', async ({ page, context }) => {
  await signIn(page)
  await context.setOffline(true)
  await expect(page.getByText('No internet connection')).toBeVisible()
  // Another one, without a size, keeps it at hand.
  const picture = page.locator('img[src*="no_internet"]').first()
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.clientWidth)).toBe(120)
})
