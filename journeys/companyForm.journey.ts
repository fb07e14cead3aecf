/*
 * Drives the company form and the linking of contacts from a company's detail, then compares the
 * service's records with what the user did. The tests in the small account start from one company
 * and two contacts, while the looped ones at the end take a company with many custom fields from
 * the data already there. A refusal is prepared just before the press that should meet it, and the
 * same press is then repeated to show that nothing typed was lost.
 */
import type { Page } from '@playwright/test'
import { timeless, unshown, withPhone } from './customers'
import { expect, test } from './kit'
import {
  button,
  confirmDeleting,
  field,
  heading,
  loseConnectionBriefly,
  openArea,
  refusal,
  save,
  shown,
  tab,
} from './steps'

interface Company {
  id: string
  custom_fields: object[]
}

/**
 * Returns the whole list of links, so the same call can fill a record and serve as the expected
 * value.
 */
const atMill = (position: string | null) => [{ company: { type: 'company', id: 'mill' }, position }]

async function openMill(page: Page) {
  await openArea(page, 'Companies')
  await page.getByRole('searchbox').fill('The Mill')
  await button(page, 'The Mill').click()
}

/**
 * Hovering first brings the row into view, so the box is measured where the mouse will go. A row
 * at y 200 with height 60 is dragged along y 230. Ten steps of 15 pixels give the page a run of
 * moves instead of one jump.
 */
async function swipeLeft(page: Page, name: RegExp) {
  await button(page, name).hover()
  const { y = 0, height = 0 } = (await button(page, name).boundingBox()) ?? {}
  await page.mouse.move(300, y + height / 2)
  await page.mouse.down()
  await page.mouse.move(150, y + height / 2, { steps: 10 })
  await page.mouse.up()
}

test.describe('in a small account', () => {
  test.beforeEach(async ({ service }) => {
    await service.reset('empty')
    await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
    await service.putRecords('contacts', [
      { id: 'ann', first_name: 'Ann', last_name: 'Abel', companies: atMill('Buyer') },
      { id: 'bob', first_name: 'Bob', last_name: 'Brandt' },
    ])
  })

  test('add with a wrong VAT number, then a right one, an address and a contact', async ({ page, service }) => {
    await openArea(page, 'Companies')
    await button(page, 'New company').click()
    await field(page, 'Company name').fill('Grain Group')
    // The last two digits of a Belgian number are 97 minus the rest of the first eight divided by
    // 97. For 08996230 that rest is 62, so 35 is right and 36 is wrong.
    await field(page, 'VAT').fill('BE 0899.623.036')
    await save(page)
    await expect(shown(page, 'This VAT number is invalid')).toBeInViewport()
    await expect(field(page, 'VAT')).toBeFocused()
    await field(page, 'VAT').fill('BE 0899.623.035')

    await button(page, 'Add address').click()
    await field(page, 'City').fill('Aarhus')
    await button(page, /^Country/).click()
    await page.getByRole('searchbox').fill('Denmark')
    await button(page, 'Denmark').click()
    // This save closes the address and returns to the company form; the one after linking Bob
    // stores the company.
    await save(page)
    await field(page, 'EAN').fill('5790000000000')
    await button(page, 'Link contact').click()
    await button(page, /Bob Brandt/).click()
    await save(page)

    await expect(heading(page, 'Grain Group')).toBeVisible()
    await expect(button(page, /Bob Brandt/)).toBeVisible()
    // The expected list has one item, so the save with the wrong number must not have sent a
    // request of its own.
    expect(await service.bodies('companies.add')).toMatchObject([
      {
        vat_number: 'BE 0899.623.035',
        national_identification_number: '5790000000000',
        addresses: [{ type: 'primary', address: { city: 'Aarhus', country: 'DK' } }],
        responsible_user_id: expect.any(String),
      },
    ])
  })

  test('the form unlinks whom the user took out, and the company can be deleted', async ({ page, service }) => {
    await openMill(page)
    await button(page, 'Edit company').click()
    await button(page, 'Remove: Ann Abel').click()
    await save(page)
    await expect(heading(page, 'The Mill')).toBeVisible()
    // Bob was stored without companies but reads back with an empty list, so both contacts look
    // alike here.
    expect(await service.getRecords('contacts')).toMatchObject([{ companies: [] }, { companies: [] }])

    await button(page, 'Edit company').click()
    await confirmDeleting(page, 'Delete Company')
    await expect(button(page, 'New company')).toBeVisible()
    await expect(button(page, 'The Mill')).toHaveCount(0)
    expect(await service.getRecords('companies')).toEqual([])
  })

  test('link a contact with a function; unlink by swipe, refused and accepted, and by keyboard', async ({
    page,
    service,
  }) => {
    await service.changeFlags({ 'mobile.viewing-customer-files': false })
    await openMill(page)
    await tab(page, 'Contacts').click()
    await button(page, 'Add contact').click()
    await button(page, /Bob Brandt/).click()
    await expect(page.getByRole('dialog')).toContainText('Which function has Brandt Bob in The Mill?')
    await field(page, 'Function').fill('ler')
    // Typing in front of "ler" shows that the cursor stays put between keys. If it jumped to the
    // end after the first one, the result would be "Mleril" and not "Miller".
    await page.keyboard.press('Home')
    await page.keyboard.type('Mil')
    // Neither a press in the corner of the page nor a short loss of connection may cost the typed
    // function, which is sent later without typing it again.
    await page.mouse.click(5, 5)
    await loseConnectionBriefly(page)
    await service.answer(refusal('contacts.linkToCompany', 'Not today'))
    await button(page, 'Add function').click()
    await expect(page.getByRole('dialog')).toContainText('Not today')
    await button(page, 'Add function').click()
    await expect(button(page, /Bob Brandt/)).toContainText('Miller')

    await service.answer(refusal('contacts.unlinkFromCompany', 'She decides here'))
    await swipeLeft(page, /Ann Abel/)
    await button(page, 'Unlink').click()
    await expect(page.getByRole('alert')).toHaveText('She decides here')
    await swipeLeft(page, /Ann Abel/)
    await button(page, 'Unlink').click()
    await expect(button(page, /Ann Abel/)).toHaveCount(0)
    await expect(page.getByRole('alert')).toHaveCount(0)
    expect(await service.getRecords('contacts')).toMatchObject([{ companies: [] }, { companies: atMill('Miller') }])

    // Only Bob is still linked by now, so unlinking him by keyboard must leave the list empty.
    await button(page, 'Unlink contact from company').press('Enter')
    await button(page, 'Unlink').press('Enter')
    await expect(shown(page, 'No contacts to show')).toBeVisible()
  })
})

