/*
 * Plays one working day in the app against a service that starts out almost empty. The steps share
 * a page and build on one another: the contact scanned first becomes the customer of the meeting,
 * the work order, the call, the deal and the invoice, so the steps cannot be reordered or run
 * alone. Afterwards the records are read straight from the service, which proves that links and
 * amounts were stored and not just shown. The last check looks for requests that were refused
 * unexpectedly.
 */
import { expect, signIn, test } from './kit'
import { me, openInvoice } from './smallAccount'
import {
  button,
  card,
  euro,
  field,
  goBack,
  heading,
  logCallAs,
  photograph,
  pick,
  press,
  quickAdd,
  refusal,
  row,
  save,
  shown,
  signAndSend,
  tab,
  zoneAtNoon,
} from './steps'

test.use({ timezoneId: zoneAtNoon() })

test('a working day, from a business card to a paid invoice', { tag: '@phones' }, async ({ page, service }) => {
  // The checks at the end count records, so nothing of an earlier test may remain: two contacts
  // would already fail `only`.
  await service.reset('empty')
  await service.putRecords('mailTemplates', [{ id: 'plain', name: 'Plain', type: 'work_order', language: 'en' }])
  // Insists on a single record of a kind, so a save that went out twice or not at all fails here,
  // with the kind as the message.
  const only = async (kind: string) => {
    const records = await service.getRecords<{ id: string }>(kind)
    expect(records, kind).toHaveLength(1)
    return records[0]!
  }
  await signIn(page)

  await test.step('scan a card', async () => {
    await quickAdd(page, 'Contact')
    await photograph(page, 'Add with card scanner')
    await expect(field(page, 'Last name')).toHaveValue('Vermeulen')
    await save(page)
    await card(page, 'Liesbeth Vermeulen').getByRole('button').click()
    await card(page, 'Vermeulen & Zonen').getByRole('button').click()
    await expect(heading(page, 'Liesbeth Vermeulen')).toBeVisible()
    await goBack(page)
  })
  const liesbeth = { type: 'contact', id: (await only('contacts')).id }

  await test.step('plan a meeting with her', async () => {
    await quickAdd(page, 'Meeting')
    await field(page, 'Title').fill('Leaking roof')
    await pick(page, /^Choose customer/, /Liesbeth Vermeulen$/)
    await save(page)
    await expect(heading(page, 'Leaking roof')).toBeVisible()
  })
  // Read now, while the meeting is the one event; logging the call adds a second, after which
  // `only` would fail.
  const meeting = await only('events')

  await test.step('start the timer', async () => {
    await tab(page, 'Time tracking').click()
    await press(page, 'Start new timer')
    await field(page, 'Description').fill('On the roof')
    await field(page, 'Description').press('Enter')
  })

  await test.step('make a work order from the meeting, have it signed and send it', async () => {
    await tab(page, 'Dashboard').click()
    await press(page, 'Add work order')
    await signAndSend(page, ['Leaking roof', 'Liesbeth Vermeulen'])
  })

  await test.step('stop the timer', async () => {
    await tab(page, 'Time tracking').click()
    await press(page, 'Stop')
    await expect(row(page, 'On the roof')).toBeVisible()
  })

  await test.step('log a call', async () => {
    await tab(page, 'Menu').click()
    await press(page, 'Calls')
    await press(page, 'Add call')
    await field(page, /Add a description/).fill('Is it dry?')
    await pick(page, /^Choose customer/, /Liesbeth Vermeulen$/)
    await save(page)
    await press(page, 'Mark as done')
    await field(page, 'Summary').fill('She wants a new roof')
    await logCallAs(page, 'Reached')
    await press(page, 'Continue')
  })

  await test.step('win a deal', async () => {
    await tab(page, 'Attendees').click()
    await press(page, /Liesbeth Vermeulen$/)
    await tab(page, 'Deals').click()
    await press(page, 'Add deal')
    await field(page, 'Title').fill('New roof')
    await field(page, 'Amount').fill('8000')
    // Scripted just before the save, so the first deals.create is refused and the second save of
    // the same form goes through.
    await service.answer(refusal('deals.create', 'Not today'))
    await save(page)
    await expect(shown(page, 'Not today')).toBeVisible()
    // A refusal must leave the form as it was: the amount was filled last, so the focused field
    // still has to hold 8000.
    await expect(page.locator('input:focus, textarea:focus')).toHaveValue('8000')
    await save(page)
    await tab(page, 'Phases').click()
    await row(page, 'Deal status').click()
    await page.getByRole('menuitem', { name: 'Won' }).click()
    await expect(row(page, 'Deal status')).toContainText('Won')
    await goBack(page)
    await expect(row(page, 'New roof')).toContainText('Won')
  })

  await test.step('register the payment of the invoice that the office has made', async () => {
    await service.putRecords('invoices', [openInvoice('Liesbeth Vermeulen', liesbeth)])
    await tab(page, 'Menu').click()
    await press(page, 'Invoices')
    await tab(page, 'Not paid').click()
    await row(page, 'Liesbeth Vermeulen').click()
    await press(page, 'Mark as paid')
    await press(page, 'Fully paid')
    await expect(shown(page, 'Paid 2024 / 15')).toBeVisible()
    await expect(button(page, 'Mark as paid')).toBeHidden()
  })

  const [company, workOrder] = [await only('companies'), await only('workOrders')]
  expect(company).toMatchObject({ name: 'Vermeulen & Zonen' })
  expect(await only('contacts')).toMatchObject({ companies: [{ company: { id: company.id }, position: 'Purchaser' }] })
  const events = await service.getRecords<{ title: string }>('events')
  // Sorted by title, so 'Is it dry?' comes first whatever order the service uses. Arrays are
  // matched by length and position: a third event or an extra link fails.
  expect(events.toSorted((a, b) => a.title.localeCompare(b.title))).toMatchObject([
    { title: 'Is it dry?', links: [liesbeth] },
    { id: meeting.id, title: 'Leaking roof', links: [liesbeth, { type: 'work_order', id: workOrder.id }] },
  ])
  expect(workOrder).toMatchObject({ state: 'sent', customer: liesbeth, time: [{ users: [me] }] })
  expect(await service.getRecords('timers')).toEqual([])
  expect(await only('timeTracking')).toMatchObject({ description: 'On the roof', user: me })
  expect(await only('calls')).toMatchObject({ completed: true, outcome_summary: 'She wants a new roof' })
  expect(await only('deals')).toMatchObject({
    status: 'won',
    lead: { customer: liesbeth },
    estimated_value: euro(8000),
  })
  // No step types an amount, so the payment of 100 has to come from the invoice itself.
  expect(await only('invoices')).toMatchObject({ paid: true, payments: [{ payment: euro(100) }] })
  // Apart from the one on purpose. A refusal is also how the service says that no timer runs.
  const refused = (await service.calls()).filter(
    ({ call, status }) => (status ?? 0) >= 400 && call !== 'timers.current',
  )
  // The array has to match in length too, so one more refused call fails the test. A call without
  // a status counts as 0 and is left out.
  expect(refused).toMatchObject([{ call: 'deals.create' }])
})
