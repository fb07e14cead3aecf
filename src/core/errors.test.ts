/*
 * Checks which lines a person gets to read for an error, from proper refusals to bodies that hold
 * nonsense. `translate` is mocked to return its key, so the general line shows up as
 * 'alert.error'.
 */
import { errorLines, hideRefusals } from '@/core/errors'

jest.mock('@/localisation/translate', () => ({ translate: (key: string) => key }))

const refused = (status: number, ...errors: unknown[]) => ({ status, body: { errors } })

// A title counts only if it is a string with more than blanks in it; when no item has one, the
// single general line stands in.
test.each([
  [
    'the titles that the service gave',
    refused(422, { title: 'Name is required' }, { title: 'No VAT' }),
    ['Name is required', 'No VAT'],
  ],
  ['errors without words', refused(500, {}, { title: ' ' }), ['alert.error']],
  ['errors that are none', refused(422, null, 7, { title: {}, status: { toString: 1 } }), ['alert.error']],
  ['a lost connection', {}, ['alert.error']],
  ['a page of something in between', { status: 502, body: { errors: 'Bad gateway' } }, ['alert.error']],
  ['nothing known', undefined, ['alert.error']],
])('%s', (_case, error, lines) => {
  expect(errorLines(error)).toEqual(lines)
})

test('of a missing right a screen may say only that nothing was saved, beside the other reasons', () => {
  const error = refused(403, { title: 'You have no access to deals', status: 403 }, { title: 'No VAT', status: 422 })
  expect(errorLines(error)).toEqual(['You have no access to deals', 'No VAT'])
  // Only the item with status 403 gets the general text; the other keeps its title and its place.
  expect(errorLines(hideRefusals(error))).toEqual(['alert.error', 'No VAT'])
})
