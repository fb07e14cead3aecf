/*
 * Sends real calls to one running service and checks the status, the data and the errors that come
 * back. The service starts once and signs in once, and nothing is reset in between, so what one
 * test adds, changes or deletes is there for the tests after it. For that reason tests mostly make
 * the records they need and look for them by id. The one that counts contacts relies on standing
 * before those that add some. Small helpers wrap the calls: one insists on success and gives the
 * new id, another gives just the data.
 */
import { dateTimeText } from './kit/schema'
import { startTestService, type TestService } from './testing'

let service: TestService
/**
 * Looks the service up at the moment of the call: when this line runs, `beforeAll` has not filled
 * it in yet.
 */
const call: TestService['call'] = (name, fields) => service.call(name, fields)
beforeAll(async () => {
  service = await startTestService()
  await service.signIn()
})
afterAll(() => service.stop())

type Records = { id: string; [field: string]: unknown }[]
const now = () => dateTimeText(Date.now())
/**
 * Insists on status 200 and a text id, so that a failed preparation stops the test here and not at
 * some later, puzzling expectation. It suits each call that answers with an id, such as
 * `timers.stop`, which gives the id of the time record.
 */
const made = async (name: string, fields: object) => {
  const answer = await call(name, fields)
  expect(answer).toMatchObject({ status: 200, data: { id: expect.any(String) as string } })
  return (answer.data as { id: string }).id
}
/**
 * Does not look at the status: a refused call shows up only in what the test then expects of the
 * data.
 */
const one = async (name: string, fields: object) => (await call(name, fields)).data as Record<string, unknown>
/**
 * The first contact of the list, as the type and id pair that subjects, customers, links and
 * attendees are written in.
 */
const anyContact = async () => ({ type: 'contact', id: ((await call('contacts.list')).data as Records)[0]?.id ?? '' })
const bytesAt = (location: unknown) => service.get(String(location))

// A row holds a call, its fields and a part of the message. Page size 101 is one over the limit,
// and 2020-02-31 has the right form but is no day of the calendar, so checking the form alone
// would let it through. The misspelled `trem` must be refused too, or a filter would silently do
// nothing.
test.each([
  ['contacts.list', { filter: { trem: 'an' } }, 'Unknown field: Filter trem'],
  ['contacts.list', { page: { size: 101 } }, 'Page size must be a whole number from 1 to 100'],
  ['contacts.list', { include: 'friends' }, 'Include cannot hold "friends"'],
  ['companies.add', { name: ' ' }, 'Name is required'],
  ['timers.stop', { ended_at: '2020-10-05T11:45:00.000Z' }, 'Ended at must be a date and time such as'],
  ['tasks.create', { title: 'x', due_on: '2020-02-31' }, 'Due on must be a day such as 2020-10-05'],
  [
    'tasks.create',
    { title: 'x', due_on: '2020-02-01', assignee: { type: 'user', id: 'x' } },
    'Assignee does not exist',
  ],
])('%s refuses %j', async (name, fields, title) => {
  const { status, errors } = await call(name, fields)
  expect(status).toBe(422)
  // Looks at the first error alone, and for a part of its title, because some messages go on with
  // an example.
  expect(errors?.[0]?.title).toContain(title)
})

test('pages hold every record once, in one order', async () => {
  // The sample has 150 contacts, so pages of 100 hold 100, 50 and 0: a page past the end is empty,
  // not an error. This must run before contacts are added.
  const pages = await Promise.all([1, 2, 3].map((number) => call('contacts.list', { page: { size: 100, number } })))
  const ids = pages.flatMap(({ data }) => (data as Records).map(({ id }) => id))
  expect(pages.map(({ data }) => (data as Records).length)).toEqual([100, 50, 0])
  // Without a page the list gives all 150, in the same order as the pages put together. The set
  // then shows that no id came twice.
  expect(ids).toEqual(((await call('contacts.list')).data as Records).map(({ id }) => id))
  expect(new Set(ids).size).toBe(150)
})

