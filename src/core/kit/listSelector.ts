import { createSelectorCreator, lruMemoize } from 'reselect'

const sameItems = (first: unknown, second: unknown) =>
  first === second ||
  (Array.isArray(first) &&
    Array.isArray(second) &&
    first.length === second.length &&
    first.every((item, place) => item === second[place]))

/**
 * For selectors that pick a list out of a store of records: as long as the items are the same, the same list comes back,
 * whatever else changes in that store. Screens and further selectors then have nothing to do.
 */
export const createListSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: { resultEqualityCheck: sameItems },
  argsMemoize: lruMemoize,
})
