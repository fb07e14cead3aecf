/** Lists are asked in pages of this size; a shorter page is the last. */
export const PAGE_SIZE = 100
