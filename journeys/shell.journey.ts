/*
 * Checks what lies around the screens: how their code arrives, where the focus goes, how a list is
 * pulled and how large header buttons are. The tests of code block, stall or record requests for
 * script files and then open Contacts, whose code is not in the first load. A block has to stand
 * before the step that causes the request, and be lifted before "Retry" can succeed. The others
 * act by key or touch and read the result from the page.
 */
import type { Page } from '@playwright/test'
import { expect, pressSignIn, signIn, test } from './kit'
import { button } from './steps'

/**
 * Expects a page that is signed in, which leaves room to set blocks between login and opening. It
 * does not wait for the screen, as some callers expect a failure there.
 */
async function openContacts(page: Page) {
  await page.getByRole('tab', { name: 'Menu' }).click()
  await button(page, 'Contacts').click()
}

test.describe('the code of screens', () => {
  // Fits `/js/web/contacts-1.js` but not `/js/web/index-1.js`, so a block on it leaves the app's
  // main script alone.
  const isScreenCode = ({ pathname }: URL) => /\/js\/web\/(?!index-)/.test(pathname)

  test('is not needed for the first screen; a screen that lacks it says so, and comes with "Retry"', async ({
    page,
    provokedErrors,
  }) => {
    provokedErrors.push(/The connection was lost/)
    await page.route(isScreenCode, (route) => route.abort())
    await signIn(page)
    await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible()
    await openContacts(page)
    await expect(page.getByText("This part of the app can't be loaded")).toBeVisible()
    // Lifted before the press: "Retry" has to ask for the file again, not repeat the failure it
    // remembers.
    await page.unroute(isScreenCode)
    await button(page, 'Retry').click()
    await expect(page.getByRole('heading', { name: 'Contacts' })).toBeVisible()
  })

  test('is given up when it stalls, and asked for anew', async ({ page, service, provokedErrors }) => {
    provokedErrors.push(/The transfer has stalled/)
    await service.changeUser({ language: 'nl' })
    // Installed before the page opens, so that the timers of the app run on this clock.
    await page.clock.install()
    // A handler that neither continues nor aborts leaves the request hanging.
    await page.route(isScreenCode, () => {})
    await page.goto('/')
    await pressSignIn(page)
    await expect.poll(() => service.calls('users.me')).not.toEqual([])
    const waitHalfAMinute = () => page.clock.fastForward(31_000)
    // The texts of the user's language stall too: English serves.
    await expect(async () => {
      // The jump is inside the repeated block because a request may start after one jump and then
      // need the next to time out.
      await waitHalfAMinute()
      await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible({ timeout: 500 })
    }).toPass()
    await openContacts(page)
    await waitHalfAMinute()
    await expect(page.getByText("This part of the app can't be loaded")).toBeVisible()
    await page.unroute(isScreenCode)
    await button(page, 'Retry').click()
    // Found by its role, so the language of the screen does not matter.
    await expect(page.getByRole('searchbox')).toBeVisible()
  })

  test('does not slip into the first load by way of a flow or a selector', async ({ page, request }) => {
    await page.goto('/')
    const addresses = await page.locator('script[src]').evaluateAll((all) => all.map((one) => one.getAttribute('src')))
    // With a second script, the check below would read just a part of the first load. It also
    // makes the `!` on the address hold.
    expect(addresses).toHaveLength(1)
    const code = await (await request.get(addresses[0]!)).text()
    // A text of the forms' library, which every field brings with it.
    expect(code.includes('FINAL_FORM/')).toBe(false)
  })

  test('comes by itself after the first screen, and is there when no more can be had', async ({ page }) => {
    const arrived = new Set<string>()
    // Listens from before the login, or files that come early would count as missing.
    page.on('requestfinished', (request) => arrived.add(new URL(request.url()).pathname))
    await signIn(page)
    const files = await page.evaluate(() => globalThis.screenFiles ?? [])
    // An empty list would satisfy the wait below without a single file having come.
    expect(files.length).toBeGreaterThan(1)
    await expect.poll(() => files.filter((file) => !arrived.has(file))).toEqual([])
    await page.route(isScreenCode, (route) => route.abort())
    await openContacts(page)
    await expect(page.getByRole('heading', { name: 'Contacts' })).toBeVisible()
  })
})

