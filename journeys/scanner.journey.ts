/*
 * Scans business cards and follows them from the photo to the contact that is stored. The service
 * starts empty for each test, which then puts the records it needs and can prepare the next answer
 * of the reader or of another call. The usual path is a form with what was read, then a choice
 * between a new and a known contact, then a choice of company. Results are checked on the screen
 * and, in most tests, in the stored records as well.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import { button, field, goBack, heading, openArea, photograph, refusal, shown, tab } from './steps'

// The sample reader finds the first contact with a company on every photo, and without one Liesbeth Vermeulen.
test.beforeEach(({ service }) => service.reset('empty'))

const UPLOAD = 'POST /businessCards.upload'
/**
 * Builds a successful answer that stands in for the sample reader's own. The company and the job
 * position travel in `meta`, apart from the contact.
 */
const reading = (contact: object, meta = {}) => ({ call: UPLOAD, status: 200, body: { data: { contact, meta } } })
const card = (page: Page, name: string) => page.getByRole('group', { name })

test('from quick add: a new contact at a new company, also when the search for similar ones fails', async ({
  page,
  service,
}) => {
  await signIn(page)
  await button(page, 'Add item').click()
  await button(page, 'Contact').click()
  await photograph(page, 'Add with card scanner')
  // Spaces alone count as empty, so saving them has to bring up the message for a required field.
  await field(page, 'Last name').fill('  ')
  await button(page, 'Save').click()
  await expect(shown(page, 'This field is required')).toBeVisible()
  await field(page, 'Last name').fill('Vermeer')
  // Enter leads on to the next field, from Phone to Mobile, and doesn't send the form.
  await field(page, 'Phone').press('Enter')
  await expect(field(page, 'Mobile')).toBeFocused()
  await button(page, 'Save').click()
  // Only the company search for the name on the sample card fails. The answer has to be ready
  // before the contact is chosen, because that choice starts the search.
  await service.answer({ call: 'companies.list', match: { filter: { term: 'Vermeulen & Zonen' } }, status: 500 })
  await card(page, 'Liesbeth Vermeer').getByRole('button').click()
  await expect(button(page, 'Retry')).toBeVisible()
  // The second click must not add the company again, and the user can go on although the search
  // has failed.
  await button(page, 'Add as new company').dblclick()

  await expect(shown(page, 'Contact added!')).toBeVisible()
  await expect(heading(page, 'Liesbeth Vermeer')).toBeVisible()
  const companies = await service.getRecords<{ id: string }>('companies')
  // Matching a list also compares its length, so this allows exactly one company, and the check
  // below exactly one contact.
  expect(companies).toMatchObject([{ name: 'Vermeulen & Zonen' }])
  expect(await service.getRecords('contacts')).toMatchObject([
    {
      emails: [{ type: 'primary', email: 'liesbeth@example.com' }],
      telephones: [{ type: 'phone' }, { type: 'mobile' }],
      companies: [{ company: { id: companies[0]?.id }, position: 'Purchaser' }],
    },
  ])
})

test('a known contact is updated, and keeps its other numbers and its link', async ({ page, service }) => {
  // A card doesn't tell who decides, so `decision_maker` would be lost if the update built the
  // link anew.
  const companies = [{ company: { type: 'company', id: 'mill' }, position: 'Buyer', decision_maker: true }]
  const telephones = ['+32 9 111 11 11', '+32 9 222 22 22'].map((number) => ({ type: 'phone', number }))
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
  await service.putRecords('contacts', [{ id: 'ann', first_name: 'Ann', last_name: 'Abel', telephones, companies }])
  await openArea(page, 'Contacts')
  await photograph(page)
  await service.answer({ call: 'contacts.info', status: 500 })
  await button(page, 'Save').click()
  await expect(button(page, 'Retry')).toBeVisible()
  // A failed lookup must not pass for an empty result, or the user would be led to add Ann a
  // second time.
  await expect(page.getByText("We haven't found any")).toHaveCount(0)
  await button(page, 'Retry').click()
  await expect(card(page, 'Ann Abel')).toContainText('Buyer at The Mill')
  await button(page, 'Update this contact').click()
  await button(page, 'Link Company').click()

  await expect(heading(page, 'Ann Abel')).toBeVisible()
  // The link has to come out as it was put, even though Link Company was pressed. Of the numbers,
  // the one ending in 11 11 stays first, the card's number stands second, and the mobile number
  // follows as the third.
  expect(await service.getRecords('contacts')).toMatchObject([
    { companies, telephones: [telephones[0], { number: '+32 9 555 01 42' }, { type: 'mobile' }] },
  ])
})

