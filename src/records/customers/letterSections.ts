import { createSelector } from 'reselect'
import { getCurrentLocale } from '@/localisation/locale'
import { translate } from '@/localisation/translate'
import type { Customer } from '@/records/types/people'

export interface LetterSection<R> {
  readonly title: string
  readonly data: readonly R[]
}

const SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'.split('')

/** Groups records by the first letter of their name, those without one under "#". Inside a group their order stays. */
function toLetterSections<R>(
  records: readonly R[],
  nameOf: (record: R) => string | null | undefined,
): readonly LetterSection<R>[] {
  const byLetter = new Map<string, R[]>(SIGNS.map((letter) => [letter, []]))
  for (const record of records) {
    const letter = (nameOf(record) ?? '').trim().charAt(0).toUpperCase()
    const section = byLetter.get(letter) ?? byLetter.get('#')
    section?.push(record)
  }
  return [...byLetter].flatMap(([title, data]) => (data.length > 0 ? { title, data } : []))
}

/** What was found, best match first; without a search term everybody in groups by letter. */
export const createSectionsSelector = <S, R extends Customer>(
  selectRecords: (state: S) => readonly R[],
  selectSearchTerm: (state: S) => string,
  sortByName: (records: readonly R[], term: string) => readonly R[],
  nameOf: (record: R) => string | null | undefined,
) =>
  createSelector(
    [selectRecords, selectSearchTerm, () => getCurrentLocale()],
    (records, term): readonly LetterSection<Customer>[] =>
      term
        ? [{ title: translate('search.results'), data: sortByName(records, term) }]
        : toLetterSections(records, nameOf),
  )
