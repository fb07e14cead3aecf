/*
 * Runs the dashboard's two watchers against a real store and a test service, and reads the outcome
 * through the selectors. A test sets `service.answers`, asks for a day, lets the flows settle and
 * then looks at the rows, the due tasks, the error or what the service was asked. Requests, flow,
 * reducers and selectors are thus tested as one chain. Most cases concern what stays visible when
 * a part is refused, late or unchanged.
 */
import { actionCreators as flags } from '@/core/flags/actions'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { featureFlagsReducer } from '@/core/flags/slice'
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { screenWillAppear } from '@/core/navigation/events'
import { ROUTES } from '@/core/navigation/routes'
import { resetState } from '@/core/session/actions'
import { callsReducer } from '@/features/calls/records/slice'
import { addHours, dateToISO, getStartOfDay, isoToDate, isToday, subtractHours } from '@/localisation/dates'
import { activityTypesReducer } from '@/records/activityTypes/slice'
import { calendarEventModuleReducer } from '@/records/events/slice'
import { createRecordStore, makeContact } from '@/records/kit/testStore'
import { actionCreators } from '@/shell/dashboard/actions'
import { watchDashboard, watchDashboardFlow } from '@/shell/dashboard/flow'
import { selectDate, selectDueSectionItems } from '@/shell/dashboard/selectors'
import { selectFirstError, selectIsLoading, selectScheduledSectionItems } from '@/shell/dashboard/selectors'
import { dashboardModuleReducer } from '@/shell/dashboard/slice'

// `requireActual` hands the flows the same module instance that is imported here, so the answers
// set on `service` are the ones they get.
jest.mock('@/core/api/api', () => jest.requireActual('@/core/kit/testService'))
jest.mock('@/platform/crashReports', () => ({ reportError: (error: unknown) => console.error(error) }))

/**
 * Months count from zero, so 9 is October. The time of 8:15 shows that any moment stands for its
 * whole day.
 */
const monday = new Date(2020, 9, 5, 8, 15)
const tuesday = new Date(2020, 9, 6, 8, 15)

/**
 * `fields` is spread last, so a test can replace the times, links or task given here.
 */
const event = (id: string, kind: string, hour: number, fields: object = {}) => ({
  id,
  title: id,
  activity_type: { type: 'activityType', id: kind },
  starts_at: `2020-10-05T${hour}:00:00+00:00`,
  ends_at: `2020-10-05T${hour}:30:00+00:00`,
  links: [],
  ...fields,
})

const task = (id: string, fields: object = {}) => ({ id, title: id, completed: false, due_on: '2020-10-05', ...fields })

/**
 * Each call makes a store of its own. `fetchesCalls` sets the feature flag that decides between
 * fetching in turn and fetching all at once with the calls.
 */
function start({ fetchesCalls = false } = {}) {
  const store = createRecordStore({
    activityTypes: activityTypesReducer,
    calendarEventModule: calendarEventModuleReducer,
    calls: callsReducer,
    dashboardModule: dashboardModuleReducer,
    featureFlags: featureFlagsReducer,
  })
  // The watchers have to listen before the first request is dispatched, or nothing would answer
  // it.
  void store.run(watchDashboard)
  void store.run(watchDashboardFlow)
  store.dispatch(
    flags.fetchFeatureFlagsSuccess({ [FEATURE_FLAG_KEYS.CALLS_LIST_DOMAIN_REFACTOR]: { value: fetchesCalls } }),
  )
  // Dispatches without waiting, for tests that look at the state before any reply is in.
  const ask = (date: Date) => store.dispatch(actionCreators.fetchDashboardItems.request({ date }))
  return {
    ...store,
    ask,
    // The comma dispatches first and then returns the promise of `settle`, so awaiting it waits
    // for this request.
    show: (date: Date) => (ask(date), settle()),
    rows: () => selectScheduledSectionItems(store.getState())?.map(({ type, title }) => `${type} ${title}`),
    due: () => selectDueSectionItems(store.getState())?.map(({ title }) => title),
  }
}

