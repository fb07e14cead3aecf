/*
 * Pins the exact text `colorString` returns by both its routes, the pattern shortcut for
 * `rgb(...)` strings and the colour library.
 */
import { colorString, PressedTints, Tints } from './tints'

// The tealDarkest and hex rows are one colour by either route: 0.5 * (1 - 0.5) = 0.25. For
// neutralDark, lightness 76 * 1.4 passes 100, hence white.
test.each([
  ['an absent colour', undefined, {}, 'rgb(0, 0, 0)'],
  ['opacity of its own is dropped', Tints.transparent, {}, 'rgb(0, 0, 0)'],
  ['fade works on the new opacity', Tints.tealDarkest, { alpha: 0.5, fade: 0.5 }, 'rgba(42, 59, 77, 0.25)'],
  ['lighter than full is white', Tints.neutralDark, { lighten: 0.4 }, 'rgb(255, 255, 255)'],
  ['a lighter colour keeps its hue', Tints.teal, { lighten: 0.1 }, PressedTints.teal],
  ['a darker colour keeps its hue', Tints.mint, { darken: 0.1 }, PressedTints.mint],
  ['a colour by number takes an opacity', '#2a3b4d', { alpha: 0.5, fade: 0.5 }, 'rgba(42, 59, 77, 0.25)'],
])('%s', (_name, color, options, expected) => {
  expect(colorString(color, options)).toBe(expected)
})

test('every tint but the transparent one comes back as itself', () => {
  // Left out because the default alpha of 1 would make it opaque black.
  const { transparent, ...opaque } = Tints
  expect(transparent).toBe('rgba(0, 0, 0, 0)')
  expect(Object.values(opaque).map((tint) => colorString(tint, { lighten: 0, darken: 0 }))).toEqual(
    Object.values(opaque),
  )
})
