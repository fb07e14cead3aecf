/*
 * Follows invoices from the list through booking, paying and viewing the PDF. The first test uses
 * the records that the service starts with, and the group after it replaces them with a small set
 * of known amounts and entities. `openInvoice` and `payInPart` bring a test to the point where
 * something goes wrong: a refusal, a lost answer, a failed renewal. The recorded calls then show
 * whether money was sent, and how often.
 */
import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import { expect, test } from './kit'
import {
  button,
  euro,
  goBack,
  heading,
  loseConnectionBriefly,
  openArea,
  refusal,
  row,
  scrollTo,
  shown,
  tab,
} from './steps'

/**
 * The id doubles as the name here, while the filter shows proper names: "10" appears there as
 * Zonnewende Nederland.
 */
const departmentOf = (id: string) => ({ type: 'department', id, name: id })

/** Of 107 euro, at a rate of 7%. */
const invoice = (name: string, status: string, fields: object = {}) => ({
  id: name.replaceAll(' ', '-'),
  status,
  paid: status === 'matched',
  invoice_number: null,
  invoice_date: null,
  due_on: null,
  payments: [],
  total: {
    tax_exclusive: euro(100),
    tax_inclusive: euro(107),
    payable: euro(107),
    due: euro(107),
    taxes: [
      { rate: 0.07, taxable: euro(100), tax: euro(7) },
      { rate: 0, taxable: euro(0), tax: euro(0) },
    ],
  },
  invoicee: { name, vat_number: 'BE0123456789', customer: { type: 'company', id: 'mill' } },
  department: departmentOf('9'),
  ...fields,
})

/**
 * Three drafts, two open and two paid, which the row counts below depend on. Each tab has exactly
 * one invoice of department "10", so the filter leaves one row on each. Department "2" is the
 * closed one.
 */
const invoices = [
  invoice('Mill draft', 'draft'),
  invoice('Dutch draft', 'draft', { department: departmentOf('10') }),
  invoice('Closed draft', 'draft', { department: departmentOf('2') }),
  invoice('Mill open', 'outstanding', {
    invoice_number: '2024 / 15',
    invoice_date: '2024-01-10',
    due_on: '2024-02-09',
  }),
  invoice('Dutch open', 'outstanding', { invoice_number: '2024 / 16', department: departmentOf('10') }),
  invoice('Mill paid', 'matched', { invoice_number: '2024 / 1' }),
  invoice('Dutch paid', 'matched', { invoice_number: '2024 / 2', department: departmentOf('10') }),
]

/**
 * An invoice's row is told from other buttons by the euro sign of its amount.
 */
const rows = (page: Page) => button(page, /€/)
const SAVING_FAILED = 'An error occured while saving.'

/**
 * Goes by the "Not paid" tab, so it finds open invoices only.
 */
async function openInvoice(page: Page, name: string) {
  await openArea(page, 'Invoices')
  await tab(page, 'Not paid').click()
  await row(page, name).click()
}

/**
 * Stops at "Confirm" and doesn't wait for the outcome, so that the caller can check for success or
 * failure. `meanwhile` runs when the amount is typed but not yet confirmed.
 */
async function payInPart(page: Page, typed: string, meanwhile?: (page: Page) => Promise<void>) {
  await button(page, 'Mark as paid').click()
  await button(page, 'Partially paid').click()
  await page.getByRole('dialog').getByRole('textbox').fill(typed)
  await meanwhile?.(page)
  await button(page, 'Confirm').click()
}

test('a long list comes page by page, and a page that failed is asked again', async ({ page, service }) => {
  // Only the second page is hit. The first arrives, and its rows must stay when the next page
  // fails.
  await service.answer({ call: 'invoices.list', match: { page: { number: 2 } }, drop: true, times: 0 })
  await openArea(page, 'Invoices')
  await tab(page, 'Paid').click()
  await scrollTo(page, button(page, 'Retry'))
  await expect(rows(page).last()).toBeVisible()
  // Remembers the number of the last call so far, so that only requests made after the press are
  // looked at.
  const asked = (await service.calls()).at(-1)?.n
  await button(page, 'Retry').click()
  await expect
    .poll(async () => (await service.bodies('invoices.list', asked))[0])
    .toEqual({ filter: { status: ['matched'] }, page: { size: 100, number: 2 } })
})

