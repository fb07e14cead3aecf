/*
 * Follows deals through their life: browsing, adding, editing, moving through phases, winning,
 * losing, sharing a quotation and deleting. Each test starts with one deal of the signed-in user,
 * for a known company, in the first of four known phases. Tests prepare refusals or failures with
 * the service, act on the page, and then compare the screen with the stored records and the
 * request bodies. That last step catches what a screen can't show, such as a needless update or a
 * lost currency.
 */
import type { Page } from '@playwright/test'
import { timeless } from './customers'
import { expect, test } from './kit'
import {
  button,
  confirmDeleting,
  field,
  goBack,
  heading,
  openArea,
  refusal,
  row,
  save,
  scrollTo,
  shown,
  tab,
} from './steps'

const me = { type: 'user', id: 'me' }
const mill = { type: 'company', id: 'mill' }
/**
 * The current phase and the history have to agree, so both are made from one id.
 */
const inPhase = (id: string) => ({
  current_phase: { type: 'dealPhase', id },
  phase_history: [{ phase: { type: 'dealPhase', id }, started_at: '2020-05-04T10:00:00+00:00', started_by: me }],
})
/**
 * The probability is stored as a fraction and shown as a percentage: 0.07 reads "7%". In floating
 * point 0.07 * 100 gives 7.000000000000001, so this value also shows whether the result is
 * rounded.
 */
const roof = {
  id: 'roof',
  title: 'Roof',
  status: 'open',
  lead: { customer: mill },
  responsible_user: me,
  estimated_value: { amount: 1200, currency: 'USD' },
  estimated_probability: 0.07,
  quotations: [{ type: 'quotation', id: 'q' }],
  ...inPhase('new'),
}

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  // The user's id must equal the one in the deal's responsible_user, or the deal would be missing
  // from "My deals".
  await service.changeUser({ id: me.id })
  // The phases are cleared first, so that the four below are the whole list, in the order in which
  // they are written.
  await service.deleteRecords('dealPhases')
  const phases = { new: 'Request', visit: 'Site visit', offer: 'Offer', closed: 'Closed' }
  await service.putRecords(
    'dealPhases',
    Object.entries(phases).map(([id, name]) => ({ id, name })),
  )
  await service.putRecords('dealSources', [{ id: 'fair', name: 'Trade fair' }])
  await service.putRecords('companies', [{ id: 'mill', name: 'The Mill' }])
  // The name has dots and slashes that can't go into a file name as they are; the download test
  // relies on them.
  await service.putRecords('quotations', [{ id: 'q', name: '../Offer 1/2', sent: true, status: 'pending' }])
  await service.putRecords('deals', [roof])
})

/**
 * Waits for the edit button, so callers go on with a detail that has been drawn. The deal has to
 * be among those of the signed-in user, which the area shows first.
 */
async function openRoof(page: Page) {
  await openArea(page, 'Deals')
  await row(page, 'Roof').click()
  await expect(button(page, 'Edit deal')).toBeVisible()
}

test('browse both tabs to the end, come back to the same place, search and filter by phase', async ({
  page,
  service,
}) => {
  // Three pages of rows are drawn on the way down.
  const many = Array.from({ length: 250 }, (_, place) => ({
    id: `d${1001 + place}`,
    title: `Pump ${1001 + place}`,
    ...inPhase(place === 7 ? 'offer' : 'visit'),
  }))
  // Place 7 alone is in the phase 'offer', which makes "Pump 1008" the one match for the filter
  // later on. None has a responsible user, so they stay out of "My deals".
  await service.putRecords('deals', many)
  // The match limits the failure to the list of the user's own deals; the list of all deals isn't
  // touched.
  await service.answer({ call: 'deals.list', match: { filter: { responsible_user_id: 'me' } }, status: 500, body: {} })
  await openArea(page, 'Deals')
  await button(page, 'Retry').click()
  await expect(row(page, 'Roof')).toContainText('The Mill')
  await expect(row(page, 'Pump')).toHaveCount(0)

  await tab(page, 'All deals').click()
  await scrollTo(page, row(page, 'Pump 1250'))
  await row(page, 'Pump 1250').click()
  // It has neither a customer nor a value.
  await expect(shown(page, 'Amount')).toBeVisible()
  await goBack(page)
  await expect(row(page, 'Pump 1250')).toBeInViewport()

  // Back to the top, where the search field is.
  await page.mouse.wheel(0, -50_000)
  await page.getByRole('searchbox').fill('pump')
  await button(page, 'Add filter').click()
  await button(page, 'Offer').click()
  // A list of one text demands exactly one row, not just that this row is among others.
  await expect(row(page, 'Pump')).toHaveText(['Pump 1008'])
  await tab(page, 'My deals').click()
  await expect(shown(page, 'No deals to show')).toBeVisible()
  // The empty text may be on the screen before the last request is recorded, hence the polling.
  // Term and phase have to go along to the other tab, next to the user's own filter.
  await expect
    .poll(async () => (await service.bodies('deals.list')).at(-1))
    .toMatchObject({ filter: { term: 'pump', phase_id: 'offer', responsible_user_id: 'me' } })
})

