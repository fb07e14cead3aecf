/*
 * Turns drawn frames into the bytes of one GIF. The pixels are first made fully opaque or fully
 * clear, then all frames together get one palette, so that equal colours have equal indexes and
 * frames can be compared by index. Each frame is cut to the rectangle that changed, compressed,
 * and split into the short blocks the format asks for.
 */
import { toPalette } from './png.mjs'

const paper = [247, 247, 250]

/**
 * Writes an animated picture. Each frame holds only what changed since the last one, so whatever moves must stay
 * on the opaque ground. GIF has no soft transparency: edges are mixed with the app's background.
 */
export function encodeGif({ width, height, frames, delay, once }) {
  const flat = frames.map(({ pixels }) => flatten(pixels))
  const all = Buffer.concat(flat)
  const { palette, indexes } = toPalette(all, 255)
  // The code counts on a palette entry with alpha 0. Its index stands for the empty surroundings
  // and, in later frames, for a pixel that stays as it was.
  const clear = palette.findIndex((colour) => colour[3] === 0)
  // Room for 256 colours of three bytes, the size announced by 0xf7 in the header; unused entries
  // stay black.
  const table = Buffer.alloc(768)
  palette.forEach(([r, g, b], at) => table.set([r, g, b], at * 3))

  const size = width * height
  const parts = [Buffer.from('GIF89a'), words(width, height), Buffer.from([0xf7, 0, 0]), table]
  // This block, with a count of 0, makes viewers repeat without end. Left out, the animation plays
  // once.
  if (!once) parts.push(Buffer.from([0x21, 0xff, 11]), Buffer.from('NETSCAPE2.0'), Buffer.from([3, 1, 0, 0, 0]))
  for (let at = 0; at < frames.length; at++) {
    const now = indexes.subarray(at * size, (at + 1) * size)
    const before = at ? indexes.subarray((at - 1) * size, at * size) : undefined
    const { x, y, w, h, cut } = changes(now, before, width, height, clear)
    // 0b101 keeps the frame in place for the next one to build on and declares the clear index.
    // The format counts in hundredths of a second, so 50 milliseconds become 5.
    parts.push(
      Buffer.from([0x21, 0xf9, 4, 0b101]),
      words(Math.round(delay / 10)),
      Buffer.from([clear, 0, 0x2c]),
      words(x, y, w, h),
      Buffer.from([0, 8]),
      blocks(compress(cut)),
    )
  }
  return Buffer.concat([...parts, Buffer.from([0x3b])])
}

/**
 * Two bytes a number, the low one first: 360 becomes 104 and 1.
 */
const words = (...numbers) => Buffer.from(numbers.flatMap((number) => [number & 255, number >> 8]))

function flatten(pixels) {
  const out = Buffer.alloc(pixels.length)
  for (let i = 0; i < pixels.length; i += 4) {
    const alpha = pixels[i + 3] / 255
    // Fainter pixels stay all zero in the new buffer and so become clear. Others are mixed: black
    // at alpha 128 gives 123 for a paper value of 247.
    if (alpha < 0.3) continue
    for (let k = 0; k < 3; k++) out[i + k] = Math.round(pixels[i + k] * alpha + paper[k] * (1 - alpha))
    out[i + 3] = 255
  }
  return out
}

function changes(now, before, width, height, clear) {
  if (!before) return { x: 0, y: 0, w: width, h: height, cut: now }
  let [left, top, right, bottom] = [width, height, -1, -1]
  now.forEach((index, at) => {
    if (index === before[at]) return
    // The clear index means "unchanged" here, so a pixel that was painted cannot be emptied again.
    if (index === clear) throw new Error('An animation moves beyond its ground')
    const [x, y] = [at % width, Math.floor(at / width)]
    left = Math.min(left, x)
    right = Math.max(right, x)
    top = Math.min(top, y)
    bottom = Math.max(bottom, y)
  })
  // Nothing changed: a single clear pixel still carries the frame's delay, which keeps the timing.
  if (right < 0) return { x: 0, y: 0, w: 1, h: 1, cut: Uint8Array.of(clear) }
  const [w, h] = [right - left + 1, bottom - top + 1]
  const cut = new Uint8Array(w * h)
  for (let y = 0; y < h; y++)
    for (let x = 0; x < w; x++) {
      const at = (top + y) * width + left + x
      cut[y * w + x] = now[at] === before[at] ? clear : now[at]
    }
  return { x: left, y: top, w, h, cut }
}

/** The format's own compression, for indexes of 8 bits. */
function compress(indexes) {
  // Codes below 256 are the indexes themselves, and new sequences are numbered from 258. Codes
  // start 9 bits wide.
  const [reset, end] = [256, 257]
  const out = []
  let [held, bits, codeSize, next] = [0, 0, 9, 258]
  let table = new Map()
  const put = (code) => {
    // Codes are packed from the low bit upwards. At most 7 bits wait before a code of up to 12 is
    // added, so 32 bits are enough.
    held |= code << bits
    for (bits += codeSize; bits >= 8; bits -= 8) {
      out.push(held & 255)
      held >>>= 8
    }
  }
  put(reset)
  let prefix = indexes[0]
  for (let at = 1; at < indexes.length; at++) {
    const key = (prefix << 8) | indexes[at]
    const known = table.get(key)
    if (known !== undefined) {
      prefix = known
      continue
    }
    put(prefix)
    if (next < 4096) {
      // Entry 512 is the first that does not fit 9 bits. The width grows after the code has been
      // put out, because the reader's table is one entry behind.
      if (next === 1 << codeSize) codeSize++
      table.set(key, next++)
    } else {
      // With 4096 entries the 12 bits are used up. The reset is still written in the old width,
      // and then both sides start afresh.
      put(reset)
      table = new Map()
      codeSize = 9
      next = 258
    }
    prefix = indexes[at]
  }
  put(prefix)
  // The reader has just made one more entry, and may have moved on to longer codes.
  if (next === 1 << codeSize && codeSize < 12) codeSize++
  put(end)
  if (bits > 0) out.push(held & 255)
  return Buffer.from(out)
}

/**
 * Each block holds up to 255 bytes behind its length: 600 bytes become 255, 255 and 90. A length
 * of 0 ends the data.
 */
function blocks(data) {
  const parts = []
  for (let at = 0; at < data.length; at += 255) {
    const part = data.subarray(at, at + 255)
    parts.push(Buffer.from([part.length]), part)
  }
  return Buffer.concat([...parts, Buffer.from([0])])
}
