/*
 * Loads one call's detail through a test app whose service gives canned answers, and reads the
 * result back through selectors. `start` sets an answer for the event, the call record and its
 * time; a test that needs another one replaces it between `start` and `load`, as `start` would
 * overwrite it. `call` and `error` read the state anew, so they can be asked again after a
 * dispatch.
 */
import { startCalls } from '@/features/calls/testCalls'
import { refuse, service } from '@/core/kit/testService'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators } from '@/features/calls/detail/actions'
import { actionCreators as records } from '@/features/calls/records/actions'
import { selectCallLoad } from '@/features/calls/detail/selectors'
import { selectCallFactory } from '@/features/calls/selectors'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { makeContact, makeEvent } from '@/records/kit/testStore'

const ann = { type: 'contact', id: '1' } as const
const bob = { type: 'user', id: '2' } as const
const time = (id: string, hour: string, duration: number) => ({
  id,
  started_at: `2020-10-05T${hour}:00:00+00:00`,
  duration,
  subject: { type: 'event', id: 'event' },
})

function start() {
  const app = startCalls()
  service.answers['events.info'] = () => ({
    data: makeEvent('event', { title: 'About the roof', links: [ann], attendees: [ann, bob] }),
  })
  // The record names no event, so only the id that was asked for can link the two. Its outcome is
  // a bare id, whose name comes from `included`.
  service.answers['calls.info'] = () => ({
    data: { id: 'record', completed: true, outcome: { id: 'won' } },
    included: { callOutcome: [{ id: 'won', name: 'Reached' }] },
  })
  // The later entry comes first, so taking the head of the list would fail the first test. 3725
  // seconds are 1 hour, 2 minutes and 5 seconds, hence '01:02:05'.
  service.answers['timeTracking.list'] = () => ({ data: [time('late', '10', 45), time('early', '09', 3725)] })
  return {
    ...app,
    load: () => app.send(actionCreators.fetchCallDetail.request({ id: 'event' })),
    call: () => selectCallFactory('event')(app.getState()),
    error: () => selectCallLoad(app.getState(), 'event').error,
  }
}

test('a call is found by its event, also when its record names none, and fills up as its people come', async () => {
  const app = start()
  await app.load()
  expect(app.call()).toMatchObject({
    id: 'event',
    title: 'About the roof',
    completed: true,
    isPassed: false,
    outcome: { name: 'Reached' },
    organizer: bob,
    timeTracking: { id: 'early', durationString: '01:02:05' },
    attendeeSectionsByType: [],
  })

  // Numbers them 00 to 03 in order: the mobiles are 01 and 03, and the fax, 02, must turn up in
  // neither list.
  const telephones = (['phone', 'mobile', 'fax', 'mobile'] as const).map((type, n) => ({ type, number: `0${n}` }))
  app.dispatch(contacts.fetchContacts.success([makeContact('1', { first_name: 'Ann', telephones })]))
  app.dispatch(users.fetchUsers.success([{ id: '1' }, { id: '2' }] as never))
  expect(app.call()).toMatchObject({
    title: 'Call with Ann',
    description: 'About the roof',
    phoneNumbers: ['00'],
    mobileNumbers: ['01', '03'],
    attendeeSectionsByType: [
      { title: 'Contacts', data: [ann] },
      { title: 'Colleagues', data: [bob] },
    ],
  })
})

test('a list adds to the stored record, and the detail replaces it', async () => {
  const app = start()
  await app.load()
  // This record has no outcome, so the stored one must stay; the reload below has no summary, so
  // the listed one must go.
  app.dispatch(records.fetchCallsSuccess([{ id: 'record', completed: true, outcome_summary: 'Listed' }]))
  expect(app.call()).toMatchObject({ outcome: { id: 'won' }, outcomeSummary: 'Listed' })
  await app.load()
  expect(app.call()?.outcomeSummary).toBeUndefined()
})

test.each([
  ['refused', () => refuse()],
  ['without data', () => ({})],
])('a call record that comes %s is a failure, and nothing is stored of it', async (_name, answer) => {
  const app = start()
  service.answers['calls.info'] = answer
  await app.load()
  // The pair is in the order event, call record: the event came, so its place is undefined.
  expect(app.error()).toEqual([undefined, expect.any(Error)])
  expect(app.getState().calls.get('byId').size).toBe(0)
  // Time is asked for after the first success, which a failed record never reaches.
  expect(service.fieldsOf('timeTracking.list')).toEqual([])
})

test.each([
  ['is told to who tracks time', ['time_tracking'], expect.objectContaining({ status: 422 })],
  ['is nothing to who tracks none', [], null],
])("when only its time can't be had, the call is there and the failure %s", async (_how, permissions, error) => {
  const app = start()
  app.mayUse(...permissions)
  service.answers['timeTracking.list'] = () => refuse()
  await app.load()
  expect(app.call()).toMatchObject({ completed: true, timeTracking: undefined })
  // A failure of time alone is a bare error and not a pair, so `selectIsStillToDo` doesn't take it
  // for a failed reading of the call.
  expect(app.error()).toEqual(error)
})
