export const MIME_TYPES_BY_EXTENSION: ReadonlyMap<string, string> = new Map([
  ['doc', 'application/msword'],
  ['bin', 'application/octet-stream'],
  ['pdf', 'application/pdf'],
  ['xls', 'application/vnd.ms-excel'],
  ['ppt', 'application/vnd.ms-powerpoint'],
  ['pptx', 'application/vnd.openxmlformats-officedocument.presentationml.presentation'],
  ['xlsx', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  ['docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  ['xml', 'application/xml'],
  ['zip', 'application/zip'],
  ['mp3', 'audio/mpeg'],
  ['wav', 'audio/wav'],
  ['gif', 'image/gif'],
  ['jpeg', 'image/jpeg'],
  ['jpg', 'image/jpeg'],
  ['png', 'image/png'],
  ['css', 'text/css'],
  ['csv', 'text/csv'],
  ['html', 'text/html'],
  ['js', 'text/javascript'],
  ['txt', 'text/plain'],
  ['3gp', 'video/3gpp'],
  ['mpeg', 'video/mpeg'],
  ['qt', 'video/quicktime'],
  ['avi', 'video/x-msvideo'],
])

/** The text after the last "."; the whole name when it has none. */
export const getFileExtension = (name: string) => name.slice(name.lastIndexOf('.') + 1)

export const mimeTypeOf = (name: string) => MIME_TYPES_BY_EXTENSION.get(getFileExtension(name).toLowerCase()) ?? ''

/** They turn letters round: with one in its middle, "invfdp.exe" reads "invexe.pdf". */
const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g

/** For every name that comes from outside, before it is shown or judged. */
export const withoutDirectionMarks = (name: string) => name.replace(DIRECTION_MARKS, '')

/** The name goes first: each system has types of its own, such as Android's "text/comma-separated-values". */
export function labelOfPicked(picked: string, typeOfSystem = '') {
  const name = withoutDirectionMarks(picked)
  return { name, type: mimeTypeOf(name) || typeOfSystem }
}

/** "offer.pdf" is "offer" and ".pdf"; "Offer no. 12" has no extension. */
export function splitFileName(name: string): [stem: string, extension: string] {
  const extension = /\.[a-z\d]{1,8}$/i.exec(name)?.[0] ?? ''
  return [name.slice(0, name.length - extension.length), extension]
}

// What leaves a folder, and what a file system or an address refuses.
// oxlint-disable-next-line no-control-regex
const UNSAFE = /[\u0000-\u001f\u007f/\\:*?"<>|%#^`[\]{}]+/g
// File systems take 255 bytes, and a letter may need four.
const LONGEST_STEM = 60

/** A name from outside, made fit for one file that lies directly in a folder. */
export function safeFileName(name: string): string {
  const [stem, extension] = splitFileName(withoutDirectionMarks(name).replace(UNSAFE, '-').trim())
  const short = Array.from(stem.replace(/^[\s.-]+/, '')).slice(0, LONGEST_STEM)
  return `${short.join('').replace(/[\s.]+$/, '') || 'file'}${extension}`
}

/** The name itself, or else the first free one of "offer (1).pdf", "offer (2).pdf" … */
export async function freeFileName(name: string, isTaken: (name: string) => Promise<boolean>): Promise<string> {
  const [stem, extension] = splitFileName(name)
  let free = name
  for (let number = 1; await isTaken(free); number++) free = `${stem} (${number})${extension}`
  return free
}
