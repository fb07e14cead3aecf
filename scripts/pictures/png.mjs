/*
 * Encodes RGBA pixels as a PNG with a palette, in memory. toPalette reads the pixels as runs of
 * one colour, counts them, chooses the palette and gives each pixel an index; packRows squeezes
 * the indexes into as few bits as the palette allows, and chunk frames each part of the file. The
 * pixels must be a Buffer with four bytes for each.
 */
import { crc32, deflateSync } from 'node:zlib'

/**
 * Writes small PNG files: flat pictures fit a palette of 256 colours, which makes them a third as large
 * as what the renderer writes.
 */
export function encodePng({ width, height, pixels }) {
  const { palette, indexes } = toPalette(pixels)
  // The smallest depth that holds the highest index: 5 colours need 4 bits, as PNG has no depth of
  // 3.
  const depth = palette.length <= 2 ? 1 : palette.length <= 4 ? 2 : palette.length <= 16 ? 4 : 8
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  header.set([depth, 3, 0, 0, 0], 8)
  const alphas = palette.map(([, , , a]) => a)
  // Alphas are listed up to the last translucent colour, and PNG takes the rest as opaque. With 0,
  // 128, 255, 255 this is 2; with opaque colours alone it is 0, and the chunk is left out.
  const opaqueFrom = alphas.findLastIndex((a) => a < 255) + 1
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(palette.flatMap(([r, g, b]) => [r, g, b]))),
    ...(opaqueFrom ? [chunk('tRNS', Buffer.from(alphas.slice(0, opaqueFrom)))] : []),
    chunk('IDAT', deflateSync(packRows(indexes, width, height, depth), { level: 9, memLevel: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

/**
 * The length counts the data alone, while the checksum covers the type too.
 */
function chunk(type, data) {
  const named = Buffer.concat([Buffer.from(type, 'latin1'), data])
  const out = Buffer.alloc(named.length + 8)
  out.writeUInt32BE(data.length, 0)
  named.copy(out, 4)
  out.writeUInt32BE(crc32(named), named.length + 4)
  return out
}

function packRows(indexes, width, height, depth) {
  // Each row starts on a new byte, after one byte for its filter, which stays 0 for "none". 5
  // pixels of 2 bits take 2 + 1 bytes.
  const rowSize = Math.ceil((width * depth) / 8) + 1
  const rows = Buffer.alloc(rowSize * height)
  // Leftmost pixels go into the highest bits: at depth 2, x = 5 starts at bit 10, so it goes into
  // the second data byte, shifted by 4.
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      rows[y * rowSize + 1 + ((x * depth) >> 3)] |= indexes[y * width + x] << (8 - depth - ((x * depth) & 7))
  return rows
}

/** The most frequent colours stay exact; the rare ones, all on soft edges, take the nearest of them. */
export function toPalette(pixels, size = 256) {
  const runs = runsOf(pixels)
  const counts = new Map()
  for (const { word, length } of runs) counts.set(word, (counts.get(word) ?? 0) + length)
  const byUse = [...counts].sort((a, b) => b[1] - a[1]).map(([word]) => word)
  const kept = byUse.length <= size ? byUse : spread(byUse, size)
  // Sorted by alpha for the tRNS chunk, so a colour's index says nothing about its use.
  const palette = kept.map(channels).sort((a, b) => a[3] - b[3])
  // Searched once for each distinct colour, not for each pixel. A kept colour is at distance 0
  // from itself and stays exact.
  const indexOf = new Map(byUse.map((word) => [word, nearest(palette, channels(word))]))
  const indexes = new Uint8Array(pixels.length / 4)
  let at = 0
  // Arguments are evaluated from left to right: the start is the old position, the end the new
  // one.
  for (const { word, length } of runs) indexes.fill(indexOf.get(word), at, (at += length))
  return { palette, indexes }
}

/** Flat pictures are long runs of one colour. */
function runsOf(pixels) {
  const runs = []
  let run = { word: -1, length: 0 }
  for (let at = 0; at < pixels.length; at += 4) {
    // Fully transparent pixels count as one colour, whatever their red, green and blue are.
    const word = pixels[at + 3] === 0 ? 0 : pixels.readUInt32BE(at)
    if (word === run.word) run.length++
    else runs.push((run = { word, length: 1 }))
  }
  return runs
}

const channels = (word) => [word >>> 24, (word >>> 16) & 255, (word >>> 8) & 255, word & 255]

function distance(a, b) {
  // Differences in colour matter less the more transparent either one is. Between opaque colours,
  // 10 in each channel weighs 300, as much as 10 in alpha.
  const alpha = Math.min(a[3], b[3]) / 255
  return ((a[0] - b[0]) ** 2 + (a[1] - b[1]) ** 2 + (a[2] - b[2]) ** 2) * alpha + 3 * (a[3] - b[3]) ** 2
}

function nearest(palette, colour) {
  let best = 0
  let least = Infinity
  for (let i = 0; i < palette.length; i++) {
    const far = distance(palette[i], colour)
    if (far < least) [best, least] = [i, far]
  }
  return best
}

/** Picks colours by use, and skips those that lie close to one already picked. */
function spread(byUse, size) {
  const common = byUse.slice(0, 2000).map((word) => ({ word, colour: channels(word) }))
  // The gap is a squared distance and grows, 24, 38.4 and so on, until the picks fit. The palette
  // may thus end up smaller than size.
  for (let gap = 24; ; gap *= 1.6) {
    const picked = []
    for (const one of common) {
      if (picked.every((other) => distance(other.colour, one.colour) >= gap)) picked.push(one)
      if (picked.length > size) break
    }
    if (picked.length <= size) return picked.map(({ word }) => word)
  }
}
