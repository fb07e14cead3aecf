const inOneOrder = (_key: string, value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
    ? Object.fromEntries(Object.entries(value).sort(([first], [second]) => (first < second ? -1 : 1)))
    : value

/** One text for all plain values that say the same, in whichever order their fields stand. */
export const valueKey = (value: unknown): string => JSON.stringify(value, inOneOrder) ?? ''
