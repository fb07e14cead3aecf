export type SheetPosition = 'closed' | 'minimized' | 'open'

export const CLOSED_HEIGHT = 124
/** Five collapsed cards; more of them scroll. */
const MOST_SMALL_CONTENT = 282
/** The handle above the cards, and the editor's bar below them. */
const AROUND_CONTENT = 86

export const clamp = (pull: number) => Math.min(1, Math.max(0, pull))

/** How far the minimized sheet is pulled, from 0 for closed to 1 for open. */
export function minimizedPull(smallContentHeight: number, parentHeight: number) {
  const way = parentHeight - CLOSED_HEIGHT
  return way > 0 ? clamp((Math.min(smallContentHeight, MOST_SMALL_CONTENT) + AROUND_CONTENT - CLOSED_HEIGHT) / way) : 0
}

export const pullAt = (position: SheetPosition, minimized: number) => ({ closed: 0, minimized, open: 1 })[position]

interface Release {
  from: SheetPosition
  pull: number
  isUpward: boolean
  minimized: number
}

/** A drag counts when it has covered a quarter of the way to the next position. */
export function positionAfterDrag({ from, pull, isUpward, minimized }: Release): SheetPosition {
  const quarterAbove = (1 - minimized) / 4
  const quarterBelow = minimized / 4
  if (isUpward) return pull > minimized + quarterAbove ? 'open' : pull > quarterBelow ? 'minimized' : from
  return pull < minimized - quarterBelow ? 'closed' : pull < 1 - quarterAbove ? 'minimized' : from
}
