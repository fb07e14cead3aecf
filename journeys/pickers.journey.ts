/*
 * Works through the pickers for customer, country and province and the address editor, each opened
 * from a form as a user would. Every test starts from an emptied service and puts in the records
 * it needs. Failures are planted on the service just before the step that should meet them, and
 * "Retry" then has to bring the rows. What was saved is read back from the service at the end of
 * the address test, since the screen alone wouldn't prove it.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, test } from './kit'
import { button, field, heading, openArea, press, refusal, save, scrollTo, shown, tab } from './steps'

// Pickers and the address editor, as a form opens them.

const search = (page: Page, text: string) => page.getByRole('searchbox').fill(text)

test.beforeEach(({ service }) => service.reset('empty'))

async function openCustomerPicker(page: Page) {
  await openArea(page, 'Tasks')
  await press(page, 'Add task')
  await field(page, 'Title').fill('Call back')
  await press(page, /^Choose customer/)
}

test('a customer is paged to, searched, chosen and cleared, past a lost page and a refused search', async ({
  page,
  service,
}) => {
  // The names run from "Maes 100" to "Maes 229", so that a name tells the place of its row.
  const people = Array.from({ length: 130 }, (_, index) => ({ id: `c${index}`, last_name: `Maes ${100 + index}` }))
  await service.putRecords('contacts', people)
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
  await service.answer({ call: 'contacts.list', match: { page: { number: 2 } }, status: 500, body: {} })
  await openCustomerPicker(page)
  await expect(button(page, /Maes 100/)).toBeVisible()
  // The failure of page 2 must not take away the rows already read: "Maes 199", the hundredth, can
  // still be reached. After "Retry" the list goes on to the last one.
  await scrollTo(page, button(page, 'Retry'))
  await scrollTo(page, button(page, /Maes 199/))
  await press(page, 'Retry')
  await scrollTo(page, button(page, /Maes 229/))

  // The search field has folded away, and the other tab has nothing to scroll back.
  await tab(page, 'Companies').click()
  // The match on the term lets the plain list of companies through and refuses the search alone.
  await service.answer({ ...refusal('companies.list', 'Not now'), match: { filter: { term: 'mill' } } })
  // Typed by keyboard rather than filled in, so that the letters arrive only if the press has
  // given the field the focus.
  await page.getByRole('searchbox').click()
  await page.keyboard.type('mill')
  await expect(shown(page, 'Not now')).toBeVisible()
  // A refused search must not pass for one that found nothing.
  await expect(shown(page, 'No results found')).toHaveCount(0)
  await press(page, 'Retry')
  // The second half of the double press falls on the form underneath, which must keep its title
  // and the chosen customer.
  await button(page, /The Mill/).dblclick()
  await expect(field(page, 'Title')).toHaveValue('Call back')

  await press(page, /^The Mill/)
  await search(page, 'Maes 217')
  // A list as the expected text also fixes the number of matches: exactly one row.
  await expect(button(page, /Maes/)).toHaveText([/Maes 217/])
  await button(page, 'Cancel').dblclick()
  await press(page, /^The Mill/)
  // "Maes 100" is back, so the picker has dropped the search that was cancelled.
  await expect(button(page, /Maes 100/)).toBeVisible()
  await press(page, 'Clear')
  await expect(button(page, /^Choose customer/)).toBeVisible()
})

test('addresses are added, edited and deleted, and provinces that failed can be asked again', async ({
  page,
  service,
}) => {
  const gent = { line_1: 'Kaai 1', city: 'Gent', country: 'BE' }
  const area_level_two = { type: 'area_level_two', id: 'east' }
  await service.putRecords('levelTwoAreas', [
    { id: 'east', name: 'East Flanders', country: 'BE' },
    { id: 'zeeland', name: 'Zeeland', country: 'NL' },
  ])
  const addresses = [
    { type: 'primary', address: { ...gent, area_level_two } },
    { type: 'visiting', address: gent },
  ]
  await service.putRecords('contacts', [{ id: 'ann', first_name: 'Ann', last_name: 'Abel', addresses }])
  await openArea(page, 'Contacts')
  await press(page, /Ann Abel/)
  await press(page, 'Edit contact')

  await press(page, 'Add address')
  await press(page, /^Address type.*Delivery/)
  await page.getByRole('menuitem', { name: 'Invoicing address' }).click()
  await field(page, 'Address name').click()
  // Each line break is typed as Enter and has to move on to the next field: addressee, street,
  // postal code and city, as the saved record shows below.
  await page.keyboard.type('Accounts\nDam 2\n4331\nMiddelburg')
  // Refused for the Netherlands alone, so the Belgian province further down isn't touched by it.
  await service.answer({ ...refusal('levelTwoAreas.list', 'Not now'), match: { country: 'NL' } })
  await press(page, /^Country/)
  await search(page, 'NETHERL')
  await press(page, 'Netherlands')
  await press(page, /^Province/)
  await expect(shown(page, 'Not now')).toBeVisible()
  await press(page, 'Retry')
  await press(page, 'Zeeland')
  await button(page, 'Save').dblclick()
  await expect(button(page, /^Invoicing address/)).toContainText('Zeeland')

  await press(page, /^Primary address/)
  // Cancelled right after, so the saved primary address must still have the city "Gent".
  await field(page, 'City').fill('Given up')
  await press(page, 'Cancel')
  await press(page, /^Primary address/)
  await press(page, /^Province.*East Flanders/)
  await press(page, 'Clear')
  await save(page)

  await press(page, 'Remove: Visiting address')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await save(page)
  await expect(heading(page, 'Ann Abel')).toBeVisible()
  const invoicing = { addressee: 'Accounts', line_1: 'Dam 2', postal_code: '4331', city: 'Middelburg', country: 'NL' }
  // Lists are compared in length and order, so this also proves that the visiting address is gone.
  // The cleared province is stored as null, not left out.
  expect(await service.getRecords('contacts')).toMatchObject([
    {
      addresses: [
        { type: 'invoicing', address: { ...invoicing, area_level_two: { id: 'zeeland' } } },
        { type: 'primary', address: { ...gent, area_level_two: null } },
      ],
    },
  ])
})

test("a form and its picker stay clear of the phone's bars", async ({ page, service }) => {
  const bar = 48
  const browser = await page.context().newCDPSession(page)
  await browser.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: bar, bottom: bar } })
  async function expectInReach(target: Locator) {
    // Without a box y falls back to 0, which is less than 48, so a target that isn't drawn fails
    // the check.
    const { y = 0, height = 0 } = (await target.boundingBox()) ?? {}
    expect(y).toBeGreaterThanOrEqual(bar)
    // On a screen 780 high the lower edge may come down to 732 at most.
    expect(y + height).toBeLessThanOrEqual((page.viewportSize()?.height ?? 0) - bar)
  }
  await service.putRecords('contacts', [{ id: 'ann', last_name: 'Abel' }])
  await openCustomerPicker(page)
  await expect(button(page, /Abel/)).toBeVisible()
  await expectInReach(button(page, 'Cancel'))
  await press(page, 'Cancel')
  await expectInReach(button(page, 'Save'))

  // Under rows that couldn't be renewed, "Retry" is the lowest thing on the screen.
  await service.answer({ call: 'contacts.list', status: 500, body: {}, times: 0 })
  await press(page, /^Choose customer/)
  await expectInReach(button(page, 'Retry'))
})
