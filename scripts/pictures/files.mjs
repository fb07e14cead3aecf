/*
 * Draws the icons for kinds of files and the two faces for scanned cards, with fixed colours in
 * the drawings themselves. `sheet` and `face` each return a complete SVG and take the varying part
 * as a string of shapes, which they paint last. The lists add the name and the width that the
 * drawing script needs.
 */
import { colours as c } from './palette.mjs'

/** A sheet with a folded corner; the app shows these in their own colours. */
const sheet = (colour, fold, sign) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">
    <path d="M5 1.5h9.5L21 8v12.5a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-17a2 2 0 0 1 2-2z" fill="${colour}"/>
    <path d="M14.5 1.5 21 8h-4.5a2 2 0 0 1-2-2z" fill="${fold}"/>${sign}
  </svg>`

/**
 * Text is placed by its baseline, so a share of the size is added to keep the letters centred near
 * 14.6: size 7 gives 17.12 and size 11 gives 18.56.
 */
const letters = (text, size) =>
  `<text x="12" y="${14.6 + size * 0.36}" text-anchor="middle" font-family="Inter" font-weight="700" font-size="${size}" fill="#fff">${text}</text>`

const lines = (d) => `<path d="${d}" fill="none" stroke="#fff" stroke-width="1.6" stroke-linecap="round"/>`

/**
 * The thin stroke with round joins softens the corners of the hills.
 */
const picture = `<circle cx="8.4" cy="11.2" r="1.5" fill="#fff"/>
  <path d="M5.6 18.6l3.3-4 2 2.2 3.2-4.2 4.3 6z" fill="#fff" stroke="#fff" stroke-width=".8" stroke-linejoin="round"/>`

export const fileIcons = [
  { name: 'pdf', svg: sheet(c.rubyDark, c.rubyLight, letters('PDF', 7)) },
  { name: 'Excel', svg: sheet('#2b9a52', '#a9e0bb', letters('X', 11)) },
  { name: 'Word', svg: sheet(c.aquaDark, c.aqua, letters('W', 10.5)) },
  { name: 'Other', svg: sheet(c.teal, c.tealLight, lines('M7 12h10M7 15.3h10M7 18.6h6')) },
  { name: '24x24_image_outline', svg: sheet(c.violetDark, c.violetLight, picture) },
].map((icon) => ({ ...icon, width: 24 }))

/**
 * The ring has radius 20 and width 2, so its outer edge falls on 21 and meets the edge of the
 * ground. `extra` lies on top of eyes and mouth.
 */
const face = (ground, line, mouth, extra = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48">
    <circle cx="24" cy="24" r="21" fill="${ground}"/><circle cx="24" cy="24" r="20" fill="none" stroke="${line}" stroke-width="2"/>
    <g fill="${line}"><circle cx="17" cy="20" r="2.4"/><circle cx="31" cy="20" r="2.4"/></g>
    <path d="${mouth}" fill="none" stroke="${line}" stroke-width="2.6" stroke-linecap="round"/>${extra}
  </svg>`

/** The face over a scanned card: waiting for a look at the doubtful fields, and pleased once they are verified. */
export const faces = [
  { name: 'status_happy', width: 48, svg: face(c.paper, c.greyDark, 'M17 30q7 4.5 14 0') },
  {
    name: 'status_happy_hover',
    width: 48,
    svg: face(
      c.mintLightest,
      c.mintDark,
      'M15 28q9 10.5 18 0',
      `<g fill="${c.rubyLight}"><circle cx="12.6" cy="26" r="2.6"/><circle cx="35.4" cy="26" r="2.6"/></g>`,
    ),
  },
]