test('add one: what is missing and what is refused is told, and the new deal opens', async ({ page, service }) => {
  await service.deleteRecords('departments')
  // With this as the sole department, a new deal gets its currency, which is why 12.50 shows as
  // "£12.50" below.
  await service.putRecords('departments', [{ id: 'head', name: 'Head office', status: 'active', currency: 'GBP' }])
  await openArea(page, 'Deals')
  await button(page, 'Add deal').click()
  await save(page)
  // Title, amount and customer. The source may stay empty: the test that starts from a company
  // saves without one.
  await expect(shown(page, 'This field is required')).toHaveCount(3)
  await field(page, 'Title').fill('Carport')
  // A comma before three digits could be a thousands separator, so "12,500" is turned down; in
  // "12,50" it is a decimal sign and gives 12.50.
  await field(page, 'Amount').fill('12,500')
  await expect(shown(page, /^Leave out the thousands separator/)).toBeVisible()
  await field(page, 'Amount').fill('12,50')
  await button(page, /^Choose source/).click()
  await button(page, 'Trade fair').click()
  await button(page, /^Choose customer/).click()
  await tab(page, 'Companies').click()
  await button(page, /The Mill/).click()

  await service.answer(refusal('deals.create', 'The pipeline is full'))
  await save(page)
  await expect(page.getByRole('alert')).toContainText('The pipeline is full')
  // The form has kept its input after the refusal, so saving again is enough. The count of two at
  // the end, this deal and the roof, shows that the refused try stored nothing.
  await save(page)
  await expect(heading(page, 'Carport')).toBeVisible()
  for (const text of ['£12.50', 'Trade fair']) await expect(shown(page, text)).toBeVisible()
  expect(await service.getRecords('deals')).toHaveLength(2)
})

test('an edit keeps the currency, zeros, and what the form could not show', async ({ page, service }) => {
  // Zero is a value and not an absence: code that tests for truth would drop both of these.
  const zeros = { estimated_value: { amount: 0, currency: 'USD' }, estimated_probability: 0 }
  const unknown = { source: { type: 'dealSource', id: 'fair' }, estimated_closing_date: '2099-01-01' }
  await service.putRecords('deals', [{ ...roof, ...zeros, ...unknown }])
  // An empty list of sources leaves the form unable to name the stored one, and the custom fields
  // have no definitions either. Neither may be wiped by saving.
  await service.answer({ call: 'dealSources.list', status: 200, body: { data: [] } })
  await service.answer({ call: 'customFieldDefinitions.list', status: 500, body: {}, times: 0 })
  // The time of the last change is left out, so that the comparison is about content.
  const stored = async () => timeless((await service.getRecords<object>('deals'))[0])
  const before = await stored()
  await openRoof(page)
  await button(page, 'Edit deal').click()
  await expect(field(page, 'Amount')).toHaveValue('0')
  await save(page)
  await expect(heading(page, 'Roof')).toBeVisible()
  expect(await stored()).toEqual(before)
  // An equal record could also come from an update that writes the same values. Saving without a
  // change must send nothing.
  expect(await service.bodies('deals.update')).toEqual([])

  await button(page, 'Edit deal').click()
  // Emptying the field first makes the amount pass through "no value"; the currency, which isn't
  // typed anywhere here, has to survive that.
  await field(page, 'Amount').fill('')
  await field(page, 'Amount').fill('900')
  await field(page, 'Probability').fill('150')
  await expect(shown(page, 'The probability cannot be more than 100%')).toBeVisible()
  await field(page, 'Probability').fill('7')
  await save(page)
  await expect(shown(page, '7%')).toBeVisible()
  // The 7 typed into the form is stored as 0.07 again.
  expect(await stored()).toMatchObject({
    estimated_value: { amount: 900, currency: 'USD' },
    estimated_probability: 0.07,
  })
})

test('move, win and lose; a refusal is told and changes nothing', async ({ page, service }) => {
  await openRoof(page)
  await tab(page, 'Phases').click()
  await expect(row(page, 'Request, Now')).toBeVisible()
  // The phase exists in the store, but it isn't offered as a step to move to.
  await expect(row(page, 'Closed')).toHaveCount(0)
  await row(page, 'Offer').click()
  await expect(row(page, 'Offer, Now')).toBeVisible()

  // Looked up anew at each use, so it follows the status as it changes.
  const status = row(page, 'Deal status')
  async function choose(name: string) {
    await status.click()
    await page.getByRole('menuitem', { name }).click()
  }
  await service.answer(refusal('deals.win', 'No quotation is accepted'))
  await choose('Won')
  await expect(shown(page, 'No quotation is accepted')).toBeVisible()
  // The status must not run ahead of the service: after the refusal it still says "Open", and the
  // second try starts from there.
  await expect(status).toContainText('Open')
  await choose('Won')
  await expect(status).toContainText('Won')
  await choose('Lost')
  await expect(status).toContainText('Lost')
  await goBack(page)
  // The overview was loaded before the status changed, so its row has to be brought up to date as
  // well.
  await expect(row(page, 'Roof')).toContainText('Lost')
})

