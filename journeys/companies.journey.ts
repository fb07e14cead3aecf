/*
 * Walks through the companies screens in a browser: list, detail, linked contacts and the way
 * back. The hook before each test leaves two companies and one contact linked to both. Tests then
 * add records or prepare failing answers before the screen that asks for them opens, and judge the
 * result by what the page shows. The first test also reads the requests that reached the service.
 */
import { expect, test } from './kit'
import { button, goBack, heading, openArea, scrollTo, shown, tab } from './steps'

const link = (id: string, position?: string) => ({ company: { type: 'company', id }, position })
const parent = { definition: { type: 'customFieldDefinition', id: 'parent' }, value: { type: 'company', id: 'group' } }

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  await service.putRecords('companies', [
    { id: 'group', name: 'Grain Group', vat_number: 'BE0899623035' },
    { id: 'mill', name: 'The Mill' },
  ])
  // Ann has a different function at each company, so seeing "Buyer" at the mill proves that the
  // right link was read and not simply the first.
  await service.putRecords('contacts', [
    { id: 'ann', first_name: 'Ann', last_name: 'Abel', companies: [link('group', 'Owner'), link('mill', 'Buyer')] },
  ])
})

test('a company opened from a company is loaded, and so is the first one on the way back', async ({
  page,
  service,
}) => {
  await service.putRecords('customFieldDefinitions', [
    { id: 'parent', context: 'company', type: 'company', label: 'Part of' },
  ])
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill', custom_fields: [parent] }])
  await openArea(page, 'Companies')
  // The search takes Grain Group out of the list, so the later press on that name can only hit the
  // field on the mill's detail.
  await page.getByRole('searchbox').fill('mill')
  await expect(button(page, 'Grain Group')).toHaveCount(0)
  await button(page, 'The Mill').click()
  await button(page, /Grain Group/).click()
  await expect(shown(page, 'BE0899623035')).toBeVisible()
  await expect(button(page, 'Edit company')).toBeVisible()
  await goBack(page)
  await expect(heading(page, 'The Mill')).toBeVisible()
  const asked = () => service.bodies('companies.info')
  // Exact equality also rules out extra requests. It is polled because the third one may still be
  // under way when the heading shows.
  await expect.poll(asked).toEqual(['mill', 'group', 'mill'].map((id) => ({ id, include: 'responsible_user' })))
})

test('the contacts tab tells a failure from an empty list, and names the function at this company', async ({
  page,
  service,
}) => {
  await service.changeFlags({ 'mobile.viewing-customer-files': false })
  await openArea(page, 'Companies')
  await service.answer({ call: 'contacts.list', status: 500, body: {} })
  await button(page, 'The Mill').click()
  await tab(page, 'Contacts').click()
  await expect(tab(page, 'Files')).toHaveCount(0)
  await button(page, 'Retry').click()
  await expect(button(page, /Ann Abel/)).toContainText('Buyer')
})

test('all linked contacts come page by page, and a page that failed is asked again', async ({ page, service }) => {
  // Names run from Peeters 1001 to 1130, all four digits, so order as text equals order as numbers
  // and place 129 comes last.
  const staff = Array.from({ length: 130 }, (_, place) => ({
    id: `p${place}`,
    last_name: `Peeters ${1001 + place}`,
    companies: [link('mill')],
  }))
  await service.putRecords('contacts', staff)
  await service.answer({ call: 'contacts.list', match: { page: { number: 2 } }, status: 500, body: {} })
  await openArea(page, 'Companies')
  await button(page, 'The Mill').click()
  await expect(button(page, /Ann Abel|Peeters/)).toHaveCount(5)
  await button(page, 'View all contacts').click()
  await scrollTo(page, page.getByRole('alert'))
  await button(page, 'Retry').click()
  await scrollTo(page, button(page, /Peeters 1130/))

  // On the way back from one of them the list has what the service has.
  await button(page, /Peeters 1130/).click()
  await service.putRecords('contacts', [
    { ...staff[128], companies: [] },
    { id: 'new', last_name: 'Zander', companies: [link('mill')] },
  ])
  await goBack(page)
  // Reach the end first: a missing Peeters 1129 (place 128) proves nothing while its page is not
  // loaded.
  await scrollTo(page, button(page, /Zander/))
  await expect(button(page, /Peeters 1129/)).toHaveCount(0)
})

test('a company that is not in the store and cannot be had offers "Retry" and a way back', async ({
  page,
  service,
}) => {
  // The list stays empty throughout, so the detail depends on companies.info, which fails once and
  // then answers the retry.
  await service.answer({ call: 'companies.list', status: 200, body: { data: [] }, times: 0 })
  await service.answer({ call: 'companies.info', status: 500, body: {} })
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  await button(page, /Buyer/).click()
  await expect(shown(page, 'Error while loading data')).toBeVisible()
  await expect(button(page, 'Back to previous screen')).toBeVisible()
  await expect(button(page, 'Edit company')).toHaveCount(0)
  await button(page, 'Retry').click()
  await expect(heading(page, 'The Mill')).toBeVisible()
})
