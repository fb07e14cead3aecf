/*
 * Plays two people against one stored work order, and one phone against changes and slow answers
 * from the service. Before a test the service is emptied and given one company, product, mail
 * template and the order "Boiler", which the helpers find by its title. Pages act through the
 * buttons a user would press, while the service fixture changes records behind their back or tells
 * what was stored. The tests lean on order: a page must have shown the old state before a change
 * comes.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './kit'
import {
  button,
  card,
  changeWhileAway,
  drag,
  euro,
  holdBack,
  inHours,
  openArea,
  press,
  save,
  shown,
  signAndSend,
  tab,
} from './steps'

const hours = { started_at: '2026-03-09T08:00:00+01:00', duration: 3600, users: [], description: 'Inspection' }

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  await service.putRecords('companies', [
    { id: 'mill', name: 'The Mill', language: 'en', emails: [{ type: 'primary', email: 'office@mill.example' }] },
  ])
  await service.putRecords('products', [{ id: 'anchor', name: 'Anchor', selling_price: euro(3) }])
  await service.putRecords('mailTemplates', [{ id: 'plain', name: 'Plain', type: 'work_order', language: 'en' }])
  await service.putRecords('workOrders', [
    {
      id: 'boiler',
      title: 'Boiler',
      starts_at: inHours(48),
      customer: { type: 'company', id: 'mill' },
      department: { type: 'department', id: '9' },
      time: [hours],
    },
  ])
})

/**
 * Waits for the "Inspection" entry, so a page is known to have shown the starting state before the
 * test goes on. The pattern takes singular and plural.
 */
async function openBoiler(page: Page) {
  await openArea(page, 'Work orders')
  await press(page, /^Boiler /)
  await page.getByRole('menuitem', { name: 'Edit' }).click()
  await expect(card(page, /Work hours?$/)).toContainText('Inspection')
}

async function add(page: Page, item: string) {
  await press(page, 'Add Item')
  await page.getByRole('dialog').getByRole('button', { name: item }).click()
}

async function addHours(page: Page, description: string) {
  await add(page, 'Work hours')
  await page.getByRole('textbox', { name: /^Description/ }).fill(description)
  await save(page)
  await expect(card(page, /Work hours?$/)).toContainText(description)
}

test('two technicians fill in one work order, and its document holds what both have done', async ({
  page,
  browser,
}) => {
  // A separate browser context shares no cookies or storage with the first page, so the two act as
  // two devices.
  const colleague = await (await browser.newContext()).newPage()
  await openBoiler(page)
  await openBoiler(colleague)
  await addHours(page, 'Draining')
  await addHours(colleague, 'Welding')
  // The colleague's page was opened before "Draining" existed, so its own save has to bring in the
  // other entry.
  await expect(card(colleague, /Work hours$/)).toContainText('Draining')
  await add(colleague, 'Products')
  await colleague.getByRole('checkbox', { name: /^Anchor/ }).click()
  await save(colleague)
  await expect(card(colleague, '1 Product')).toBeVisible()

  // What the first phone shows is no longer all. Nobody signs before that has been on show.
  await press(page, 'Finalise')
  await expect(shown(page, 'The work order has changed. Check it first.')).toBeVisible()
  await expect(card(page, /Work hours$/)).toContainText('Welding')
  await expect(card(page, '1 Product')).toContainText('Anchor')
  await signAndSend(page, ['Inspection', 'Draining', 'Welding', 'Anchor'])
})

test('nobody signs what the office has changed while the phone lay in a pocket', async ({ page, service }) => {
  const change = (description: string) => changeWhileAway(page, service, 'workOrders', 'boiler', { description })
  await openBoiler(page)
  await change('Mind the dog')
  await expect(card(page, 'Description')).toContainText('Mind the dog')
  await press(page, 'Finalise')
  await press(page, 'Sign')
  await drag(page, page.getByRole('img', { name: 'Add signature' }), 80, 20)
  // Shows that the signature was taken. Without this wait the button could be disabled below
  // simply because nothing was drawn yet.
  await expect(button(page, 'Finalise')).toBeEnabled()
  await change('Mind the dogs')
  await expect(page.getByRole('alert')).toContainText('Somebody else has changed the work order.')
  await expect(button(page, 'Finalise')).toBeDisabled()
  await press(page, 'Cancel')
  await press(page, 'Back to work order')
  // "Mind the dog" is contained in this text, so it is the final "s" that tells the new
  // description from the old.
  await signAndSend(page, ['Mind the dogs'])
})

test('on a slow line a customer chosen by mistake leaves no address behind, and "Finalise" can be pressed again', async ({
  page,
  service,
}) => {
  const company = (name: string) => ({
    id: name,
    name: `The ${name}`,
    language: 'en',
    addresses: [{ type: 'primary', address: { city: `${name}ton` } }],
  })
  await service.putRecords('companies', [company('Farm'), company('Barn')])
  await openBoiler(page)
  await press(page, 'Work order items')
  async function openPicker() {
    await press(page, 'Edit: Customer')
    await tab(page, 'Companies').click()
  }
  // Answers to this call now wait for the returned function, so the picker can be opened again
  // while the Farm's address is still pending.
  const letAddressThrough = await holdBack(page, 'companies.info')
  await openPicker()
  await press(page, /The Farm/)
  await openPicker()
  letAddressThrough()
  const stored = async () => (await service.getRecords('workOrders'))[0]
  await expect.poll(stored).toMatchObject({ customer: { id: 'Farm' }, location: { city: 'Farmton' } })
  // The location must follow the customer: a leftover "Farmton" beside the Barn would fail the
  // next check.
  await press(page, /The Barn/)
  await expect.poll(stored).toMatchObject({ customer: { id: 'Barn' }, location: { city: 'Barnton' } })

  const letDraftThrough = await holdBack(page, 'workOrders.info')
  await press(page, 'Finalise')
  // While the draft is held back, the second press must start nothing of its own; the single
  // template call counted below proves it.
  await press(page, 'Finalise')
  letDraftThrough()
  await expect(button(page, 'Finalise now')).toBeVisible()
  expect(await service.calls('documentTemplates.list')).toHaveLength(1)
})
