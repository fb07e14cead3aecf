import { logout } from '@/core/session/actions'
import { ACCESS_TOKEN, readClaims, REFRESH_TOKEN } from '@/core/session/tokens'
import { dispatch } from '@/core/store'
import { inTurnWithOtherPages, restartOtherPages } from '@/platform/otherPages'
import { readSecret, removeSecret, writeSecret } from '@/platform/secureStore'
import { settings } from '@/platform/settings'
import { authorize } from '@/platform/signIn'

/**
 * The session: who is signed in, proved by two tokens on the device. The access token is answered from memory while it
 * is good; one refresh at a time renews both for everybody who waits.
 *
 * What a session has under way belongs to it: a refresh that comes back after the session has ended writes nothing.
 */
export interface Tokens {
  accessToken?: string
  refreshToken?: string
}

interface Session {
  token?: string
  /** Seconds since the epoch. */
  expiresAt?: number
  refresh?: Promise<string>
  /** Every access token that this session has given out. */
  readonly given: Set<string>
}

const newSession = (): Session => ({ given: new Set() })

let session = newSession()
let subject: string | undefined

/** The session can't be renewed, now or later: only a new login helps. */
export class SessionRefused extends Error {}

const tokenEndpoint = () => `${settings.webApplicationOrigin}/oauth2/access_token`

/** Shows the sign-in page. Gives the tokens and stores nothing. */
export const login = (): Promise<Tokens> =>
  authorize({
    authorizationEndpoint: `${settings.webApplicationOrigin}/oauth2/authorize`,
    tokenEndpoint: tokenEndpoint(),
    clientId: settings.oauthClientId,
    parameters: { prompt: 'login' },
  })

/** Whether this token is known to name the account and user of the last one in this process, whose session may have ended. */
export const isOfFormerUser = ({ accessToken }: Tokens): boolean =>
  accessToken !== undefined && subject !== undefined && readClaims(accessToken).sub === subject

const isGood = (expiresAt: number | undefined) => expiresAt !== undefined && expiresAt > Date.now() / 1000

const goodToken = (owner: Session) => (isGood(owner.expiresAt) ? owner.token : undefined)

function remember(owner: Session, token: string, { isNew = false } = {}): string {
  const { exp, sub } = readClaims(token)
  if (owner !== session) throw new Error('The session has ended')
  owner.token = token
  // A new token that has run out already means that this clock is wrong. The service will tell when the token is no good.
  owner.expiresAt = isNew && !isGood(exp) ? Infinity : exp
  owner.given.add(token)
  subject = sub
  return token
}

// Writing tokens, removing and finding them take turns: nothing that was being written outlives a logout, and nobody finds
// a token that is being removed.
let lastTurn: Promise<unknown> = Promise.resolve()

function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const turn = lastTurn.then(work)
  lastTurn = turn.catch(() => {})
  return turn
}

const store = (owner: Session, tokens: [key: string, token: string][]) =>
  inTurn(async () => {
    if (owner !== session) throw new Error('The session has ended')
    for (const [key, token] of tokens) await writeSecret(key, token)
  })

/** A new session with the tokens of a login. One that was there before has ended. */
export async function startSession({ accessToken, refreshToken }: Tokens): Promise<void> {
  if (!accessToken) throw new Error('The sign-in gave no access token')
  const owner = (session = newSession())
  const tokens: [string, string][] = [[ACCESS_TOKEN, accessToken]]
  if (refreshToken) tokens.unshift([REFRESH_TOKEN, refreshToken])
  // One that is left of a former session would renew this one in the wrong name.
  else await inTurn(() => removeSecret(REFRESH_TOKEN))
  await store(owner, tokens)
  remember(owner, accessToken, { isNew: true })
  restartOtherPages()
}

/** Forgets the session: in memory at once, then on the device. */
export async function endSession(): Promise<void> {
  session = newSession()
  await inTurn(async () => {
    // A key that can't be removed must not keep the other one.
    const removals = await Promise.allSettled([removeSecret(REFRESH_TOKEN), removeSecret(ACCESS_TOKEN)])
    restartOtherPages()
    for (const removal of removals) if (removal.status === 'rejected') throw removal.reason
  })
}

