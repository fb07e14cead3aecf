/*
 * Turns numbers and colours into SVG elements, each returned as a string, so that pictures are
 * made by adding strings: what is added later lies on top. box, disc, line and shape are the basic
 * marks, turned and moved wrap finished content in a group, and the rest are small motifs built
 * from these.
 */
import { colours as c } from './palette.mjs'

/**
 * What all illustrations are made of: flat things without outlines on one round ground, most of them with a small face.
 * Coordinates are points in a square of 120.
 */
export const scene = (content, ground = c.mintLightest) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120"><circle cx="60" cy="60" r="54" fill="${ground}"/>${content}</svg>`

export const box = (x, y, width, height, radius, fill) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`

export const disc = (x, y, radius, fill) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`

/**
 * The round ends reach half the width beyond the path, 2 at the default.
 */
export const line = (d, colour, width = 4) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

export const shape = (d, fill) => `<path d="${d}" fill="${fill}"/>`

export const turned = (angle, x, y, content) => `<g transform="rotate(${angle} ${x} ${y})">${content}</g>`

/**
 * Content is scaled around its own (0, 0) and then shifted, so the shift isn't scaled: with x = 60
 * and scale 0.5, a point at 10 lands on 65. Strokes get thinner along with it.
 */
export const moved = (x, y, content, scale = 1) => `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`

const mouths = {
  happy: 'M-5 3.5q5 5.5 10 0',
  calm: 'M-3.4 4.6q3.4 2.4 6.8 0',
  sad: 'M-4 7q4-4.4 8 0',
  flat: 'M-3.5 5.5h7',
}

/**
 * (x, y) is the point between the eyes; the mouth hangs below. Moods without an entry in mouths,
 * "asleep" and "squinting" among them, get the flat one.
 */
export function face(x, y, mood = 'calm', size = 1, colour = c.tealDarkest) {
  const eyes =
    mood === 'asleep'
      ? line('M-9.5 -.5q2.2 2.4 4.4 0M5.1 -.5q2.2 2.4 4.4 0', colour, 1.8)
      : mood === 'squinting'
        ? line('M-9.5 -3.2l4.2 2.6-4.2 2.6M9.5 -3.2l-4.2 2.6 4.2 2.6', colour, 1.8)
        : disc(-7, 0, 1.9, colour) + disc(7, 0, 1.9, colour)
  return moved(x, y, eyes + line(mouths[mood] ?? mouths.flat, colour, 1.9), size)
}

export const sparks = (...places) =>
  places
    .map(([x, y, colour, kind = 'dot']) =>
      kind === 'plus' ? line(`M${x - 3} ${y}h6M${x} ${y - 3}v6`, colour, 2.2) : disc(x, y, 2.4, colour),
    )
    .join('')

/**
 * The check mark is drawn for a radius of 13 and scaled from there, while the white rim stays 3
 * wide at any size.
 */
export const tick = (x, y, radius = 13, fill = c.mint) =>
  disc(x, y, radius + 3, c.white) +
  disc(x, y, radius, fill) +
  moved(x, y, line('M-5.4 .4l3.8 3.8 7-7.6', c.white, 3), radius / 13)

/**
 * One path for all rows: widths 25 and 18 from (0, -9) give "M0 -9h25M0 0h18".
 */
export const rows = (x, y, widths, gap = 9, colour = c.tealLight) =>
  line(widths.map((width, at) => `M${x} ${y + at * gap}h${width}`).join(''), colour, 4)
