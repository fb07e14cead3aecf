/*
 * Checks what the sample form makes of typed numbers, prices, counts, durations, dates and text.
 * The form is built beforehand and opened anew for each test. Most tests clear a field and type
 * into it with `retype`, then let `expectSaved` press "Save" and compare the JSON that the page
 * prints in its status element. Two tests hold the page's clock still, to show what happens before
 * any timer has run. The last ones look at where the cursor and the scroll position end up.
 */
import { execFileSync } from 'node:child_process'
import type { Page } from '@playwright/test'
import { expect, test } from './kit'
import { field, press } from './steps'

// Real keys into every kind of field, on the gallery's sample form. It shows what "Save" was given.

test.use({ appFolder: 'dist-gallery' })
// One after the other, so that the gallery is built once. `npm test` has built it already.
test.describe.configure({ mode: 'default' })
// A failed test makes Playwright start a new worker, and this hook then runs again, so a repeated
// build must do no harm.
test.beforeAll(() => {
  // Called inside the hook, this lengthens the hook's own time to ten minutes, not that of the
  // tests.
  test.setTimeout(600_000)
  // Runs the script with the same Node that runs the tests, and blocks until it ends. A failing
  // build throws here, so no test goes on with an old gallery.
  execFileSync(process.execPath, ['scripts/build-gallery.mjs'], { stdio: 'inherit' })
})
test.beforeEach(({ page }) => page.goto('/#Form'))

/**
 * Types key by key, because `fill` would set the whole text at once and skip what the field does
 * at each key. With empty `keys` the field is just left cleared. The cursor stays in the field
 * afterwards.
 */
async function retype(page: Page, name: string, keys: string) {
  await field(page, name).click()
  await page.keyboard.press('ControlOrMeta+a')
  await page.keyboard.press('Delete')
  await page.keyboard.type(keys)
}

/** Presses "Save" as a finger does on a phone: the cursor stays in its field. */
async function expectSaved(page: Page, values: Record<string, unknown>) {
  // The bare event moves no focus, so the field gets no blur that could hand over its value first.
  await page.getByRole('button', { name: 'Save' }).dispatchEvent('click')
  // The status may still show the save before, hence the polling. Only the keys in `values` are
  // compared.
  await expect.poll(async () => JSON.parse(await page.getByRole('status').innerText()) as unknown).toMatchObject(values)
}

test('numbers come out as they were meant', async ({ page }) => {
  // Either mark can stand for the decimals: "1,000.50" and "1.000,50" both give 1000.50. Letters,
  // blanks and a minus behind the first digit are dropped, so "a4 -2" gives 42. An emptied field
  // is saved as null, not as zero.
  for (const [keys, number] of [
    ['12,5', '12.5'],
    ['1,000.50', '1000.50'],
    ['1.000,50', '1000.50'],
    ['-1,234,567.8', '-1234567.8'],
    ['1.2.3', '1.23'],
    ['a4 -2', '42'],
    [',5', '0.5'],
    ['', null],
  ] as const) {
    await retype(page, 'Number', keys)
    await expect(field(page, 'Number')).toHaveValue(number ?? '')
    // The number is saved as a string, "12.5" and not 12.5.
    await expectSaved(page, { number })
  }
})

test('a number is changed in its middle', async ({ page }) => {
  // The cursor must stay where the keys put it. In "15" it goes behind the 1, and a comma and a 7
  // make 1.75. In "1000" the first digit is deleted, and the three zeros must survive until the 2
  // makes 2000.
  for (const [start, keys, number] of [
    ['15', ['ArrowRight', ',', '7'], '1.75'],
    ['1000', ['Delete', '2'], '2000'],
    ['1.5', ['Delete', '2', '3'], '23.5'],
  ] as const) {
    for (const name of ['Number', 'Price', 'Quantity']) {
      await retype(page, name, start)
      // The Tab at the end leaves the field, so the value is checked as it stands after that.
      for (const key of ['Home', ...keys, 'Tab']) await page.keyboard.press(key)
      await expect(field(page, name)).toHaveValue(number)
    }
  }
})

test('a count is typed over, and keeps a first key that comes before the timers of a busy device', async ({ page }) => {
  await page.clock.install()
  // An hour ahead is surely later than the page's own time, as `pauseAt` can only go forward.
  await page.clock.pauseAt(Date.now() + 3_600_000)
  await field(page, 'Quantity').click()
  await page.keyboard.type('7')
  await page.clock.resume()
  // Now whatever the click had put off runs, late. If that selected the text again, the 5 would
  // replace the 7 instead of making 75.
  await page.clock.runFor(10)
  await page.keyboard.type('5')
  await expect(field(page, 'Quantity')).toHaveValue('75')
})

test('a price and a count are saved in the moment they are changed', async ({ page }) => {
  // With the clock stopped, no report comes by itself.
  await page.clock.install()
  await field(page, 'Price').click()
  await page.clock.pauseAt(Date.now() + 3_600_000)
  await page.keyboard.press('Tab')
  await expectSaved(page, { price: { amount: 12.5, currency: 'USD' } })
  await retype(page, 'Price', '')
  await expectSaved(page, { price: null })
  // A price drops its minus: what is saved is 1250.75.
  await retype(page, 'Price', '-1.250,75')
  await expectSaved(page, { price: { amount: 1250.75, currency: 'USD' } })
  await retype(page, 'Quantity', '0,1')
  // The button has to count from the 0.1 just typed, though no timer has reported it yet: 0.1 + 1
  // = 1.1.
  await press(page, 'More')
  await expectSaved(page, { count: 1.1 })
})