test('the back side fills the gaps and keeps what was typed; contact and company are picked', async ({
  page,
  service,
}) => {
  await service.putRecords('companies', [
    { id: 'mill', name: 'The Mill' },
    { id: 'forge', name: 'The Forge' },
  ])
  await service.putRecords('contacts', [{ id: 'ann', last_name: 'Abel' }])
  await openArea(page, 'Contacts')
  await photograph(page)
  // One field is overwritten and one emptied by hand. Both count as typed, so the back side may
  // fill neither of them.
  await field(page, 'Role').fill('Owner')
  await field(page, 'Website').fill('')

  // A failed scan of the back must leave the form as it was and still allow another try.
  await service.answer({ call: UPLOAD, status: 503 })
  await photograph(page, 'Scan backside')
  await expect(shown(page, 'Aww snap...')).toBeVisible()
  await button(page, 'Cancel').click()
  await expect(field(page, 'Role')).toHaveValue('Owner')

  const telephones = [{ type: 'fax', number: '+32 9 555 01 43' }]
  const emails = [{ type: 'work', email: 'office@example.com' }]
  // This back side has one thing for a gap, the fax number, and three for fields that are settled:
  // the email, the website and the role. Only the fax number may be taken over.
  await service.answer(reading({ telephones, emails, website: 'example.org' }, { job_position: 'Inkoper' }))
  await photograph(page, 'Scan backside')
  await expect(field(page, 'Fax')).toHaveValue('+32 9 555 01 43')
  // The fax number above shows that the answer has been handled, so the checks that other fields
  // stayed the same can't pass too early.
  await expect(field(page, 'Email')).toHaveValue('liesbeth@example.com')
  await expect(field(page, 'Website')).toHaveValue('')
  await expect(button(page, 'Scan backside')).toHaveCount(0)

  await button(page, 'Save').click()
  await button(page, 'Update an existing contact').click()
  await button(page, 'Abel').click()
  await button(page, 'Search for a company').click()
  // The Forge has to be seen first. Otherwise its absence after typing would prove nothing about
  // the filter, which must also find The Mill for MILL.
  await expect(button(page, 'The Forge')).toBeVisible()
  await page.getByRole('searchbox').fill('MILL')
  await expect(button(page, 'The Forge')).toHaveCount(0)
  await button(page, 'The Mill').click()
  await expect(heading(page, 'Liesbeth Vermeulen')).toBeVisible()
  // The record keeps the id of the contact that was picked, and its position is the typed Owner,
  // not the Inkoper of the back side.
  expect(await service.getRecords('contacts')).toMatchObject([
    { id: 'ann', companies: [{ company: { id: 'mill' }, position: 'Owner' }] },
  ])
})

test("a card that can't be read is tried again, and every step has a way out", async ({ page, service }) => {
  await openArea(page, 'Contacts')
  // A company alone is not enough: with an empty first name and no numbers the card counts as
  // unreadable.
  await service.answer(reading({ first_name: '', telephones: [] }, { company: 'The Mill' }))
  await photograph(page)
  await expect(shown(page, 'Unable to read card')).toBeVisible()
  // Holding the answer keeps the scan under way until Escape is pressed.
  await service.answer({ call: UPLOAD, hold: true })
  await photograph(page, 'Try Again')
  await expect(shown(page, 'Scanning card...')).toBeVisible()
  // The wait starts before the key is pressed, as the request may fail at once. That it fails
  // shows that giving up ends the upload itself and doesn't just hide the screen.
  const givenUp = page.waitForEvent('requestfailed')
  await page.keyboard.press('Escape')
  await givenUp

  await service.answer({ call: UPLOAD, status: 500 })
  await photograph(page)
  // Only the first upload was told to fail, so this one gets the sample reader's answer, with
  // Vermeulen as the last name.
  await photograph(page, 'Try Again')
  await button(page, 'Save').click()
  await goBack(page)
  await expect(field(page, 'Last name')).toHaveValue('Vermeulen')
  await button(page, 'Cancel').click()
  await expect(heading(page, 'Contacts')).toBeVisible()
})

