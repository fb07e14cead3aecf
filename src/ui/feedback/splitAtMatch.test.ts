/*
 * Covers the first of two matches, trimmed outer spaces, a blank search, a letter that grows in
 * lower case, and two misses.
 */
import { splitAtMatch } from './splitAtMatch'

// In the last row the two inner spaces stay as they are, because only the ends of the search text
// are trimmed.
test.each([
  ['Paint the Hall hall', ' hALL ', ['Paint the ', 'Hall', ' hall']],
  ['Paint', '  ', ['', '', 'Paint']],
  ['İstanbul office', 'office', ['İstanbul ', 'office', '']],
  ['Paint', 'paints', null],
  ['Paint the hall', 'paint  the', null],
])('%p searched for %p', (text, search, parts) => {
  expect(splitAtMatch(text, search)).toEqual(parts)
})
