/*
 * Presses things twice in quick succession and checks that the second press doesn't act on
 * whatever the first one has brought under the pointer. For pressTwice a test names the thing to
 * press and the thing expected in its place; what follows then works only if that second thing was
 * left alone. Steppers and keys are the counterpart: there nothing may be swallowed. Each test
 * starts from an emptied service with one company, and several read the stored records or the list
 * of calls to be sure.
 */
import { expect, signIn, test } from './kit'
import {
  button,
  card,
  euro,
  field,
  heading,
  inHours,
  openArea,
  photograph,
  press,
  pressTwice,
  shown,
  tab,
} from './steps'

// The second half of a double press does nothing on what the first has brought up or uncovered.

const customer = { type: 'company', id: 'mill' }

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
})

test('a stepper counts every press, and "Finalise" does not finalise', async ({ page, service }) => {
  const materials = [{ name: 'Clip', quantity: 1, unit_price: euro(5) }]
  const department = { type: 'department', id: '9' }
  const time = [{ started_at: inHours(1), duration: 3600, users: [] }]
  await service.putRecords('workOrders', [
    { id: 'boiler', title: 'Boiler', starts_at: inHours(48), customer, department, materials, time },
  ])
  await openArea(page, 'Work orders')
  await press(page, /^Boiler/)
  await page.getByRole('menuitem', { name: 'Edit' }).click()
  await card(page, /Products?$/)
    .getByRole('button', { name: 'Edit' })
    .dblclick()
  // Both presses count here, so the quantity goes from 1 to 3, as the poll on the stored work
  // order below expects.
  await button(page, 'More: Clip').dblclick()
  await press(page, 'Done')
  await expect.poll(() => service.getRecords('workOrders')).toMatchObject([{ materials: [{ quantity: 3 }] }])

  await pressTwice(page, button(page, 'Finalise'), button(page, 'Finalise now'))
  await press(page, 'Sign')
  await expect(page.getByRole('img', { name: 'Add signature' })).toBeVisible()
  // The screen could look right after a finalising call too, so the calls themselves are checked.
  expect(await service.calls('workOrders.finalize')).toEqual([])
})

test("a form's row picks nothing, and a picker's row presses nothing in the form", async ({ page, service }) => {
  const people = Array.from({ length: 20 }, (_, index) => ({ id: `c${index}`, last_name: `Maes ${10 + index}` }))
  await service.putRecords('contacts', people)
  await openArea(page, 'Tasks')
  await press(page, 'Add task')
  // Had the second press picked "Maes 10", the picker would be closed and the next step wouldn't
  // find "Maes 12".
  await pressTwice(page, button(page, /^Choose customer/), button(page, /Maes 10/))
  await pressTwice(page, button(page, /Maes 12/), field(page, 'Title'))
  // An ordinary click on the title works only if no picker lies over the form again.
  await field(page, 'Title').click()
  await expect(button(page, /^Maes 12/)).toBeVisible()
})

test('what takes the place of a pressed button is not pressed', async ({ page, service }) => {
  await service.putRecords('contacts', [{ id: 'ann', last_name: 'Abel', tags: ['aaa', 'aab', 'aac'] }])
  await signIn(page)
  await tab(page, 'Time tracking').click()
  await press(page, 'Start new timer')
  // "Start new timer" has to be enabled, since a disabled button would ignore the second press
  // anyway and prove nothing.
  await pressTwice(page, button(page, 'Stop'), button(page, 'Start new timer').and(page.locator(':enabled')))

  await tab(page, 'Menu').click()
  await press(page, 'Contacts')
  await press(page, /Abel$/)
  await press(page, 'Edit contact')
  // Once "aaa" is gone the next tag moves into its place, and the second press must not remove
  // that one too.
  await button(page, 'Remove aaa').dblclick()
  await press(page, 'Save')
  await expect.poll(() => service.getRecords('contacts')).toMatchObject([{ tags: ['aab', 'aac'] }])
  // The one start is the press at the beginning; the press after "Stop" has started no second
  // timer.
  expect(await service.calls('timers.start')).toHaveLength(1)
})

test('the search for a new work order picks no customer, and a ticked product stays at one', async ({
  page,
  service,
}) => {
  const people = Array.from({ length: 20 }, (_, index) => ({ id: `c${index}`, last_name: `Maes ${10 + index}` }))
  await service.putRecords('contacts', people)
  await service.putRecords('products', [{ id: 'clip', name: 'Clip' }])
  await openArea(page, 'Work orders')
  await button(page, 'Add a workorder').first().click()
  // The rows may move up under the pointer when the search field is pressed. "Maes 19" would be
  // stored as c9, whereas the customer expected below is c0, "Maes 10".
  await pressTwice(page, page.getByRole('searchbox'), button(page, /Maes 19/))
  await press(page, /Maes 10/)
  await press(page, 'Add Item')
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Products/ })
    .click()
  // Ticking brings up the stepper, and a second press on "Less: Clip" would take the quantity of 1
  // away again.
  await pressTwice(page, page.getByRole('checkbox'), button(page, 'Less: Clip'))
  await press(page, 'Save')
  await expect
    .poll(() => service.getRecords('workOrders'))
    .toMatchObject([{ customer: { id: 'c0' }, materials: [{ quantity: 1 }] }])
})

test('a dialog stays, and so does the screen that it has covered', async ({ page }) => {
  await signIn(page)
  await tab(page, 'Menu').click()
  await pressTwice(page, button(page, 'Log out'), page.getByRole('alertdialog'))
  // The first press closes the question and uncovers "Log out". If the second one reached it, the
  // dialog would be back and would cover "Companies".
  await pressTwice(page, button(page, 'No'), button(page, 'Log out'))
  await press(page, 'Companies')
  await expect(heading(page, 'Companies')).toBeVisible()
})

test('a key is never held back', async ({ page }) => {
  await openArea(page, 'Tasks')
  await pressTwice(page, button(page, 'Add task'), field(page, 'Title'))
  // Enter comes straight after the double press, at the moment when a pointer might still be
  // ignored, and has to close the form at once.
  await button(page, 'Cancel').press('Enter')
  await expect(field(page, 'Title')).toBeHidden()
})

test('the scanner offers a new company when it has looked for one, even in vain, and adds none unasked', async ({
  page,
  service,
}) => {
  await service.putRecords('contacts', [{ id: 'twin', first_name: 'Liesbeth', last_name: 'Vermeulen' }])
  await service.putRecords('companies', [{ id: 'known', name: 'Vermeulen & Zonen' }])
  await openArea(page, 'Contacts')
  await photograph(page)
  await press(page, 'Save')
  // Planted after the first "Save", so that the look for a company, which follows the choice of a
  // new contact, is the one that fails.
  await service.answer({ call: 'companies.list', status: 500, times: 0 })
  await pressTwice(page, button(page, 'Add as a new contact'), button(page, 'Retry'))
  await expect(button(page, 'Add as new company')).toBeEnabled()
  await press(page, 'Skip')
  await expect(shown(page, 'Contact added!')).toBeVisible()
  // "Skip" must leave the companies as they were, and so must the second press on "Retry".
  expect(await service.calls('companies.add')).toEqual([])
})
