/**
 * How many heights of a long list are kept drawn: three above what is seen, and three below. Each page that arrives
 * goes over all of them at once, which with the usual 21 is a stall that a thumb feels.
 */
export const LIST_WINDOW = 7

/** Drawn in one go while scrolling. Ten cards, as the library would have it, make a stall that is felt. */
export const ROWS_AT_A_TIME = 6
