/*
 * Draws the app's animations as lists of SVG frames. Each drawing function turns a time from 0 to
 * 1 into one complete picture and keeps nothing between calls, so a frame depends on its time
 * alone. `part` cuts a stretch out of that time, `smooth` and `pop` shape the movement, and `play`
 * samples the function at even steps. A looping drawing has to look the same at 1 as at 0, or it
 * jumps when it starts over.
 */
import { colours as c } from './palette.mjs'
import { box, disc, face, line, moved, rows, scene, shape, sparks, tick, turned } from './shapes.mjs'
import { businessCard, clipboard, pencil, phone } from './things.mjs'

const clamp = (value) => Math.min(1, Math.max(0, value))
/**
 * Starts and ends gently: a quarter of the way gives 0.0625 * 2.5, about 0.16, while 0, 0.5 and 1
 * stay as they are.
 */
const smooth = (value) => clamp(value) ** 2 * (3 - 2 * clamp(value))
/** Grows beyond its size and comes back. */
const pop = (value) => (value <= 0 ? 0.001 : value >= 1 ? 1 : 1 + 2.2 * (value - 1) ** 3 + 1.2 * (value - 1) ** 2)
/** How far the stretch from `from` to `to` of the whole play has gone. */
const part = (time, from, to) => clamp((time - from) / (to - from))

/** A curve drawn up to a share of its length, and where its tip is. */
function drawn(curve, share, steps = 60) {
  // Half of 60 steps gives 31 points, the last at 0.5. There are at least two points, so even a
  // share of 0 yields a short dash; `appUpdate` leaves its ring out in that case.
  const points = Array.from({ length: Math.max(2, Math.round(steps * share) + 1) }, (_, at) => curve(at / steps))
  return { d: `M${points.map(([x, y]) => `${x.toFixed(2)} ${y.toFixed(2)}`).join('L')}`, tip: points.at(-1) }
}

/**
 * Begins at the top and runs clockwise, since y grows downwards. At a share of 1 the last point
 * meets the first.
 */
const ring = (share) => drawn((u) => [21 * Math.sin(u * 2 * Math.PI), -21 * Math.cos(u * 2 * Math.PI)], share).d

/**
 * The ring fills from 0.05 to 0.62 of the play and the tick pops up from 0.64 to 0.76. `ready` is
 * both a switch and a measure: 0 keeps the ring and the calm face, anything above brings the tick
 * and sets its size.
 */
function appUpdate(time) {
  const share = smooth(part(time, 0.05, 0.62))
  const ready = part(time, 0.64, 0.76)
  // Three full swings in one play, so the arrow is back at its middle height when the loop closes.
  const lift = Math.sin(time * Math.PI * 6) * 1.6
  const badge = ready
    ? moved(0, 0, tick(0, 0, 17), pop(ready))
    : disc(0, 0, 24.5, c.white) +
      line(ring(1), c.mintLightest, 4) +
      (share > 0 ? line(ring(share), c.mint, 4) : '') +
      moved(0, lift, line('M0 8V-8M-7 -1.5 0 -8.5l7 7', c.mintDark, 4))
  return scene(
    moved(52, 60, phone(ready ? 'happy' : 'calm')) +
      moved(80, 78, badge, 0.86) +
      sparks([22, 42, c.gold], [92, 36, c.ruby, 'plus']),
  )
}

/**
 * `across` and `down` are -1 or 1 and choose the corner. With -1 and -1 the line goes from (-44,
 * -21) up to (-44, -31) and then 12 to the right, towards the middle.
 */
const bracket = (across, down) => line(`M${across * 44} ${down * 21}v${down * 10}h${-across * 12}`, c.tealDarkest, 4)
function scanningCard(time) {
  // The beam starts at -25, reaches 25 at half time and returns.
  const y = -25 * Math.cos(time * 2 * Math.PI)
  // True while the beam moves down. The pale band then lies above the line, and below it on the
  // way back, so it trails behind: at 0.25 the line is at 0 and the band covers -10 to 0.
  const above = Math.sin(time * 2 * Math.PI) > 0
  return scene(
    moved(
      60,
      60,
      businessCard() +
        [bracket(-1, -1), bracket(1, -1), bracket(-1, 1), bracket(1, 1)].join('') +
        `<path d="M-40 ${above ? y - 10 : y}h80v10h-80z" fill="${c.mint}" opacity=".22"/>` +
        line(`M-40 ${y}h80`, c.mint, 3),
    ),
  )
}

function finalizeWorkOrder(time) {
  // The lines are written one after another, each starting 0.14 later: 0.05 to 0.22, 0.19 to 0.36
  // and 0.33 to 0.5. The tick follows from 0.56.
  const widths = [34, 34, 20].map((width, at) => width * smooth(part(time, 0.05 + at * 0.14, 0.22 + at * 0.14)))
  const lines = widths.map((width, at) => (width > 0 ? rows(-17, 7 + at * 10, [width]) : '')).join('')
  const done = part(time, 0.56, 0.76)
  return scene(
    moved(58, 59, clipboard(done ? 'happy' : 'calm', lines)) + (done ? moved(83, 80, tick(0, 0, 14), pop(done)) : ''),
  )
}

