import { Map as ImmutableMap } from 'immutable'

/**
 * Paged ids: each page of ids under its number as text. A page is filed under the number that its own request asked
 * for; page 1 of a new term or filter starts the list anew.
 */
export type Pages = ImmutableMap<string, readonly string[]>

export const PAGE_SIZE = 100

export const noPages = (): Pages => ImmutableMap<string, readonly string[]>()

export const filePage = (pages: Pages, number: number, ids: readonly string[]): Pages => pages.set(String(number), ids)

/** All ids in page order, each once: a record that moved between two requests may stand on both pages. */
export const idsOf = (pages: Pages): readonly string[] => [
  ...new Set(
    [...pages.entries()].sort(([first], [second]) => Number(first) - Number(second)).flatMap(([, ids]) => ids),
  ),
]

/** The last page is known by its length: it holds fewer ids than were asked for. */
export const hasReachedFinalPage = (pages: Pages, size = PAGE_SIZE): boolean => pages.some((ids) => ids.length < size)

/** The page to ask for next: the first that is not there, so that a failed page is asked again. */
export function nextPage(pages: Pages): number {
  let number = 1
  while (pages.has(String(number))) number += 1
  return number
}
