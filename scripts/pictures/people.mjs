/*
 * Holds a few sets of colours with a hair style, and draws a bust from one of them as a string of
 * SVG shapes. The style selects a function from hairs, and two styles add something outside that
 * table: long hair has a part behind the body, and a beard needs a second mouth. Places are
 * relative to the chin, so the caller moves, scales and clips the result.
 */
import { colours as c } from './palette.mjs'
import { disc, face, line, moved, shape } from './shapes.mjs'

/** Made-up people: on avatars of records without a picture, and in the illustrations. */
export const people = [
  { ground: c.mintLight, skin: '#f3c7a5', hair: '#5b3a29', shirt: c.white, style: 'short' },
  { ground: c.rubyLight, skin: '#8d5a3c', hair: '#2a1d18', shirt: c.tealDark, style: 'curly' },
  { ground: c.aqua, skin: '#ffd9bf', hair: '#d9822b', shirt: c.tealDarkest, style: 'long' },
  { ground: c.gold, skin: '#c98f66', hair: '#33241d', shirt: c.mintDark, style: 'bearded' },
  { ground: c.violetLight, skin: '#e7b08a', hair: '#4a4f63', shirt: c.violetDark, style: 'bun' },
]

/**
 * Middles of discs of radius 5.8. Neighbours are less than 8 apart, so they overlap and look like
 * one mass.
 */
const curls = [
  [-11.5, -21],
  [-7, -27.5],
  [0, -30],
  [7, -27.5],
  [11.5, -21],
]

/**
 * The keys are the possible values of style; person() calls the entry unchecked, so a new style
 * needs one here.
 */
const hairs = {
  short: (hair) =>
    shape(
      'M-13.6 -13c-2-12 4-20 14-20 9.5 0 15.2 8 13.2 20-.6-4-2-6.5-4-8.5-6 2.5-13 2.5-18.5-.5-2.5 2-4.2 5-4.7 9z',
      hair,
    ),
  long: (hair) =>
    shape('M-14 -14c-1-12 5-18.5 14-18.5s15 6.5 14 18.5c-1.5-4-4-6.5-7-8-6 3-12 3-15 1-3 1.5-5 4-6 7z', hair),
  bun: (hair) =>
    disc(0, -32.5, 5.5, hair) +
    shape('M-13.5 -14c-1-11 5-16.5 13.5-16.5S14.5 -25 13.5 -14c-3-5.5-8-8-13.5-8S-10.5 -19.5 -13.5 -14z', hair),
  curly: (hair) => curls.map(([x, y]) => disc(x, y, 5.8, hair)).join(''),
  // This style has a beard and no hair on top. It reaches down to 5, past the chin at 3, and
  // covers part of the mouth.
  bearded: (hair) =>
    shape('M-12.8 -13c0 12 5 18 12.8 18s12.8-6 12.8-18c-2 5-5 6-7 5.5-3-1.5-8.6-1.5-11.6 0-2 .5-5-.5-7-5.5z', hair),
}

/** Head, hair and shoulders, 44 wide; the chin is near (0, 0), and the chest goes on below for whoever cuts it off. */
export function person({ skin, hair, shirt, style }) {
  // Painted first: later it would hide the face.
  const behind =
    style === 'long' ? shape('M-16 6c-1-8 0-14 0-20 0-12 7-18.5 16-18.5s16 6.5 16 18.5c0 6 1 12 0 20z', hair) : ''
  const chest = shape('M-22 60V24C-22 10-14 4 0 4s22 6 22 20v36z', shirt)
  const head = `<ellipse cx="0" cy="-12" rx="12.8" ry="15" fill="${skin}"/>`
  const neck = shape('M-6 0h12v5c0 3.5-3 5.5-6 5.5s-6-2-6-5.5z', skin)
  // Drawn after the beard and in white, because the beard hides the middle of the dark mouth that
  // face() draws.
  const smile = style === 'bearded' ? moved(0, -11, line('M-3.6 2.5q3.6 3.6 7.2 0', c.white, 1.4)) : ''
  return behind + chest + neck + head + face(0, -12, 'happy', 0.72) + hairs[style](hair) + smile
}