test.describe('with a few invoices', () => {
  test.beforeEach(async ({ service }) => {
    // The invoices that are there from the start would upset the counts.
    await service.deleteRecords('invoices')
    await service.putRecords('companies', [{ id: 'mill', name: 'The Works' }])
    await service.putRecords('invoices', invoices)
  })

  test('one filter holds for all tabs, and on the way back from an invoice', async ({ page, service }) => {
    await openArea(page, 'Invoices')
    await expect(rows(page)).toHaveCount(3)
    await button(page, 'Add filter').click()
    await expect(button(page, 'Zonnewende Heating (closed)')).toBeVisible()
    await button(page, 'Zonnewende Nederland').click()
    // A list of texts also fixes the number of rows: one here, and no other.
    await expect(rows(page)).toHaveText([/^Dutch draft/])
    await tab(page, 'Paid').click()
    await expect(rows(page)).toHaveText([/^Dutch paid/])
    await tab(page, 'Not paid').click()
    await row(page, 'Dutch open').click()
    // As it is drawn, with a capital at each word.
    await expect(shown(page, 'Not paid 2024 / 16')).toHaveText('Not Paid 2024 / 16', { useInnerText: true })
    await goBack(page)
    // Both the tab and the filter are still as they were before the invoice was opened.
    await expect(rows(page)).toHaveText([/^Dutch open/])

    // This number belongs to department "9", so nothing is found while the filter is on "10".
    await page.getByRole('searchbox').fill('2024 / 15')
    await expect(shown(page, 'No invoices to show')).toBeVisible()
    // Takes the filter away but leaves the search text, so the invoice now turns up.
    await button(page, 'Cancel').click()
    await expect(rows(page)).toHaveText([/^Mill open/])
    await expect(rows(page).getByRole('img', { name: 'Overdue' })).toBeVisible()

    const asked = (await service.calls()).at(-1)?.n
    await page.getByRole('searchbox').fill('')
    await expect(rows(page)).toHaveCount(2)
    // Both open invoices are back without another request: clearing the search uses what was
    // loaded before.
    expect(await service.calls('invoices.list', asked)).toEqual([])
  })

  test('a draft is booked: not for an archived entity, refused, then accepted', async ({ page, service }) => {
    await openArea(page, 'Invoices')
    await row(page, 'Closed draft').click()
    await button(page, 'Mark as booked').click()
    await expect(page.getByRole('alertdialog')).toContainText('Archived company entity')
    // The message has one button, which only closes it. The draft stays as it was.
    await page.getByRole('alertdialog').getByRole('button').click()
    await goBack(page)

    await row(page, 'Mill draft').click()
    // The invoice has a second tax line, at 0% of nothing, which must not be shown.
    await expect(page.getByText(/^VAT \(/)).toHaveText(['VAT (7%)'])
    await expect(shown(page, 'BE0123456789')).toBeVisible()
    // Holds for one call, so the second attempt below is accepted.
    await service.answer(refusal('invoices.book', 'The period is closed'))
    await button(page, 'Mark as booked').click()
    await button(page, 'Confirm').click()
    await expect(shown(page, 'The period is closed')).toBeVisible()
    await button(page, 'Mark as booked').click()
    await button(page, 'Confirm').click()
    // The booking gives the invoice a number and with it a PDF. The year is left open, as it
    // depends on the day of the test.
    await expect(button(page, /^Invoice_\d{4}_1001\.pdf$/)).toBeVisible()
    await expect(button(page, 'Mark as paid')).toBeEnabled()
    await expect(shown(page, 'The period is closed')).toHaveCount(0)
    // The refused and the accepted attempt. The closed entity's draft never got as far as a call.
    expect(await service.calls('invoices.book')).toHaveLength(2)
    await goBack(page)
    // Of the three drafts, the booked one has left this tab.
    await expect(rows(page)).toHaveCount(2)
  })

  test('an invoice is paid in part, after bad amounts, and then the rest', async ({ page, service }) => {
    await openInvoice(page, 'Mill open')
    await expect(shown(page, /^[\d,]+ days overdue$/)).toBeVisible()
    // Nothing, a number with letters behind it, a negative amount and zero. The list of payments
    // at the end shows that none of them was sent.
    for (const typed of ['', '12abc', '-5', '0']) {
      await payInPart(page, typed)
      await expect(shown(page, 'The amount is invalid')).toBeVisible()
    }
    // This could mean 1250 or 1.25, so the app asks instead of choosing.
    await payInPart(page, '1,250')
    await expect(shown(page, /^Leave out the thousands separator/)).toBeVisible()
    // Here the comma can only mark the decimals: 40.50 euro. The typed amount also has to survive
    // the lost connection.
    await payInPart(page, '40,5', loseConnectionBriefly)
    await expect(shown(page, '€40.50 / €107.00')).toBeVisible()
    await expect(shown(page, 'The amount is invalid')).toHaveCount(0)
    await button(page, 'Mark as paid').click()
    await button(page, 'Fully paid').click()
    await expect(shown(page, 'Paid 2024 / 15')).toBeVisible()
    await expect(shown(page, 'Paid on')).toBeVisible()
    await expect(button(page, 'Mark as paid')).toHaveCount(0)
    // "Fully paid" sends what is left, 107 - 40.50 = 66.50, and not the total again. The
    // comparison also fixes the number of payments at two.
    expect(await service.bodies('invoices.registerPayment')).toMatchObject([
      { id: 'Mill-open', payment: { amount: '40.5', currency: 'EUR' } },
      { id: 'Mill-open', payment: euro(66.5) },
    ])
  })

  test('no payment is offered or sent on an invoice that could not be renewed', async ({ page, service }) => {
    await service.answer({ call: 'invoices.info', status: 500 })
    await openInvoice(page, 'Mill open')
    await expect(button(page, 'Retry')).toBeVisible()
    await expect(button(page, 'Mark as paid')).toHaveCount(0)
    await button(page, 'Retry').click()
    await expect(button(page, 'Mark as paid')).toBeVisible()
    // The invoice is read again before a payment goes out. When that reading fails, the amount due
    // is uncertain and nothing may be sent.
    await service.answer({ call: 'invoices.info', status: 500 })
    await payInPart(page, '7')
    await expect(button(page, 'Retry')).toBeVisible()
    await expect(button(page, 'Mark as paid')).toHaveCount(0)
    // The confirmed 7 euro were dropped, and "Retry" doesn't send them later: they have to be
    // entered again.
    expect(await service.calls('invoices.registerPayment')).toEqual([])
    await button(page, 'Retry').click()
    await expect(button(page, 'Mark as paid')).toBeEnabled()
    await payInPart(page, '7')
    await expect(shown(page, '€7.00 / €107.00')).toBeVisible()
  })

  test('a status that this version does not know is left out', async ({ page, service }) => {
    // The number and the amounts are ordinary, and only the status is one that the app has no word
    // for.
    const data = invoice('Mill open', 'disputed', { invoice_number: '2024 / 15' })
    await service.answer({ call: 'invoices.info', status: 200, body: { data } })
    await openInvoice(page, 'Mill open')
    await expect(shown(page, 'BE0123456789')).toBeVisible()
    // The gap must not show as a note about a missing text.
    await expect(page.getByText(/missing/)).toHaveCount(0)
    // Payment isn't offered either, as nothing tells whether this invoice is open.
    await expect(button(page, 'Mark as paid')).toHaveCount(0)
  })

  test('after a lost answer the invoice tells whether the payment was made', async ({ page, service }) => {
    await openInvoice(page, 'Mill open')
    // Cut off before the service hears of it, so the payment was not made and the error is true.
    await page.route('**/invoices.registerPayment', (route) => route.abort(), { times: 1 })
    await payInPart(page, '7')
    await expect(shown(page, SAVING_FAILED)).toBeVisible()

    // Here the service does get the payment, and only its answer is lost. The app has to find out
    // by reading the invoice again, and then shows the new sum instead of an error.
    await page.route('**/invoices.registerPayment', (route) => route.fetch().then(() => route.abort()), { times: 1 })
    await payInPart(page, '7')
    await expect(shown(page, '€7.00 / €107.00')).toBeVisible()
    await expect(shown(page, SAVING_FAILED)).toHaveCount(0)
    // Only the second attempt reached the service. Sending it again after the lost answer would
    // have made two, and 14 euro paid.
    expect(await service.calls('invoices.registerPayment')).toHaveLength(1)
  })

  test('coming back while a payment runs offers no second one', async ({ page, service }) => {
    await openInvoice(page, 'Mill open')
    // The service keeps its answer back, so the payment is still running when the user returns.
    await service.answer({ call: 'invoices.registerPayment', hold: true })
    await payInPart(page, '7')
    await goBack(page)
    await row(page, 'Mill open').click()
    // The name is matched loosely, since the button may carry more than its usual text while it is
    // busy.
    await expect(button(page, /Mark as paid/)).toBeDisabled()
    await goBack(page)
    await row(page, 'Dutch open').click()
    // The block belongs to the one invoice and not to the whole app.
    await expect(button(page, 'Mark as paid')).toBeEnabled()
  })

  test('the PDF opens, is shared and saved, and the next invoice never shows it', async ({ page, service }) => {
    // Set before the app's own scripts run, so they find sharing available from the start.
    await page.addInitScript(() =>
      Object.assign(navigator, {
        canShare: () => true,
        // Leaves the name of the shared file on the body, where the test can read it from outside
        // the page.
        share: async ({ files }: ShareData) => void (document.body.dataset['shared'] = files?.[0]?.name),
      }),
    )
    await openInvoice(page, 'Mill open')
    await button(page, 'Invoice_2024_15.pdf').click()
    // The number has to be found in the drawn page itself, as the file name would be right even
    // for a wrong document.
    await expect(page.locator('canvas').first()).toContainText('2024 / 15', { timeout: 20_000 })
    await button(page, 'Share').click()
    await page.getByRole('menuitem', { name: 'Share' }).click()
    await expect(page.locator('body')).toHaveAttribute('data-shared', 'Invoice_2024_15.pdf')
    await button(page, 'Share').click()
    // Begun before the press, or the download could start unnoticed.
    const saved = page.waitForEvent('download')
    await page.getByRole('menuitem', { name: 'Download' }).click()
    expect((await saved).suggestedFilename()).toBe('Invoice_2024_15.pdf')
    // Latin-1 turns each byte into one character, so the binary file can be read as text. A PDF
    // begins with these four characters.
    expect(await readFile(await (await saved).path(), 'latin1')).toMatch(/^%PDF/)
    await button(page, 'Cancel').click()
    await expect(button(page, 'Mark as paid')).toBeVisible()
    await goBack(page)

    // With no PDF for the next invoice, one kept from the invoice before would show up here.
    await service.answer({ call: 'invoices.download', status: 500 })
    await row(page, 'Dutch open').click()
    await button(page, 'Invoice (PDF)').click()
    await expect(heading(page, 'Invoice_2024_16.pdf')).toBeVisible()
    await expect(button(page, /Retry|Try again/)).toBeVisible()
    // Without a loaded file there is nothing to share.
    await expect(button(page, 'Share')).toHaveCount(0)
    await button(page, /Retry|Try again/).click()
    await expect(page.locator('canvas').first()).toContainText('2024 / 16')
  })
})

test('without the permission an invoice stays closed', async ({ page, service }) => {
  // The user may see companies but not invoices, so the way to the invoice leads through a
  // company's activity.
  await service.changeUser({ permissions: ['companies'] })
  await service.deleteRecords('companies')
  await service.putRecords('companies', [{ id: 'mill', name: 'The Works' }])
  // The entry is listed with the company and points to the invoice. No invoice with this id is put
  // in the service, and none is needed, as it must never be asked for.
  const [about, relates_to] = [
    { type: 'company', id: 'mill' },
    { type: 'invoice', id: 'i' },
  ]
  await service.putRecords('history', [{ id: 'h', type: 'invoice', title: 'Invoice 15', about, relates_to }])
  await openArea(page, 'Companies')
  await button(page, 'The Works').click()
  await tab(page, 'Activity').click()
  await button(page, /Invoice 15/).click()
  await expect(shown(page, "You don't have access to this feature")).toBeVisible()
  // The screen is refused before the call, not after an answer from the service.
  expect(await service.calls('invoices.info')).toEqual([])
})
