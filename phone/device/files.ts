import { existsSync, readFileSync } from 'node:fs'

/** The phone's files are real ones, in the journey's folder. */
export const pathOf = (uri: string) => decodeURIComponent(uri.replace('file://', ''))

/** A small PNG: every photograph, and every signature. */
export const PICTURE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAADAAAAAkCAYAAADPRbkKAAAARUlEQVR42u3PMQ0AIAwAsEnkRglKUIImbGwe4FrSowIa69zsLAQE' +
    'BAQEBAQEBAQEBAQEBAQEngJzj+xMQEBAQEBAQOBDAZRS208zm4vuAAAAAElFTkSuQmCC',
  'base64',
)

/** The text of a PDF as the sample service writes it; nothing for another file. */
export function readPdf(uri: string) {
  const content = existsSync(pathOf(uri)) ? readFileSync(pathOf(uri), 'latin1') : ''
  if (!content.startsWith('%PDF')) return undefined
  return Array.from(content.matchAll(/\((.*?)\) Tj/g), ([, text]) => text).join(' ')
}
