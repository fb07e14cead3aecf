/** For tests: the service on a free port, and a signed-in client of it. */
import { createHash } from 'node:crypto'
import { type IncomingMessage, request } from 'node:http'
import { createService, type Settings } from './app'

/**
 * Starts a service of its own and hands back functions that talk to it over HTTP. They share one
 * token: signIn goes through the authorization-code exchange and keeps the access token, which
 * send and call then put into their authorization header. Until signIn has finished that token is
 * empty, so calls that need one come after it.
 */
export const clientId = '0'.repeat(32)
export const verifier = 'a-verifier-that-is-long-enough-for-the-challenge'

/**
 * The challenge is the SHA-256 hash of the verifier in base64url, as S256 demands. The verifier
 * itself is sent only when the code is exchanged for tokens.
 */
export const signInFields = {
  client_id: clientId,
  redirect_uri: 'com.brevano://oauth',
  response_type: 'code',
  state: 'from-the-app',
  code_challenge_method: 'S256',
  code_challenge: createHash('sha256').update(verifier).digest('base64url'),
}

export interface Answer {
  status: number
  data?: unknown
  included?: Record<string, { id: string }[]>
  errors?: { title: string; status: number }[]
}

export async function startTestService(settings: Settings = { control: true }) {
  // The port and the folder come after the spread, so the caller's settings cannot replace them.
  const service = createService({ ...settings, port: 0, appFolder: 'no-such-folder' })
  // The numeric address keeps requests independent of whether localhost resolves to IPv4 or IPv6
  // first.
  const origin = (await service.start()).replace('localhost', '127.0.0.1')
  let token = ''

  const get = (path: string) => fetch(new URL(path, origin), { redirect: 'manual' })
  const form = (path: string, fields: Record<string, string>) =>
    fetch(origin + path, { method: 'POST', redirect: 'manual', body: new URLSearchParams(fields) })

  /** Sends JSON, and gives the status with what came back. */
  async function send<T = object>(method: string, path: string, body?: unknown): Promise<T & { status: number }> {
    const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' }
    const reply = await fetch(origin + path, {
      method,
      headers,
      body: body === undefined ? null : JSON.stringify(body),
    })
    // The status comes last, so it wins over a field of that name in the reply. A reply that is
    // not JSON makes this throw.
    return { ...((await reply.json()) as T), status: reply.status }
  }

  async function signIn() {
    const answer = await form('/oauth2/authorize', { ...signInFields, answer: 'yes' })
    // The redirect is not followed, so its location can be read here. Without that header, new
    // URL('') throws and the sign-in ends at once.
    const code = new URL(answer.headers.get('location') ?? '').searchParams.get('code') ?? ''
    const grant = {
      grant_type: 'authorization_code',
      client_id: clientId,
      redirect_uri: signInFields.redirect_uri,
      code,
    }
    const reply = await form('/oauth2/access_token', { ...grant, code_verifier: verifier })
    const tokens = (await reply.json()) as { access_token: string; refresh_token: string }
    token = tokens.access_token
    // The grant goes back without the verifier, so a caller who sends it again adds one.
    return { ...tokens, grant }
  }

  return {
    get,
    /** With headers that `fetch` would not let anybody choose. */
    getWith: (path: string, headers: Record<string, string>) =>
      new Promise<IncomingMessage>((resolve) =>
        request(origin + path, { headers }, (reply) => resolve(reply.resume())).end(),
      ),
    form,
    send,
    signIn,
    call: (name: string, fields: object = {}) => send<Answer>('POST', `/api/${name}`, fields),
    stop: () => service.stop(),
  }
}

export type TestService = Awaited<ReturnType<typeof startTestService>>
