export interface LetterSection<R> {
  readonly title: string
  readonly data: readonly R[]
}

const SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'.split('')

/** Groups records by the first letter of their name, those without one under "#". Inside a group their order stays. */
export function toLetterSections<R>(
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
