/*
 * Holds the treatment of names from outside to examples: making them fit for a folder, numbering
 * taken ones, and telling a type by the ending.
 */
import { freeFileName, labelOfPicked, mimeTypeOf, safeFileName } from './fileNames'

// Houses count as whole letters, not as two UTF-16 units each: 60 make 240 bytes, 244 with ".pdf",
// within a file system's 255.
test.each([
  ['Offer no. 12 Müller.pdf', 'Offer no. 12 Müller.pdf'],
  ['../../shared_prefs/tokens.xml', 'shared_prefs-tokens.xml'],
  ['2026/14: roof\\south?.pdf', '2026-14- roof-south-.pdf'],
  ['%2e%2e%2fa.pdf', '2e-2e-2fa.pdf'],
  ['photo\u202egpj.exe', 'photogpj.exe'],
  ['..', 'file'],
  ['.pdf', 'file.pdf'],
  ['', 'file'],
  [`${'🏠'.repeat(200)}.pdf`, `${'🏠'.repeat(60)}.pdf`],
])('the safe name of %j is %j', (name, safe) => expect(safeFileName(name)).toBe(safe))

test('a taken name gets the first free number, before its extension', async () => {
  const isTaken = async (name: string) => ['a.pdf', 'a (1).pdf'].includes(name)
  expect(await freeFileName('a.pdf', isTaken)).toBe('a (2).pdf')
  expect(await freeFileName('b.pdf', isTaken)).toBe('b.pdf')
})

// A plain object would find an inherited "constructor"; the map has no such key.
test.each([
  ['IMG_1.JPG', 'image/jpeg'],
  ['a.tar.zip', 'application/zip'],
  ['a.constructor', ''],
])('%s is of type %j', (name, type) => expect(mimeTypeOf(name)).toBe(type))

// The table has "csv" but no "mov", so only there the system's type counts.
test.each([
  ['prices.csv', 'text/comma-separated-values', 'text/csv'],
  ['clip.mov', 'video/quicktime', 'video/quicktime'],
])('a picked %s, to its system %j, is of type %j', (name, typeOfSystem, type) =>
  expect(labelOfPicked(name, typeOfSystem)).toEqual({ name, type }),
)

test('a picked name loses its direction marks before its type is told', () =>
  expect(labelOfPicked('a\u202e.pdf\u200f')).toEqual({ name: 'a.pdf', type: 'application/pdf' }))
