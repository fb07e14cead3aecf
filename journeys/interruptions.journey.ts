/*
 * Disturbs a half-filled contact form and an open company, and checks what is left of them. Hiding
 * and showing the page stands for a visit to another app, and a change to the user made in between
 * must be noticed on return.
 */
import { expect, test } from './kit'
import { button, field, heading, loseConnectionBriefly, openArea, press, save, setVisibility } from './steps'

test('a filled form outlives a lost connection, another app, another language and a lapsed token', async ({
  page,
  service,
}) => {
  await service.reset('empty')
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
  await openArea(page, 'Contacts')
  await press(page, 'Add contact')
  await field(page, 'Last name').fill('Abel')
  await loseConnectionBriefly(page)

  await press(page, /^Link.*compan/i)
  await page.getByRole('searchbox').fill('Mi')
  await loseConnectionBriefly(page)
  await expect(page.getByRole('searchbox')).toHaveValue('Mi')
  await press(page, /The Mill/)
  await field(page, 'Function').fill('Miller')

  // The second round brings back English, which the button names below need.
  for (const language of ['nl', 'en']) {
    await setVisibility(page, 'hidden')
    await service.changeUser({ language })
    await setVisibility(page, 'visible')
    await expect(page.locator('html')).toHaveAttribute('lang', language)
  }

  // The first save is refused as unauthorised. The app must get over that by itself, as "Save" is
  // pressed just once.
  await service.answer({ call: 'contacts.add', status: 401 })
  await save(page)
  await expect(heading(page, 'Abel')).toBeVisible()
  await expect(button(page, /The Mill/)).toContainText('Miller')
  // The repeated save made one contact, not two.
  expect(await service.getRecords('contacts')).toHaveLength(1)
})

test('a detail whose permission is taken away meanwhile shows nothing of its record, and has a way back', async ({
  page,
  service,
}) => {
  await service.reset('empty')
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
  await openArea(page, 'Companies')
  await press(page, /The Mill/)
  await expect(heading(page, 'The Mill')).toBeVisible()
  await setVisibility(page, 'hidden')
  await service.changeUser({ permissions: ['dashboard'] })
  await setVisibility(page, 'visible')
  // The record was already on the screen, so it has to be removed, not merely left unloaded.
  await expect(heading(page, 'The Mill')).toBeHidden()
  await expect(button(page, 'Back to previous screen')).toBeVisible()
})