test('an update changes the fields it carries, clears with null, and replaces lists', async () => {
  const telephones = [{ type: 'phone', number: '1' }]
  const fields = { first_name: 'Zoë', last_name: 'Ångström', remarks: 'x', telephones, emails: [] }
  // Typed as text, as a form would send it, and expected back as numbers: "12.5" becomes 12.5, and
  // "7." with its loose point becomes 7.
  const typed = [
    { id: 'contact-money', value: '12.5' },
    { id: 'contact-integer', value: '7.' },
  ]
  const id = await made('contacts.add', { ...fields, custom_fields: typed })
  // Carries two fields only. The names and mail addresses must stay, null empties the remarks, and
  // the empty list takes the place of the one telephone instead of being added to it.
  await call('contacts.update', { id, remarks: null, telephones: [] })
  expect(await one('contacts.info', { id })).toMatchObject({ ...fields, remarks: null, telephones: [] })
  // The contact also carries entries for other custom fields, so the two values are looked for
  // among them, in whatever order.
  expect(await one('contacts.info', { id })).toMatchObject({
    custom_fields: expect.arrayContaining([12.5, 7].map((value) => expect.objectContaining({ value }))) as unknown,
  })
  // Finds Zoë Ångström although accents, capitals and the order of the words all differ, and finds
  // nobody else.
  const found = (await call('contacts.list', { filter: { term: 'angstrom ZOE' } })).data as Records
  expect(found.map((contact) => contact.id)).toEqual([id])
})

test('a stopped timer leaves a time record', async () => {
  // The sample starts with a running timer. Stopping it must succeed, and leaves none running for
  // the start below.
  await made('timers.stop', {})
  expect((await call('timers.current')).status).toBe(404)
  await made('timers.start', {})
  const subject = await anyContact()
  // Moves the start 600,000 ms back, so that the record lasts 600 seconds without the test having
  // to wait. The calls take time themselves, hence "at least 600" further down.
  await call('timers.update', { started_at: dateTimeText(Date.now() - 600_000), subject, description: 'On the roof' })
  const id = await made('timers.stop', {})
  expect((await call('timers.current')).status).toBe(404)
  const record = await call('timeTracking.info', { id, include: 'subject,relates_to', includes: 'relates_to' })
  expect(record.data).toMatchObject({ description: 'On the roof', subject, duration: expect.any(Number) as number })
  expect((record.data as { duration: number }).duration).toBeGreaterThanOrEqual(600)
  // Included records are grouped by their type, so a contact as subject is found under `contact`.
  expect(record.included?.['contact']?.[0]?.id).toBe(subject.id)
})

test('a phone whose clock is behind can stop a timer', async () => {
  // The answer is ignored on purpose: a timer may or may not be running, and both will do.
  await call('timers.stop')
  await made('timers.start', {})
  // Ends two minutes before the start. The duration must become 0, not -120.
  const id = await made('timers.stop', { ended_at: dateTimeText(Date.now() - 120_000) })
  expect(await one('timeTracking.info', { id })).toMatchObject({ duration: 0 })
})

test.each([
  ['contacts', 'contact'],
  ['companies', 'company'],
  ['tasks', 'todo'],
  ['deals', 'sale'],
])('%s carry an entry for every custom field, also for those without a value', async (group, context) => {
  const definitions = (await call('customFieldDefinitions.list', { filter: { context } })).data as Records
  const records = (await call(`${group}.list`)).data as { custom_fields: { definition: object; value: unknown }[] }[]
  // Matching against an array also compares length and order, so each record must have exactly one
  // entry for each definition, in the order of the definitions.
  for (const { custom_fields } of records)
    expect(custom_fields).toMatchObject(definitions.map(({ id }) => ({ definition: { id } })))
  // At least one value must be null, or the sample would not show the case that this test is
  // about.
  expect(records.flatMap(({ custom_fields }) => custom_fields.map(({ value }) => value))).toContain(null)
})

