/**
 * Draws every picture of the app and writes `src/common/assets/images.ts`, the module screens take them from.
 * A picture is added or changed in the tables beside this script, never by hand in the assets folder.
 */
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { fileURLToPath } from 'node:url'
import { Resvg } from '@resvg/resvg-js'
import { encodeGif } from './pictures/gif.mjs'
import { groups } from './pictures/groups.mjs'
import { writeModule } from './pictures/module.mjs'
import { encodePng } from './pictures/png.mjs'

const assets = fileURLToPath(new URL('../src/common/assets/', import.meta.url))
/**
 * With the system's fonts left out, lettering comes from the file in the assets and looks alike on
 * different machines.
 */
const fonts = {
  loadSystemFonts: false,
  fontFiles: [path.join(assets, 'fonts/InterUI-Bold.ttf')],
  defaultFontFamily: 'Inter',
}

/**
 * Full paths of the pictures of this run. The clean-up further down deletes what is not in here.
 */
const written = new Set()

/**
 * Notes the path even when the bytes are the same and nothing is written; otherwise the clean-up
 * would take an unchanged picture for a leftover.
 */
function write(file, data) {
  const place = path.join(assets, 'images', file)
  written.add(place)
  mkdirSync(path.dirname(place), { recursive: true })
  if (!read(place)?.equals(data)) writeFileSync(place, data)
}

/**
 * A file that cannot be read gives undefined, which `write` takes as different from the new data
 * and so writes it.
 */
function read(file) {
  try {
    return readFileSync(file)
  } catch {
    return undefined
  }
}

function render(svg, width) {
  const image = new Resvg(svg, { font: fonts, fitTo: { mode: 'width', value: width } }).render()
  return { width: image.width, height: image.height, pixels: straighten(image.pixels) }
}

/** The renderer multiplies colours by their alpha; PNG files hold them plain. */
function straighten(pixels) {
  for (let i = 0; i < pixels.length; i += 4) {
    const alpha = pixels[i + 3]
    // A colour of 64 at alpha 128 becomes 64 * 255 / 128, rounded to 128. Alpha 0 is skipped, as
    // it would divide by zero, and 255 would change nothing.
    if (alpha > 0 && alpha < 255)
      for (let k = i; k < i + 3; k++) pixels[k] = Math.min(255, Math.round((pixels[k] * 255) / alpha))
  }
  return pixels
}

/**
 * The size of the first frame is taken for the whole animation, so the frames of one picture must
 * share their proportions. `delay` and `once` reach the encoder through `play`.
 */
function draw({ width, svg, frames, ...play }, scale) {
  if (!frames) return encodePng(render(svg, width * scale))
  const drawn = frames.map((frame) => render(frame, width * scale))
  return encodeGif({ ...play, width: drawn[0].width, height: drawn[0].height, frames: drawn })
}

for (const { folder, pictures } of groups)
  for (const picture of pictures)
    for (const scale of picture.scales ?? [1, 2, 3]) {
      const density = scale > 1 ? `@${scale}x` : ''
      write(`${folder}/${picture.name}${density}.${picture.frames ? 'gif' : 'png'}`, draw(picture, scale))
    }

// Must wait until all groups are written: two of them share the folder `logos`, and cleaning up
// after the first would delete pictures of the second.
for (const entry of readdirSync(path.join(assets, 'images'), { recursive: true, withFileTypes: true })) {
  const place = path.join(entry.parentPath, entry.name)
  if (entry.isFile() && !written.has(place)) rmSync(place)
}

writeFileSync(path.join(assets, 'images.ts'), writeModule(groups))
console.log(`${written.size} pictures drawn`)