interface TokenReply {
  access_token?: string
  refresh_token?: string
  error?: unknown
  errors?: unknown
}

/** The words in which OAuth refuses a token request (RFC 6749, 5.2). */
const oauthRefusals: readonly unknown[] = [
  ...['invalid_request', 'invalid_client', 'invalid_grant', 'invalid_scope'],
  ...['unauthorized_client', 'unsupported_grant_type', 'access_denied'],
]

async function requestTokens(refreshToken: string) {
  const reply = await fetch(tokenEndpoint(), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({
      grant_type: 'refresh_token',
      refresh_token: refreshToken,
      client_id: settings.oauthClientId,
    }),
    signal: AbortSignal.timeout(30_000),
  })
  const { access_token, refresh_token, error, errors } = (await reply.json()) as TokenReply
  // A proxy or a firewall refuses with the same statuses, but not in the service's words.
  if ([400, 401, 403].includes(reply.status) && (oauthRefusals.includes(error) || Array.isArray(errors)))
    throw new SessionRefused('The service refused to renew the session')
  if (!reply.ok || !access_token || !refresh_token) throw new Error(`The session was not renewed (${reply.status})`)
  return { access_token, refresh_token }
}

/** Renews both tokens with one request, however many ask for it meanwhile. Gives the new access token, or throws. */
function refreshAccessToken(owner: Session): Promise<string> {
  // A refresh token works once: a page that sends the one of another is refused.
  const refresh = async () => {
    const refreshToken = await readSecret(REFRESH_TOKEN)
    if (!refreshToken) throw new SessionRefused('There is nothing to renew the session with')
    const { access_token, refresh_token } = await requestTokens(refreshToken)
    await store(owner, [
      [ACCESS_TOKEN, access_token],
      [REFRESH_TOKEN, refresh_token],
    ])
    return remember(owner, access_token, { isNew: true })
  }
  owner.refresh ??= inTurnWithOtherPages(refresh).finally(() => {
    owner.refresh = undefined
  })
  return owner.refresh
}

/** Null when it fails. A refusal ends the session, which opens the login screen; a lost connection does not. */
async function renew(owner: Session): Promise<string | null> {
  try {
    return await refreshAccessToken(owner)
  } catch (error) {
    if (error instanceof SessionRefused && owner === session) {
      // Others who waited for the same refresh find the session ended.
      session = newSession()
      dispatch(logout())
    }
    return null
  }
}

/** The session of the last time, renewed whatever its access token says. False when there is none, or none to be had. */
export async function restoreSession(): Promise<boolean> {
  const owner = session
  try {
    const refreshToken = await inTurn(() => readSecret(REFRESH_TOKEN))
    if (!refreshToken || !(await readSecret(ACCESS_TOKEN))) return false
    await refreshAccessToken(owner)
    return true
  } catch (error) {
    if (error instanceof SessionRefused && owner === session) await endSession().catch(() => {})
    return false
  }
}

/** A good access token, or null. From memory while it lasts; it never throws. */
export async function getAccessToken(): Promise<string | null> {
  const owner = session
  const known = goodToken(owner)
  if (known) return known
  try {
    const stored = await inTurn(() => readSecret(ACCESS_TOKEN))
    if (!stored) return null
    // Somebody else may have renewed it while this one was read.
    return goodToken(owner) ?? (isGood(readClaims(stored).exp) ? remember(owner, stored) : await renew(owner))
  } catch {
    return null
  }
}

/**
 * For a call whose token the service has refused: another access token, or null. Calls that were under way with the same
 * token share one refresh, also those that hear of it later. A call of a session that has ended gets none: it must not go
 * out again in the name of whoever is signed in now.
 */
export async function refreshSession(refusedToken: string | null): Promise<string | null> {
  const owner = session
  if (refusedToken === null || !owner.given.has(refusedToken)) return null
  const isRenewed = owner.token !== refusedToken && !owner.refresh
  return (isRenewed && goodToken(owner)) || renew(owner)
}
