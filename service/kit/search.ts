/** What a search term finds: every word of it, anywhere in a record's names, without regard to case and accents. */
const nameFields = ['last_name', 'first_name', 'name', 'title', 'code', 'invoice_number', 'tag'] as const

const fold = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase()

const known = new WeakMap<object, string>()

/** A record's names in a form to search and to sort by. Records are replaced when they change, never edited. */
export function foldedNames(record: object): string {
  let names = known.get(record)
  if (names === undefined) {
    const fields = record as Record<string, unknown>
    names = fold(
      nameFields
        .map((name) => fields[name])
        .filter((value) => typeof value === 'string')
        .join(' ')
        .trim(),
    )
    known.set(record, names)
  }
  return names
}

export const wordsOf = (term: string) => fold(term).split(/\s+/).filter(Boolean)

type Named = Partial<Record<'name' | 'title' | 'first_name' | 'last_name', string | null>>

/** The name under which people know a record. */
export const nameOf = ({ name, title, first_name, last_name }: Named) =>
  [name, title, first_name, last_name].filter(Boolean).join(' ')
