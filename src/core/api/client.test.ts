/*
 * Exercises the client through fake fetch functions, so headers, token renewal, reply checks and
 * plugins all run as in the app, without a network. Most tests build a fresh service with
 * `connect`, which hands out scripted answers in order and records what was sent; the two about
 * overtaken reads call `createApi` themselves, because their answers depend on timing. The
 * generator near the end holds type checks alone. The last test compares a counter outside the
 * client before and after a write, so it measures a difference rather than a total.
 */
import { type Flow, call } from '@/core/kit/flow'
import { countRenewals } from '@/core/kit/writes'
import { createApi } from './client'
import { camelCase, normalize } from './plugins'

type Answer = [status: number, body: unknown] | 'no reply'

/** Without a text none can be had. */
interface Tokens {
  /**
   * Null makes `getAccessToken` reject. Leaving it out gives 'old', because a destructuring
   * default replaces undefined but not null.
   */
  token?: string | null
  renewed?: string | null
}

/**
 * Turns a null token into a rejected promise, which the client reports as an `ApiError` without a
 * status.
 */
const orLost = async (token: string | null) => {
  if (token === null) throw new Error('No answer')
  return token
}

/** A service that gives these answers one after the other and keeps what it was sent. */
function connect(answers: Answer[], { token = 'old', renewed = 'new' }: Tokens = {}) {
  // Filled before the answer is chosen, so a request whose connection is lost counts as sent too.
  const sent: { address: string; headers: Record<string, string>; body: unknown }[] = []
  // A mock, so that a test can check which refused token the client handed over.
  const refreshSession = jest.fn((_refused: string) => orLost(renewed))
  const answer = (address: string, { headers, body }: RequestInit) => {
    sent.push({ address, headers: headers as Record<string, string>, body: JSON.parse(body as string) })
    // `shift` empties the caller's array, so an array of answers serves one connection. Once it is
    // empty, each further request gets a plain record with id 1.
    const next = answers.shift() ?? [200, { data: { id: '1' } }]
    // A rejection instead of a response: the client's `send` has to turn this `TypeError` into an
    // `ApiError` without a status.
    if (next === 'no reply') return Promise.reject(new TypeError('Network request failed'))
    const [status, content] = next
    // A string goes out as it stands, which allows an empty body or HTML. Sent through
    // `Response.json`, '' would arrive as two quotes, which is valid JSON.
    if (typeof content === 'string') return Promise.resolve(new Response(content, { status }))
    return Promise.resolve(Response.json(content, { status }))
  }
  const api = createApi({
    origin: 'https://service.test',
    getAccessToken: () => orLost(token),
    refreshSession,
    fetch: answer as typeof fetch,
  })
  return { api, sent, refreshSession }
}

/**
 * The ids are out of numeric order on purpose. A plain object would list such keys as 3, 20, 100;
 * a `Map` keeps 20, 3, 100.
 */
const contacts = [
  { id: '20', first_name: 'Ann' },
  { id: '3', first_name: 'Bo' },
  { id: '100', first_name: 'Cas' },
]

test('a detached method sends its fields with the token and the version', async () => {
  const { api, sent } = connect([[200, { data: { id: 't1' } }]])
  // Taken off its group before the call: this works because the methods are closures that don't
  // use `this`.
  const { info } = api.tasks
  await expect(info({ id: 't1' }, { version: '2020-05-01' })).resolves.toEqual({ data: { id: 't1' } })
  // Without arguments the fields become {} and the version falls back to the default, as the
  // second expected request shows.
  await api.timers.current()
  expect(sent).toMatchObject([
    {
      address: 'https://service.test/api/tasks.info',
      headers: { Authorization: 'Bearer old', 'X-Api-Version': '2020-05-01' },
      body: { id: 't1' },
    },
    { address: 'https://service.test/api/timers.current', headers: { 'X-Api-Version': '2020-01-01' }, body: {} },
  ])
})

test('normalised replies keep the order of the reply and leave out kinds without records', async () => {
  const reply = { data: [{ id: '9' }, { id: '1' }], included: { contact: contacts, company: [] } }
  const { api } = connect([
    [200, reply],
    [200, { data: { id: 'e1' } }],
  ])
  const result = await api.deals.list({ include: 'lead.customer' }, { plugins: { response: [normalize] } })
  // The group names the main records, and the kind `contact` becomes `contacts`. The empty
  // `company` list gets no key, so a caller must expect it to be undefined.
  expect(Object.keys(result)).toEqual(['deals', 'contacts'])
  expect([...result.deals!.keys()]).toEqual(['9', '1'])
  expect([...result.contacts!.keys()]).toEqual(['20', '3', '100'])

  // A single record ends up in a map as well, with one entry, so callers read both forms alike.
  const single = await api.events.info({ id: 'e1' }, { plugins: { response: [normalize] } })
  expect(single.events?.get('e1')).toEqual({ id: 'e1' })
})