test('what the service handed out, it takes back', async () => {
  const records = (await call('timeTracking.list')).data as { id: string; subject: { type: string } | null }[]
  // A ticket is known by its id alone, so its subject cannot be looked up among the records. Sent
  // back just as it was read, it must still be accepted.
  const { id: onTicket, subject } = records.find((record) => record.subject?.type === 'ticket') ?? {}
  expect((await call('timeTracking.update', { id: onTicket, subject })).status).toBe(200)

  const [area] = (await call('levelTwoAreas.list', { country: 'BE', language: 'en' })).data as Records
  const emails = [{ type: 'work', email: 'ann@example.com' }]
  // The area goes in as `area_level_two_id` but is read back as an object under `area_level_two`.
  // The update below sends the form that was read, so both forms must be understood.
  const address = { city: 'Gent', area_level_two_id: area?.id, floor: '3' }
  const id = await made('contacts.add', { last_name: 'Lee', emails, addresses: [{ type: 'primary', address }] })
  const { addresses } = await one('contacts.info', { id })
  expect((await call('contacts.update', { id, emails, addresses })).status).toBe(200)
  // The address of type `primary` also shows as `primary_address`; area and floor must have
  // survived the round trip.
  expect(await one('contacts.info', { id })).toMatchObject({
    emails,
    primary_address: { area_level_two: { id: area?.id }, floor: '3' },
  })
})

test('a time record keeps a duration that is shorter than the time between its ends', async () => {
  const times = { started_at: '2021-05-12T09:00:00+00:00', ended_at: '2021-05-12T14:00:00+00:00' }
  // Without a duration it follows from the ends: 09:00 to 14:00 is 5 hours, or 18,000 seconds.
  const id = await made('timeTracking.add', times)
  expect(await one('timeTracking.info', { id })).toMatchObject({ duration: 5 * 3600 })
  // The given 14,400 seconds must be kept with the same two ends. Working the duration out again
  // from the times would lose the hour that was left out.
  await call('timeTracking.update', { id, ...times, duration: 4 * 3600 })
  expect(await one('timeTracking.info', { id })).toMatchObject({ ...times, duration: 4 * 3600 })
})

test('a new organizer takes the place of the first user, and the other attendees stay', async () => {
  const [first, second, third] = ((await call('users.list')).data as Records).map(({ id }) => ({ type: 'user', id }))
  const [{ id } = { id: '' }] = (await call('events.list')).data as Records
  const contact = await anyContact()
  await call('events.update', { id, attendees: [contact, first, second, third] })
  await call('events.update', { id, organizer_id: third?.id })
  // The first user's place, right after the contact, goes to the third user, who must then not
  // appear a second time at the end. The second user keeps her place, and the contact, who is no
  // user, is passed over.
  expect((await one('events.info', { id }))['attendees']).toEqual([contact, third, second])
})

test('a new call is on its day, with its customer, and can be completed', async () => {
  const customer = await anyContact()
  const activities = (await call('activityTypes.list')).data as Records
  const activity_type_id = activities.find(({ name }) => name === 'call')?.id
  const start = now()
  // Starts and ends at the same moment, so the call has no length.
  const event = {
    activity_type_id,
    title: 'Price',
    starts_at: start,
    ends_at: start,
    links: [customer],
    attendee: customer,
  }
  const event_id = await made('events.create', event)
  // Both bounds are the very moment of the call. It is found only if the bounds themselves count
  // as inside.
  const day = { user_id: '42', ends_after: start, starts_before: start }
  const today = await call('events.list', { filter: day, include: 'task,links' })
  // User 42, who is signed in, is the only attendee, although the call was made with the customer
  // as `attendee`; the customer comes back through the links.
  expect(today.data).toContainEqual(expect.objectContaining({ id: event_id, attendees: [{ type: 'user', id: '42' }] }))
  expect(today.included?.['contact']).toContainEqual(expect.objectContaining({ id: customer.id }))
  await call('calls.complete', { event_id, outcome_id: 'outcome-2' })
  expect(await one('calls.info', { event_id, include: 'callOutcome' })).toMatchObject({ completed: true })
  // The call and its event are one: cancelling the event makes the call unknown as well.
  await call('events.cancel', { id: event_id })
  expect((await call('calls.info', { event_id })).status).toBe(404)
})

