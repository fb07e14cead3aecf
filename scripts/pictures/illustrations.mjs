/*
 * Composes the pictures as SVG strings and exports them as a list of name, width and markup. Each
 * picture is a chain of shapes joined in painting order, so whatever comes later covers what came
 * before, and scene() puts the chain on its round ground. The strings are built once, while the
 * module loads; helpers such as corner and confetti therefore have to stand above the constants
 * that use them.
 */
import { colours as c } from './palette.mjs'
import { box, disc, face, line, moved, scene, shape, sparks, tick, turned } from './shapes.mjs'
import { businessCard, calendar, checklist, phone } from './things.mjs'

/**
 * The two white halves share one zigzag: each point of the right edge lies 7 to the right of its
 * partner on the left, such as 55 and 62 at height 38. Change both edges together, or the crack
 * gets uneven. The dots lie outside the turned strip, so their places are already those of the
 * scene.
 */
const broken = scene(
  turned(
    -7,
    60,
    60,
    shape('M32 32a7 7 0 0 1 7-7h22l-6 13 10 9-9 12 8 11-7 12 5 13H39a7 7 0 0 1-7-7z', c.white) +
      shape('M68 25h13a7 7 0 0 1 7 7v56a7 7 0 0 1-7 7H69l-5-13 7-12-8-11 9-12-10-9z', c.white),
  ) +
    face(58, 50, 'sad', 1.35) +
    turned(-28, 62, 78, box(44, 71, 36, 14, 7, c.gold) + box(55, 71, 14, 14, 0, c.goldLight)) +
    [
      [59, 81],
      [62, 75],
      [65, 80],
      [58.5, 76.5],
    ]
      .map(([x, y]) => disc(x, y, 1, c.goldDark))
      .join('') +
    sparks([20, 52, c.ruby, 'plus'], [100, 46, c.mint], [98, 78, c.gold]),
  c.rubyLightest,
)

/**
 * The teal prongs end near 70 and the ruby socket begins at 76: that gap shows the broken
 * connection.
 */
const noInternet = scene(
  shape('M38 74a17 17 0 0 1-1-34 24 24 0 0 1 45-5 19.5 19.5 0 0 1 2 39z', c.white) +
    face(60, 54, 'asleep', 1.35) +
    line('M40 84c0 12 8 13 13 13', c.tealDark, 3.6) +
    box(52, 90.5, 12, 13, 3, c.tealDark) +
    line('M64.5 93.8h4.5M64.5 100.2h4.5', c.tealDark, 2.6) +
    box(76, 90.5, 12, 13, 3, c.ruby) +
    line('M88 97c9 0 12-4 12-11', c.ruby, 3.6) +
    sparks([92, 30, c.gold], [24, 36, c.mint, 'plus']),
  c.aquaLight,
)

/**
 * Both arguments are 1 or -1 and mirror one bracket around (60, 60). corner(-1, -1) starts at (16,
 * 40), goes up 8, bends by 6 and ends at (30, 26).
 */
const corner = (across, down) =>
  line(
    `M${60 + across * 44} ${60 + down * 20}v${down * 8}q0 ${down * 6} ${-across * 6} ${down * 6}h${-across * 8}`,
    c.tealDarkest,
    4,
  )
/**
 * Two faint copies, set off to either side of the middle one, give the blur without a filter.
 */
const blurredCard = scene(
  `<g opacity=".35">${moved(54, 57, businessCard(c.tealLight))}${moved(67, 64, businessCard(c.tealLight))}</g>
    <g opacity=".72">${moved(60, 60, businessCard())}</g>` +
    corner(-1, -1) +
    corner(1, -1) +
    corner(-1, 1) +
    corner(1, 1) +
    disc(88, 86, 17, c.white) +
    disc(88, 86, 14.5, c.gold) +
    face(88, 84, 'squinting', 0.85),
)

/** Pieces of 32 with knobs towards their right and lower neighbours; the last one waits for its place. */
const puzzle = scene(
  moved(78, 42, shape('M-16 -16h32v32H5.5a7 7 0 1 1-11 0H-16z', c.aqua)) +
    moved(46, 74, shape('M-16 -16h32v10.5a7 7 0 1 1 0 11V16h-32z', c.gold)) +
    moved(46, 42, shape('M-16 -16h32v10.5a7 7 0 1 1 0 11V16H5.5a7 7 0 1 1-11 0H-16z', c.mint)) +
    face(46, 40, 'happy', 1, c.white) +
    turned(16, 88, 86, moved(88, 86, shape('M-16 -16h10.5a7 7 0 1 0 11 0H16v32h-32V5.5a7 7 0 1 0 0-11z', c.ruby))) +
    sparks([24, 92, c.mint, 'plus'], [102, 56, c.gold], [22, 34, c.ruby], [56, 100, c.violet]),
  c.violetLightest,
)

const confetti =
  sparks(
    [20, 38, c.gold],
    [100, 44, c.ruby],
    [30, 24, c.violet, 'plus'],
    [92, 24, c.mint, 'plus'],
    [16, 66, c.ruby, 'plus'],
    [60, 13, c.gold],
  ) +
  turned(30, 44, 16, box(41, 14, 6, 3, 1, c.mint)) +
  turned(-35, 78, 15, box(75, 13, 6, 3, 1, c.ruby)) +
  turned(-50, 104, 62, box(101, 60, 6, 3, 1, c.gold))

/**
 * Expects a thing drawn around (0, 0). The tick comes after it, so that it covers the thing's
 * lower right corner.
 */
const done = (thing) => scene(moved(60, 64, thing, 0.96) + tick(86, 90) + confetti)

/**
 * The keys become the names of the pictures, which is why they are in snake case.
 */
export const illustrations = Object.entries({
  broken,
  no_internet: noInternet,
  card_blurred: blurredCard,
  '120x120_puzzle': puzzle,
  calls: done(phone('happy')),
  meetings: done(calendar('happy')),
  tasks: done(checklist('happy')),
}).map(([name, svg]) => ({ name, width: 120, svg }))
