/*
 * Drives the contact form through adding, editing, cancelling and deleting, mostly with a service
 * that refuses, fails or is slow at a chosen call. Tests in the small account share one stored
 * contact, Ann, who is linked to one company. The looped tests at the end put her names on a
 * fuller record from the existing data. Outcomes are read from the page and, where a save could do
 * too much or too little, from the service's records as well.
 */
import type { Page } from '@playwright/test'
import { timeless, unshown, withPhone } from './customers'
import { expect, signIn, test } from './kit'
import { button, confirmDeleting, field, heading, openArea, refusal, save, shown, tab } from './steps'

interface Contact {
  id: string
  last_name: string
  companies: object[]
  custom_fields: object[]
}

const link = (id: string, position: string | null, decision_maker = false) => ({
  company: { type: 'company', id },
  position,
  decision_maker,
})

/**
 * Ann is a decision maker, which differs from the default of link, so a test can tell whether that
 * mark survives a change of function.
 */
const ann = { id: 'ann', first_name: 'Ann', last_name: 'Abel', companies: [link('mill', 'Buyer', true)] }

async function editAnn(page: Page) {
  await openArea(page, 'Contacts')
  await button(page, /Ann Abel/).click()
  await button(page, 'Edit contact').click()
  // Waits until the stored name is in the form, so that later typing is not overwritten by
  // loading. Callers therefore need Ann stored with the last name Abel.
  await expect(field(page, 'Last name')).toHaveValue('Abel')
}

test.describe('in a small account', () => {
  test.beforeEach(async ({ service }) => {
    await service.reset('empty')
    await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
    await service.putRecords('contacts', [ann])
  })

  test('add with a company: the link fails, and the second "Save" makes no second contact', async ({
    page,
    service,
  }) => {
    await openArea(page, 'Contacts')
    await button(page, 'Add contact').click()
    await save(page)
    // The empty form is refused and the cursor lands in the missing field, so the name can be
    // typed without choosing the field first.
    await expect(field(page, 'Last name')).toBeFocused()
    await page.keyboard.type('Brandt')
    await button(page, /^Gender/).click()
    await page.getByRole('menuitem', { name: 'Female' }).click()
    await button(page, /^Language/).click()
    await page.getByRole('searchbox').fill('ITAL')
    await expect(button(page, 'Dutch')).toHaveCount(0)
    await button(page, 'Italian').click()

    await button(page, 'Link Company').click()
    await button(page, 'The Mill').click()
    await expect(field(page, 'Function')).toBeFocused()
    await page.keyboard.type('Miller')
    // Choosing the same company again must keep the typed function and add no second link; the
    // stored contact is expected to have exactly one.
    await button(page, 'Link Company').click()
    await button(page, 'The Mill').click()
    await expect(field(page, 'Function')).toHaveValue('Miller')

    await service.answer(refusal('contacts.linkToCompany', 'The company is locked'))
    // The double press must not start a second save. Adding succeeds and only the link is refused,
    // so the next save has just the link left to do.
    await button(page, 'Save').dblclick()
    await expect(shown(page, 'The company is locked')).toBeInViewport()
    await save(page)
    await expect(heading(page, 'Brandt')).toBeVisible()
    await expect(button(page, /The Mill/)).toContainText('Miller')
    // Lists are compared by length too, so a second Brandt would fail here.
    expect(await service.getRecords('contacts')).toMatchObject([
      ann,
      { last_name: 'Brandt', gender: 'female', language: 'it', companies: [link('mill', 'Miller')] },
    ])
  })

  test('a changed function is not lost when its new link fails', async ({ page, service }) => {
    await editAnn(page)
    await field(page, 'Function').fill('Owner')
    await service.answer({ call: 'contacts.linkToCompany', status: 500, body: {} })
    await save(page)
    await expect(page.getByRole('alert')).toBeInViewport()
    await save(page)
    await expect(button(page, /The Mill/)).toContainText('Owner')
    // The function is new but the decision maker mark is still true, so the repeated save must
    // carry over the rest of the link.
    expect(await service.getRecords('contacts')).toMatchObject([{ companies: [link('mill', 'Owner', true)] }])
  })

  test('a refused save keeps what was typed, and a fresh form knows nothing of it', async ({ page, service }) => {
    await editAnn(page)
    await field(page, 'Last name').fill('Abels')
    // Two refusals serve two saves: one before "Cancel" and one in the reopened form. The third
    // save goes through.
    await service.answer({ ...refusal('contacts.update', 'Not today'), times: 2 })
    await save(page)
    await expect(shown(page, 'Not today')).toBeVisible()
    await button(page, 'Cancel').click()
    await button(page, 'Edit contact').click()
    await expect(field(page, 'Last name')).toHaveValue('Abel')
    await expect(page.getByRole('alert')).toHaveCount(0)

    await field(page, 'Last name').fill('Abels')
    await save(page)
    await expect(shown(page, 'Not today')).toBeVisible()
    await save(page)
    await expect(heading(page, 'Ann Abels')).toBeVisible()
  })

  test('a running save takes no changes, and a refused one gives the cursor back', async ({ page, service }) => {
    await editAnn(page)
    await field(page, 'Last name').fill('Abels')
    await page.keyboard.press('Home')
    // The delay keeps the save running while "lost" is typed. The cursor was at the start, so the
    // right outcome is "KAbels"; "lostKAbels" would mean the form took the keys, and "AbelsK" that
    // the cursor had moved.
    await service.answer({ ...refusal('contacts.update', 'Not today'), delay: 1500 })
    await save(page)
    await expect(field(page, 'Last name')).toBeHidden()
    await page.keyboard.type('lost')
    await expect(shown(page, 'Not today')).toBeVisible()
    await page.keyboard.type('K')
    await save(page)
    await expect(heading(page, 'Ann KAbels')).toBeVisible()
  })

  test('"Cancel" during a save closes the form and nothing else', async ({ page, service }) => {
    await editAnn(page)
    await field(page, 'Last name').fill('Abels')
    // Without a status the answer is only slowed down and the update still takes effect, so the
    // detail shows the new name although the form was cancelled.
    await service.answer({ call: 'contacts.update', delay: 1500 })
    await save(page)
    await button(page, 'Cancel').click()
    await expect(heading(page, 'Ann Abels')).toBeVisible()
  })

  test('a saved contact that could not be fetched again is not edited from its old values', async ({
    page,
    service,
  }) => {
    await editAnn(page)
    await field(page, 'Last name').fill('Abels')
    // Prepared after the form is open, so the first load is untouched. The update itself succeeds
    // and only reading the contact afterwards fails.
    await service.answer({ call: 'contacts.info', status: 500, times: 2 })
    await save(page)
    await expect(button(page, 'Retry')).toBeVisible()
    // The press asks once more.
    await button(page, 'Edit contact').click()
    // "Abel" here would mean that the form was filled from the copy read before the save, and
    // another save could write the old name back.
    await expect(field(page, 'Last name')).toHaveValue('Abels')
  })

  test('a section of the detail opens the form at its own place', async ({ page, service }) => {
    await service.putRecords('contacts', [{ ...ann, tags: ['Grain'] }])
    await openArea(page, 'Contacts')
    await button(page, /Ann Abel/).click()
    await button(page, /^Edit.*Tags/).click()
    await expect(button(page, 'Add more...')).toBeInViewport()
    // On a short form the tags could be in view without any scrolling, so the first field must
    // also be out of view.
    await expect(field(page, 'Last name')).not.toBeInViewport()
  })

  test('delete, refused and then accepted, leaves no detail behind in another tab', async ({ page, service }) => {
    // Signs in directly because Ann's detail has to be opened from the Search tab, which must not
    // still show it after she is deleted.
    await signIn(page)
    await tab(page, 'Search').click()
    await page.getByRole('searchbox').fill('Abel')
    await tab(page, 'Contact').click()
    await button(page, /Ann Abel/).click()
    await button(page, 'Edit contact').click()
    await service.answer(refusal('contacts.delete', 'She has open invoices'))
    await confirmDeleting(page, 'Delete contact')
    await expect(shown(page, 'She has open invoices')).toBeInViewport()
    await confirmDeleting(page, 'Delete contact')
    await expect(button(page, 'Add some contacts')).toBeVisible()
    await tab(page, 'Search').click()
    await expect(page.getByRole('searchbox')).toBeVisible()
    await expect(button(page, 'Add contact')).toHaveCount(0)
  })
})

