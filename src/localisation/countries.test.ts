/*
 * Checks the language, the order and the lookup of country names, once the texts they are taken
 * from have been loaded.
 */
import { getCountriesList, getCountryForCode, getCountryNameForCode } from './countries'
import { loadTexts } from './languages'

test('countries are named in French, Dutch or else English, in the order of their names', async () => {
  // German is loaded too, yet "de" below still gives the English name.
  await Promise.all(['fr', 'nl', 'de'].map(loadTexts))
  expect(['fr-BE', 'NL', 'de'].map((language) => getCountryNameForCode('be', language))).toEqual([
    'Belgique',
    'België',
    'Belgium',
  ])
  const french = getCountriesList('fr').map(({ name }) => name)
  expect(french).toHaveLength(253)
  expect(french.indexOf('Égypte')).toBeLessThan(french.indexOf('Espagne'))
  // The older French name replaces the catalogue's before the sorting, so CZ stands among the
  // names with R.
  expect(french.indexOf('République tchèque')).toBeLessThan(french.indexOf('Roumanie'))
  expect(getCountryForCode('ZZ', 'fr')).toBeNull()
  expect(() => getCountryForCode('')).toThrow('countryCode must be provided.')
})
