/** Sign-in: OAuth 2 authorization code with PKCE. The sample has one user, so its page asks for no password. */
import { createHash, randomBytes } from 'node:crypto'
import type { FastifyInstance, FastifyReply } from 'fastify'
import { nameOf } from '../kit/search'
import type { State } from '../state'
import { bodyOf } from './body'
import { isThisMachine } from './hosts'
import { escape, sendPage } from './page'
import type { Tokens } from './tokens'

/**
 * Five minutes in milliseconds, 300000, because it is added to `Date.now()`.
 */
const codeLifetime = 5 * 60 * 1000
const phoneRedirect = 'com.brevano://oauth'

/**
 * What the authorization request fixed. The token request must repeat the same client and address,
 * and prove that it knows the verifier behind `challenge`.
 */
interface Grant {
  clientId: string
  redirectUri: string
  challenge: string
  expires: number
}

/** The phone app, or the browser app where this service or a development server on this machine serves it. */
function isAllowedRedirect(uri: string, host: string): boolean {
  if (uri === phoneRedirect) return true
  const url = URL.canParse(uri) ? new URL(uri) : undefined
  if (!url || !['http:', 'https:'].includes(url.protocol) || uri !== `${url.origin}/oauth`) return false
  // `hostname` leaves the port out, so a development server may use whichever port it likes.
  return url.hostname === host || isThisMachine(url.hostname)
}

/**
 * Adds the `?` itself, which is right only because an allowed redirect address has no query of its
 * own.
 */
const withAnswer = (uri: string, answer: Record<string, string>) => `${uri}?${new URLSearchParams(answer).toString()}`

/**
 * `typeof null` is also 'object', hence the second test. Anything that is not an object counts as
 * a request without fields.
 */
const fieldsOf = (value: unknown) =>
  (typeof value === 'object' && value !== null ? value : {}) as Record<string, unknown>
/**
 * A parameter given twice arrives as an array and becomes an empty string here, so it is treated
 * like a missing one.
 */
const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

/** `host` is the name that the service was told to listen on. */
export function signInRoutes(app: FastifyInstance, state: () => State, tokens: Tokens, host: string) {
  // Codes that wait to be exchanged, kept in memory only: a restart forgets them, and the user has
  // to sign in again.
  const grants = new Map<string, Grant>()

  /** Checks a request to sign in. Answers it and gives null when it is wrong. */
  function accept(fields: Record<string, unknown>, reply: FastifyReply) {
    // The names stand in the same order as the variables on the left; change both together.
    const [clientId, redirectUri, given, challenge] = ['client_id', 'redirect_uri', 'state', 'code_challenge'].map(
      (name) => textOf(fields[name]),
    ) as [string, string, string, string]
    // `void` turns the result into undefined, so callers test for a falsy value and then return
    // the reply that has already been sent.
    const refuse = (text: string) =>
      void sendPage(reply, 'This sign-in link does not work', `<p>${text}</p>`, { status: 400 })
    // The client and the address come first: until both are accepted, an error is shown on a page
    // here and not sent on to the address.
    if (!/^[0-9a-f]{32}$/.test(clientId)) return refuse('The app that sent you here is not known.')
    if (!isAllowedRedirect(redirectUri, host)) return refuse('The address to return to is not allowed.')
    // From here on the address is known to be allowed, so problems go back to the app by redirect.
    // The first one found wins. A challenge has 43 characters because a SHA-256 hash is 32 bytes,
    // which base64url without padding writes as 43.
    const problem =
      fields['response_type'] !== 'code'
        ? 'response_type must be code'
        : !given
          ? 'state is required'
          : fields['code_challenge_method'] !== 'S256' || !/^[\w-]{43}$/.test(challenge)
            ? 'a code_challenge with the method S256 is required'
            : null
    if (!problem) return { clientId, redirectUri, given, challenge }
    // An empty `given` spreads to nothing, so the answer has no `state` when the request had none.
    const answer = { error: 'invalid_request', error_description: problem, ...(given && { state: given }) }
    // Status 303 makes the browser follow with GET, also when the form was sent by POST.
    return void reply.redirect(withAnswer(redirectUri, answer), 303)
  }

  app.get('/oauth2/authorize', (request, reply) => {
    const fields = fieldsOf(request.query)
    if (!accept(fields, reply)) return reply
    const { store, userId } = state()
    const user = store.users.need(userId)
    // The form carries the whole request along, so the server keeps nothing between showing the
    // page and the answer. Names and values come from the query and must be escaped.
    const hidden = Object.entries(fields)
      .map(([name, value]) => `<input type="hidden" name="${escape(name)}" value="${escape(textOf(value))}">`)
      .join('')
    return sendPage(
      reply,
      'Sign in to Brevano',
      `<p>The app on this device gets access to your account.</p>` +
        `<div class="person"><strong>${escape(nameOf(user))}</strong><span>${escape(user.email ?? '')}</span></div>` +
        `<form method="post" action="/oauth2/authorize">${hidden}` +
        `<button name="answer" value="yes">Sign in</button><button class="quiet" name="answer" value="no">Cancel</button></form>`,
    )
  })

  app.post('/oauth2/authorize', (request, reply) => {
    const fields = fieldsOf(bodyOf(request).value)
    // The fields have been through the browser, so they are checked again exactly as on the first
    // request.
    const accepted = accept(fields, reply)
    if (!accepted) return reply
    const { clientId, redirectUri, given, challenge } = accepted
    // Everything but an explicit yes counts as a refusal, also a form without an answer.
    if (fields['answer'] !== 'yes')
      return reply.redirect(withAnswer(redirectUri, { error: 'access_denied', state: given }), 303)
    // 24 random bytes give 32 characters that need no escaping in an address.
    const code = randomBytes(24).toString('base64url')
    grants.set(code, { clientId, redirectUri, challenge, expires: Date.now() + codeLifetime })
    return reply.redirect(withAnswer(redirectUri, { code, state: given }), 303)
  })

  app.post('/oauth2/access_token', (request, reply) => {
    const fields = fieldsOf(bodyOf(request).value)
    const clientId = textOf(fields['client_id'])
    const refuse = (error: string) =>
      reply.code(400).send({ error, errors: [{ title: 'Please sign in again', status: 400 }] })
    // Set before the switch, so that refusals carry it as well as tokens.
    reply.header('cache-control', 'no-store')
    switch (fields['grant_type']) {
      case 'refresh_token':
        // Spending comes before issuing: the old refresh token is used up and the answer brings a
        // new one. A token presented with another client's id is used up too, and refused.
        return tokens.spend(textOf(fields['refresh_token']), clientId)
          ? tokens.issue(clientId)
          : refuse('invalid_grant')
      case 'authorization_code': {
        const code = textOf(fields['code'])
        const grant = grants.get(code)
        // Removed before it is checked, so a code gets one attempt, even if that attempt fails.
        grants.delete(code)
        // Repeats what the app did to its verifier; the result must equal the challenge stored
        // with the code.
        const challenge = createHash('sha256').update(textOf(fields['code_verifier'])).digest('base64url')
        const isGood =
          grant &&
          grant.expires > Date.now() &&
          grant.clientId === clientId &&
          grant.redirectUri === fields['redirect_uri'] &&
          grant.challenge === challenge
        return isGood ? tokens.issue(clientId) : refuse('invalid_grant')
      }
      default:
        return refuse('unsupported_grant_type')
    }
  })
}
