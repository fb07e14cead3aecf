/** A record's part of its day, in percent of the track. The offset counts from the right end. */
export interface Partition {
  readonly widthPercentage: number
  readonly startedAtPercentage: number
}

type Timed = { readonly duration?: number | null }

export const totalOf = (records: readonly Timed[]) => records.reduce((sum, { duration }) => sum + (duration ?? 0), 0)

/**
 * One after the other. A part that is widened to the least width moves no other, and the last one stays on the track.
 * A day of no time at all has no bars.
 */
export function getPartitions(records: readonly Timed[], leastWidth: number): readonly Partition[] {
  const total = totalOf(records)
  let offset = 0
  return records.map(({ duration }, place) => {
    if (total === 0) return { widthPercentage: 0, startedAtPercentage: 0 }
    const share = ((duration ?? 0) / total) * 100
    const startedAtPercentage = share < leastWidth && place === records.length - 1 ? 100 - leastWidth : offset
    offset += share
    return { widthPercentage: Math.max(share, leastWidth), startedAtPercentage }
  })
}
