/*
 * Draws objects out of the basic shapes and returns them as strings, without a scene around them.
 * Their size is meant for the square of 120, and the caller puts them in place with moved(). Where
 * a mood is taken, it goes straight to face(), which is calm when none is given.
 */
import { colours as c } from './palette.mjs'
import { box, disc, face, line, moved, rows, shape } from './shapes.mjs'

/** Things that stand in more than one illustration; (0, 0) is the middle of each. */

export const phone = (mood) =>
  box(-21, -36, 42, 72, 8, c.tealDarkest) +
  box(-17.5, -32.5, 35, 65, 5, c.white) +
  box(-6, -32.5, 12, 4, 2, c.tealDarkest) +
  face(0, -6, mood, 1.1)

/**
 * The path has its middle at (128, 128): scaled by 0.125 that is 16, which the shift takes back to
 * 0.
 */
export const handset = (colour) =>
  moved(
    -16,
    -16,
    shape(
      'M222.37 158.46l-47.11-21.11-.13-.06a16 16 0 0 0-15.17 1.4 8.12 8.12 0 0 0-.75.56L134.87 160c-15.42-7.49-31.34-23.29-38.83-38.51l20.78-24.71c.2-.25.39-.5.57-.77a16 16 0 0 0 1.32-15.06l0-.12L97.54 33.64a16 16 0 0 0-16.62-9.52A56.26 56.26 0 0 0 32 80c0 79.4 64.6 144 144 144a56.26 56.26 0 0 0 55.88-48.92A16 16 0 0 0 222.37 158.46Z',
      colour,
    ),
    0.125,
  )

/**
 * The ruby head repeats the card's corner radius of 7, or white would show at its corners.
 */
export const calendar = (mood) =>
  box(-31, -29, 62, 60, 7, c.white) +
  shape('M-31 -13v-9a7 7 0 0 1 7-7h48a7 7 0 0 1 7 7v9z', c.ruby) +
  line('M-16 -34v9M16 -34v9', c.tealDarkest, 4.5) +
  face(0, 6, mood, 1.2)

/**
 * y is the middle of the box, the same height at which checklist draws the line beside it.
 */
const checkbox = (y, done) =>
  box(-21, y - 5.5, 11, 11, 3, done ? c.mint : c.tealLightest) +
  (done ? line(`M-18.4 ${y}l2.2 2.2 4-4.2`, c.white, 2) : '')

/**
 * Rows are 13 apart, which leaves 2 between boxes of 11. The first two are ticked, and the second
 * has a shorter line.
 */
export const checklist = (mood) =>
  box(-28, -36, 56, 72, 7, c.white) +
  face(0, -21, mood) +
  [-1, 12, 25].map((y, at) => checkbox(y, at < 2) + rows(-3, y, [at === 1 ? 15 : 21])).join('')

/**
 * The content is painted last, over the paper, in the clipboard's own coordinates.
 */
export const clipboard = (mood, content = '') =>
  box(-30, -35, 60, 74, 7, c.teal) +
  box(-25, -29, 50, 63, 3, c.white) +
  shape('M-13 -33a3 3 0 0 1 3-3h3.5a6.8 6.8 0 0 1 13 0H10a3 3 0 0 1 3 3v7h-26z', c.tealDarkest) +
  face(0, -11, mood) +
  content

/** A card with a person's picture and some lines. */
export const businessCard = (ground = c.white) =>
  box(-36, -23, 72, 46, 6, ground) +
  disc(-19, -3, 11, c.mintLightest) +
  disc(-19, -6, 4, c.mint) +
  shape('M-26.5 5c1-5 4-7 7.5-7s6.5 2 7.5 7a11 11 0 0 1-15 0z', c.mint) +
  rows(0, -9, [25, 18], 9) +
  line('M0 9h22', c.ruby, 4)

/**
 * Upright with its tip at (0, 23). The dark point continues the slope of the wood: at 18.6 the
 * cone is 4.5 × 4.4 / 11 = 1.8 wide to each side.
 */
export const pencil = (colour) =>
  box(-4.5, -26, 9, 38, 0, colour) +
  shape('M-4.5 -26v-4a3 3 0 0 1 3-3h3a3 3 0 0 1 3 3v4z', c.rubyLight) +
  shape('M-4.5 12h9L0 23z', c.goldLightest) +
  shape('M-1.8 18.6h3.6L0 23z', c.tealDarkest)