test('camelCase renames the fields of the records, not what they hold', async () => {
  const { api } = connect([
    [200, { data: [{ id: 'h1', recorded_at: '2020-10-05', relates_to: { type: 'todo', id: 't_1' } }] }],
  ])
  // `as const` keeps 'contact' a literal type; widened to string, it would not fit the customer
  // reference that the filter asks for.
  const fields = { filter: { about: { type: 'contact', id: 'c1' } } } as const
  // Plugins run from left to right, each on the result of the one before, so `camelCase` gets the
  // maps that `normalize` made.
  const { history } = await api.history.list(fields, { plugins: { response: [normalize, camelCase] } })
  expect(history?.get('h1')).toEqual({ id: 'h1', recordedAt: '2020-10-05', relatesTo: { type: 'todo', id: 't_1' } })
})

const failures: [name: string, answer: Answer, error: object][] = [
  ['a refusal', [422, { errors: [{ title: 'Name' }] }], { status: 422, body: { errors: [{ title: 'Name' }] } }],
  ['an error page', [502, '<html>'], { status: 502, body: undefined }],
  ['a lost connection', 'no reply', { status: undefined }],
  ['the sign-in page of a public network', [200, '<html>'], { status: undefined }],
  ['a reply that was cut off', [200, ''], { status: undefined }],
]
test.each(failures)('%s rejects', async (_, answer, error) => {
  const { api, sent } = connect([answer])
  await expect(api.contacts.add({ last_name: 'Lee' })).rejects.toMatchObject(error)
  // One request means that the client doesn't repeat a failed write by itself. After a lost
  // answer, a repeat could add the contact twice.
  expect(sent).toHaveLength(1)
})

test('a change is done when the service says so without a word', async () => {
  // The same empty 200 that fails for `contacts.add` above is enough here, since a deletion has no
  // record to hand back.
  const { api } = connect([[200, '']])
  await expect(api.contacts.delete({ id: '20' })).resolves.toBeDefined()
})

test('a list that the user may not see is empty, and a record is refused', async () => {
  const lacksPermission: Answer = [403, { errors: [{ title: 'You have no access to deals', status: 403 }] }]
  await expect(connect([lacksPermission]).api.deals.list()).resolves.toEqual({ data: [] })
  await expect(connect([lacksPermission]).api.deals.info({ id: '20' })).rejects.toMatchObject({ status: 403 })
  // The status alone doesn't make the list empty: this body isn't JSON, so it has no `errors` and
  // the 403 reaches the caller.
  await expect(connect([[403, '<h1>Blocked</h1>']]).api.deals.list()).rejects.toMatchObject({ status: 403 })
})

test('what is gone is deleted, and can no longer be changed', async () => {
  const gone: Answer = [404, { errors: [{ title: 'Contact does not exist' }] }]
  await expect(connect([gone]).api.contacts.delete({ id: '20' })).resolves.toBeDefined()
  await expect(connect([gone]).api.contacts.update({ id: '20' })).rejects.toMatchObject({ status: 404 })
  // HTML leaves the error without a body, so the 404 doesn't count as the service's word that the
  // record is gone.
  await expect(connect([[404, '<h1>Not found</h1>']]).api.contacts.delete({ id: '20' })).rejects.toBeDefined()
})

