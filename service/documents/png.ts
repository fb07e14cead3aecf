/** Reads PNG pictures such as signatures: 8 bits a colour, not interlaced. Clear parts become white. */
import { inflateSync } from 'node:zlib'
import type { Picture } from './pdf'

const magic = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10])
/**
 * Bytes for one pixel by PNG colour type: grey, RGB, grey with alpha, RGB with alpha. Palette
 * pictures have no entry here and are therefore refused.
 */
const bytesOfColorType: Partial<Record<number, number>> = { 0: 1, 2: 3, 4: 2, 6: 4 }

/**
 * Picks the neighbour nearest to left + up - corner. With 10, 20 and 15 the guess is 15, so the
 * corner wins. On a tie left goes before up and up before corner; the PNG format fixes this order,
 * and another one would garble the picture.
 */
const paeth = (left: number, up: number, corner: number) => {
  const guess = left + up - corner
  const [a, b, c] = [Math.abs(guess - left), Math.abs(guess - up), Math.abs(guess - corner)]
  return a <= b && a <= c ? left : b <= c ? up : corner
}

/**
 * A reading past the end of the file or broken compressed data throws inside decode; callers get
 * the same undefined as for an unsupported picture.
 */
export function readPng(file: Buffer): Picture | undefined {
  try {
    return decode(file)
  } catch {
    // Cut short, or not what its first bytes promise.
    return undefined
  }
}

function decode(file: Buffer): Picture | undefined {
  if (!file.subarray(0, 8).equals(magic)) return undefined
  // The header is the first chunk, so its fields sit at fixed places: 8 bytes of signature, 4 of
  // length and 4 of type put the width at 16.
  const [width, height] = [file.readUInt32BE(16), file.readUInt32BE(20)]
  const [depth, colorType, interlaced] = [file[24], file[25], file[28]]
  const size = bytesOfColorType[colorType ?? -1]
  // The size comes from the file itself, so it is limited before buffers are allocated from it.
  if (depth !== 8 || !size || interlaced !== 0 || width * height > 20_000_000) return undefined
  const chunks: Buffer[] = []
  // A chunk is length, type, data and checksum, hence 12 bytes more than its data. The picture may
  // be split over several IDAT chunks that form one compressed stream, so they are joined before
  // inflating.
  for (let at = 8; at + 12 <= file.length;) {
    const length = file.readUInt32BE(at)
    if (file.toString('latin1', at + 4, at + 8) === 'IDAT') chunks.push(file.subarray(at + 8, at + 8 + length))
    at += length + 12
  }
  const data = inflateSync(Buffer.concat(chunks))
  const row = width * size
  const lines = Buffer.alloc(row * height)
  const pixels = Buffer.alloc(width * height * 3)
  for (let y = 0; y < height; y += 1) {
    // Each row in the data starts with one filter byte, which makes its stride row + 1; lines
    // holds the rows without it.
    const filter = data[y * (row + 1)]
    for (let x = 0; x < row; x += 1) {
      const at = y * row + x
      // Neighbours are read from lines, already restored, and "left" is the same channel one pixel
      // earlier. Outside the picture they count as 0.
      const left = x >= size ? (lines[at - size] ?? 0) : 0
      const up = y > 0 ? (lines[at - row] ?? 0) : 0
      const corner = x >= size && y > 0 ? (lines[at - row - size] ?? 0) : 0
      const add = [0, left, up, (left + up) >> 1, paeth(left, up, corner)][filter ?? 0] ?? 0
      // Sums wrap at a byte: 200 + 100 is stored as 44.
      lines[at] = ((data[y * (row + 1) + 1 + x] ?? 0) + add) & 255
    }
  }
  const colors = size >= 3 ? 3 : 1
  for (let pixel = 0; pixel < width * height; pixel += 1) {
    // Alpha follows the colour bytes. Without an alpha channel size equals colors and the pixel is
    // opaque.
    const alpha = size === colors ? 255 : (lines[pixel * size + colors] ?? 255)
    for (let color = 0; color < 3; color += 1) {
      const value = lines[pixel * size + (colors === 3 ? color : 0)] ?? 0
      // Blends with white: black at alpha 128 becomes 127, and at alpha 0 it becomes 255. Grey
      // repeats its one value for red, green and blue.
      pixels[pixel * 3 + color] = Math.round((value * alpha + 255 * (255 - alpha)) / 255)
    }
  }
  return { width, height, pixels }
}
