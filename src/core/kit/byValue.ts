const inOneOrder = (_key: string, value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
    ? Object.fromEntries(Object.entries(value).sort(([first], [second]) => (first < second ? -1 : 1)))
    : value

/** One text for all plain values that say the same, in whichever order their fields stand. */
export const valueKey = (value: unknown): string => JSON.stringify(value, inOneOrder) ?? ''

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !(value instanceof Date)

export const keysOf = (...records: object[]) => [...new Set(records.flatMap((record) => Object.keys(record)))]

/** Compares by content: a record that was loaded again is another object. */
export function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true
  if (one instanceof Date && other instanceof Date) return Object.is(one.getTime(), other.getTime())
  return isRecord(one) && isRecord(other) && keysOf(one, other).every((key) => isSame(one[key], other[key]))
}
