/** The feature-flag service: which features the account of a user has. */
import type { FastifyInstance } from 'fastify'
import { Refusal } from '../kit/refusal'
import { number, object, open, read, text } from '../kit/schema'
import type { State } from '../state'

/**
 * Answers with the current flags, each wrapped in an object with its value. The user comes in the
 * path as encoded JSON, and is decoded and checked only to refuse malformed requests: the flags do
 * not depend on who asks.
 */
const flagUser = object({ key: text, custom: open({ account_id: number, mobile_app_version_code: number }) })

function decode(encoded: string): unknown {
  try {
    return JSON.parse(Buffer.from(encoded, 'base64url').toString('utf8'))
  } catch {
    throw new Refusal(400, 'The user must be JSON, encoded as base64url')
  }
}

export function flagRoutes(app: FastifyInstance, state: () => State) {
  app.get<{ Params: { user: string } }>('/sdk/evalx/:key/users/:user', (request) => {
    // Checked first because Buffer skips signs that are not base64 instead of failing.
    if (!/^[\w-]+$/.test(request.params.user))
      throw new Refusal(400, 'The user must be encoded as base64url without padding')
    read(flagUser, decode(request.params.user), { status: 400 })
    return Object.fromEntries(Object.entries(state().flags).map(([key, value]) => [key, { value }]))
  })
}
