/** A phone's own date picker knows the region's week, and doesn't ask. */
export const firstWeekdayIn = (_locale: string): number | undefined => undefined
