/*
 * Runs each check over values it must pass and values it must refuse, relying on the shared
 * convention that null means right and a message means wrong. The helper makes one test per check,
 * named after the function.
 */
import { addDays } from '@/localisation/dates'
import * as checks from './validators'

const table = <Value>(check: (value: Value) => string | null, right: Value[], wrong: Value[]) =>
  test(`${check.name} tells right from wrong`, () => {
    // Filtering by the check itself keeps the values that got a message, so a failure prints
    // exactly the values judged wrongly.
    expect(right.filter(check)).toEqual([])
    expect(wrong.filter((value) => !check(value))).toEqual([])
  })

table(checks.fieldIsRequired, [0, false, 'a', ['a'], new Date()], [undefined, null, '', []])
table(checks.validateRequiredCustomer, [{ id: '1' }], [null, {}, { id: '' }])
table(
  checks.validatePhoneNumber,
  ['', null, '+32 1 234 56 78', '(01) 234 56 78', '+32 (0)1 234 56 78', '+1-234-567-8901', '12-34-56-78'],
  ['123456', '12/34', '01/234.56.78', '+32 1 234 56 78 ext 5', '  '],
)
table(
  checks.validateEmailAddress,
  ['', 'ann.maes@mail.example.be', 'ann+work@example.com', 'ann@[10.0.0.1]'],
  ['ann@example', 'ann.@example.com', 'a..b@example.com', 'ann@10.0.0.1', 'ann@example.c', 'ann@example.com '],
)
// The text is matched, not its numeric value: "1e3" is refused though it equals 1000, while " -12
// " passes because it is trimmed first.
table(checks.validateInteger, ['', null, 0, '12', ' -12 ', '12.'], ['12.5', 12.5, '12,5', 'abc', '-', '1e3'])
// For BE0123456749 the first eight digits, 1234567, leave 48 when divided by 97, and 48 + 49 = 97;
// ending in 48 it fails. Only the prefix is put in capitals, so "be" passes but the small "u" of
// "atu12345678" does not.
table(
  checks.validateVatNumber,
  [
    '',
    'BE 0123.456.749',
    'be0123456749',
    'BE123456749',
    'HU12345679',
    'NL123456789B01',
    'AT U12345678',
    'DK (12) 34-56 78',
    'EL123456789',
  ],
  ['BE0123456748', 'BE123456748', 'NL123456789b01', 'atu12345678', 'GR123456789', 'XX123', 'DE1234567890'],
)
table(
  checks.selectedDateIsAfterToday,
  [null, addDays(new Date(), 2), '2999-01-01T10:00:00+00:00'],
  [new Date(), 'soon', new Date(Number.NaN)],
)
table(checks.validateDealProbability, [null, '', 0, '100', '99.5'], ['-5', 150, '100.1'])

const [ten, eleven] = [new Date(2026, 4, 12, 10), new Date(2026, 4, 12, 11)]
table(
  checks.validateStartDateBeforeEndDate,
  [
    { startsAt: ten, endsAt: eleven },
    { startsAt: null, endsAt: ten },
    { startsAt: ten, endsAt: null },
  ],
  [
    { startsAt: ten, endsAt: ten },
    { startsAt: eleven, endsAt: ten },
  ],
)
