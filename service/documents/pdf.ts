/** A small writer of PDF files: headings, facts, tables and pictures on A4 pages, in Helvetica. */
import { deflateSync } from 'node:zlib'

/**
 * Measured in points. A PDF counts its height from the bottom of the page, so moving down means
 * making y smaller.
 */
const [width, height, margin] = [595, 842, 56]
/**
 * Red, green and blue from 0 to 1, as the rg operator of a PDF wants them.
 */
const mint = '0 0.5 0.5'
const dark = '0.17 0.22 0.26'

/** Helvetica knows Western letters only: others lose their accents, and what is left becomes a question mark. */
const special: Record<string, string> = {
  '€': '\x80',
  '…': '\x85',
  '–': '\x96',
  '—': '\x97',
  '‘': '\x91',
  '’': '\x92',
  '“': '\x93',
  '”': '\x94',
  '•': '\x95',
  ł: 'l',
  Ł: 'L',
  ı: 'i',
  đ: 'd',
  Đ: 'D',
}

/**
 * Gives exactly one character below 256 for each letter, which the latin1 buffers further down
 * need in order to write one byte per character. Composing first turns an e with a separate accent
 * into a single é, which can stay.
 */
const western = (text: string) =>
  Array.from(text.normalize('NFC'), (letter) => {
    if (letter.charCodeAt(0) < 256 && letter.length === 1) return letter
    // The table goes first, for signs that have no accent to remove. Otherwise ř splits into r and
    // its accent and becomes r, while Ω stays too high and becomes a question mark.
    const plain = special[letter] ?? letter.normalize('NFD').replace(/\p{M}/gu, '')
    return plain.length === 1 && plain.charCodeAt(0) < 256 ? plain : '?'
  }).join('')

/**
 * Brackets enclose a text in a PDF, so those inside it, and the backslash, get a backslash in
 * front.
 */
const literal = (text: string) => `(${western(text).replace(/[\\()]/g, '\\$&')})`

