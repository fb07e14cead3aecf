/*
 * Checks where the minimized sheet rests as a share of its way up, and where a released drag
 * settles.
 */
import { positionAfterDrag, pullsOf } from './pullSheetPositions'

test.each([
  ['three rows', 256, 724, 0.22],
  ['five rows', 368, 734, 0.4],
  ['more than its parent has room for', 368, 200, 1],
  ['a parent as low as the closed sheet', 256, 124, 0],
  ['a parent that is not measured yet', 256, 0, 0],
])('the minimized sheet with %s', (_case, minimizedHeight, parentHeight, pull) => {
  expect(pullsOf({ minimizedHeight, parentHeight }).minimized).toBeCloseTo(pull)
})

// With minimized at 0.22, an upward release must pass 0.055 to minimize and 0.415 to open; a
// downward one minimizes below 0.805 and closes below 0.165.
test.each([
  ['closed', 0.05, true, 'closed'],
  ['closed', 0.06, true, 'minimized'],
  ['closed', 0.41, true, 'minimized'],
  ['minimized', 0.42, true, 'open'],
  ['open', 0.81, false, 'open'],
  ['open', 0.8, false, 'minimized'],
  ['minimized', 0.17, false, 'minimized'],
  ['open', 0.16, false, 'closed'],
] as const)('from %s, let go at %d (upward: %s), the sheet is %s', (from, pull, isUpward, position) => {
  expect(positionAfterDrag({ from, pull, isUpward, minimized: 0.22 })).toBe(position)
})
