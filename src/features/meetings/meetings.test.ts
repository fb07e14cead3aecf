/*
 * Runs the meeting flows and reducers against a fake service, and tests the pure functions for
 * saves and work hours directly. The store tests set the service's answers first, then send
 * requests and look at what the selectors give. That way they cover the path from reply to view
 * without rendering a screen.
 */
import { refuse, service, settle } from '@/core/kit/testService'
import { actionCreators as flags } from '@/core/flags/actions'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { ask } from '@/core/kit/onRequest'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators } from '@/features/meetings/detail/actions'
import { watchMeetingDetail } from '@/features/meetings/detail/flow'
import { selectMeetingFactory } from '@/features/meetings/detail/selectors'
import { meetingDetailReducer } from '@/features/meetings/detail/slice'
import { mapMeeting, type MeetingDraft, type MeetingValues, toMeetingValues } from '@/features/meetings/form/values'
import { searchMeetings } from '@/features/meetings/overview/actions'
import { watchMeetingsOverview } from '@/features/meetings/overview/flow'
import { meetingLists } from '@/features/meetings/overview/selectors'
import { meetingOverviewReducer } from '@/features/meetings/overview/slice'
import { getFormattedWorkHours } from '@/features/meetings/workOrders/workHours'
import { activityTypesReducer } from '@/records/activityTypes/slice'
import { calendarEventModuleReducer } from '@/records/events/slice'
import { createRecordStore, makeEvent } from '@/records/kit/testStore'

function start() {
  // The keys matter: selectors find their part of the state by these names, as `meetingLists` does
  // with `meetingOverview`.
  const app = createRecordStore({
    activityTypes: activityTypesReducer,
    calendarEventModule: calendarEventModuleReducer,
    meetingDetail: meetingDetailReducer,
    meetingOverview: meetingOverviewReducer,
  })
  // Not awaited: the watchers have to be listening before a test sends its first request.
  void app.run(watchMeetingsOverview)
  void app.run(watchMeetingDetail)
  return app
}

// October 5th was a Monday in both 2020 and 2015, and the title doesn't show the year. Grouping by
// title would put all three events in one section.
test('the past is asked newest first, and days of different years with one title stay apart', async () => {
  const on = (id: string, day: string) => makeEvent(id, { starts_at: `${day}T18:00:00+00:00` })
  // The id `m` given here has to return in the filter of the events request below.
  service.answers['activityTypes.list'] = () => ({ data: [{ id: 'm', name: 'meeting' }] })
  service.answers['events.list'] = () => ({
    data: [on('a', '2020-10-05'), on('b', '2020-10-05'), on('c', '2015-10-05')],
  })
  const { dispatch, getState } = start()
  dispatch(searchMeetings.past.request({ filter: { user_id: 'bob' } }))
  // `dispatch` doesn't wait for the flow, so the requests and replies get their time here.
  await settle()
  // One entry in the list also means that just one page was asked. The moment in `starts_before`
  // depends on the clock, so only its offset is checked.
  expect(service.fieldsOf('events.list')).toEqual([
    {
      filter: { activity_type_id: 'm', starts_before: expect.stringMatching(/\+00:00$/), user_id: 'bob' },
      page: { size: 100, number: 1 },
      sort: { field: 'starts_at', order: 'desc' },
    },
  ])
  expect(meetingLists.past.selectSections(getState())).toMatchObject([
    { title: 'Monday, October 5th', data: [{ id: 'a' }, { id: 'b' }] },
    { title: 'Monday, October 5th', data: [{ id: 'c' }] },
  ])
})

