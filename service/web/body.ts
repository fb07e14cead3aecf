/** Bodies as they arrive: the bytes, and what they say when they are JSON or a form. */
import type { FastifyInstance, FastifyRequest } from 'fastify'
import { Refusal } from '../kit/refusal'

export interface Body {
  bytes: Buffer
  /** JSON or form values; text that is neither; null for other bytes. */
  value: unknown
  isJson: boolean
}

const nothing: Body = { bytes: Buffer.alloc(0), value: null, isJson: true }

function decode(bytes: Buffer, type: string): Body {
  if (bytes.length === 0) return nothing
  if (/^(multipart\/|image\/|application\/octet-stream)/.test(type)) return { bytes, value: null, isJson: false }
  const text = bytes.toString('utf8')
  if (type.startsWith('application/x-www-form-urlencoded'))
    return { bytes, value: Object.fromEntries(new URLSearchParams(text)), isJson: false }
  try {
    return { bytes, value: JSON.parse(text), isJson: true }
  } catch {
    return { bytes, value: text, isJson: false }
  }
}

export function readBodies(app: FastifyInstance) {
  app.removeAllContentTypeParsers()
  app.addContentTypeParser('*', { parseAs: 'buffer' }, (request, bytes, done) =>
    done(null, decode(bytes as Buffer, request.headers['content-type'] ?? '')),
  )
}

export const bodyOf = (request: FastifyRequest) => (request.body as Body | undefined) ?? nothing

/** The JSON that was sent; a call without fields may come without a body. */
export function jsonOf(request: FastifyRequest): unknown {
  const { value, isJson } = bodyOf(request)
  if (!isJson) throw new Refusal(400, 'The request must be JSON')
  return value ?? {}
}
