/*
 * Drives the Contacts area in a browser, against a service whose records, permissions and answers
 * the tests set themselves. The store is reset and given one company and one contact linked to it
 * before each test, so no test leans on what another left behind. A test then adds or replaces
 * records, prepares failing answers, acts on the page and judges by what the page shows or by
 * which calls the service received. The order matters: a prepared answer has to be in place before
 * the step that sends the request it is meant for.
 */
import { expect, test } from './kit'
import { button, goBack, heading, openArea, scrollTo, shown, tab } from './steps'

/**
 * The tests lean on these values: 'nl' has to appear as "Dutch", the national number goes with the
 * label "Codice Fiscale" beside an Italian address, and the remarks are 150 words long, so that
 * their last two, "the end", start out folded away.
 */
const ann = {
  id: 'ann',
  first_name: 'Ann',
  last_name: 'Abel',
  language: 'nl',
  telephones: [{ type: 'mobile', number: '+32 470 12 34 56' }],
  addresses: [
    { type: 'primary', address: { line_1: 'Via Roma 1', postal_code: '00100', city: 'Roma', country: 'IT' } },
  ],
  national_identification_number: 'BLANNA80A41H501X',
  companies: [{ company: { type: 'company', id: 'mill' }, position: 'Buyer', decision_maker: true }],
  remarks: `${'word '.repeat(150)}the end`,
}

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  // The id is the one that ann's link carries; the link itself holds no name, so "Buyer at The
  // Mill" needs this record.
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
  await service.putRecords('contacts', [ann])
})

test('browse past the first page, search, and come back to the same place', async ({ page, service }) => {
  // Places 0 to 119 become "Peeters 1001" to "Peeters 1120". With four digits throughout, sorting
  // as text equals sorting by number, and no name is a part of another one.
  const many = Array.from({ length: 120 }, (_, place) => ({ id: `p${place}`, last_name: `Peeters ${1001 + place}` }))
  await service.putRecords('contacts', many)
  await openArea(page, 'Contacts')
  await expect(heading(page, 'A')).toBeVisible()
  await scrollTo(page, button(page, 'Peeters 1120'))
  // Pressed while the list still moves, which it goes on to report when it is covered.
  await button(page, 'Peeters 1120').evaluate(async (row) => {
    // This runs inside the page because Playwright's own click waits until an element holds still.
    // Here the row is scrolled, a single frame passes, and the click lands while the list may
    // still be moving.
    row.scrollIntoView({ block: 'center' })
    await new Promise(requestAnimationFrame)
    ;(row as HTMLElement).click()
  })
  await expect(heading(page, 'Peeters 1120')).toBeVisible()
  await goBack(page)
  // Being visible would not be enough: that also holds for a row that is drawn outside the window.
  // This one tells that the scroll position came back.
  await expect(button(page, 'Peeters 1120')).toBeInViewport()

  await page.getByRole('searchbox').fill('abel')
  await expect(heading(page, 'SEARCH RESULTS')).toBeVisible()
  await button(page, 'Ann Abel').click()
  await goBack(page)
  await expect(page.getByRole('searchbox')).toHaveValue('abel')
  // The term in the field could stand above an unfiltered list, so the rows are checked as well.
  await expect(button(page, /Peeters/)).toHaveCount(0)

  // The next visit starts without the term.
  await page.keyboard.press('Escape')
  await button(page, 'Contacts').click()
  // This name doesn't contain "abel", so its row can't be there while the old term still filters.
  await expect(button(page, 'Peeters 1001')).toBeVisible()
})

// Scrolling folds the contact bar, which slides the rows away under a click that comes in the same moment.
test.describe('in a window that holds it whole', () => {
  test.use({ viewport: { width: 412, height: 2000 } })

  test('the detail shows what is filled in, calls, and leads to the company', async ({ page }) => {
    await openArea(page, 'Contacts')
    await button(page, 'Ann Abel').click()
    for (const text of ['Buyer at The Mill', 'Codice Fiscale', 'Dutch']) await expect(shown(page, text)).toBeVisible()
    // The contact has no tags, and a section without content gets no heading.
    await expect(heading(page, 'Tags')).toHaveCount(0)

    await button(page, 'Call: +32 470 12 34 56').click()
    await expect(page.getByRole('alertdialog')).toContainText('+32 470 12 34 56')
    await button(page, 'Cancel').click()

    // The folded text is absent from the document and not just hidden, hence a count of zero.
    await expect(page.getByText('the end')).toHaveCount(0)
    await button(page, 'Read more').click()
    await expect(page.getByText('the end')).toBeVisible()

    await button(page, /^The Mill/).click()
    await expect(heading(page, 'The Mill')).toBeVisible()
  })
})

