import { colours as c } from './palette.mjs'

/** Five made-up people and five made-up companies, for records without a picture of their own. */
export const people = [
  { ground: c.mintLight, skin: '#f3c7a5', hair: '#5b3a29', shirt: c.white, style: 'short' },
  { ground: c.rubyLight, skin: '#8d5a3c', hair: '#2a1d18', shirt: c.tealDark, style: 'curly' },
  { ground: c.aqua, skin: '#ffd9bf', hair: '#d9822b', shirt: c.tealDarkest, style: 'long' },
  { ground: c.gold, skin: '#c98f66', hair: '#33241d', shirt: c.mintDark, style: 'bald' },
  { ground: c.violetLight, skin: '#e7b08a', hair: '#4a4f63', shirt: c.violetDark, style: 'bun' },
]
