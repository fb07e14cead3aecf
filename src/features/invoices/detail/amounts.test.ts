/*
 * Checks the small calculations behind the invoice screen: reading a typed amount, finding a
 * payment in a fetched invoice, summing what was paid, counting days overdue, and naming the PDF.
 * Nothing here needs a store or a service. The tables pair an input with its exact result, so a
 * new edge case is one more row.
 */
import { getPaidPart, readTypedAmount, showsPayment } from '@/features/invoices/detail/amounts'
import { getPdfName } from '@/features/invoices/detail/pdfName'
import { getDaysOverdue } from '@/features/invoices/overdue'
import { makeInvoice } from '@/features/invoices/testInvoices'
import { toPercent } from '@/localisation/percent'

test.each([
  ['12,50', '12.50'],
  [' 40 ', '40'],
  ['.5', '.5'],
  ['12.', '12'],
  ['0.01', '0.01'],
  ['1250.500', '1250.500'],
])('"%s" is sent as %s', (typed, sent) => expect(readTypedAmount(typed)).toBe(sent))

// "1,250" and "1.250" fit the pattern, as trailing zeros are allowed, and fail through
// hasThousandsMark. "0" and "0,00" fit it too, and fail for not being above zero.
test.each(['', ' ', '12abc', '-5', '0', '0,00', ',50', '1e3', '1 000', '1.000,50', '1,250', '1.250', 'Infinity'])(
  '"%s" is no amount',
  (typed) => expect(readTypedAmount(typed)).toBeUndefined(),
)

test.each(['0.001', '.125', '1250.505'])('"%s" holds a part of a cent', (typed) =>
  expect(readTypedAmount(typed)).toBeUndefined(),
)

// The invoice from before already holds one payment of 40, so a second must raise the count of 40s
// to two. Without a list, the amount due must have fallen by 40.
test.each([
  ['one more of its amount', makeInvoice('1', [40, 40]), true],
  ['only the one from before', makeInvoice('1', [40]), false],
  ['one of another amount', makeInvoice('1', [40, 50]), false],
  ['no list of payments, and as much less due', { ...makeInvoice('1', [40, 40]), payments: null }, true],
  ['no list of payments, and as much due', { ...makeInvoice('1', [40]), payments: null }, false],
])('whether a second payment of 40 was made, by an invoice with %s', (_case, invoice, isMade) =>
  expect(showsPayment(invoice, { before: makeInvoice('1', [40]), amount: 40 })).toBe(isMade),
)

// In floating point, 0.07 * 100 is 7.000000000000001, which toEqual would tell from 7.
test('rates read as exact percentages', () => {
  expect([0.07, 0.21, 0.055, 0.14, 0.081].map(toPercent)).toEqual([7, 21, 5.5, 14, 8.1])
})

// 0.1 + 0.2 - 0.3 leaves a tiny remainder above zero. Rounded to cents it is 0, so no progress
// shows.
test.each([
  [[40, 10.5], '€50.50'],
  [[0.1, 0.2], '€0.30'],
  [[1200], '€1,200.00'],
  [[0.1, 0.2, -0.3], undefined],
  [[], undefined],
])('payments of %j read %s', (amounts, text) => expect(getPaidPart(makeInvoice('1', amounts))?.text).toBe(text))

// Either sign is enough: the paid flag, or a status other than outstanding.
test('a paid invoice shows no progress', () => {
  expect(getPaidPart({ ...makeInvoice('1', [40]), paid: true })).toBeUndefined()
  expect(getPaidPart({ ...makeInvoice('1', [40]), status: 'matched' })).toBeUndefined()
})

test.each([
  ['outstanding', '2026-03-09', 1],
  ['outstanding', '2026-02-28', 10],
  ['outstanding', '2026-03-10', 0],
  ['outstanding', '2026-03-11', 0],
  ['outstanding', null, 0],
  ['outstanding', 'soon', 0],
  ['matched', '2026-01-01', 0],
  ['draft', '2026-01-01', 0],
] as const)('late on 10 March, what is %s and due on %s is %i days overdue', (status, due_on, days) => {
  // Month 2 is March. At 23:30 the day is nearly over, yet an invoice due that day still counts 0.
  expect(getDaysOverdue({ status, due_on }, new Date(2026, 2, 10, 23, 30))).toBe(days)
})

// Removing the slash leaves two blanks in a row, which become one underscore.
test('the name of the PDF holds the number, without slashes and blanks', () => {
  expect(['2024 / 15', null].map(getPdfName)).toEqual(['Invoice_2024_15.pdf', 'Invoice_.pdf'])
})
