export type SheetPosition = 'closed' | 'minimized' | 'open'

export const CLOSED_HEIGHT = 124

export const clamp = (pull: number) => Math.min(1, Math.max(0, pull))

/** How far the sheet is pulled in each position. */
export function pullsOf({ minimizedHeight, parentHeight }: { minimizedHeight: number; parentHeight: number }) {
  const way = parentHeight - CLOSED_HEIGHT
  return { closed: 0, minimized: way > 0 ? clamp((minimizedHeight - CLOSED_HEIGHT) / way) : 0, open: 1 }
}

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
