/*
 * Measures how long it takes to translate 1,000 texts into Dutch, with keys gathered from the
 * English catalogue.
 */
import type { TranslationKey } from '@/localisation/catalogue'
import { en } from '@/localisation/catalogues/en'
import { setLocale } from '@/localisation/locale'
import { translate } from '@/localisation/translate'
import { row, time } from '../kit'

jest.mock('@/platform/locale', () => ({ getDeviceLanguage: () => 'nl' }))

/**
 * An object with an `other` entry counts as one text. `{ a: { b: 'x' } }` gives `a.b`.
 */
const keysOf = (tree: object, path = ''): string[] =>
  Object.entries(tree).flatMap(([name, node]: [string, unknown]) =>
    typeof node === 'object' && node !== null && !('other' in node) ? keysOf(node, `${path}${name}.`) : path + name,
  )

test('texts', async () => {
  await setLocale('nl')
  const keys = keysOf(en).slice(0, 1000) as TranslationKey[]
  // With fewer keys the row's name would not be true.
  expect(keys).toHaveLength(1000)
  row(
    '1,000 texts looked up',
    time(() => keys.forEach((key) => translate(key))),
    'ms',
  )
})