describe('the detail', () => {
  // The same id under two types: matching on the id alone would mix up the contact and the user.
  const attendees = [
    { type: 'contact', id: 'bob' },
    { type: 'user', id: 'bob' },
  ] as const

  // Loads the event first and then the meeting's own record, for which `info` gives the reply.
  // `outcome` is that of the second request only. `meeting` is the view at that moment, while
  // `select` reads the store again.
  async function load(info: () => object) {
    service.answers['events.info'] = () => ({ data: makeEvent('e', { attendees }) })
    service.answers['meetings.info'] = info
    const { dispatch, getState, run } = start()
    dispatch(
      flags.fetchFeatureFlagsSuccess({ [FEATURE_FLAG_KEYS.MARK_MEETINGS_AS_DONE_AND_TRACK_TIME]: { value: true } }),
    )
    // Only the user gets a record; the contact with the same id stays without one.
    dispatch(users.fetchUsers.success([{ id: 'bob', first_name: 'Bob', last_name: 'Baker' }]))
    await run(() => ask(actionCreators.fetchMeetingDetail, { id: 'e' }))
    const outcome = await run(() => ask(actionCreators.fetchMeetingInfo, { event_id: 'e' }))
    const select = () => selectMeetingFactory('e')(getState())
    return { run, outcome, select, meeting: select() }
  }

  test('a meeting that was marked as done is done when the user is back from the screen that says so', async () => {
    const { run, select } = await load(() => ({ data: { id: 'm', completed: false } }))
    // Changed after the load, so the first record still says false. The slice doesn't touch the
    // record when a completion succeeds, so the new one has to be in the store by the time the
    // request is over.
    service.answers['meetings.info'] = () => ({ data: { id: 'm', completed: true } })
    await run(() => ask(actionCreators.completeMeetingDetail, { event_id: 'e' }))
    expect(select()).toMatchObject({ completed: true })
  })

  test('a meeting that is done has not passed, and an attendee without a record is kept but not shown', async () => {
    const { meeting } = await load(() => ({ data: { id: 'm', completed: true, project: { id: 'p' } } }))
    // No record of project `p` was loaded, hence null. Both attendees stay in `attendees`, but
    // only the user reaches the sections.
    expect(meeting).toMatchObject({
      completed: true,
      isPassed: false,
      project: null,
      attendees,
      attendeeSectionsByType: [{ title: 'Colleagues', data: [{ type: 'user', first_name: 'Bob' }] }],
    })
  })

  // A reply without `data` has to count as a failure just like a refusal.
  test.each([
    ['refused', () => refuse()],
    ['missing from the reply', () => ({})],
  ])('a meeting record that is %s is a failure, and the event stays', async (_how, info) => {
    const { outcome, meeting } = await load(info)
    expect(outcome).toHaveProperty('error')
    // The event was loaded before the failure and is still shown, as not completed. Here it does
    // read as passed, unlike the completed one above.
    expect(meeting).toMatchObject({ id: 'e', completed: false, isPassed: true })
  })
})

describe('the body of a save', () => {
  const contact = { type: 'contact', id: '7' } as const
  const company = { type: 'company', id: '7' } as const
  const order = { type: 'work_order', id: '3' }
  // Two customers with a work order between them: the contact comes first, so that is the one the
  // form shows.
  const stored: MeetingDraft = { title: 'Visit', description: null, location: 'Gent', links: [contact, order, company] }
  const save = (changes: Partial<MeetingValues>, linksCustomer = true) =>
    mapMeeting({ ...toMeetingValues(stored), ...changes }, stored, linksCustomer)

  // Choosing company 7 differs from contact 7 in type, so both customer links go and the company
  // is added after the work order. Choosing an equal copy of the contact keeps all three links,
  // the unseen company included.
  test.each<[string, Partial<MeetingValues>, object]>([
    ['nothing', {}, {}],
    ['the same customer again', { customer: { ...contact } }, {}],
    ['a customer of another kind with the same id', { customer: company }, { links: [order, company] }],
    ['no customer', { customer: null }, { links: [order] }],
    ['no location', { location: '' }, { location: null }],
  ])('with %s chosen', (_what, changes, expected) => {
    // `toEqual` passes over undefined properties, so the attendee and organizer fields of the body
    // needn't be listed.
    expect(save(changes)).toEqual({ ...stored, ...expected })
  })

  test('has no links where the form shows no customer', () => {
    expect(save({}, false).links).toBeUndefined()
  })
})

// The durations are added up first: 3600 + 1800 seconds make 1.5 hours. For 3659 the odd 59
// seconds don't count, as 1.016 would otherwise not read as 1. And 8400 / 3600 is cut to two
// decimals, 2.33.
test.each([
  [[3600, 1800], '1.5 hour'],
  [[1800], '0.5 hours'],
  [[3659], '1 hour'],
  [[8400], '2.33 hours'],
])('work hours of %j seconds read %s', (durations, text) => {
  expect(getFormattedWorkHours(durations.map((duration) => ({ duration })))).toBe(text)
})
