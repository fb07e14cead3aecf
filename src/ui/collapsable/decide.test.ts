/*
 * Checks the scroll and drag decisions as plain functions of numbers, with no list or finger
 * involved. The rows sit on both sides of the threshold, where a wrong comparison would show.
 */
import { decideOnScroll, progressOfDrag } from './decide'

// The area is 48 high, so y 49 is the first whole offset at which it may hide. From rest at 500, y
// 460 is 40 back, which doesn't exceed the threshold of 40; y 459 is 41 back and does.
test.each([
  ['near the top the area stays', { y: 40, restingOffset: 0 }, undefined],
  ['further down it hides', { y: 49, restingOffset: 0 }, 'hide'],
  ['a short way back changes nothing', { y: 470, restingOffset: 500 }, undefined],
  ['a way back of just the threshold changes nothing', { y: 460, restingOffset: 500 }, undefined],
  ['beyond the threshold it returns', { y: 459, restingOffset: 500 }, 'show'],
  ['at the top it returns whatever the threshold', { y: 0, restingOffset: 10 }, 'show'],
  ['before any fling has ended only the top brings it back', { y: 5, restingOffset: 0 }, undefined],
])('%s', (_name, position, expected) => {
  expect(decideOnScroll({ ...position, areaHeight: 48, showThreshold: 40 })).toBe(expected)
})

// Downwards only the part beyond 144 counts: 194 - 144 leaves 50 of the 100, so 0.5. From open,
// 900 would give 8.56 and is cut to 1.
test.each([
  ['up by half the area folds it by half', { dy: -50, restingProgress: 1 as const }, 0.5],
  ['down within the threshold changes nothing', { dy: 100, restingProgress: 0 as const }, 0],
  ['down beyond it unfolds the rest', { dy: 194, restingProgress: 0 as const }, 0.5],
  ['never further than open', { dy: 900, restingProgress: 1 as const }, 1],
])('a drag %s', (_name, drag, expected) => {
  expect(progressOfDrag({ ...drag, areaHeight: 100, showThreshold: 144 })).toBe(expected)
})

// Dividing by a height of 0 would give NaN here, so the resting progress has to come back
// unchanged.
test('a drag without an area has a progress too', () => {
  expect(progressOfDrag({ dy: 0, restingProgress: 1, areaHeight: 0, showThreshold: 60 })).toBe(1)
})
