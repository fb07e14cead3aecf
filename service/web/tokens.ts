/** Access tokens (signed, short-lived) and refresh tokens (each works once). */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import { Refusal } from '../kit/refusal'
import type { State } from '../state'

export function createTokens(state: () => State) {
  // Made anew at each start, so access tokens signed before a restart no longer pass `check`.
  const secret = randomBytes(32)
  const refreshTokens = new Map<string, { clientId: string }>()
  /** Tokens of an earlier generation are refused. */
  let generation = 0

  const sign = (content: string) => createHmac('sha256', secret).update(content).digest('base64url')
  const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url')

  function accessToken(): string {
    const { store, userId, tokenLifetime } = state()
    // Token times are in seconds: issued at 1000 with a lifetime of 3600, a token has `exp` 4600.
    const iat = Math.floor(Date.now() / 1000)
    // Account and user joined by a colon; a user 7 without an account gives `0:7`.
    const sub = `${store.users.need(userId).account_id ?? 0}:${userId}`
    const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode({ sub, iat, exp: iat + tokenLifetime, generation })}`
    return `${content}.${sign(content)}`
  }

  return {
    // Each call adds a refresh token bound to this client. It has no expiry of its own and stays
    // until `spend` or `revoke` removes it.
    issue(clientId: string) {
      const refresh_token = randomBytes(32).toString('hex')
      refreshTokens.set(refresh_token, { clientId })
      return { token_type: 'Bearer', expires_in: state().tokenLifetime, access_token: accessToken(), refresh_token }
    },
    /** Whether this refresh token was good; it is no longer. */
    spend(token: string, clientId: string): boolean {
      // An unknown token yields undefined, which equals no client id, so it is simply not good.
      const isGood = refreshTokens.get(token)?.clientId === clientId
      refreshTokens.delete(token)
      return isGood
    },
    check(authorization: string | undefined) {
      const refusal = new Refusal(401, 'Please sign in again')
      // The first group keeps header and payload together, since the signature covers both with
      // the dot between them. Without a match the empty array leaves both names undefined.
      const [, content, signature] = /^Bearer ([\w-]+\.[\w-]+)\.([\w-]+)$/.exec(authorization ?? '') ?? []
      if (!content || !signature) throw refusal
      const [given, right] = [Buffer.from(signature), Buffer.from(sign(content))]
      // `timingSafeEqual` throws on buffers of different length, so the lengths are compared
      // first.
      if (given.length !== right.length || !timingSafeEqual(given, right)) throw refusal
      // Parsed only after the signature matched, so the content is what `accessToken` wrote.
      const claims = JSON.parse(Buffer.from(content.split('.')[1] ?? '', 'base64url').toString()) as {
        exp: number
        generation: number
      }
      // Seconds become milliseconds for the comparison; a token is already refused at the very
      // moment of `exp`.
      if (claims.exp * 1000 <= Date.now() || claims.generation !== generation) throw refusal
    },
    revoke() {
      // Access tokens are not stored, so raising the number is what ends them; refresh tokens are
      // stored and can just be dropped.
      generation += 1
      refreshTokens.clear()
    },
  }
}

export type Tokens = ReturnType<typeof createTokens>
