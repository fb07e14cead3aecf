import { sessionEnded, sessionResumed } from '@/core/session/actions'
import { ACCESS_TOKEN, readClaims, REFRESH_TOKEN } from '@/core/session/tokens'
import { dispatch } from '@/core/store'
import { inTurnWithOtherPages, onOtherPagesChange, restartPage, tellOtherPages } from '@/platform/otherPages'
import { readSecret, removeSecret, writeSecret } from '@/platform/secureStore'
import { settings } from '@/platform/settings'
import { authorize } from '@/platform/signIn'

/**
 * The session: who is signed in, proved by two tokens on the device. The access token is answered from memory while it
 * is good; one refresh at a time renews both for everybody who waits.
 *
 * The service may refuse to renew it, as after a refresh whose answer was lost. Then whoever needs a token waits until
 * the same user has signed in again, and goes on. What a session has under way belongs to it, and gets no token after a
 * logout. A refresh only puts new tokens in the place of the one that they were had for: after a logout, also in another
 * page of the browser, that is gone, and a late refresh can't sign in again.
 */
export interface Tokens {
  accessToken?: string
  refreshToken?: string
}

interface Session {
  /** The account and the user, as the tokens name them. */
  subject?: string
  token?: string
  /** Seconds since the epoch. */
  expiresAt?: number
  refresh?: Promise<string>
  /** Since the service has refused to renew it: the token of the next sign-in. */
  signIn?: { token: Promise<string>; resume: (token: string) => void; abandon: (reason: Error) => void }
  /** Every access token that this session has given out. */
  readonly given: Set<string>
}

const newSession = (): Session => ({ given: new Set() })

let session = newSession()

/** The session can't be renewed, now or later: only a new login helps. */
class SessionRefused extends Error {}

const hasEnded = () => new Error('The session has ended')

function replaceSession(): Session {
  session.signIn?.abandon(hasEnded())
  return (session = newSession())
}

const tokenEndpoint = () => `${settings.webApplicationOrigin}/oauth2/access_token`

/** Shows the sign-in page. Gives the tokens and stores nothing. */
export const login = (): Promise<Tokens> =>
  authorize({
    authorizationEndpoint: `${settings.webApplicationOrigin}/oauth2/authorize`,
    tokenEndpoint: tokenEndpoint(),
    clientId: settings.oauthClientId,
    parameters: { prompt: 'login' },
  })

const isGood = (expiresAt: number | undefined) => expiresAt !== undefined && expiresAt > Date.now() / 1000

const goodToken = (owner: Session) => (isGood(owner.expiresAt) ? owner.token : undefined)

function remember(owner: Session, token: string, { isNew = false } = {}): string {
  const { exp, sub } = readClaims(token)
  // In a browser another page may have stored somebody else's.
  if (owner !== session || (owner.subject !== undefined && owner.subject !== sub)) throw hasEnded()
  owner.token = token
  // A new token that has run out already means that this clock is wrong. The service will tell when the token is no good.
  owner.expiresAt = isNew && !isGood(exp) ? Infinity : exp
  owner.given.add(token)
  owner.subject = sub
  return token
}

// Writing tokens, removing and finding them take turns: nothing that was being written outlives a logout, and nobody finds
// a token that is being removed.
let lastTurn: Promise<unknown> = Promise.resolve()

function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const turn = lastTurn.then(() => inTurnWithOtherPages('tokens', work))
  lastTurn = turn.catch(() => {})
  return turn
}

const store = (tokens: [key: string, token: string][], isTheirPlace: () => boolean | Promise<boolean>) =>
  inTurn(async () => {
    if (!(await isTheirPlace())) throw hasEnded()
    for (const [key, token] of tokens) await writeSecret(key, token)
  })

async function keepTokens(owner: Session, { accessToken, refreshToken }: Tokens): Promise<string> {
  if (!accessToken) throw new Error('The sign-in gave no access token')
  const tokens: [string, string][] = [[ACCESS_TOKEN, accessToken]]
  if (refreshToken) tokens.unshift([REFRESH_TOKEN, refreshToken])
  // One that is left of a former session would renew this one in the wrong name.
  else await inTurn(() => removeSecret(REFRESH_TOKEN))
  await store(tokens, () => owner === session)
  remember(owner, accessToken, { isNew: true })
  tellOtherPages()
  return accessToken
}

/** A new session with the tokens of a login. One that was there before has ended. */
export const startSession = (tokens: Tokens): Promise<unknown> => keepTokens(replaceSession(), tokens)