test.each([
  [
    'its own order asks for that again',
    (api: ReturnType<typeof connect>['api']) => api.workOrders.info({ id: '1' }),
    2,
  ],
  ['no other order', (api: ReturnType<typeof connect>['api']) => api.workOrders.info({ id: '2' }), 1],
  ['no list', (api: ReturnType<typeof connect>['api']) => api.workOrders.list({}), 1],
])('a picture that arrives meanwhile: %s', async (_, read, times) => {
  // Holds the reads only, so its length tells how often the client asked: 2 for the order that got
  // the picture, 1 for the others.
  const asked: string[] = []
  let release = () => {}
  // The executor runs at once, so `release` is the real resolver before any request can wait for
  // `held`.
  const held = new Promise<void>((resolve) => (release = resolve))
  const api = createApi({
    origin: '',
    getAccessToken: async () => 'token',
    refreshSession: () => orLost(null),
    fetch: (async (address: string, { body }: { body: string }) => {
      const { id } = JSON.parse(body) as { id?: string }
      const isUpload = address.endsWith('attachImage')
      if (!isUpload) asked.push(address)
      // Reads wait here while the upload passes, which guarantees that the upload ends during the
      // read. A repeated read finds the promise resolved and goes straight on.
      if (!isUpload) await held
      // A list sends no id and needs an array, while the other calls need one record; the wrong
      // form would fail the shape check.
      return Response.json({ data: id ? { id } : [{ id: '1' }] })
    }) as never,
  })
  const reading = read(api)
  // Must be awaited before `release`: the client marks reads as outdated when the write settles,
  // and that has to happen while the read is still open.
  await api.workOrders.attachImage({ id: '1', image: '' })
  release()
  await reading
  expect(asked).toHaveLength(times)
})

test('a read that is overtaken again and again ends all the same', async () => {
  let reads = 0
  const api = createApi({
    origin: '',
    getAccessToken: async () => 'token',
    refreshSession: () => orLost(null),
    fetch: (async (address: string) => {
      // Answered before the counter, so that only reads count and the update below doesn't set off
      // another one.
      if (address.endsWith('update')) return Response.json({})
      reads += 1
      // Turns an endless loop into a failed test instead of one that hangs.
      if (reads > 20) throw new Error('It goes on for ever')
      // Each read changes its own deal before it answers, so every answer is already outdated when
      // it arrives.
      await api.deals.update({ id: '1' })
      return Response.json({ data: { id: '1' } })
    }) as never,
  })
  await expect(api.deals.info({ id: '1' })).resolves.toBeDefined()
  // An upper bound instead of an exact number: the client may choose how often it tries again, as
  // long as it stops.
  expect(reads).toBeLessThan(6)
})

describe('the shape of a reply', () => {
  type Ask = (api: ReturnType<typeof connect>['api']) => Promise<unknown>
  const tasks: Ask = (api) => api.tasks.list({}, { plugins: { response: [normalize] } })
  const companies: Ask = (api) => api.companies.list()
  const me: Ask = (api) => api.users.me()
  const deals: Ask = (api) => api.deals.list({})
  const time: Ask = (api) => api.timeTracking.list({})
  const file: Ask = (api) => api.files.download({ id: '1' })

  test.each<[unknown, Ask]>([
    [{}, tasks],
    [{ data: null }, tasks],
    [{ data: 'oops' }, tasks],
    [{ data: { id: '1' } }, tasks],
    [{ data: [{ id: '1', due_on: 'soon' }] }, tasks],
    [{ data: [], included: { contact: [null] } }, tasks],
    [{ data: 'oops' }, companies],
    [{ errors: [{ title: 'No' }] }, companies],
    [{ data: [null] }, companies],
    [{ data: [{ name: 'Without an id' }] }, companies],
    [{ data: [{ id: '1', name: { nl: 'Peeters' } }] }, companies],
    [{ data: [{ id: '1', telephones: [null] }] }, companies],
    [{ data: [{ id: '1', addresses: [{ type: 'primary' }] }] }, companies],
    [{ data: [{ id: '1', custom_fields: [{ value: 'Blue' }] }] }, companies],
    [{ data: [{ id: '1', configuration: { options: 'Blue' } }] }, (api) => api.customFieldDefinitions.list()],
    [{ data: [{ id: '1', phase_history: [{ started_at: '2020-10-05' }] }] }, deals],
    [{ data: [{ id: '1', relates_to: {} }] }, time],
    [{ data: [{ id: '1', duration: 'an hour' }] }, time],
    [{}, me],
    [{ data: [] }, me],
    [{ data: { id: '1', permissions: 'all' } }, me],
    [{ data: { id: '1' } }, file],
    [{ errors: [{ title: 'No' }] }, (api) => api.tasks.complete({ id: '1' })],
  ])('%j is a failure', async (body, ask) => {
    // The HTTP status was 200, yet `status` has to be undefined: a reply of the wrong shape is
    // treated like no reply.
    await expect(ask(connect([[200, body]]).api)).rejects.toMatchObject({ name: 'ApiError', status: undefined })
  })

  test.each<[object, Ask, unknown]>([
    [{}, (api) => api.mailTemplates.list({}), []],
    [{ data: [{ tag: 'vip' }] }, (api) => api.tags.list(), [{ tag: 'vip' }]],
    [{ data: { location: 'https://a' } }, file, { location: 'https://a' }],
    [{ data: [{ id: '1', name: 3, tags: null }] }, companies, [{ id: '1', name: '3', tags: null }]],
    [{ data: [{ id: '1', duration: '3600' }] }, time, [{ id: '1', duration: 3600 }]],
    [{ data: { id: '1', links: null } }, (api) => api.events.info({ id: '1' }), { id: '1', links: [] }],
  ])('%j can be read', async (body, ask, data) => {
    // What is repaired depends on the field: the name 3 becomes '3' and the duration '3600' a
    // number, while null stays null for `tags` and turns into [] for `links`.
    await expect(ask(connect([[200, body]]).api)).resolves.toEqual({ data })
  })
})