test('a save that failed half-way makes nothing twice, and the next card starts clean', async ({ page, service }) => {
  await openArea(page, 'Contacts')
  await photograph(page)
  await button(page, 'Save').click()
  await card(page, 'Liesbeth Vermeulen').getByRole('button').click()
  // The first round refuses the contact and the second the link, so each try gets further than the
  // one before. By the end of the second both records exist, and a last try that started from
  // scratch would store them twice.
  for (const call of ['contacts.add', 'contacts.linkToCompany']) {
    await service.answer(refusal(call, `No ${call} today`))
    await card(page, 'Vermeulen & Zonen').getByRole('button').click()
    await expect(page.getByRole('alert')).toContainText(`No ${call} today`)
  }
  await button(page, 'Add as new company').click()
  await expect(heading(page, 'Liesbeth Vermeulen')).toBeVisible()
  expect(await service.getRecords('companies')).toHaveLength(1)
  expect(await service.getRecords('contacts')).toMatchObject([{ companies: [{ position: 'Purchaser' }] }])

  await goBack(page)
  await service.answer(reading({ first_name: 'Bo', last_name: 'Bos' }))
  await photograph(page)
  await button(page, 'Save').click()
  await card(page, 'Bo Bos').getByRole('button').click()
  // This card names no company, so there is nothing to add, and a leftover from the former card
  // would show up here.
  await expect(button(page, 'Add as new company')).toHaveCount(0)
  await button(page, 'Skip').click()
  await expect(heading(page, 'Bo Bos')).toBeVisible()
  const contacts = await service.getRecords('contacts')
  expect(contacts).toHaveLength(2)
  // Looks for Bo among both contacts without relying on their order. The empty list shows that the
  // former card's company was not linked to him.
  expect(contacts).toContainEqual(expect.objectContaining({ last_name: 'Bos', companies: [] }))
})

test('no step takes changes while the card is saved, and the next try saves what was changed after it', async ({
  page,
  service,
}) => {
  await openArea(page, 'Contacts')
  await service.answer(reading({ last_name: 'Bos', emails: [{ type: 'primary', email: 'typo@example.com' }] }))
  await photograph(page)
  async function saveCard() {
    await button(page, 'Save').click()
    await card(page, 'Bos').getByRole('button').click()
    await button(page, 'Skip').click()
  }
  // The refusal takes three seconds, which leaves time to go back through the steps while the save
  // is still running.
  await service.answer({ ...refusal('contacts.add', 'Not today'), delay: 3000 })
  await saveCard()
  await expect(button(page, 'Skip')).toBeDisabled()
  // Two steps back lead from the choice of company, past the choice of contact, to the form.
  for (const _step of [1, 2]) await goBack(page)
  await expect(button(page, 'Save')).toBeDisabled()
  await expect(field(page, 'Email')).toBeHidden()
  await expect(shown(page, 'Add business card: Not today')).toBeVisible()
  await field(page, 'Email').fill('bos@example.com')
  await saveCard()
  await expect(heading(page, 'Bos')).toBeVisible()
  expect(await service.getRecords('contacts')).toMatchObject([{ emails: [{ email: 'bos@example.com' }] }])
})

test('a card from the gallery, while attendees are chosen: the choice stays, however the scan ends', async ({
  page,
  service,
}) => {
  await service.changeUser({ id: 'me' })
  await service.putRecords('users', [{ id: 'bob', first_name: 'Bob', last_name: 'Baker' }])
  // An empty account still has its activity types, so the id is looked up by name.
  const kinds = await service.getRecords<{ id: string; name: string }>('activityTypes')
  const activity_type = { type: 'activityType', id: kinds.find(({ name }) => name === 'meeting')?.id }
  const me = { type: 'user', id: 'me' }
  const times = { starts_at: '2099-01-01T10:00:00+00:00', ends_at: '2099-01-01T11:00:00+00:00' }
  await service.putRecords('events', [
    { id: 'fair', title: 'Fair', activity_type, ...times, creator: me, attendees: [me] },
  ])
  await openArea(page, 'Meetings')
  await button(page, /^Fair/).click()
  await tab(page, 'Attendees').click()
  await button(page, 'Edit attendees').click()
  const choice = page.getByRole('checkbox', { name: /Bob Baker/ })
  await choice.click()
  await button(page, 'Create Item').click()

  // The first scan is cancelled and the second saved, and Bob has to stay chosen through both.
  for (const answer of ['Cancel', 'Save']) {
    await service.answer(reading({ last_name: 'Newman' }))
    await button(page, 'Add with card scanner').click()
    // Listening starts before the press that opens the chooser, or its event could be missed.
    const chooser = page.waitForEvent('filechooser')
    await button(page, 'Choose from gallery').click()
    // The reader's answer is already prepared, so any picture will do, and a screenshot saves
    // keeping a file for it.
    await (await chooser).setFiles({ name: 'card.png', mimeType: 'image/png', buffer: await page.screenshot() })
    await expect(field(page, 'Last name')).toHaveValue('Newman')
    await button(page, answer).click()
  }
  await card(page, 'Newman').getByRole('button').click()
  await button(page, 'Skip').click()
  await expect(shown(page, 'Contact added!')).toBeVisible()
  // The locator looks the checkbox up again here, so this tests the list as it is drawn after the
  // scans.
  await expect(choice).toBeChecked()
})