/** Goes on with a session that the service has ended, if it is its own user who has signed in. Otherwise false. */
export async function resumeSession(tokens: Tokens): Promise<boolean> {
  const owner = session
  if (!owner.signIn || readClaims(tokens.accessToken ?? '').sub !== owner.subject) return false
  goOn(owner, await keepTokens(owner, tokens))
  return true
}

function goOn(owner: Session, token: string) {
  owner.signIn?.resume(token)
  owner.signIn = undefined
  dispatch(sessionResumed())
}

// Another page has signed in or logged out. What is typed in this one stays if the user does.
async function followOtherPage() {
  const owner = session
  const stored = await inTurn(() => readSecret(ACCESS_TOKEN)).catch(() => null)
  if (!stored || !owner.subject || readClaims(stored).sub !== owner.subject) restartPage()
  else if (owner.signIn) goOn(owner, remember(owner, stored))
}

onOtherPagesChange(() => void followOtherPage())

/** Forgets the session: in memory at once, then on the device. */
export async function endSession(): Promise<void> {
  replaceSession()
  await inTurn(async () => {
    // A key that can't be removed must not keep the other one.
    const removals = await Promise.allSettled([removeSecret(REFRESH_TOKEN), removeSecret(ACCESS_TOKEN)])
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
    const tokens: [string, string][] = [
      [ACCESS_TOKEN, access_token],
      [REFRESH_TOKEN, refresh_token],
    ]
    await store(tokens, async () => (await readSecret(REFRESH_TOKEN)) === refreshToken)
    return remember(owner, access_token, { isNew: true })
  }
  owner.refresh ??= inTurnWithOtherPages('refresh', refresh).finally(() => {
    owner.refresh = undefined
  })
  return owner.refresh
}

/** Waits for the next sign-in when the service refuses. Throws when it doesn't answer, as any call does then. */
async function renew(owner: Session): Promise<string> {
  try {
    return await (owner.signIn?.token ?? refreshAccessToken(owner))
  } catch (error) {
    if (!(error instanceof SessionRefused) || owner !== session) throw error
    return waitForSignIn(owner)
  }
}

function waitForSignIn(owner: Session): Promise<string> {
  if (!owner.signIn) {
    let [resume, abandon] = [(_token: string) => {}, (_reason: Error) => {}]
    const token = new Promise<string>((resolve, reject) => ([resume, abandon] = [resolve, reject]))
    owner.signIn = { token, resume, abandon }
    owner.token = undefined
    dispatch(sessionEnded())
  }
  return owner.signIn.token
}

/**
 * The session of the last time, renewed whatever its access token says. False when there is none, or none to be had.
 * Throws when the service doesn't answer: then nobody knows.
 */
export async function restoreSession(): Promise<boolean> {
  // What waited in one of before has been stopped.
  const owner = replaceSession()
  const read = () => Promise.all([readSecret(REFRESH_TOKEN), readSecret(ACCESS_TOKEN)])
  const [refreshToken, accessToken] = await inTurn(read).catch(() => [])
  if (!refreshToken || !accessToken) return false
  try {
    await refreshAccessToken(owner)
    return true
  } catch (error) {
    if (!(error instanceof SessionRefused)) throw error
    if (owner === session) await endSession().catch(() => {})
    return false
  }
}

/** A good access token, from memory while it lasts. Throws when none can be had. */
export async function getAccessToken(): Promise<string> {
  const owner = session
  const known = goodToken(owner)
  if (known) return known
  if (owner.signIn) return owner.signIn.token
  const stored = await inTurn(() => readSecret(ACCESS_TOKEN))
  if (!stored && !owner.subject) throw new Error('Nobody is signed in')
  // Somebody else may have renewed it while this one was read.
  return goodToken(owner) ?? (stored && isGood(readClaims(stored).exp) ? remember(owner, stored) : renew(owner))
}

/**
 * For a call whose token the service has refused: another access token. Calls that were under way with the same token
 * share one refresh, also those that hear of it later. A call of a session that has ended gets none: it must not go out
 * again in the name of whoever is signed in now.
 */
export async function refreshSession(refusedToken: string): Promise<string> {
  const owner = session
  if (!owner.given.has(refusedToken)) throw hasEnded()
  const isRenewed = owner.token !== refusedToken && !owner.refresh
  return (isRenewed && goodToken(owner)) || renew(owner)
}
