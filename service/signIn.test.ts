/*
 * Checks signing in against a running test service, from the authorize page through the exchange
 * of a code to the refreshing and ending of tokens. A code must be tied to its verifier and work
 * once, and answers may be sent back to known addresses alone. The tests share one service,
 * started before the first and stopped after the last, so what one changes there stays for the
 * next. That is why the last test, which revokes tokens and shortens their lifetime, ends with a
 * reset.
 */
import { hostname } from 'node:os'
import { clientId, signInFields, startTestService, verifier, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startTestService()
})
afterAll(() => service.stop())

/**
 * Given fields come after the valid ones and replace them, so each test spoils just what it is
 * about. An empty string is sent as an empty field, not left out.
 */
const authorize = (fields: Record<string, string>) =>
  service.get(`/oauth2/authorize?${new URLSearchParams({ ...signInFields, ...fields }).toString()}`)

test('a code is good once, and only with the verifier of its challenge', async () => {
  const { access_token, grant } = await service.signIn()
  // A token has three parts with dots between; the middle one holds the claims. They are read here
  // without checking the signature.
  const claims = JSON.parse(Buffer.from(access_token.split('.')[1] ?? '', 'base64url').toString()) as Record<
    string,
    unknown
  >
  // The subject is digits, a colon and 42, as in "7:42".
  expect(claims).toMatchObject({ sub: expect.stringMatching(/^\d+:42$/) as string, exp: expect.any(Number) as number })
  // The verifier is right and signIn has already spent the code, so the refusal comes from the
  // second use.
  expect((await service.form('/oauth2/access_token', { ...grant, code_verifier: verifier })).status).toBe(400)

  // A fresh code is needed, since a spent one would be refused whatever the verifier.
  const answer = await service.form('/oauth2/authorize', { ...signInFields, answer: 'yes' })
  const url = new URL(answer.headers.get('location') ?? '')
  expect(url.searchParams.get('state')).toBe('from-the-app')
  const stolen = { ...grant, code: url.searchParams.get('code') ?? '', code_verifier: `${verifier}x` }
  expect((await service.form('/oauth2/access_token', stolen)).status).toBe(400)
})

// The refused ones differ from allowed ones by an added query, another host, or a longer host that
// merely begins like the allowed one. The machine's own name is put in lower case, as host names
// are in parsed URLs.
test.each([
  ['com.brevano://oauth', 200],
  ['http://localhost:8081/oauth', 200],
  [`http://${hostname().toLowerCase()}:8100/oauth`, 200],
  ['http://localhost:8081/oauth?next=x', 400],
  ['https://elsewhere.example/oauth', 400],
  ['com.brevano://oauth.elsewhere', 400],
])('the way back %s gets status %s', async (redirect_uri, status) => {
  const reply = await authorize({ redirect_uri })
  expect(reply.status).toBe(status)
  // Even a refusal must not redirect, as the address it would go to is the very thing refused.
  expect(reply.headers.get('location')).toBeNull()
})

// Here the way back is valid, so the error may travel to the app in the redirect.
test.each([
  ['state', ''],
  ['code_challenge', ''],
  ['code_challenge_method', 'plain'],
])('a request with %s "%s" goes back to the app with an error', async (name, value) => {
  const reply = await authorize({ [name]: value })
  expect(reply.headers.get('location')).toMatch(/^com\.brevano:\/\/oauth\?error=invalid_request/)
})

test('the Host header allows no way back', async () => {
  const query = new URLSearchParams({ ...signInFields, redirect_uri: 'https://elsewhere.example/oauth' })
  // The Host header and the redirect name the same host, so a service that took its own address
  // from the header would let this through.
  const reply = await service.getWith(`/oauth2/authorize?${query.toString()}`, { host: 'elsewhere.example' })
  expect(reply.statusCode).toBe(400)
})

test('the logo and the fonts that the page asks for are there', async () => {
  // If the page names no such paths, the list is empty and the comparison below fails, instead of
  // passing with nothing checked.
  const addresses = (await (await authorize({})).text()).match(/\/look\/[\w.]+/g) ?? []
  const types = await Promise.all(addresses.map(async (path) => (await service.get(path)).headers.get('content-type')))
  // Sets drop repeats, so several fonts count once, while any other content type among the answers
  // fails the test.
  expect(new Set(types)).toEqual(new Set(['image/png', 'font/ttf']))
})

test('Cancel goes back to the app without a code', async () => {
  const { headers } = await service.form('/oauth2/authorize', { ...signInFields, answer: 'no' })
  // The state comes back on refusal too, so that the app can match the answer to its request.
  expect(headers.get('location')).toBe('com.brevano://oauth?error=access_denied&state=from-the-app')
})

test('a refresh token works once, and access tokens end', async () => {
  const { refresh_token } = await service.signIn()
  // Both calls send the same refresh token, the one from signIn, so the second is a reuse.
  const refresh = () =>
    service.send('POST', '/oauth2/access_token', { grant_type: 'refresh_token', refresh_token, client_id: clientId })
  expect(await refresh()).toMatchObject({ access_token: expect.any(String) as string })
  expect((await refresh()).status).toBe(400)

  expect((await service.call('users.me')).status).toBe(200)
  // Ends tokens already given out: the same call goes from 200 to 401.
  await service.send('PATCH', '/_control/tokens', { revoke: true })
  expect((await service.call('users.me')).status).toBe(401)
  await service.send('PATCH', '/_control/tokens', { lifetime: 0 })
  // The earlier token is revoked, so a new one is needed to show that a lifetime of 0 seconds ends
  // it at once.
  await service.signIn()
  expect((await service.call('users.me')).status).toBe(401)
  // Brings the lifetime back to 3600 seconds; otherwise later sign-ins would get tokens that are
  // already over.
  await service.send('POST', '/_control/reset', { data: 'sample' })
})
