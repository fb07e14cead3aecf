/*
 * Draws the pictures for screens that have nothing to show. Each constant is one finished SVG, put
 * together while the module loads: `scene` gets the shapes as one string and, where wanted, a
 * colour for the ground. Shapes are painted in the order in which they are joined, so what lies
 * behind comes first and the sparks come last. The table at the end ties each drawing to its file
 * name.
 */
import { colours as c } from './palette.mjs'
import { people, person } from './people.mjs'
import { box, disc, face, line, moved, rows, scene, shape, sparks, turned } from './shapes.mjs'
import { calendar, checklist, clipboard, handset, pencil, phone } from './things.mjs'

/**
 * The handle comes before the glass: it starts about 23 from the centre, under the rim of radius
 * 25, so no gap shows between the two. The white disc of 18.5 leaves a rim of 6.5.
 */
const search = scene(
  box(24, 26, 54, 66, 6, c.white) +
    rows(33, 38, [34, 22, 12, 10, 16], 11) +
    line('M83 85l13 13', c.tealDark, 10) +
    disc(68, 68, 25, c.mint) +
    disc(68, 68, 18.5, c.white) +
    face(68, 66, 'flat', 0.95) +
    sparks([92, 36, c.gold], [98, 48, c.ruby, 'plus'], [20, 50, c.mint]),
)

/**
 * The grid divides the sheet into six columns of about 12.7 and four rows of 14. The face gets
 * white as its colour because it sits on the dark sheet.
 */
const blueprint = scene(
  box(22, 32, 76, 56, 4, c.aquaDark) +
    line('M34.7 32v56M47.3 32v56M60 32v56M72.7 32v56M85.3 32v56M22 46h76M22 60h76M22 74h76', '#3b91f5', 1) +
    line('M40 76V56l20-14 20 14v20z', c.white, 2.6) +
    face(60, 62, 'sad', 0.9, c.white) +
    box(18, 29, 9, 62, 4.5, c.aqua) +
    turned(38, 92, 80, moved(92, 82, pencil(c.gold), 0.8)) +
    sparks([102, 40, c.ruby, 'plus'], [38, 22, c.gold], [46, 100, c.aquaDark]),
  c.aquaLight,
)

/**
 * The four tabs are painted before the book. They begin at 84 and the book ends at 88, so 4 of
 * their 10 are hidden and they seem to be fixed inside it.
 */
const contacts = scene(
  [34, 50, 66, 82].map((y, at) => box(84, y - 5, 10, 12, 3, [c.ruby, c.gold, c.aqua, c.violet][at])).join('') +
    box(30, 22, 58, 76, 7, c.mint) +
    shape('M37 22h5v76h-5a7 7 0 0 1-7-7V29a7 7 0 0 1 7-7z', c.mintDark) +
    disc(65, 58, 18, c.white) +
    face(65, 57, 'happy', 1.1) +
    line('M54 86h22', c.mintLight, 4) +
    sparks([20, 44, c.gold], [22, 80, c.ruby, 'plus']),
)

/**
 * Taken by position: a new order in `people` changes who stands here.
 */
const [first, second, third] = people
/**
 * The clip is open down to the middle and then follows a half circle of radius 54, so heads may
 * rise freely while the bodies end at the round edge. The person in front is painted last and
 * larger. `shirt` stands after the spread, so it replaces the person's own; the sparks stay
 * outside the clip.
 */
const crowd = scene(
  `<clipPath id="ground"><path d="M0 0h114v60a54 54 0 0 1-108 0H0z"/></clipPath><g clip-path="url(#ground)">${
    moved(32, 66, person(second), 0.92) +
    moved(88, 66, person({ ...third, shirt: c.violetDark }), 0.92) +
    moved(60, 84, person({ ...first, shirt: c.mint }), 1.15)
  }</g>${sparks([44, 22, c.gold], [78, 20, c.ruby, 'plus'])}`,
  c.aquaLight,
)

/**
 * Twelve discs, 30 degrees apart on a circle of 25. They reach out to 32.6, and the medal of
 * radius 27 painted over them leaves a scalloped edge of 5.6.
 */
const wave = Array.from({ length: 12 }, (_, at) => {
  const angle = (at * Math.PI) / 6
  return disc(60 + 25 * Math.cos(angle), 52 + 25 * Math.sin(angle), 7.6, c.gold)
}).join('')
/**
 * Both ribbons come first, so that the medal hides their upper ends.
 */
const deals = scene(
  shape('M44 70 36 103l12-5 8 9 6-31z', c.ruby) +
    shape('M76 70l8 33-12-5-8 9-6-31z', c.rubyDark) +
    wave +
    disc(60, 52, 27, c.gold) +
    disc(60, 52, 21, c.white) +
    face(60, 50, 'happy', 1.3) +
    sparks([22, 46, c.mint, 'plus'], [98, 40, c.mint], [94, 72, c.gold], [26, 72, c.ruby]),
)

/**
 * A short label with its box 5 below. The box is 8 high, so the field at 2 ends at 15 and the next
 * one can start at 20.
 */
const field = (y, width) => rows(-18, y, [12]) + box(-20, y + 5, width, 8, 2.5, c.tealLightest)
const forms = scene(
  moved(56, 60, clipboard('calm', field(2, 40) + field(20, 26))) +
    turned(32, 88, 76, moved(88, 74, pencil(c.gold))) +
    sparks([18, 52, c.mint], [98, 40, c.ruby, 'plus']),
)

/**
 * The torn edge takes eight steps of 6 to the left, exactly the paper's width of 48; another width
 * needs another number of steps.
 */
