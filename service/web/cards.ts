/** The reader of business cards. It finds the same person on every photo: somebody close to a contact that exists. */
import type { FastifyInstance } from 'fastify'
import { Refusal } from '../kit/refusal'
import type { State } from '../state'
import { bodyOf } from './body'

/**
 * Answers an uploaded photo with contact data without looking at the picture: only the form around
 * it is checked. The route splits the body into parts, demands a single JPEG in the field
 * businessCard, and then searches the store for a contact with both names and a company. That
 * contact supplies the name, email and company; fixed values supply the rest, and stand in when no
 * contact fits.
 */
interface Part {
  name?: string
  fileName?: string
  type?: string
  size: number
}

function partsOf(bytes: Buffer, type: string): Part[] {
  const boundary = /boundary="?([^";]+)"?/.exec(type)?.[1]
  if (!type.startsWith('multipart/form-data') || !boundary)
    throw new Refusal(400, 'The photo must come in a multipart form')
  // Latin1 turns each byte into one character, so lengths count bytes. The slice drops what
  // precedes the first boundary and the closing dashes after the last.
  return bytes
    .toString('latin1')
    .split(`--${boundary}`)
    .slice(1, -1)
    .map((part) => {
      // The content is joined again because the photo's bytes may themselves hold a blank line.
      // The 2 is the line break before the next boundary: 7 characters after the head mean a file
      // of 5 bytes. A part without a blank line gets -2 and is refused below.
      const [head = '', ...content] = part.split('\r\n\r\n')
      return {
        name: /[; ]name="([^"]*)"/i.exec(head)?.[1],
        fileName: /filename="([^"]*)"/i.exec(head)?.[1],
        type: /content-type: *([^\r\n;]+)/i.exec(head)?.[1],
        size: content.join('\r\n\r\n').length - 2,
      }
    })
}

export function cardRoutes(app: FastifyInstance, state: () => State) {
  app.post('/businessCards.upload', (request) => {
    const parts = partsOf(bodyOf(request).bytes, request.headers['content-type'] ?? '')
    const [photo] = parts
    if (parts.length !== 1 || photo?.name !== 'businessCard')
      throw new Refusal(400, 'The form must hold one field businessCard')
    if (photo.type !== 'image/jpeg' || photo.size <= 0)
      throw new Refusal(400, 'The photo must be of the type image/jpeg')
    const { store } = state()
    const known = store.contacts
      .all()
      .find(({ first_name, last_name, companies }) => first_name && last_name && companies.length > 0)
    const company = store.companies.get(known?.companies[0]?.company.id)
    const person = { first_name: known?.first_name ?? 'Liesbeth', last_name: known?.last_name ?? 'Vermeulen' }
    const sure = {
      ...{ first_name: false, last_name: false, email: false, phone: false, fax: false, website: false },
      company: false,
    }
    return {
      data: {
        contact: {
          ...person,
          telephones: [
            { type: 'phone', number: '+32 9 555 01 42' },
            { type: 'mobile', number: '+32 470 55 01 42' },
          ],
          emails: [{ type: 'primary', email: known?.emails[0]?.email ?? 'liesbeth@example.com' }],
          website: 'https://www.example.com',
        },
        meta: {
          company: company?.name ?? 'Vermeulen & Zonen',
          job_position: 'Purchaser',
          suspicious_fields: { ...sure, mobile: true, job_position: true },
        },
      },
    }
  })
}