test('a held button counts on, and stops at zero', async ({ page }) => {
  await retype(page, 'Quantity', '4.5')
  await page.getByRole('button', { name: 'Less' }).hover()
  await page.mouse.down()
  await expect(page.getByRole('button', { name: 'Less' })).toBeDisabled()
  await page.mouse.up()
  // One step up from exactly zero gives 1. Had the count stopped at 0.5, this would give 1.5.
  await press(page, 'More')
  await expectSaved(page, { count: 1 })
})

test('a duration keeps what was not typed over', async ({ page }) => {
  const [hours, minutes] = [field(page, 'Duration: hours'), field(page, 'Duration: minutes')]
  await hours.click()
  await expectSaved(page, { duration: { hours: 1, minutes: 30 } })
  // Only the digits count, and the second one moves the cursor on to the minutes, which keep their
  // 30.
  await page.keyboard.type('-1.2')
  await expect(minutes).toBeFocused()
  await expectSaved(page, { duration: { hours: 12, minutes: 30 } })
  await page.keyboard.type('05')
  await expect(minutes).toHaveValue('05')
  await expectSaved(page, { duration: { hours: 12, minutes: 5 } })
  await hours.click()
  // Emptied hours are saved as 0, and Enter leads on to the minutes.
  await page.keyboard.press('Backspace')
  await page.keyboard.press('Enter')
  await page.keyboard.type('45')
  await expect(minutes).not.toBeFocused()
  await expectSaved(page, { duration: { hours: 0, minutes: 45 } })
  await hours.click()
  await page.keyboard.type('05')
  await expect(hours).toBeFocused()
  // After "05" the cursor is still in the hours, yet these digits must land in the minutes: 5
  // hours and 30 minutes.
  await page.keyboard.type('30')
  await expect(minutes).not.toBeFocused()
  await expectSaved(page, { duration: { hours: 5, minutes: 30 } })
})

test('minutes that already have the cursor are pressed, and typed over', async ({ page }) => {
  await page.getByRole('button', { name: 'Start hour' }).click()
  await page.getByRole('spinbutton').first().click()
  await page.keyboard.type('14')
  // The 14 has already brought the cursor here, so this press causes no new focus. The 05 must
  // replace the old minutes all the same.
  await page.getByRole('spinbutton').last().click()
  await page.keyboard.type('05')
  await press(page, 'Done')
  await expectSaved(page, { starts_at: expect.stringContaining(':05:00') })
})

test('the end follows the start, and may not lie before it', async ({ page }) => {
  await page.getByRole('button', { name: 'Start date' }).focus()
  await page.keyboard.press('Enter')
  await page.getByRole('radio', { name: 'Thursday, May 14th, 2026' }).click()
  await press(page, 'Done')
  // Only the start was picked, and the end comes an hour after it on the same day.
  await expectSaved(page, { starts_at: '2026-05-14T08:00:00.000Z', ends_at: '2026-05-14T09:00:00.000Z' })

  await press(page, 'Cancel')
  await page.getByRole('button', { name: 'End date' }).click()
  await page.getByRole('radio', { name: 'Wednesday, May 13th, 2026' }).click()
  await press(page, 'Done')
  await expect(page.getByRole('alert')).toHaveText('Cannot be before or equal to start date')
  await press(page, 'Save')
  await expect(page.getByRole('status')).toBeHidden()
})

test('the keyboard alone leads through the form, also through a field that came later', async ({ page }) => {
  await field(page, 'Title').focus()
  await page.keyboard.press('Tab')
  await page.keyboard.press('Space')
  await page.keyboard.press('Shift+Tab')
  // Each line break is an Enter that leads to the next field: title, reference, email, number.
  await page.keyboard.type('Leak\nPO-7\nann@example.com\n3')
  // How often Tab is pressed before typing: once to the price, twice to the quantity, twice to the
  // hours, where Enter leads to the minutes.
  for (const [tabs, keys] of [
    [1, '20'],
    [2, '6'],
    [2, '2\n15'],
  ] as const) {
    for (let tab = 0; tab < tabs; tab += 1) await page.keyboard.press('Tab')
    await page.keyboard.type(keys)
  }
  await expectSaved(page, {
    title: 'Leak',
    reference: 'PO-7',
    email: 'ann@example.com',
    number: '3',
    price: { amount: 20 },
    count: 6,
    duration: { hours: 2, minutes: 15 },
  })
})

test('a refused "Save" leads to the first wrong field', async ({ page }) => {
  await page.setViewportSize({ width: 412, height: 560 })
  await retype(page, 'Signed by', '')
  // Once this is switched, an empty reference is wrong too, and it comes before "Signed by".
  await page.getByRole('switch', { name: 'Ordered' }).click()
  await press(page, 'Save')
  await expect(field(page, 'Reference')).toBeFocused()
  await page.keyboard.type('PO-7')
  await press(page, 'Save')
  await expect(field(page, 'Signed by')).toBeFocused()
  await expect(page.getByText('This field is required')).toBeInViewport()
  await expect(page.getByRole('status')).toBeHidden()
})

test('the message of a wrong field stays in sight when the keyboard comes up', async ({ page }) => {
  await retype(page, 'Signed by', '')
  await press(page, 'Save')
  await expect(field(page, 'Signed by')).toBeFocused()
  await page.setViewportSize({ width: 412, height: 400 })
  await expect(page.getByText('This field is required')).toBeInViewport()
})

test('a form opens at a section', async ({ page }) => {
  // On a high screen the title would be in view together with the notes, and the last check would
  // fail.
  await page.setViewportSize({ width: 412, height: 560 })
  await page.goto('/?at=notes#Form')
  await expect(page.getByRole('heading', { name: 'NOTES' })).toBeInViewport()
  await expect(field(page, 'Title')).not.toBeInViewport()
})
