/*
 * Checks the calls under `/_control`, with which journeys prepare the service, and what they do to
 * the ordinary calls. One service serves the group, but a reset and a new sign-in come before each
 * test, so a test may change the user, the versions or the records without tidying up. Most tests
 * first prepare something through `send` and then watch the effect through `call`.
 */
import { startTestService, type TestService } from './testing'

let service: TestService
const call: TestService['call'] = (name, fields) => service.call(name, fields)
const send = <T = object>(method: string, path: string, body?: unknown) => service.send<T>(method, path, body)
beforeAll(async () => {
  service = await startTestService()
})
beforeEach(async () => {
  // Also takes away prepared answers that an earlier test did not use up.
  await send('POST', '/_control/reset', { data: 'sample' })
  await service.signIn()
})
afterAll(() => service.stop())

test('control calls exist only when asked for', async () => {
  // An empty object leaves `control` off, unlike no argument at all. The routes are then never
  // added, hence 404.
  const plain = await startTestService({})
  expect((await plain.send('POST', '/_control/reset', { data: 'sample' })).status).toBe(404)
  await plain.stop()
})

// The host must be local, and so must the origin if there is one; a foreign value in either gives
// 403.
test.each([
  [{ host: 'localhost:8100' }, 200],
  [{ host: 'localhost:8100', origin: 'https://elsewhere.example' }, 403],
  [{ host: 'elsewhere.example:8100' }, 403],
])('no page of somebody else reads the calls: %j gets status %s', async (headers, status) => {
  // `%5f` is an underscore written differently, and leads to the same route. The header that opens
  // answers to other origins must be absent for both spellings, also when the status is 200.
  for (const path of ['/_control/calls', '/%5fcontrol/calls']) {
    const reply = await service.getWith(path, headers)
    expect(reply.statusCode).toBe(status)
    expect(reply.headers['access-control-allow-origin']).toBeUndefined()
  }
})

test('a prepared answer comes for the calls that match it, as often as asked for', async () => {
  // A match names only the fields that matter: page number 2 fits whatever the page size is.
  const match = { page: { number: 2 } }
  await send('POST', '/_control/answers', { call: 'contacts.list', match, status: 503, body: { errors: [] }, times: 2 })
  const ask = async (number: number) => (await call('contacts.list', { page: { size: 100, number } })).status
  // The calls run one after the other. Page 1 does not match and uses nothing up, page 2 gets the
  // two prepared answers, and its third call is answered normally.
  expect([await ask(1), await ask(2), await ask(2), await ask(2)]).toEqual([200, 503, 503, 200])
  const { calls } = await send<{ calls: { n: number; call: string }[] }>('GET', '/_control/calls')
  expect(calls.slice(-2)).toMatchObject([
    { call: 'contacts.list', status: 503, body: { page: { size: 100, number: 2 } }, version: null },
    { call: 'contacts.list', status: 200 },
  ])
  // `since` leaves out the call with that number itself: from the last but one, just one remains.
  const since = await send<{ calls: unknown[] }>('GET', `/_control/calls?since=${calls.at(-2)?.n}`)
  expect(since.calls).toHaveLength(1)
})

test('an answer can be late, plain text, or none at all', async () => {
  const answer = (fields: object) => send('POST', '/_control/answers', { call: 'users.me', ...fields })
  await answer({ delay: 300 })
  const start = performance.now()
  expect((await call('users.me')).data).toMatchObject({ id: '42' })
  // The margin of 10 ms is for timers that fire a little early.
  expect(performance.now() - start).toBeGreaterThan(290)

  await answer({ status: 502, raw: 'Out of order' })
  await expect(call('users.me')).rejects.toThrow('Out of order')
  await answer({ drop: true })
  await expect(call('users.me')).rejects.toThrow('fetch failed')

  await answer({ hold: true, times: 0 })
  // The expectation is attached at once, so that the failure is already being waited for when the
  // reset causes it.
  const held = expect(call('users.me')).rejects.toThrow('fetch failed')
  const arrived = async () =>
    (await send<{ calls: { call: string; status: number | null }[] }>('GET', '/_control/calls')).calls.at(-1)
  // Waits until the log shows the call without a status: arrived but not answered. A reset before
  // that would miss it, and the call would not fail.
  while ((await arrived())?.status !== null);
  // Breaks off the held call and removes the prepared answer, so the next call gets 200.
  await send('POST', '/_control/reset', { data: 'sample' })
  await held
  expect((await call('users.me')).status).toBe(200)
})

test('a call whose answer is lost has been carried out', async () => {
  // Differs from `status` and `drop`: the call does its work first, and then its answer cannot be
  // read. The contact must be there exactly once.
  await send('POST', '/_control/answers', { call: 'contacts.add', lose: true })
  await expect(call('contacts.add', { last_name: 'Zander' })).rejects.toThrow('JSON')
  expect((await call('contacts.list', { filter: { term: 'Zander' } })).data).toHaveLength(1)
})

// A slip in a journey's set-up, such as `statsu`, must fail loudly and not leave the journey
// running against an unprepared service. These calls answer 400, where the interface itself uses
// 422.
test.each([
  ['POST', '/_control/answers', { call: 'contacts.list', statsu: 500 }],
  ['POST', '/_control/reset', { data: 'sample', scale: 2 }],
  ['PATCH', '/_control/user', { lang: 'nl' }],
  ['PATCH', '/_control/flags', { 'mobile.no-such-flag': true }],
  ['PATCH', '/_control/versions', { maximal: '3.0.0' }],
  ['PATCH', '/_control/tokens', { life: 3 }],
  ['PUT', '/_control/records/contacts', [{ id: '7', lastName: 'x' }]],
] as const)('%s %s refuses the unknown field in %j', async (method, url, body) => {
  expect((await send(method, url, body)).status).toBe(400)
})

test('records can be put, with plain defaults, and removed', async () => {
  await send('DELETE', '/_control/records/contacts')
  // Only the id and the name are given; the rest is filled in with null or an empty list.
  await send('PUT', '/_control/records/contacts', [{ id: '7', last_name: 'Solo' }])
  expect((await call('contacts.list')).data).toEqual([
    expect.objectContaining({ id: '7', last_name: 'Solo', first_name: null, telephones: [], companies: [] }),
  ])
})

test('a user without the permission for it is refused, whatever is asked', async () => {
  await send('PATCH', '/_control/user', { permissions: ['contacts', 'calendar'] })
  for (const name of ['contacts.list', 'events.list', 'tasks.list', 'users.me'])
    expect((await call(name)).status).toBe(200)
  // None of these calls carries fields, so the permission has to be checked before the fields:
  // otherwise a deal without a title would give 422.
  for (const name of ['deals.list', 'deals.create', 'projects.info']) expect((await call(name)).status).toBe(403)
})

test('a reset brings everything back', async () => {
  await send('PATCH', '/_control/user', { id: '77', permissions: ['contacts'] })
  await send('PATCH', '/_control/versions', { minimal: '9.0.0' })
  await send('POST', '/_control/answers', { call: 'users.me', status: 500, times: 0 })
  await send('POST', '/_control/reset', { data: 'empty' })
  // User 42 is back even with the empty data, and the prepared 500 is gone.
  expect((await call('users.me')).data).toMatchObject({ id: '42' })
  expect((await call('contacts.list')).data).toEqual([])
  expect(await send('GET', '/versions.info')).not.toMatchObject({ data: { minimal: '9.0.0' } })
})