for (const missing of ['nothing', 'contacts.list', 'customFieldDefinitions.list'])
  test(`an edit changes what was touched, and nothing that a colleague has changed since, with ${missing} failing`, async ({
    page,
    service,
  }) => {
    // Picks the company with the most custom fields; on a tie the earlier one stays, so counts of
    // 2, 5 and 5 give the second. Without a start value, reduce throws if there are no companies.
    const full = (await service.getRecords<Company>('companies')).reduce((one, other) =>
      other.custom_fields.length > one.custom_fields.length ? other : one,
    )
    await service.putRecords('companies', [{ ...full, ...unshown, id: 'mill', name: 'The Mill', remarks: 'Pays late' }])
    await service.putRecords('contacts', [{ id: 'ann', last_name: 'Abel', companies: atMill('Buyer') }])
    const read = async () => timeless((await service.getRecords<Company>('companies')).find(({ id }) => id === 'mill'))
    if (missing !== 'nothing') await service.answer({ call: missing, status: 500, body: {}, times: 0 })

    await openMill(page)
    await button(page, 'Edit company').click()
    // Waiting for a custom field makes sure the form has loaded before the colleague's change.
    // With the definitions failing there is no such field to wait for.
    if (missing !== 'customFieldDefinitions.list') await expect(field(page, 'Meter number')).toBeVisible()
    // The open form still holds the old remarks, tags and addresses. A save that sent all its
    // values would put them back over these.
    await service.putRecords('companies', [{ ...(await read()), tags: ['Theirs'], addresses: [], remarks: 'Pays now' }])
    await service.putRecords('contacts', [{ id: 'ann', last_name: 'Abel', companies: [] }])
    const theirs = await read()
    await field(page, 'Phone').fill('02 333 33 33')
    await save(page)
    await expect(heading(page, 'The Mill')).toBeVisible()
    // Comparing the whole record, with only the telephones replaced, catches any other field the
    // save touched.
    expect(await read()).toEqual({ ...theirs, telephones: withPhone('02 333 33 33') })
    expect(await service.getRecords('contacts')).toContainEqual(expect.objectContaining({ id: 'ann', companies: [] }))
  })