// Tests overwrite single answers, so the whole set is laid out anew before each one.
beforeEach(() => {
  service.reset()
  // The ids of the activity types equal their names, so an event's `kind` serves as both. The
  // events are listed from 12 back to 10 o'clock to make the sorting matter, and "Day off" has a
  // kind that gets no row. The task ids 20 and 3 would change places if they were read from the
  // keys of a plain object.
  service.answers = {
    'activityTypes.list': () => ({ data: ['task', 'call', 'meeting', 'holiday'].map((name) => ({ id: name, name })) }),
    'events.list': () => ({
      data: [
        event('Kick-off', 'meeting', 12),
        event('Ring', 'call', 11, { links: [{ type: 'contact', id: 'ann' }] }),
        event('Slot', 'task', 10, { task: { type: 'todo', id: 'paint' } }),
        event('Day off', 'holiday', 9),
      ],
      included: {
        contact: [makeContact('ann', { first_name: 'Ann', last_name: 'Lee' })],
        todo: [task('paint', { description: 'Two coats' })],
      },
    }),
    'tasks.list': () => ({ data: [task('20'), task('3')] }),
    'calls.list': () => ({ data: [{ id: 'c', event_id: 'Ring', completed: true }] }),
  }
})

test.each([false, true])(
  'a day in the order of its hours, whether calls are fetched (%s) or not',
  async (fetchesCalls) => {
    const store = start({ fetchesCalls })
    expect([store.rows(), store.due()]).toEqual([undefined, undefined])
    await store.show(monday)
    // The task's row has the description "Two coats" in place of the event's title "Slot", and the
    // call is named after its first link.
    expect(store.rows()).toEqual(['task Two coats', 'call Call with Ann Lee', 'meeting Kick-off'])
    expect(store.due()).toEqual(['20', '3'])
    // The row at place 1 is the call. Its `completed` comes from the call's record, which is there
    // only if calls were fetched.
    expect(selectScheduledSectionItems(store.getState())?.[1]?.completed).toBe(fetchesCalls ? true : undefined)
    // `toEqual` passes over keys that are undefined, so a `user_id` without a value makes no
    // difference.
    expect(service.fieldsOf('tasks.list')).toEqual([{ filter: { due_by: '2020-10-05', due_from: '2020-10-05' } }])
    expect(service.fieldsOf('calls.list')).toHaveLength(fetchesCalls ? 1 : 0)
  },
)

test('a day lacks what has ended with the midnight before it', async () => {
  // Worked out from the start of the day instead of written down, so the edge falls on midnight in
  // whatever time zone the test runs.
  const midnight = dateToISO(getStartOfDay(monday))
  const before = dateToISO(subtractHours(isoToDate(midnight), 2))
  const after = dateToISO(addHours(isoToDate(midnight), 2))
  service.answers['events.list'] = () => ({
    data: [
      event('All Sunday', 'meeting', 9, { starts_at: before, ends_at: midnight }),
      event('Over midnight', 'meeting', 9, { starts_at: before, ends_at: after }),
      event('A reminder', 'meeting', 9, { starts_at: midnight, ends_at: midnight }),
    ],
  })
  const store = start()
  await store.show(monday)
  // "All Sunday" runs from 22:00 to 00:00 and neither ends after midnight nor starts from it on,
  // so it goes. "A reminder" also ends at 00:00 but starts there too, which keeps it.
  expect(store.rows()).toEqual(['meeting Over midnight', 'meeting A reminder'])
})

test('coming back to the dashboard asks for the day that was shown last', async () => {
  const store = start()
  await store.show(monday)
  // Forgets the requests of the first showing, so the count below is that of coming back alone.
  service.asked = []
  store.dispatch(screenWillAppear({ routeName: ROUTES.TABS_DASHBOARD }))
  await settle()
  expect(selectDate(store.getState())).toBe(monday)
  expect(service.fieldsOf('events.list')).toHaveLength(1)
})