test('calls are found by the same terms as their events', async () => {
  const customer = await anyContact()
  // The term is the last name of the linked contact, so the event has to be found through its
  // customer.
  const { last_name: term } = await one('contacts.info', { id: customer.id })
  const activity_type_id = ((await call('activityTypes.list')).data as Records).find(({ name }) => name === 'call')?.id
  const times = { starts_at: now(), ends_at: now() }
  const id = await made('events.create', { activity_type_id, title: 'Ring', ...times, links: [customer] })
  const events = (await call('events.list', { filter: { term, activity_type_id } })).data as Records
  const calls = (await call('calls.list', { filter: { term } })).data as Records
  expect(events.map((event) => event.id)).toContain(id)
  // Compared as sets, since the two lists may be ordered differently. The id found just before
  // shows that they are not both empty.
  expect(new Set(calls.map(({ event_id }) => event_id))).toEqual(new Set(events.map((event) => event.id)))
})

test('a refused change of an event changes nothing', async () => {
  const [event] = (await call('events.list')).data as Records
  // The title alone would be accepted; the end lies before the start. If fields were stored one by
  // one as they are checked, the new title would stay behind after the refusal.
  const changes = { id: event?.id, title: 'Too short', ends_at: '2020-01-01T08:00:00+00:00' }
  expect((await call('events.update', changes)).status).toBe(422)
  expect(await one('events.info', { id: event?.id })).toEqual(event)
})

test('what pointed to a deleted contact can still be changed', async () => {
  const contact = { type: 'contact', id: await made('contacts.add', { last_name: 'Short' }) }
  const lead = { customer: contact }
  const deal = await made('deals.create', { title: 'Roof', lead, custom_fields: [] })
  const order = await made('workOrders.draft', { customer: contact, starts_at: now() })
  // The deal and the order must exist before this, so that they point to a contact that is gone.
  await call('contacts.delete', { id: contact.id })
  expect(await one('workOrders.info', { id: order })).toMatchObject({ customer: null })
  expect((await call('contacts.info', { id: contact.id })).status).toBe(404)
  // Read after the deletion, so `left` holds whatever the service now tells of the lost customer.
  // A form would send that back unchanged, and it must be accepted, as must null for the custom
  // fields.
  const { lead: left } = await one('deals.info', { id: deal, include: 'customer,quotations' })
  expect(await call('deals.update', { id: deal, title: 'Roofs', lead: left, custom_fields: null })).toMatchObject({
    status: 200,
  })
})

test('a finalized work order has a PDF with its data, and stays as it is', async () => {
  const id = await made('workOrders.draft', { customer: await anyContact(), location: 'Dok Noord 7', starts_at: now() })
  // 5400 seconds is 1:30, and two users make it 3:00, which is the time expected in the PDF.
  const time = [{ started_at: now(), duration: 5400, user_ids: ['42', '20'] }]
  const materials = [{ name: 'Bracket (steel)', quantity: 2 }]
  await call('workOrders.update', { id, title: 'New inverter', time, materials })
  // The status decides on both calls: a draft has no PDF yet, and a finalized order takes no
  // changes.
  expect((await call('workOrders.download', { id, format: 'pdf' })).status).toBe(409)
  await call('workOrders.finalize', { id })
  expect((await call('workOrders.update', { id, title: 'Other' })).status).toBe(409)
  const { location } = await one('workOrders.download', { id, format: 'pdf' })
  const pdf = await bytesAt(location)
  expect(pdf.headers.get('content-type')).toBe('application/pdf')
  // Latin-1 turns each byte into one character, so the whole file can be searched as text. The
  // texts must stand in this order, and the brackets have backslashes because bare ones mark the
  // ends of a string in a PDF.
  expect(Buffer.from(await pdf.arrayBuffer()).toString('latin1')).toMatch(
    /^%PDF-[^]*New inverter[^]*Dok Noord 7[^]*3:00[^]*Bracket \\\(steel\\\)[^]*%%EOF\n$/,
  )
})