test('phases, sources and quotations that did not come can be asked for again', async ({ page, service }) => {
  // At the start, and once more wherever they are needed.
  await service.answer({ call: 'dealPhases.list', status: 500, times: 5 })
  await service.answer({ call: 'dealSources.list', status: 500, times: 2 })
  // The deal comes as it is stored, with nothing of its quotation but type and id, so the name has
  // to be asked for separately.
  await service.answer({ call: 'deals.info', status: 200, body: { data: roof } })
  await openArea(page, 'Deals')
  await button(page, 'Add filter').click()
  await button(page, 'Retry').click()
  await expect.poll(() => service.calls('dealPhases.list')).toHaveLength(3)
  await button(page, 'Close').click()

  await row(page, 'Roof').click()
  await expect(button(page, 'Edit deal')).toBeVisible()
  await button(page, 'Retry').click()
  await expect(button(page, /Offer 1\/2.*Sent/)).toBeVisible()
  await tab(page, 'Phases').click()
  await button(page, 'Retry').click()
  await expect(row(page, 'Request, Now')).toBeVisible()

  await tab(page, 'Details').click()
  await button(page, 'Edit deal').click()
  await button(page, 'Retry').click()
  await button(page, /^Choose source/).click()
  await expect(button(page, 'Trade fair')).toBeVisible()
})

test("a deal's label asks for the phases that did not come at the start", async ({ page, service }) => {
  // A single failure, and no "Retry" is pressed: the label has to make the second request by
  // itself.
  await service.answer({ call: 'dealPhases.list', status: 500 })
  await openRoof(page)
  await expect(shown(page, 'Request')).toBeVisible()
})

test('open, share and save a quotation, after a failed try', async ({ page, service }) => {
  await service.answer({ call: 'quotations.download', status: 500, body: {} })
  await openRoof(page)
  await button(page, /Offer 1\/2.*Sent/).click()
  await button(page, 'Retry').click()
  // This reads the text held by the canvas element, not the pixels that are painted on it.
  await expect(page.locator('canvas').first()).toContainText('Offer 1/2')
  // A browser without a share sheet hands the file over as a download.
  for (const name of ['Share', 'Download']) {
    // Waiting starts before the click, since a download that begins at once would otherwise be
    // missed. The promise is awaited after the menu item has been chosen.
    const download = page.waitForEvent('download')
    await button(page, 'Share').click()
    await page.getByRole('menuitem', { name }).click()
    // The first character may be neither a dot nor a slash, and no slash may follow, so "../Offer
    // 1/2" can't end up in the name unchanged.
    expect((await download).suggestedFilename()).toMatch(/^[^./][^/]*\.pdf$/)
  }
})

test("add a deal from a company's tab, and delete it there", async ({ page, service }) => {
  await openArea(page, 'Companies')
  await button(page, 'The Mill').click()
  await tab(page, 'Deals').click()
  await button(page, 'Add deal').click()
  // The customer is filled in from the company that the form was opened from.
  await expect(button(page, /^Choose customer/)).toContainText('The Mill')
  await field(page, 'Title').fill('Carport')
  await field(page, 'Amount').fill('5000')
  await save(page)
  await expect(heading(page, 'Carport')).toBeVisible()
  await goBack(page)

  await row(page, 'Carport').click()
  await button(page, 'Edit deal').click()
  await confirmDeleting(page, 'Delete Deal')
  // The deal's own page has nothing left to show, so deleting has to lead past it, back to the
  // company.
  await expect(heading(page, 'The Mill')).toBeVisible()
  await expect(row(page, 'Roof')).toBeVisible()
  await expect(row(page, 'Carport')).toHaveCount(0)
  expect(await service.getRecords('deals')).toHaveLength(1)
})

test('a refused delete keeps the form; the next one ends on the overview', async ({ page, service }) => {
  await openRoof(page)
  await button(page, 'Edit deal').click()
  // One refusal is prepared for two tries, so the second confirmation shows that the form still
  // works.
  await service.answer(refusal('deals.delete', 'It has been invoiced'))
  await confirmDeleting(page, 'Delete Deal')
  await expect(page.getByRole('alert')).toContainText('It has been invoiced')
  await confirmDeleting(page, 'Delete Deal')
  await expect(shown(page, 'No deals to show')).toBeVisible()
})

test('without the permission a deal that a task leads to stays closed', async ({ page, service }) => {
  await service.changeUser({ permissions: ['calendar', 'todos'] })
  await service.putRecords('tasks', [
    {
      id: 't',
      title: 'Measure',
      description: 'Measure',
      due_on: '2099-01-01',
      assignee: me,
      deal: { type: 'deal', id: 'roof' },
    },
  ])
  await openArea(page, 'Tasks')
  await row(page, 'Measure').click()
  await button(page, /Roof/).click()
  await expect(shown(page, "You don't have access to this feature")).toBeVisible()
  // The task gives away the deal's title, but the deal itself must not even be requested.
  expect(await service.calls('deals.info')).toEqual([])
})