test('a long link in the remarks is wrapped, and the rest can be read', async ({ page, service }) => {
  // The contact is replaced under the same id. The 200 letters offer no space to break at, so a
  // link that isn't wrapped would push past the edge of the window.
  await service.putRecords('contacts', [{ ...ann, remarks: `See <https://example.com/${'a'.repeat(200)}> first` }])
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  const rest = page.getByText('first', { exact: true })
  await rest.evaluate((text) => text.scrollIntoView({ block: 'center' }))
  // A ratio of 1 asks for the whole link to be inside the window; a part that runs off the side
  // fails it.
  await expect(page.getByRole('link', { name: /example/ })).toBeInViewport({ ratio: 1 })
  await expect(rest).toBeInViewport()
})

test('whatever fails says so, and "Retry" brings it', async ({ page, service }) => {
  await service.answer({ call: 'contacts.list', status: 500, body: {} })
  await openArea(page, 'Contacts')
  await expect(shown(page, 'Error while loading data')).toBeVisible()
  await button(page, 'Retry').click()

  // What the list knew stays, and is edited when it is known to be whole.
  await service.answer({ call: 'contacts.info', status: 200, body: { data: {} } })
  await button(page, 'Ann Abel').click()
  await expect(page.getByRole('alert')).toContainText('An error occured while fetching data.')
  await expect(heading(page, 'Ann Abel')).toBeVisible()
  await button(page, 'Edit contact').click()
  await button(page, 'Cancel').click()
  await expect(button(page, 'Edit contact')).toBeVisible()
  await expect(page.getByRole('alert')).toHaveCount(0)

  await service.answer({ call: 'deals.list', status: 500, body: {} })
  await tab(page, 'Deals').click()
  await button(page, 'Retry').click()
  // An empty result has to read differently from a failed one, which offered "Retry" a step
  // before.
  await expect(shown(page, 'No deals to show')).toBeVisible()
  await expect(button(page, 'Add deal')).toBeVisible()
})

test('a link shows its function also when its company cannot be had', async ({ page, service }) => {
  await service.answer({ call: 'companies.list', status: 403, body: {}, times: 0 })
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  await expect(button(page, 'Retry')).toBeVisible()
  await expect(shown(page, 'Buyer')).toBeVisible()
})

test('two functions in one company are two rows, also when a link comes before them', async ({ page, service }) => {
  const at = (id: string, position: string) => ({ company: { type: 'company', id }, position })
  // Stores the whole contact again with just these links, so each call replaces the earlier ones.
  const link = (...companies: object[]) => service.putRecords('contacts', [{ ...ann, companies }])
  const [buyer, miller] = [at('mill', 'Buyer'), at('mill', 'Miller')]
  await link(buyer, miller)
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  // A locator is looked up anew at each use, so this one serves before and after the links change.
  // Both functions share the company id 'mill', which therefore can't tell the rows apart.
  const rows = button(page, /^The (Dam|Mill) /)
  await expect(rows).toHaveText([/Buyer/, /Miller/])
  await service.putRecords('companies', [{ id: 'dam', name: 'The Dam' }])
  // The detail still shows two rows when the store gets a third in front of them. The first row on
  // the screen is the buyer's and must lead to The Mill; the new order appears on the way back.
  await link(at('dam', 'Guard'), buyer, miller)
  await rows.first().click()
  await expect(heading(page, 'The Mill')).toBeVisible()
  await goBack(page)
  await expect(rows).toHaveText([/Guard/, /Buyer/, /Miller/])
})

test('without their permissions there is no deals tab, and a company stays closed', async ({ page, service }) => {
  await service.changeUser({ permissions: ['contacts'] })
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  await expect(tab(page, 'Activity')).toBeVisible()
  // Checked after "Activity" is there: before the tabs are drawn, the count would be zero in any
  // case.
  await expect(tab(page, 'Deals')).toHaveCount(0)
  // Its name is kept from the user.
  await button(page, 'Buyer').click()
  await expect(shown(page, "You don't have access to this feature")).toBeVisible()
  // The refusal has to come before a request is made, not from the service's answer.
  expect(await service.calls('companies.info')).toEqual([])
})