test('a work order takes a place without an area, and a product that is known by its code alone', async () => {
  const id = await made('workOrders.draft', { customer: await anyContact(), location: null, starts_at: now() })
  // Picks the product without a name. Its code is held apart and not sent, so the service has to
  // fetch it by the product id to name the material.
  const products = (await call('products.list')).data as Records
  const { id: product_id, code, ...product } = products.find(({ name }) => name === null) ?? { id: '' }
  const location = { line_1: 'Dok Noord 7', postal_code: '', city: '', country: 'ZZ', area_level_two: '' }
  const materials = [{ ...product, product_id, quantity: 2 }]
  expect((await call('workOrders.update', { id, location, materials })).status).toBe(200)
  expect(await one('workOrders.info', { id })).toMatchObject({
    location: { line_1: 'Dok Noord 7', area_level_two: null },
    materials: [{ product: { id: product_id }, name: code, quantity: 2 }],
  })
})

test('a payment in parts closes an invoice', async () => {
  const [draft] = (await call('invoices.list', { filter: { status: ['draft'] } })).data as Records
  const id = draft?.id ?? ''
  // A draft has to be booked before payments count towards it.
  await call('invoices.book', { id, on: '2026-03-01' })
  // Among the refused amounts are a number with letters behind it, a comma, a second point, a
  // space in the middle, zero and a negative one. None may be rounded off to its readable part:
  // "12abc" is not 12.
  for (const amount of ['12abc', '12,50', '1.2.3', '12 50', '', '0', -5]) {
    const payment = { amount, currency: 'EUR' }
    expect((await call('invoices.registerPayment', { id, payment, paid_at: now() })).status).toBe(422)
  }
  // A space at the end is forgiven, unlike one in the middle.
  await call('invoices.registerPayment', { id, payment: { amount: '12.50 ', currency: 'EUR' }, paid_at: now() })
  const part = (await one('invoices.info', { id })) as {
    status: string
    total: Record<'due' | 'payable', { amount: number }>
  }
  expect(part.status).toBe('outstanding')
  // Only 12.50 may be gone, which also shows that no refused amount was counted. Close is enough,
  // because subtracting fractions is not exact.
  expect(part.total.due.amount).toBeCloseTo(part.total.payable.amount - 12.5)
  // The rest is paid with the very amount that the service said is due, so nothing may be left
  // over from rounding.
  await call('invoices.registerPayment', { id, payment: part.total.due, paid_at: now() })
  expect(await one('invoices.info', { id })).toMatchObject({
    status: 'matched',
    paid: true,
    total: { due: { amount: 0 } },
  })
})

test('an upload address takes one file, for the record it was made for', async () => {
  const subject = await anyContact()
  const { location } = await one('files.upload', { subject, name: 'Café.txt' })
  // The content looks like JSON but is sent as plain bytes. It must be stored untouched, not
  // parsed.
  const send = () =>
    fetch(String(location), {
      method: 'POST',
      headers: { 'content-type': 'application/octet-stream' },
      body: '{"a":1}',
    })
  expect((await send()).status).toBe(200)
  // The first upload uses the address up, so the same request gets 410.
  expect((await send()).status).toBe(410)
  const [file] = (await call('files.list', { filter: { subject } })).data as Records
  // The kind follows from the name, "Café.txt", not from the content type of the upload.
  expect(file).toMatchObject({ name: 'Café.txt', mime_type: 'text/plain' })
  const download = await one('files.download', { id: file?.id })
  expect(await (await bytesAt(download['location'])).text()).toBe('{"a":1}')
  // A download address holds good for its own file only: with another id put in, it is refused.
  expect((await bytesAt(String(download['location']).replace(file?.id ?? '', '20'))).status).toBe(403)
})
