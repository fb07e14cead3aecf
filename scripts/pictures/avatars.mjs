/*
 * Draws the square stock pictures for companies and contacts and a neutral one for the rest. A
 * drawing is a string of SVG shapes in which later ones cover earlier ones, so the order of the
 * terms matters. `avatar` puts the ground beneath and gives the file name, and the lists at the
 * end group the results by type of record.
 */
import { colours as c } from './palette.mjs'
import { people, person } from './people.mjs'
import { box, disc, line, moved, shape } from './shapes.mjs'

const avatar = (name, ground, content) => ({
  name: `48x48_${name}`,
  width: 48,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path d="M0 0h48v48H0z" fill="${ground}"/>${content}</svg>`,
})

/**
 * Puts a window at each crossing of `xs` and `ys`: three of each make the nine windows of the
 * office.
 */
const windows = (xs, ys, colour, width = 3.4, height = 4) =>
  ys.flatMap((y) => xs.map((x) => box(x, y, width, height, 0.6, colour))).join('')

/**
 * Added last in a building, so that it covers the foot: the office reaches down to 43 while the
 * street begins at 41.
 */
const street = (colour) => box(0, 41, 48, 7, 0, colour)

const office =
  box(14, 9, 20, 34, 1.5, c.white) +
  windows([17.5, 22.3, 27.1], [13, 19, 25], c.mint) +
  box(21, 33, 6, 10, 1, c.mintDark) +
  street(c.mintDark)

const factory =
  box(31, 9, 6, 20, 1, c.tealDark) +
  disc(37, 7, 2.6, c.white) +
  disc(41, 4.4, 2, c.white) +
  shape('M8 42V24l9.5 6.5V24l9.5 6.5V24l13 7v11z', c.white) +
  windows([12, 19, 26, 33], [34], c.aquaDark, 4, 4) +
  street(c.tealDark)

/**
 * The awning is five strips of 6.4, red and white in turn, which together fill the 32 of the bar
 * above them.
 */
const shop =
  box(10, 20, 28, 23, 1, c.white) +
  box(14, 28, 9, 8, 1, c.aqua) +
  box(27, 28, 7, 15, 1, c.rubyDark) +
  [0, 1, 2, 3, 4]
    .map((at) => shape(`M${8 + at * 6.4} 13h6.4v9a3.2 3.2 0 0 1-6.4 0z`, at % 2 ? c.white : c.ruby))
    .join('') +
  box(8, 11, 32, 4, 1, c.rubyDark) +
  street(c.goldDark)

/**
 * Each tower is followed by its own windows, so the white one in the middle can overlap the left
 * one without being covered by that one's windows.
 */
const towers =
  box(8, 20, 13, 23, 1, c.violetDark) +
  windows([10.8, 15.2], [24, 30, 36], c.violetLight, 2.8, 3.4) +
  box(18, 8, 14, 35, 1, c.white) +
  windows([21, 26], [12, 18, 24, 30, 36], c.violet, 3, 3.4) +
  box(29, 25, 11, 18, 1, c.tealDark) +
  windows([31.6, 35.4], [29, 35], c.violetLight, 2.4, 3.2) +
  street(c.tealDarkest)

const workshop =
  shape('M8 24 24 13l16 11v19H8z', c.white) +
  shape('M4.5 23.5 24 10.5l19.5 13-2 3L24 15 6.5 26.5z', c.tealDark) +
  box(14, 27, 20, 16, 1, c.mintDark) +
  line('M14.5 31.5h19M14.5 35.5h19M14.5 39.5h19', c.mintLight, 1) +
  street(c.rubyDark)

/**
 * Names count from 1 in the order of this table. Moving a row gives its picture another number and
 * another place in the list.
 */
const companies = [
  [c.mintLight, office],
  [c.aqua, factory],
  [c.gold, shop],
  [c.violetLight, towers],
  [c.rubyLight, workshop],
].map(([ground, building], at) => avatar(`company_${at + 1}`, ground, building))

/**
 * `ground` is taken out for the square behind; the remaining looks go to `person`.
 */
const contacts = people.map(({ ground, ...looks }, at) =>
  avatar(`contact_${at + 1}`, ground, moved(24, 33, person(looks), 0.8)),
)

const generic = avatar(
  'generic_avatar',
  c.line,
  disc(24, 19, 8.5, c.greyDark) + shape('M7 48c0-11 7-17 17-17s17 6 17 17z', c.greyDark),
)

/** In the order in which a record's id chooses among them. */
export const avatarLists = { company: companies, user: contacts, generic: [generic] }
