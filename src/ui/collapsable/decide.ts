interface ScrollPosition {
  /** How far the content has been scrolled. */
  y: number
  /** Where the content last came to rest. */
  restingOffset: number
  areaHeight: number
  showThreshold: number
}

/**
 * What a scroll event does to the area above the list: nothing while the list is still within the area's height of its
 * top; hidden when the content moves further down; shown again at the top, or after a scroll back beyond the threshold.
 */
export function decideOnScroll({ y, restingOffset, areaHeight, showThreshold }: ScrollPosition) {
  const movedBack = restingOffset - y
  if (y <= areaHeight && movedBack < 0) return undefined
  if ((y === 0 && movedBack >= 0) || movedBack > showThreshold) return 'show'
  return movedBack < 0 ? 'hide' : undefined
}

interface Drag {
  /** Distance from the drag's start, positive downwards. */
  dy: number
  /** 0 hidden, 1 shown: where the area was when the drag began. */
  restingProgress: 0 | 1
  areaHeight: number
  showThreshold: number
}

/** How far a drag has unfolded the area: upwards with the finger, downwards only beyond the threshold. */
export function progressOfDrag({ dy, restingProgress, areaHeight, showThreshold }: Drag) {
  if (areaHeight === 0) return restingProgress
  const unfolded = restingProgress * areaHeight + (dy > 0 ? Math.max(dy - showThreshold, 0) : dy)
  return Math.min(Math.max(unfolded / areaHeight, 0), 1)
}
