/*
 * Plays short journeys on the small account and then measures where things stand, in the numbers
 * of the phone's own model. `personOf` leads from the page to that phone, whose keyboard and bars
 * give the edges to compare with. The helpers open a new work order and add an item to it, as
 * several tests start from there. Each test gets its records before it begins, and some add their
 * own before they open the area that shows them.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, test } from '../../journeys/kit'
import { putSmallAccount } from '../../journeys/smallAccount'
import { answerAlert, button, inHours, openArea, press, shown, zoneAtNoon } from '../../journeys/steps'
import { personOf } from './steps'

/** What a browser can't show: Yoga's layout, the bars, and a keyboard that lies over the app. */

test.use({ timezoneId: zoneAtNoon() })
test.beforeEach(({ service }) => putSmallAccount(service))

const search = (page: Page) => page.getByRole('searchbox')
const isKeyboardUp = (page: Page) => personOf(page).phone.keyboard.isUp

async function expectAboveKeyboard(page: Page, element: Locator) {
  // An element without a box gives null, and taking `y` from it then fails the test.
  const { y, height } = (await element.boundingBox())!
  // Without this the comparison below could pass with no keyboard on the screen.
  expect(isKeyboardUp(page), 'the keyboard is up').toBe(true)
  // One unit is left for rounding: with the keyboard's top at 500, an element may end at 501 but
  // not at 501.5.
  expect(y + height).toBeLessThanOrEqual(personOf(page).phone.keyboard.top + 1)
}

async function startWorkOrder(page: Page) {
  await openArea(page, 'Work orders')
  await press(page, 'Add a workorder')
  await search(page).fill('Mill')
  await button(page, /^The Mill/)
    .first()
    .click()
}

async function addItem(page: Page, name: RegExp) {
  await press(page, 'Add Item')
  await page.getByRole('dialog').getByRole('button', { name }).click()
}

test("a work order's picture is a square, and opens", async ({ page }) => {
  await startWorkOrder(page)
  await addItem(page, /^Pictures/)
  await press(page, 'Take picture')
  await press(page, 'Use Photo')
  const { width, height } = (await button(page, 'Picture 1 of 1').boundingBox())!
  // With 0 digits the two may differ by less than half a unit.
  expect(height).toBeCloseTo(width, 0)
  await press(page, 'Picture 1 of 1')
  await expect(button(page, 'Add Item')).toBeHidden()
})

test("a sheet takes the keyboard's place", async ({ page }) => {
  await openArea(page, 'Tasks')
  await search(page).click()
  await press(page, /^Emma Verhaegen/)
  await expect(page.getByRole('dialog')).toBeVisible()
  // This is read once and not tried again, so the dialog has to be visible before.
  expect(isKeyboardUp(page)).toBe(false)
})

test("during a search the first tap on a card of today opens the draft's choices", async ({ page, service }) => {
  // With other days below them, today's cards stand in a list of their own.
  const [boiler] = await service.getRecords<object>('workOrders')
  // The copy keeps all else of the first work order, and needs an id of its own to be a second
  // record.
  await service.putRecords('workOrders', [{ ...boiler, id: 'pump', title: 'Pump', starts_at: inHours(24) }])
  await openArea(page, 'Work orders')
  await search(page).click()
  await button(page, /Boiler/)
    .first()
    .click()
  await shown(page, 'Delete').click()
  await expect(page.getByRole('alertdialog')).toBeVisible()
})

test('a failure is told above the keyboard', async ({ page, service }) => {
  await openArea(page, 'Work orders')
  await service.answer({ call: 'workOrders.delete', status: 500 })
  await button(page, /Boiler/)
    .first()
    .click()
  await shown(page, 'Delete').click()
  await answerAlert(page, 'Delete')
  // The search is tapped only after the alert is answered, so that the keyboard is up when the
  // message's "Close" is measured.
  await search(page).click()
  await expectAboveKeyboard(page, button(page, 'Close'))
})

test('a modal starts right under the status bar, and its text box ends above the keyboard', async ({ page }) => {
  await startWorkOrder(page)
  await addItem(page, /^Description/)
  await page.getByRole('textbox').fill('The boiler was empty.')
  const { y } = (await button(page, 'Save').boundingBox())!
  // With a status bar of 24, a button at 43 passes and one at 44 does not.
  expect(y - personOf(page).phone.model.bars.top).toBeLessThan(20)
  await expectAboveKeyboard(page, page.getByRole('textbox'))
})

test("a form's foot stands above the keyboard", async ({ page }) => {
  await startWorkOrder(page)
  await addItem(page, /^Distance/)
  await page.getByRole('textbox').fill('12')
  await expectAboveKeyboard(page, button(page, /^Remove/))
})

test('the last result of a search can be scrolled above the keyboard, and opens', async ({ page, service }) => {
  // Places 0 to 8 give the names "Windmill 1" to "Windmill 9", so the 9 pressed below is the last
  // one made.
  const companies = Array.from({ length: 9 }, (_, place) => ({ id: `mill-${place}`, name: `Windmill ${place + 1}` }))
  await service.putRecords('companies', companies)
  await openArea(page, 'Companies')
  await search(page).fill('Windmill')
  await press(page, /^Windmill 9/)
  await expect(button(page, 'Edit company')).toBeVisible()
})