const invoices = scene(
  shape('M34 22h48v74l-6-5-6 5-6-5-6 5-6-5-6 5-6-5-6 5z', c.white) +
    face(58, 36, 'calm') +
    rows(42, 52, [16, 19, 12], 9) +
    rows(69, 52, [5, 5], 9, c.mint) +
    disc(84, 82, 17, c.gold) +
    disc(84, 82, 12.5, c.goldLight) +
    line('M89 76.5a7 7 0 1 0 0 11M76 80.3h8M76 83.9h8', c.goldDark, 2.4) +
    sparks([22, 44, c.mint, 'plus'], [96, 46, c.ruby], [24, 78, c.gold]),
)

/**
 * The cup stands in front of the calendar. Its handle starts at 98, the right edge of the cup, and
 * must move along with it.
 */
const meetings = scene(
  moved(57, 58, calendar('calm')) +
    shape('M76 80h22v9a9 9 0 0 1-9 9h-4a9 9 0 0 1-9-9z', c.mintDark) +
    line('M98 83.5h2.5a4 4 0 0 1 0 8H97', c.mintDark, 3) +
    line('M83 74c-2-3 2-4 0-7M91 74c-2-3 2-4 0-7', c.teal, 2.2) +
    sparks([18, 40, c.gold], [98, 34, c.mint, 'plus'], [24, 98, c.ruby]),
  c.rubyLightest,
)

/**
 * The white disc is 2.5 larger than the coloured one, which leaves a thin ring that sets the badge
 * off from the phone.
 */
const calls = scene(
  moved(52, 60, phone('calm')) +
    disc(82, 80, 18, c.white) +
    disc(82, 80, 15.5, c.mint) +
    moved(82, 80, handset(c.white), 0.58) +
    line('M84 46a14 14 0 0 1 8 12M87 36a24 24 0 0 1 14 20', c.mint, 4) +
    sparks([20, 44, c.gold], [22, 82, c.ruby, 'plus']),
)

/**
 * All cards have one size: 17 wide, to leave 2 on either side in a column of 21, and 12 high, to
 * leave 3 between rows set 15 apart.
 */
const card = (x, y, colour) => box(x, y, 17, 12, 2.5, colour)
const planning = scene(
  box(20, 28, 80, 64, 7, c.white) +
    [26, 49.5, 73].map((x) => box(x, 35, 21, 50, 4, c.tealLightest)).join('') +
    card(28, 38, c.mint) +
    card(28, 53, c.mintLight) +
    card(28, 68, c.mint) +
    card(51.5, 38, c.gold) +
    card(51.5, 53, c.gold) +
    turned(9, 84, 46, box(73, 38, 24, 19, 3.5, c.ruby) + face(85, 46, 'happy', 0.72)) +
    sparks([24, 20, c.gold], [104, 76, c.mint], [52, 102, c.ruby, 'plus']),
  c.aquaLight,
)

/**
 * Turns the pen about a point at height 72, below the rim of the cup, so that the tops spread
 * while the lower ends stay together. The cap covers the upper 18 of the 50.
 */
const marker = (x, top, angle, colour, cap) =>
  turned(
    angle,
    x,
    72,
    box(x - 6, top, 12, 50, 3, colour) + box(x - 6, top, 12, 18, 3, cap) + box(x - 3, top - 5, 6, 7, 2, cap),
  )
/**
 * The pens are painted before the cup, which hides their lower ends. The rim comes after the cup's
 * body to cover its upper edge.
 */
const notes = scene(
  marker(44, 26, -12, c.gold, c.goldDark) +
    marker(60, 20, 1, c.violet, c.violetDark) +
    marker(76, 28, 13, c.ruby, c.rubyDark) +
    shape('M34 58h52l-4 36a7 7 0 0 1-7 6H45a7 7 0 0 1-7-6z', c.mint) +
    box(31, 54, 58, 9, 4.5, c.mintDark) +
    face(60, 78, 'happy', 1.2) +
    sparks([24, 42, c.mint, 'plus'], [98, 46, c.gold]),
  c.aquaLight,
)

const tasks = scene(
  moved(56, 60, checklist('calm')) +
    turned(30, 90, 76, moved(90, 74, pencil(c.gold))) +
    sparks([18, 48, c.ruby], [98, 38, c.mint, 'plus'], [22, 82, c.gold]),
)

/**
 * The helmet is painted after the clipboard and so covers its top; the ridge in the middle comes
 * last, over dome and brim.
 */
const workOrders = scene(
  moved(60, 66, clipboard('happy', rows(-17, 7, [34, 34, 20], 10))) +
    shape('M36 36a24 22 0 0 1 48 0z', c.gold) +
    box(27, 30.8, 66, 10, 5, c.goldDark) +
    shape('M55 16a5 5 0 0 1 10 0v17H55z', c.goldDark) +
    sparks([20, 56, c.mint, 'plus'], [100, 62, c.ruby], [98, 84, c.gold]),
)

/**
 * The keys are file names without their ending, so changing one renames the picture. A key that
 * begins with a digit needs its quotes.
 */
export const emptystates = Object.entries({
  empty_blueprint: blueprint,
  empty_contacts: contacts,
  empty_crowd: crowd,
  empty_deals: deals,
  empty_forms: forms,
  empty_invoices: invoices,
  empty_meetings: meetings,
  empty_phone: calls,
  empty_planning: planning,
  empty_search: search,
  empty_sharpies: notes,
  empty_tasks: tasks,
  '120x120_workorders_empty': workOrders,
}).map(([name, svg]) => ({ name, width: 120, svg }))