for (const missing of ['nothing', 'companies.list', 'customFieldDefinitions.list'])
  test(`an edit changes what was touched, and nothing that a colleague has changed since, with ${missing} failing`, async ({
    page,
    service,
  }) => {
    const stored = await service.getRecords<Contact>('contacts')
    // Takes a contact with more than 10 custom fields and at least one company, so that a save has
    // plenty it could damage.
    const full = stored.find(({ custom_fields, companies }) => custom_fields.length > 10 && companies.length > 0)
    const known = { ...ann, companies: full?.companies, gender: 'unknown', birthdate: '1980-01-01', language: 'jp' }
    // Later spreads win: Ann's id and names replace those of the full record, while its own
    // companies are kept through known.
    await service.putRecords('contacts', [{ ...full, ...known, ...unshown }])
    const read = async () => timeless((await service.getRecords<Contact>('contacts')).find(({ id }) => id === 'ann'))
    if (missing !== 'nothing') await service.answer({ call: missing, status: 500, body: {}, times: 0 })

    await editAnn(page)
    if (missing !== 'customFieldDefinitions.list') await expect(field(page, 'Meter number')).toBeVisible()
    // The colleague empties the links and addresses while the form still shows the earlier ones,
    // so a save must send neither back.
    await service.putRecords('contacts', [{ ...(await read()), tags: ['Theirs'], companies: [], addresses: [] }])
    const theirs = await read()
    await field(page, 'Phone').fill('02 333 33 33')
    await save(page)
    await expect(heading(page, 'Ann Abel')).toBeVisible()
    expect(await read()).toEqual({ ...theirs, telephones: withPhone('02 333 33 33') })
  })