test('the Tab key passes hidden tabs by; the focus goes into a modal and comes back', async ({ page }) => {
  await signIn(page)
  // Visiting Search first leaves its field behind the menu, where the Tab key could stray.
  await page.getByRole('tab', { name: 'Search' }).click()
  await expect(page.getByRole('searchbox')).toBeVisible()
  await page.getByRole('tab', { name: 'Menu' }).click()
  const walk = async () => {
    for (let press = 0; press < 20; press++) {
      await page.keyboard.press('Tab')
      // Hardly any waiting: a longer timeout would forgive a focus that was in a hidden part for a
      // moment.
      await expect(page.locator('[aria-hidden=true] :focus')).toHaveCount(0, { timeout: 1 })
    }
  }
  await walk()

  await button(page, 'Add item').press('Enter')
  // The focused element contains the button, so the focus is on the modal itself and not on one of
  // its choices.
  await expect(page.locator(':focus').getByRole('button', { name: 'Contact', exact: true })).toBeVisible()
  await walk()
  await page.keyboard.press('Escape')
  await expect(button(page, 'Add item')).toBeFocused()
})

test('the focus comes back to "Edit", though that is away while the record is renewed', async ({ page, service }) => {
  await signIn(page)
  await page.getByRole('tab', { name: 'Menu' }).click()
  await button(page, 'Contacts').click()
  await button(page, /Lotte Claes/).click()
  for (const wayOut of ['Cancel', 'Save']) {
    // Pressed by key, which puts the focus on the button that it has to return to.
    await button(page, 'Edit contact').press('Enter')
    // A slow answer lengthens the time in which the button is away.
    await service.answer({ call: 'contacts.info', delay: 300 })
    await button(page, wayOut).press('Enter')
    await expect(button(page, 'Edit contact')).toBeFocused()
  }
})

test('Escape leaves a text field first, as the back button puts the keyboard away, and then the screen', async ({
  page,
}) => {
  await signIn(page)
  await openContacts(page)
  const search = page.getByRole('searchbox')
  await search.fill('an')
  await page.keyboard.press('Escape')
  await expect(search).not.toBeFocused()
  // A browser may itself empty a search field on Escape; the text has to stay.
  await expect(search).toHaveValue('an')
  await page.keyboard.press('Escape')
  await expect(button(page, 'Log out')).toBeVisible()
})

test('a list is pulled to refresh, and shows that it is', async ({ page, service }) => {
  await signIn(page)
  await page.getByRole('tab', { name: 'Search' }).click()
  const sign = page.getByRole('progressbar', { name: 'Refreshing' })
  // Playwright's own touchscreen can tap but not drag, so the touches go through the protocol of
  // Chromium.
  const touch = await page.context().newCDPSession(page)
  const pull = async (distance: number) => {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 200, y: 300 }] })
    // A pull of 200 moves from 320 to 500 in ten steps of 20, as a finger would, not in one leap.
    for (let y = 320; y <= 300 + distance; y += 20)
      await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: 200, y }] })
    await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
  await expect(button(page, 'Aannemingen Van Hoof')).toBeVisible()
  await expect(sign).toBeHidden()

  await service.putRecords('companies', [{ id: 'new', name: 'AAA Newcomer' }])
  // Two seconds, so that the sign stays long enough to be seen.
  await service.answer({ call: 'companies.list', delay: 2000 })
  await pull(200)
  await expect(sign).toBeInViewport()
  await expect(button(page, 'AAA Newcomer')).toBeVisible()
  await expect(sign).toBeHidden()
})

test('what stands in a header is 44 points to touch', async ({ page }) => {
  const expectTouchable = async (name: string) => {
    // A trial does not click, but waits until the button is visible and at rest, so the box
    // measured next exists and is final.
    await button(page, name).click({ trial: true })
    const { width, height } = (await button(page, name).boundingBox())!
    // The smaller side decides: 60 by 44 passes, 60 by 40 does not.
    expect(Math.min(width, height), name).toBeGreaterThanOrEqual(44)
  }
  await page.goto('/')
  await page.getByRole('link', { name: /Forgot/ }).click()
  await expectTouchable('Cancel')
  await signIn(page)
  await page.getByRole('tab', { name: 'Search' }).click()
  await page.getByRole('searchbox').fill('a')
  await expectTouchable('Clear')
})
