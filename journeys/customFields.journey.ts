/*
 * Checks how a contact's detail and form treat custom fields of many types. One table of type,
 * stored value and displayed text feeds the definitions, the values on the contact and the
 * expectations, so a row added there reaches all three. The setup stores the definitions and the
 * records that fields point to, then opens the Contacts area; each test goes on from that list.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './kit'
import { button, field, heading, openArea, shown } from './steps'

/** A value of every type, and how a detail shows it. Each field is named after its type. */
const fields: [type: string, value: unknown, text: string][] = [
  ['single_line', 'M-12', 'M-12'],
  ['multi_line', 'Key next door', 'Key next door'],
  ['email', 'ann@example.com', 'ann@example.com'],
  ['telephone', '+32 9 222 22 22', '+32 9 222 22 22'],
  ['url', 'example.com', 'example.com'],
  ['single_select', 'Flat', 'Flat'],
  ['multi_select', ['Tiles', 'Slate'], 'Slate'],
  ['date', '2020-10-05', '10/05/2020'],
  ['integer', 0, '0'],
  ['number', 2.5, '2.5'],
  ['money', 62.75, '62.75'],
  ['auto_increment', 7001, '7001'],
  ['boolean', false, 'No'],
  ['contact', { type: 'contact', id: 'bob' }, 'Bob Stone'],
  ['company', { type: 'company', id: 'acme' }, 'Acme'],
  ['product', { type: 'product', id: 'inverter' }, 'Inverter'],
  ['user', { type: 'user', id: 'ines' }, 'Ines Maes'],
]
/**
 * The type doubles as the id of its definition, which is what ties a value to its field. The table
 * holds 0 and false on purpose: they are filled in and must appear as "0" and "No", not be taken
 * for missing.
 */
const custom_fields = fields.map(([id, value]) => ({ definition: { type: 'customFieldDefinition', id }, value }))

test.beforeEach(async ({ page, service }) => {
  await service.reset('empty')
  const configuration = { options: ['Flat', 'Tiles', 'Slate'] }
  // Each definition gets the same options, though just the two select types have values from them.
  await service.putRecords(
    'customFieldDefinitions',
    fields.map(([type]) => ({ id: type, label: type, type, context: 'contact', required: false, configuration })),
  )
  await service.putRecords('companies', [{ id: 'acme', name: 'Acme' }])
  await service.putRecords('products', [{ id: 'inverter', name: 'Inverter' }])
  await service.putRecords('users', [{ id: 'ines', first_name: 'Ines', last_name: 'Maes' }])
  await service.putRecords('contacts', [
    { id: 'ann', first_name: 'Ann', last_name: 'Lee', custom_fields },
    { id: 'bob', first_name: 'Bob', last_name: 'Stone' },
  ])
  await openArea(page, 'Contacts')
})

async function expectAllShown(page: Page) {
  // A text may occur more than once on the page, and Playwright refuses to judge a locator that
  // matches several elements, so one is singled out.
  for (const [, , text] of fields) await expect(shown(page, text).last()).toBeVisible()
}

test('a detail shows every type, and opens the company that a field points to', async ({ page }) => {
  await button(page, 'Ann Lee').click()
  await expectAllShown(page)
  await expect(button(page, /contact Bob Stone/)).toBeVisible()
  await button(page, /company Acme/).click()
  await expect(heading(page, 'Acme')).toBeVisible()
})

test('definitions that do not come are told, and "Retry" brings the fields with their linked records', async ({
  page,
}) => {
  let isCutOff = true
  // The handler reads the flag at each request. Aborting is a broken connection instead of an
  // error status, and turning the flag lets later requests through without removing the route.
  await page.route('**/customFieldDefinitions.list', (route) => (isCutOff ? route.abort() : route.continue()))
  await button(page, 'Ann Lee').click()
  await expect(button(page, 'Edit: Custom fields')).toBeVisible()
  await expect(button(page, 'Retry')).toBeVisible()
  isCutOff = false
  await button(page, 'Retry').click()
  await expectAllShown(page)
})

test('every type is stored as before when another one is changed', async ({ page, service }) => {
  await button(page, 'Ann Lee').click()
  await button(page, 'Edit: Custom fields').click()
  // Waits until the linked user has its name in the form, so that saving starts from linked fields
  // that have been filled.
  await expect(button(page, /^user Ines Maes/)).toBeVisible()
  await field(page, 'url').fill('acme.example.com')
  await button(page, 'Save').click()
  await expect(button(page, 'Edit: Custom fields')).toBeVisible()

  const url = { type: 'customFieldDefinition', id: 'url' }
  // The expected list keeps the order of the stored one and differs in a single value. The
  // comparison below ignores the contact's other properties but wants this list equal in full, so
  // a dropped, reordered or converted value fails.
  const changed = custom_fields.map((field) =>
    field.definition.id === 'url' ? { definition: url, value: 'acme.example.com' } : field,
  )
  expect(await service.getRecords('contacts')).toContainEqual(
    expect.objectContaining({ id: 'ann', custom_fields: changed }),
  )
})
