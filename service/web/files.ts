/** Raw files: addresses that are good for one file and a limited time, and the bytes behind them. */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import type { FastifyInstance } from 'fastify'
import { documents, isDocument } from '../documents/documents'
import { Pdf } from '../documents/pdf'
import { drawAvatar, drawPicture } from '../documents/pictures'
import { remember } from '../groups/history'
import { Refusal } from '../kit/refusal'
import { dateTimeText } from '../kit/schema'
import type { State } from '../state'
import { bodyOf } from './body'

/**
 * Makes signed addresses for files, and sends or takes the bytes behind them. The maker and the
 * check share a random secret held in memory, so addresses stop working when the service restarts.
 * Both routes check the address first. A download then goes through load, which chooses by the
 * first part of the path between drawn pictures, stored files and documents; an upload turns an
 * entry of uploads into a stored file.
 */
const hour = 60 * 60 * 1000
export const maximalFileSize = 25 * 1024 * 1024

export type Addresses = ReturnType<typeof createAddresses>

export function createAddresses() {
  const secret = randomBytes(32)
  // The line breaks keep the values apart: without them, "a" with "bc" would be signed like "ab"
  // with "c".
  const sign = (what: string, id: string, until: number) =>
    createHmac('sha256', secret).update(`${what}\n${id}\n${until}`).digest('base64url')
  return {
    // At 10:20 the address is good until 12:00, and it stays the same from 10:00 until just before
    // 11:00. An address therefore lasts more than one hour and at most two.
    maker: (origin: string) => (what: string, id: string, name: string) => {
      // Whole hours keep a picture's address the same for a while, so that clients can cache it.
      const until = (Math.floor(Date.now() / hour) + 2) * hour
      // Half of a surrogate pair in a name would make encodeURIComponent throw, so it is replaced
      // first.
      const path = [what, id, name.toWellFormed()].map(encodeURIComponent).join('/')
      return `${origin}/files/${path}?until=${until}&key=${sign(what, id, until)}`
    },
    check(what: string, id: string, { until = '', key = '' }: { until?: string; key?: string }) {
      // The signature is computed again from the time in the address, so a changed time no longer
      // fits its key.
      const [given, right] = [Buffer.from(key), Buffer.from(sign(what, id, Number(until)))]
      // The lengths are compared first because timingSafeEqual throws when they differ.
      const isGood = given.length === right.length && timingSafeEqual(given, right) && Number(until) > Date.now()
      if (!isGood) throw new Refusal(403, 'This address is no longer good')
    },
  }
}

/** Files of the sample data have no bytes of their own: they are made when somebody opens them. */
async function sampleBytes(name: string, type: string): Promise<Buffer> {
  if (type === 'image/png') return drawPicture(name)
  if (type === 'application/pdf') return new Pdf(name.replace(/\.pdf$/, '')).text('A sample document.').bytes()
  if (type === 'text/csv') return Buffer.from('Roof side;Length;Width\nSouth;8.40;5.20\nWest;6.10;5.20\n')
  return Buffer.from(`${name}\n\nTwo people needed on the roof, one at the meter cupboard.\n`)
}

async function load(state: State, what: string, id: string): Promise<{ bytes: Buffer; type: string }> {
  // Bytes from an upload win over drawn or sample content for pictures and files.
  const known = state.bytes.get(id)
  if (what === 'avatars') return { bytes: await drawAvatar(Number(id)), type: 'image/png' }
  if (what === 'pictures') return { bytes: known ?? (await drawPicture(id)), type: pictureType(known) }
  if (what === 'files') {
    const { name, mime_type: type } = state.store.files.need(id)
    return { bytes: known ?? (await sampleBytes(name, type)), type }
  }
  if (isDocument(what)) return { bytes: documents[what](id, state), type: 'application/pdf' }
  throw new Refusal(404, 'There is no such file')
}

/**
 * A JPEG starts with the byte 0xff and a PNG does not. Without stored bytes the picture is drawn,
 * and that is a PNG.
 */
const pictureType = (bytes: Buffer | undefined) => (bytes?.[0] === 0xff ? 'image/jpeg' : 'image/png')

interface Address {
  Params: { what: string; id: string; name: string }
  Querystring: { until?: string; key?: string }
}

export function fileRoutes(app: FastifyInstance, state: () => State, addresses: Addresses) {
  app.get<Address>('/files/:what/:id/:name', async (request, reply) => {
    const { what, id, name } = request.params
    addresses.check(what, id, request.query)
    const { bytes, type } = await load(state(), what, id)
    // The encoded form of the file name allows letters that a plain header cannot carry, and
    // nosniff holds the browser to the type given here. Private keeps the file out of shared
    // caches.
    return reply
      .type(type)
      .header('cache-control', 'private, max-age=600')
      .header('content-disposition', `inline; filename*=UTF-8''${encodeURIComponent(name)}`)
      .header('x-content-type-options', 'nosniff')
      .send(bytes)
  })

  app.post<Address>('/files/:what/:id/:name', (request) => {
    const { what, id } = request.params
    addresses.check(what, id, request.query)
    const { uploads, bytes, store } = state()
    // An entry in uploads stands for a file that is announced but has not arrived. Other kinds of
    // address take no uploads and get the same 410.
    const file = what === 'uploads' ? uploads.get(id) : undefined
    if (!file) throw new Refusal(410, 'This address has taken its file already')
    const content = bodyOf(request).bytes
    if (content.length === 0) throw new Refusal(400, 'The file is empty')
    // Removed only after the checks, so an empty upload can be tried again at the same address.
    // From here on a second one gets 410.
    uploads.delete(id)
    bytes.set(id, content)
    store.files.put({ ...file, updated_at: dateTimeText(Date.now()) })
    remember(store, file.subject, { type: 'file', title: file.name })
    return {}
  })
}