// Good enough to break lines and to align numbers: the real widths of digits, and an average for the rest.
const widthOf = (text: string, size: number) =>
  Array.from(text).reduce(
    (sum, letter) =>
      sum +
      (/[il.,:;'|!() ]/.test(letter) ? 0.28 : /[mwMW@]/.test(letter) ? 0.86 : /[A-Z]/.test(letter) ? 0.69 : 0.556),
    0,
  ) * size

/**
 * Breaks between words only. A word wider than the space gets a line of its own and sticks out,
 * and the test for a filled line avoids an empty line before it. An empty paragraph still gives
 * one empty line, so a line break at the start of a text makes a gap.
 */
function wrap(text: string, size: number, space: number): string[] {
  const lines: string[] = []
  for (const paragraph of text.split('\n')) {
    let line = ''
    for (const word of paragraph.split(' ')) {
      const longer = line ? `${line} ${word}` : word
      if (line && widthOf(longer, size) > space) {
        lines.push(line)
        line = word
      } else line = longer
    }
    lines.push(line)
  }
  return lines
}

/**
 * The pixels hold three bytes each, row after row without padding, as the image object in bytes
 * declares them: 10 by 10 takes 300 bytes.
 */
export interface Picture {
  width: number
  height: number
  /** Red, green and blue of each pixel. */
  pixels: Buffer
}

/**
 * Writes from top to bottom: each method draws at y, lowers it and returns the object, so calls
 * can be chained. Pages collect drawing commands as text, and bytes turns them into a file at the
 * end.
 */
export class Pdf {
  /**
   * There is a page from the start, so the last page always exists when something is drawn.
   */
  private readonly pages: string[][] = [[]]
  private readonly pictures: Picture[] = []
  private y = height - margin

  constructor(private readonly title: string) {
    this.draw('Brevano', margin, 10, true, mint)
    this.y -= 30
    for (const line of wrap(title, 22, width - 2 * margin)) {
      this.draw(line, margin, 22, true)
      this.y -= 28
    }
    this.y -= 6
  }

  /**
   * Draws on the current line and leaves y alone, so several texts can share a line. The caller
   * makes room with need beforehand and lowers y afterwards.
   */
  private draw(text: string, x: number, size: number, bold = false, color = dark) {
    this.pages
      .at(-1)
      ?.push(
        `BT ${color} rg /F${bold ? 2 : 1} ${size} Tf ${x.toFixed(1)} ${this.y.toFixed(1)} Td ${literal(text)} Tj ET`,
      )
  }

  /**
   * Starts a new page when the space would reach the bottom margin: at y 70, 15 more leaves 55,
   * which is below 56. Something taller than a page still begins at the top and runs over the
   * margin, so callers ask for small pieces.
   */
  private need(space: number) {
    if (this.y - space > margin) return
    this.pages.push([])
    this.y = height - margin
  }

  /**
   * Asks for 60 although it uses 34, so that a heading does not end up alone at the foot of a
   * page.
   */
  heading(text: string) {
    this.need(60)
    this.y -= 14
    this.draw(text, margin, 13, true, mint)
    this.y -= 20
    return this
  }

  text(text: string | null | undefined) {
    // Room is asked for line by line, so a long text can continue on the next page.
    for (const line of text ? wrap(text, 10, width - 2 * margin) : []) {
      this.need(15)
      this.draw(line, margin, 10)
      this.y -= 15
    }
    return this
  }

  /** Labels with their values; a fact without a value is left out. */
  facts(facts: [string, string | null | undefined][]) {
    for (const [label, value] of facts) {
      if (!value) continue
      const lines = wrap(value, 10, width - 2 * margin - 130)
      // Asks for the whole value at once, which keeps a label and its lines on the same page.
      this.need(lines.length * 15)
      this.draw(label, margin, 10, true)
      for (const line of lines) {
        this.draw(line, margin + 130, 10)
        this.y -= 15
      }
    }
    return this
  }

  /** The first column takes the space that is left; the others are aligned to the right. */
  table(head: string[], rows: string[][]) {
    // With four columns, 595 - 112 - 3 × 84 leaves 231 for the first one. The head sets the number
    // of columns for every row.
    const column = 84
    const first = width - 2 * margin - column * (head.length - 1)
    for (const [index, row] of [head, ...rows].entries()) {
      // Only the first cell is wrapped, so the others have to fit in their 84 points. They are
      // drawn before the loop lowers y and so stand beside its first line.
      const lines = wrap(row[0] ?? '', 10, first - 8)
      this.need(lines.length * 14 + 6)
      for (const [place, cell] of row.slice(1).entries())
        this.draw(cell, margin + first + (place + 1) * column - widthOf(cell, 10), 10, index === 0)
      for (const line of lines) {
        this.draw(line, margin, 10, index === 0)
        this.y -= 14
      }
      // By now y is 14 below the last line of text, so adding 8 puts the rule 6 under it.
      this.pages.at(-1)?.push(`0.85 0.88 0.9 RG 0.5 w ${margin} ${this.y + 8} m ${width - margin} ${this.y + 8} l S`)
      this.y -= 6
    }
    return this
  }

  picture(picture: Picture, space: number) {
    // Fits the picture into the given width and a height of 140 without distorting it: 480 by 140
    // in a space of 240 becomes 240 by 70. Smaller pictures are enlarged.
    const scale = Math.min(space / picture.width, 140 / picture.height)
    this.need(picture.height * scale + 10)
    // A PDF places an image by its lower left corner, so y goes down by the height before the
    // drawing and not after it.
    this.y -= picture.height * scale
    // Added before its name is written, because the length gives the number: the first picture is
    // P1, the same name that bytes gives it.
    this.pictures.push(picture)
    this.pages
      .at(-1)
      ?.push(
        `q ${(picture.width * scale).toFixed(1)} 0 0 ${(picture.height * scale).toFixed(1)} ${margin} ${this.y.toFixed(1)} cm /P${this.pictures.length} Do Q`,
      )
    this.y -= 14
    return this
  }

  bytes(): Buffer {
    const objects: Buffer[] = []
    // Returns the number of the object, which is its place in the list counted from 1, so the
    // order of the calls fixes the references. The length goes in before the first >>, so a
    // dictionary that comes with a stream must not contain another one.
    const add = (text: string, stream?: Buffer) => {
      const parts = stream
        ? [
            Buffer.from(`${text.replace('>>', ` /Length ${stream.length} >>`)}\nstream\n`, 'latin1'),
            stream,
            Buffer.from('\nendstream'),
          ]
        : [Buffer.from(text, 'latin1')]
      objects.push(Buffer.concat(parts))
      return objects.length
    }
    const pagesId = 2
    // Must stay the first object, because the trailer names number 1 as the root.
    add(`<< /Type /Catalog /Pages ${pagesId} 0 R >>`)
    // Keeps number 2 free. The pages must name their parent before the parent can list them, so it
    // is filled in once their numbers are known.
    add('')
    const font = (name: string) =>
      add(`<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`)
    const fonts = `/F1 ${font('Helvetica')} 0 R /F2 ${font('Helvetica-Bold')} 0 R`
    const pictures = this.pictures.map(({ width: w, height: h, pixels }, index) => {
      const id = add(
        `<< /Type /XObject /Subtype /Image /Width ${w} /Height ${h} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /FlateDecode >>`,
        deflateSync(pixels),
      )
      return `/P${index + 1} ${id} 0 R`
    })
    // Each page takes two objects, its commands and then the page itself. All pages share the same
    // fonts and pictures, so a picture is stored once.
    const pageIds = this.pages.map((lines) => {
      const content = add('<< >>', Buffer.from(lines.join('\n'), 'latin1'))
      return add(
        `<< /Type /Page /Parent ${pagesId} 0 R /MediaBox [0 0 ${width} ${height}] /Contents ${content} 0 R ` +
          `/Resources << /Font << ${fonts} >> /XObject << ${pictures.join(' ')} >> >> >>`,
      )
    })
    objects[pagesId - 1] = Buffer.from(
      `<< /Type /Pages /Count ${pageIds.length} /Kids [${pageIds.map((id) => `${id} 0 R`).join(' ')}] >>`,
    )
    const info = add(`<< /Title ${literal(this.title)} /Producer (Brevano) >>`)

    // The four high bytes in the second line mark the file as binary for programs that pass it on;
    // latin1 keeps them at one byte each.
    const parts = [Buffer.from('%PDF-1.4\n%\xe2\xe3\xcf\xd3\n', 'latin1')]
    let length = parts[0]?.length ?? 0
    // Notes where each object starts, counted in bytes. An entry in the table must be exactly 20
    // bytes long, hence the padding to ten digits and the space before the line break.
    const offsets = objects.map((object, index) => {
      const offset = length
      const part = Buffer.concat([Buffer.from(`${index + 1} 0 obj\n`), object, Buffer.from('\nendobj\n')])
      parts.push(part)
      length += part.length
      return `${String(offset).padStart(10, '0')} 00000 n \n`
    })
    // One more than the objects, for the free entry 0 that opens the table.
    const size = objects.length + 1
    // After the loop above, length is the place where this table begins, which a reader looks for
    // under startxref.
    parts.push(
      Buffer.from(
        `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join('')}trailer\n<< /Size ${size} /Root 1 0 R /Info ${info} 0 R >>\nstartxref\n${length}\n%%EOF\n`,
      ),
    )
    return Buffer.concat(parts)
  }
}