// prettier-ignore
const hand = [
  [24, 72], [34, 61], [43, 50], [40, 46], [35, 56], [33, 75], [38, 80], [46, 69], [50, 70],
  [47.5, 77], [52, 79], [59, 69], [62, 72], [60.5, 78], [66, 76], [71, 71], [73, 76], [80, 72],
]
/** A smooth curve through all points of `hand`. */
function signature(u) {
  // The 18 points make 17 stretches. At u = 0.5 this is stretch 8, half gone; the limit keeps u =
  // 1 at the end of the last stretch instead of beyond the list.
  const at = Math.min(hand.length - 2, Math.floor(u * (hand.length - 1)))
  const t = u * (hand.length - 1) - at
  // The curve runs from `q` to `r`, and the neighbours `p` and `s` give it its direction. At
  // either end the missing neighbour is replaced by the end point itself.
  const [p, q, r, s] = [hand[Math.max(0, at - 1)], hand[at], hand[at + 1], hand[Math.min(hand.length - 1, at + 2)]]
  // A Catmull-Rom curve: t = 0 gives exactly `q` and t = 1 exactly `r`, so neighbouring stretches
  // join without a gap.
  const along = (k) =>
    q[k] + (t * (r[k] - p[k] + t * (2 * p[k] - 5 * q[k] + 4 * r[k] - s[k] + t * (3 * (q[k] - r[k]) + s[k] - p[k])))) / 2
  return [along(0), along(1)]
}

function signingHint(time) {
  // Taking line and tip from the same call keeps the pencil at the end of what is written so far.
  // The finer 160 steps follow the tight bends.
  const { d, tip } = drawn(signature, smooth(part(time, 0.06, 0.8)), 160)
  return scene(
    line('M25 88h70', c.tealLight, 2.6) +
      line(d, c.tealDarkest, 3.4) +
      moved(tip[0], tip[1], turned(36, 0, 0, moved(0, -16.1, pencil(c.mint), 0.7))),
    c.mintLightest,
  )
}

const teeth = Array.from({ length: 8 }, (_, at) => turned(at * 45, 0, 0, box(-3.4, -17, 6.8, 9, 2, c.gold))).join('')
const gear = teeth + disc(0, 0, 12.5, c.gold) + disc(0, 0, 5, c.white)
/**
 * The gear turns 90 degrees in one play. It looks the same after each 45, so the loop closes
 * without a jerk.
 */
function buildingWorkOrder(time) {
  // In the last tenth the lines shrink back to nothing, which is how the next round begins.
  const gone = smooth(part(time, 0.9, 1))
  const lines = [36, 36, 28, 36]
    .map((width, at) => (1 - gone) * width * smooth(part(time, at * 0.2, 0.18 + at * 0.2)))
    .map((width, at) => (width > 0.5 ? rows(38, 54 + at * 10, [width]) : ''))
  return scene(
    box(28, 22, 56, 76, 6, c.white) +
      face(56, 37, 'calm') +
      lines.join('') +
      disc(86, 82, 20, c.white) +
      moved(86, 82, turned(time * 90, 0, 0, gear)),
  )
}

const cloud = (x, y, size) => moved(x, y, shape('M-13 6a6 6 0 0 1 0-12 9 9 0 0 1 17-2 7 7 0 0 1 4 14z', c.white), size)
function sendingWorkOrder(time) {
  // Goes from 130 to -10 and starts again; `start` sets the clouds apart, so 0.45 begins at 67.
  // The jump back happens outside the round clip, where it is not seen.
  const drift = (start) => 130 - ((time + start) % 1) * 140
  const lift = Math.sin(time * 2 * Math.PI) * 4
  const plane =
    shape('M-30 2 32 -24 14 26-3 13z', c.white) +
    shape('M-3 13 32 -24-10 9.5z', c.tealLight) +
    shape('M-10 9.5 32 -24-3 13-7 25z', c.mint) +
    shape('M-7 25-3 13l6.5 4.8z', c.mintDark)
  return scene(
    `<clipPath id="ground"><circle cx="60" cy="60" r="53"/></clipPath><g clip-path="url(#ground)">
      ${cloud(drift(0), 34, 1)}${cloud(drift(0.45), 92, 1.25)}${cloud(drift(0.72), 66, 0.8)}</g>` +
      moved(60, 60 + lift, plane),
    c.aquaLight,
  )
}

const play = (name, draw, seconds, once = false) => {
  const delay = 50
  const count = (seconds * 1000) / delay
  // A loop leaves out time 1, which would show the picture of time 0 twice. A play that runs once
  // divides by one less, so its last frame is the finished picture. Three seconds make 60 frames.
  const frames = Array.from({ length: count }, (_, at) => draw(at / (once ? count - 1 : count)))
  return { name, width: 120, frames, delay, once }
}

/** Played again and again, but for the two that greet a person once. */
export const animations = [
  play('120x120_app_update', appUpdate, 3),
  play('building_work_order', buildingWorkOrder, 2.4),
  play('finalize_work_order', finalizeWorkOrder, 1.8, true),
  play('scanning_card', scanningCard, 2),
  play('sending_work_order', sendingWorkOrder, 2.4),
  play('signing_hint', signingHint, 2, true),
]
