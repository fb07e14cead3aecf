// Whether a value is worth showing. The rules are looser than they look: 0 and false count as empty, and `notEmpty` is
// not the opposite of `isEmpty`, since it asks for a text or a list.

const lengthOf = (value: unknown) => (typeof value === 'string' || Array.isArray(value) ? value.length : undefined)

export const isEmpty = (value: unknown): boolean => !value || lengthOf(value) === 0

export const notEmpty = (value: unknown): boolean => (lengthOf(value) ?? 0) > 0

/** False without a list: nothing is known then. */
export const areEmpty = (values: readonly unknown[] | null | undefined): boolean => values?.every(isEmpty) ?? false

/** Numbers and flags are values here, 0 and false too. */
export const hasValues = (entries: readonly { readonly value?: unknown }[] | null | undefined): boolean =>
  entries?.some(({ value }) => value !== undefined && value !== null && lengthOf(value) !== 0) ?? false

/** Counts the entry at `index` itself. */
export const checkIfItemHasSubsequentSiblings = (index: number, items: readonly unknown[]): boolean =>
  items.slice(index).some(Boolean)