test('somebody else who signs in begins with today', async () => {
  const store = start()
  await store.show(monday)
  store.dispatch(resetState())
  expect(isToday(selectDate(store.getState()))).toBe(true)
})

test('what comes late for a day that was left changes nothing', async () => {
  const store = start()
  // The reply for Monday stays open until `release`, which comes after Tuesday is complete.
  const slow = heldBack({ data: [event('Of monday', 'meeting', 10)] })
  service.answers['events.list'] = slow.answer
  await store.show(monday)
  // The event still starts on the 5th; its end on the 6th is what makes it part of Tuesday.
  service.answers['events.list'] = () => ({
    data: [event('Of tuesday', 'meeting', 10, { ends_at: '2020-10-06T10:30:00+00:00' })],
  })
  await store.show(tuesday)
  slow.release()
  await settle()
  expect(store.rows()).toEqual(['meeting Of tuesday'])
  expect(selectIsLoading(store.getState())).toBe(false)
})

// The flag picks the way: false fetches the events and then the tasks, true fetches both together
// with the calls.
describe.each([
  ['one after the other', false],
  ['all at once', true],
])('fetching %s', (_way, fetchesCalls) => {
  test.each(['events.list', 'tasks.list', 'activityTypes.list'])('a refused %s is no empty list', async (refused) => {
    const store = start({ fetchesCalls })
    const answer = service.answers[refused]
    service.answers[refused] = () => refuse('Closed')
    await store.show(monday)
    // What has come shows all the same.
    const isLeft = refused === 'tasks.list' ? [3, undefined] : [undefined, fetchesCalls ? 2 : undefined]
    // Refused tasks leave the three rows. Without events or activity types there are no rows, and
    // the two due tasks come only when all is fetched at once, since fetching in turn stops at the
    // first error.
    expect([store.rows()?.length, store.due()?.length]).toEqual(isLeft)
    expect(selectFirstError(store.getState())).toMatchObject({ body: { errors: [{ title: 'Closed' }] } })

    // With the answer restored, asking for the same day again fills the gap and clears the error.
    if (answer) service.answers[refused] = answer
    await store.show(monday)
    expect([store.rows()?.length, store.due()?.length]).toEqual([3, 2])
    expect(selectFirstError(store.getState())).toBeUndefined()
  })

  test('rows stay when their own day fails to be renewed, and go when another day fails', async () => {
    const store = start({ fetchesCalls })
    await store.show(monday)
    service.answers['events.list'] = () => refuse()
    // Another moment of the same Monday, so the reducer keeps the ids it has.
    await store.show(new Date(2020, 9, 5, 18))
    expect(store.rows()).toHaveLength(3)
    expect(selectFirstError(store.getState())).toBeDefined()

    store.ask(tuesday)
    // Read before any reply: the request for another day itself clears the rows and the old error.
    expect([store.rows(), selectFirstError(store.getState())]).toEqual([undefined, undefined])
    await settle()
    expect(store.rows()).toBeUndefined()
    expect(selectFirstError(store.getState())).toBeDefined()
  })
})

test('a day can be shown without the records of its calls', async () => {
  const store = start({ fetchesCalls: true })
  // The flag must be on here, as fetching in turn does not ask for calls at all.
  service.answers['calls.list'] = () => refuse()
  await store.show(monday)
  expect(store.rows()).toHaveLength(3)
  expect(selectFirstError(store.getState())).toBeUndefined()
})

test('a day that comes again unchanged gives the very same rows', async () => {
  const store = start({ fetchesCalls: true })
  const read = () => [selectDueSectionItems(store.getState()), selectScheduledSectionItems(store.getState())] as const
  await store.show(monday)
  const [due, scheduled] = read()
  store.dispatch(screenWillAppear({ routeName: ROUTES.TABS_DASHBOARD }))
  await settle()
  // `toBe` compares identity, so equal but newly made lists would fail. The day is long past, so
  // the clock cannot change a row between the readings.
  expect(read()[0]).toBe(due)
  expect(read()[1]).toBe(scheduled)
})
