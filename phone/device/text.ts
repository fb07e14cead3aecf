import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { type Font, parse } from 'opentype.js'
import { isInput, type Props, textOfNode, type View } from './views'

/** Measures and wraps text with the glyph widths of the app's own fonts. No kerning, no fallback font. */

const FOLDER = path.join(__dirname, '../../src/common/assets/fonts')
const PLAIN = 'InterUI-Regular'

/** A phone knows a font under its file's name. */
export const fontFamilies = () => readdirSync(FOLDER).map((file) => path.parse(file).name)

const fonts = new Map<string, Font>()

function fontOf(family = PLAIN): Font {
  if (!fonts.has(family)) {
    const file = path.join(FOLDER, `${fontFamilies().includes(family) ? family : PLAIN}.ttf`)
    fonts.set(family, parse(new Uint8Array(readFileSync(file)).buffer))
  }
  return fonts.get(family)!
}

export const lineHeightOf = ({ lineHeight, fontSize = 14 }: Props) => lineHeight ?? fontSize * 1.21

function widthOf(text: string, { fontFamily, fontSize = 14, letterSpacing = 0 }: Props) {
  const font = fontOf(fontFamily)
  let units = 0
  for (const character of text) units += font.charToGlyph(character).advanceWidth ?? 0
  return (units / font.unitsPerEm) * fontSize + letterSpacing * text.length
}

function wrap(paragraph: string, props: Props, room: number) {
  const isTooWide = (line: string) => widthOf(line.trimEnd(), props) > room + 0.5
  const lines: string[] = []
  let line = ''
  for (const word of paragraph.split(/(?<= )/)) {
    if (line && isTooWide(line + word)) {
      lines.push(line)
      line = ''
    }
    line += word
    // A word that is longer than a line is broken.
    while (line.length > 1 && isTooWide(line)) {
      let end = line.length - 1
      while (end > 1 && isTooWide(line.slice(0, end))) end--
      lines.push(line.slice(0, end))
      line = line.slice(end)
    }
  }
  return [...lines, line]
}

/** The lines that a text or a field shows in so much room, and the size that they take. */
export function measureText(view: View, room: number) {
  const { props } = view
  const text = isInput(view) ? props.text || props.placeholder || ' ' : textOfNode(view.node)
  const paragraphs = (props.textTransform === 'uppercase' ? text.toUpperCase() : text).split('\n')
  const all = paragraphs.flatMap((paragraph) => wrap(paragraph, props, room))
  const lines = all.slice(0, isInput(view) && !props.multiline ? 1 : props.numberOfLines || Infinity)
  const width = all.length > paragraphs.length ? room : Math.max(...lines.map((line) => widthOf(line, props)))
  return { lines, width: Math.ceil(width), height: Math.ceil(lines.length * lineHeightOf(props)) }
}