describe('a refused token', () => {
  const refused: Answer = [401, { errors: [{ title: 'Please sign in again' }] }]

  test('is renewed, and the call repeated', async () => {
    const { api, sent, refreshSession } = connect([refused, [200, { data: [] }]])
    await expect(api.contacts.list()).resolves.toEqual({ data: [] })
    // One renewal, asked for with the token that was refused.
    expect(refreshSession.mock.calls).toEqual([['old']])
    expect(sent.map(({ headers }) => headers.Authorization)).toEqual(['Bearer old', 'Bearer new'])
  })

  test.each([
    ['the new token is refused too', {}, 2, 401],
    ['no new token can be had', { renewed: null }, 1, undefined],
    ['there was none from the start', { token: null }, 0, undefined],
  ])('fails the call when %s, and never asks the user to sign in', async (_, tokens, calls, status) => {
    const { api, sent } = connect([refused, refused], tokens)
    // Catching returns the error as a value. Had the call succeeded, its reply would land here and
    // fail the next check.
    const error = await api.contacts.list().catch((thrown: unknown) => thrown)
    // `body` is undefined although the service sent a title: the client drops the text of a 401,
    // so no screen can show it.
    expect(error).toMatchObject({ name: 'ApiError', status, body: undefined })
    expect(sent).toHaveLength(calls)
  })
})

/** Checked by the compiler, never run: wrong fields, and misspelt fields of records, do not compile. */
export function* types({ api }: ReturnType<typeof connect>): Flow {
  // Without plugins the reply keeps `data` and the service's own field names.
  const { data } = yield* call(api.contacts.list, { filter: { term: 'Ann' }, page: { size: 100 } })
  data[0]?.first_name?.trim()
  // @ts-expect-error: the service says first_name
  String(data[0]?.firstName)
  // @ts-expect-error: there is no such filter
  yield* call(api.contacts.list, { filter: { name: 'Ann' } })

  // With `normalize` the type changes too: maps by plural kind, each possibly undefined.
  const { deals, companies } = yield* call(api.deals.list, {}, { plugins: { response: [normalize] } })
  deals?.get('d1')?.title.trim()
  companies?.get('c1')?.name.trim()
  // @ts-expect-error: a deal has a title
  String(deals?.get('d1')?.name)

  const { files } = yield* call(
    api.files.list,
    { filter: { subject: { type: 'deal', id: 'd1' } } },
    { plugins: { response: [normalize, camelCase] } },
  )
  files?.get('f1')?.mimeType.trim()
  // `call` takes a function without arguments as well, and the record type still comes through.
  const { data: events } = yield* call(() => api.events.list({ filter: { user_id: 'u1' } }))
  events[0]?.starts_at.trim()
  // @ts-expect-error: an id is needed
  yield* call(api.deals.info, {})
}

test.each<[string, Answer, number]>([
  ['is refused, as when somebody else has deleted the record, renews it', [404, {}], 1],
  ['may have been done renews it', 'no reply', 1],
  ['succeeds leaves that to its screen', [200, {}], 0],
])('a write that %s', async (_name, answer, renewals) => {
  // The counter is shared by the whole module, so only the difference says something about this
  // write.
  const before = countRenewals()
  await connect([answer])
    .api.tasks.complete({ id: 'a' })
    .catch(() => undefined)
  // The client ends the write on a separate branch of the promise, so the pending callbacks get a
  // turn before the count is read.
  await new Promise((resolve) => setTimeout(resolve))
  expect(countRenewals() - before).toBe(renewals)
})
