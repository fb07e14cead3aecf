/*
 * Tests the timer and the days of time records with real reducers and watchers against a simulated
 * service. A test sets the service's answers, dispatches requests, waits with `settle`, and then
 * looks at the store and at the calls that were made. The timer tests often let the service and
 * the app disagree, as happens when another device stops or starts a timer. The tests of days are
 * about which records a reply replaces and which day a reply belongs to.
 */
import { createRecordStore } from '@/records/kit/testStore'
import { ApiError } from '@/core/api/error'
import { objection } from '@/core/errors'
import type { Asker } from '@/core/kit/requests'
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { toastsReducer } from '@/core/toasts/slice'
import { actionCreators as users } from '@/core/users/actions'
import { dateToISO, subtractDays } from '@/localisation/dates'
import { milestonesReducer } from '@/records/projects/milestones/slice'
import { projectsReducer } from '@/records/projects/slice'
import { actionCreators as records } from '@/records/timeRecords/actions'
import { fetchTimeOnSubject, watchTimeTrackingFetches } from '@/records/timeRecords/flow'
import { dayKeyOf } from '@/records/timeRecords/days'
import {
  dayStatusSelectorFactory,
  selectById,
  selectCurrentDate,
  timeTrackingsByDateSelectorFactory,
} from '@/records/timeRecords/selectors'
import { newTimetrackingReducer } from '@/records/timeRecords/slice'
import { workTypesReducer } from '@/records/workTypes/slice'
import { watchTimetrackingOverview } from './overview/flow'
import { timetrackingReducer } from './slice'
import { actionCreators as timer } from './timer/actions'
import { watchTimer, watchTimerDetail, watchTimerInput, watchTimeTrackingResume } from './timer/flow'
import { selectTimer } from './timer/selectors'
import { timerDomainReducer, timerReducer } from './timer/slice'

/**
 * Gives each test a store of its own, with the watchers running and a current user, whose id the
 * requests for a day need.
 */
function startApp() {
  const app = createRecordStore({
    newTimetracking: newTimetrackingReducer,
    timetracking: timetrackingReducer,
    timerDomain: timerDomainReducer,
    timer: timerReducer,
    projects: projectsReducer,
    milestones: milestonesReducer,
    workTypes: workTypesReducer,
    toasts: toastsReducer,
  })
  const timerWatchers = [watchTimer, watchTimerInput, watchTimerDetail, watchTimeTrackingResume]
  // The watchers keep listening, so their runs aren't waited for.
  for (const watch of [watchTimeTrackingFetches, watchTimetrackingOverview, ...timerWatchers]) void app.run(watch)
  app.dispatch(users.fetchCurrentUser.success({ id: 'me', first_name: 'Ann', last_name: 'Maes' }))
  return app
}

const running = { id: 'old', started_at: '2020-10-05T16:00:00+00:00' }
/**
 * Leaves out the two calls that only read, so that what remains is what the app tried to change,
 * in order.
 */
const changesSent = () =>
  service.asked.map(([name]) => name).filter((name) => !['timers.current', 'timeTracking.list'].includes(name))

/** A service that has one timer at most, and the app that knows of it. */
function startWithTimer() {
  // The service's own timer, apart from the one in the store: changing it alone is what makes the
  // two disagree.
  let current: object | null = running
  // Takes the place of whatever timer there was, under the id 'new'.
  const begin = () => ({ data: (current = { ...running, id: 'new' }) })
  service.answers = {
    'timers.current': () => ({ data: current ?? refuse('No timer') }),
    'timers.start': begin,
    'timeTracking.resume': begin,
    'timers.stop': () => {
      // Stopping without a timer is refused, as a second stop would be.
      if (!current) refuse('No timer')
      current = null
      return { data: { id: 'made' } }
    },
  }
  const app = startApp()
  // Tells the app of the timer without a question to the service, so `service.asked` starts
  // without one.
  app.dispatch(timer.fetchTimer.success(running))
  // Both change the service's timer alone; the store goes on holding 'old'.
  return { ...app, stopElsewhere: () => (current = null), startElsewhere: begin }
}

describe('the timer', () => {
  // With 404 and 422 the service says that there is no timer, so it goes. The others, a missing
  // status included, say nothing about it, and the known timer stays.
  test.each([
    [404, null],
    [422, null],
    [401, running],
    [429, running],
    [500, running],
    [undefined, running],
  ])('after a question that failed with %s it is %j', (status, expected) => {
    const app = startWithTimer()
    app.dispatch(timer.fetchTimer.failure(new ApiError('timers.current', status)))
    expect(selectTimer(app.getState())).toEqual(expected)
  })

  test('that cannot be read says so, and comes with "Retry"', async () => {
    const app = startApp()
    service.answers['timers.current'] = () => new Response('', { status: 500 })
    app.dispatch(timer.fetchTimerWithSubject.request())
    await settle()
    const [toast] = app.getState().toasts.get('toasts')
    expect(toast?.customActionText).toBe('Retry')
    service.answers['timers.current'] = () => ({ data: running })
    // Pressing "Retry" asks again, and by now the service has an answer.
    toast?.customAction?.()
    await settle()
    expect(selectTimer(app.getState())).toEqual(running)
  })

  test('is not brought back by a reply from before its stop', async () => {
    const app = startWithTimer()
    // A copy, because the next lines change an answer in the object itself.
    const usual = { ...service.answers }
    // Still tells of the running timer, whatever happens before it is released.
    const late = heldBack({ data: running })
    service.answers['timers.current'] = late.answer
    app.dispatch(timer.fetchTimer.request())
    await settle()
    service.answers = usual
    app.dispatch(timer.stopTimer.request())
    await settle()
    // Comes in after the stop is done. Taken at its word, it would put the old timer back.
    late.release()
    await settle()
    expect(selectTimer(app.getState())).toBeNull()
  })

  test('a start logs the timer of another device, once however often it is asked', async () => {
    const app = startWithTimer()
    // Two presses in a row, before anything is answered: the second must not start another timer.
    app.dispatch(timer.startTimer.request())
    app.dispatch(timer.startTimer.request())
    await settle()
    // The running timer is stopped before the new one starts, so that its time becomes a record.
    expect(changesSent()).toEqual(['timers.stop', 'timers.start'])
    expect(selectTimer(app.getState())?.id).toBe('new')
  })

  // Each row names the call whose answer gets lost, the request that leads to it and the timer
  // expected afterwards; undefined stands for no timer.
  test.each([
    ['start', 'timers.start', (asker: Asker<unknown>) => timer.startTimer.request(undefined, asker), 'new'],
    ['stop', 'timers.stop', (asker: Asker<unknown>) => timer.stopTimerOverview.request({}, asker), undefined],
    ['switch', 'timeTracking.resume', (asker: Asker<unknown>) => timer.switchTimer.request('record', asker), 'new'],
  ])('a %s whose answer was lost is believed when the timer shows it', async (_name, call, ask, id) => {
    const app = startWithTimer()
    const work = service.answers[call]!
    service.answers[call] = (fields, ...rest) => {
      // The work is done first and only then reported as failed: the service has changed, but the
      // app can't tell from the reply.
      void work(fields, ...rest)
      return new Response('', { status: 504 })
    }
    const answer = jest.fn()
    app.dispatch(ask({ answer }))
    await settle()
    expect(selectTimer(app.getState())?.id).toBe(id)
    // Whoever asked gets an answer without an error, since the timer shows that the work was done.
    expect(answer).toHaveBeenCalledWith(expect.not.objectContaining({ error: expect.anything() as unknown }))
  })

  // The last column gives the fields of the stop. The bar sends none and leaves the end to the
  // service; the detail sends the moment of the press.
  describe.each([
    ['bar', "by the service's clock", timer.stopTimerOverview.request({}), () => ({})],
    [
      'detail',
      'at the press',
      timer.stopTimerDetail.request({ id: running.id, timer: {} }),
      (pressed: string) => ({ ended_at: pressed }),
    ],
  ])('"Stop" in the %s on a slow line ends the timer %s', (_from, _when, stop, fieldsAt) => {
    afterEach(() => jest.useRealTimers())
    // Compares days by their keys, so the time of day doesn't count.
    const isOnShow = (app: ReturnType<typeof startApp>, day: Date) =>
      dayKeyOf(selectCurrentDate(app.getState())) === dayKeyOf(day)

    // `before` is the day on show at the press, `since` the one the user goes to while waiting;
    // undefined means that they stay.
    test.each([
      ['and leads to today, where the record is', subtractDays(new Date(), 3), undefined],
      ['and leaves whoever has gone to another day there', new Date(), subtractDays(new Date(), 1)],
    ])('%s', async (_name, before, since) => {
      // The clock stands still unless the test moves it, while the three kept real let waiting
      // work go on.
      jest.useFakeTimers({ now: Date.now(), doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] })
      const app = startWithTimer()
      app.dispatch(records.updateVisibleDate(before))
      const line = heldBack({ data: running })
      service.answers['timers.current'] = line.answer
      // Taken just before the press on a clock that stands still, so it is exactly the moment of
      // the press.
      const pressed = dateToISO(new Date())
      app.dispatch(stop)
      await settle()
      if (since) app.dispatch(records.updateVisibleDate(since))
      // Half a minute passes before the reply. An end time taken only then would be 30 seconds
      // later than `pressed`.
      jest.setSystemTime(Date.now() + 30_000)
      line.release()
      await settle()
      expect(service.fieldsOf('timers.stop')).toEqual([fieldsAt(pressed)])
      expect(isOnShow(app, since ?? new Date())).toBe(true)
      // Today's records have been asked for, whichever day is on show.
      expect(dayStatusSelectorFactory(new Date())(app.getState())).toBeDefined()
    })
  })

  test('a stop sends nothing for a timer that was stopped elsewhere', async () => {
    const app = startWithTimer()
    app.stopElsewhere()
    app.dispatch(timer.stopTimerOverview.request({ description: 'Roof' }))
    await settle()
    // The question about the timer comes first and shows that there is nothing left to stop.
    expect(changesSent()).toEqual([])
    expect(selectTimer(app.getState())).toBeNull()
    // The records are read once all the same, as the stop elsewhere may have made one.
    expect(service.fieldsOf('timeTracking.list')).toHaveLength(1)
  })

  test.each([
    ['bar', timer.stopTimerOverview.request({ description: 'Roof' })],
    ['detail', timer.stopTimerDetail.request({ id: running.id, timer: { startedAt: new Date(running.started_at) } })],
  ])('a stop from the %s writes nothing on a timer that has taken its place elsewhere', async (_from, stop) => {
    const app = startWithTimer()
    app.startElsewhere()
    app.dispatch(stop)
    await settle()
    // The timer is stopped, but there is no `timers.update`: the description and the start were
    // meant for the old one.
    expect(changesSent()).toEqual(['timers.stop'])
  })

  test('a save from the detail never writes on a timer that has taken its place elsewhere', async () => {
    const app = startWithTimer()
    const answer = jest.fn()
    // Names the timer it was made for, so it can be told apart from the one that runs now.
    const save = timer.updateTimerDetail.request({ id: running.id, timer: { description: 'Roof' } }, { answer })
    app.startElsewhere()
    // The second try comes when the other one is known.
    for (const _try of [1, 2]) {
      app.dispatch(save)
      await settle()
    }
    // Nothing was sent, but the app has learned of the new timer.
    expect([changesSent(), selectTimer(app.getState())?.id]).toEqual([[], 'new'])
    const refused = [{ error: objection('timer.replaced_elsewhere') }]
    // Refused twice: even when the store already holds 'new', the request is still for 'old'.
    expect(answer.mock.calls).toEqual([refused, refused])
  })

  test('a description from the bar stays off a timer that has taken its place elsewhere', async () => {
    const app = startWithTimer()
    const answer = jest.fn()
    app.startElsewhere()
    // This request carries no id. What it was typed for is the timer that the store still holds.
    app.dispatch(timer.updateTimerDescription.request('Roof', { answer }))
    await settle()
    expect([changesSent(), selectTimer(app.getState())?.id]).toEqual([[], 'new'])
    expect(answer).toHaveBeenCalledWith({ error: objection('timer.replaced_elsewhere') })
  })

  test('it stays off that timer too when "Stop" is the press that leaves the field', async () => {
    const app = startWithTimer()
    app.startElsewhere()
    // Leaving the field and pressing "Stop" come right after each other, and both bring the same
    // text. Neither may write it on the new timer.
    app.dispatch(timer.updateTimerDescription.request('Roof'))
    app.dispatch(timer.stopTimerOverview.request({ description: 'Roof' }))
    await settle()
    expect(changesSent()).toEqual(['timers.stop'])
  })

  test('is never stopped with a start in the future', async () => {
    const app = startWithTimer()
    // The start lies a minute ahead. The stop goes out without an update before it, so that start
    // isn't sent.
    app.dispatch(timer.stopTimerDetail.request({ id: running.id, timer: { startedAt: new Date(Date.now() + 60_000) } }))
    await settle()
    expect(changesSent()).toEqual(['timers.stop'])
  })

  test('is sent only what the user has changed: the service may refuse what else it holds', async () => {
    const app = startWithTimer()
    const subject = { type: 'company', id: 'mill' }
    // Its work type stands for one that no longer exists: sent along, it could have the whole
    // change refused.
    const stored = { ...running, description: 'Roof', subject, work_type: { id: 'deleted' }, invoiceable: false }
    service.answers['timers.current'] = () => ({ data: stored })
    for (const description of ['Roof', 'Gutter']) {
      app.dispatch(timer.updateTimerDetail.request({ id: running.id, timer: { description } }))
      await settle()
    }
    // The first round brings the text that is stored already and sends nothing; the second sends
    // the description and no other field.
    expect(service.fieldsOf('timers.update')).toEqual([{ description: 'Gutter' }])
  })

  test('runs on when what was typed is refused', async () => {
    const app = startWithTimer()
    service.answers['timers.update'] = () => refuse()
    app.dispatch(timer.stopTimerDetail.request({ id: running.id, timer: { description: 'Roof' } }))
    await settle()
    // The text is sent before the stop, and its refusal keeps the stop from going out.
    expect(changesSent()).toEqual(['timers.update'])
    expect(selectTimer(app.getState())).toEqual(running)
  })

  // The change comes right behind the switch, while the app still holds the old timer.
  test.each([
    ['bar', timer.updateTimerDescription.request('For the old one')],
    ['detail', timer.updateTimerDetail.request({ id: running.id, timer: { description: 'For the old one' } })],
  ])(
    'a switch goes on when the timer is gone already, and what the %s had for it stays off the new one',
    async (_from, change) => {
      const app = startWithTimer()
      app.stopElsewhere()
      app.dispatch(timer.switchTimer.request('record'))
      app.dispatch(change)
      await settle()
      // The stop is refused, as the timer is gone, yet the resume follows. No update comes after
      // it.
      expect(changesSent()).toEqual(['timers.stop', 'timeTracking.resume'])
      expect(selectTimer(app.getState())?.id).toBe('new')
    },
  )

  test('loading its subject ends quietly at a milestone that is not there', async () => {
    const app = startApp()
    // The task points to a milestone that the service has no record of.
    service.answers['tasks.info'] = () => ({ data: { id: 'k', milestone: { type: 'milestone', id: 'gone' } } })
    app.dispatch(timer.fetchSubject.request({ subject: { type: 'todo', id: 'k' } }))
    await settle()
    expect(changesSent()).toEqual(['tasks.info', 'milestones.list'])
    // Loading has ended and no error is left behind, though the milestone wasn't found.
    expect(app.getState().timer.detail.toJS()).toEqual({ isLoading: false, errors: null })
  })
})

describe('days', () => {
  const subject = { type: 'todo', id: 'k' } as const
  // Without an end the record ends when it starts, so it has no length.
  const record = (id: string, userId: string, started_at: string, ended_at = started_at) => ({
    id,
    user: { type: 'user', id: userId } as const,
    started_at,
    ended_at,
    subject,
  })
  // The clocks go back on this day: it has 25 hours.
  const day = new Date(2020, 10, 1, 12)

  test("a day's reply replaces the user's records of that day, and no others", async () => {
    const app = startApp()
    // A minute before the day ends at 08:00 UTC. Counted as 24 hours from 07:00 UTC, the day would
    // be over an hour earlier and miss this record.
    const late = record('late', 'me', '2020-11-02T07:59:00+00:00')
    service.answers['timeTracking.list'] = () => ({
      data: [
        late,
        record('removed', 'me', '2020-11-01T07:00:00+00:00'),
        record('colleague', 'bob', '2020-11-01T18:00:00+00:00'),
        record('next day', 'me', '2020-11-02T08:00:00+00:00', '2020-11-02T09:00:00+00:00'),
      ],
    })
    // Loads the records by their subject, so that all four are in the store, whatever their day or
    // user.
    await app.run(() => fetchTimeOnSubject(subject))
    const idsOfDay = () => timeTrackingsByDateSelectorFactory(day)(app.getState()).map(({ id }) => id)
    // The colleague's record and the one that starts just as the day ends are not among them; the
    // one that starts exactly with the day is.
    expect(idsOfDay()).toEqual(['late', 'removed'])

    // The day's new reply no longer has 'removed', which is how a deleted record shows.
    service.answers['timeTracking.list'] = () => ({ data: [late] })
    app.dispatch(records.fetchTimeSheets.request(day))
    await settle()
    // The bounds reach slightly past the day, which runs from 07:00 to 08:00 UTC: a minute before
    // its start and 59 seconds after its end.
    expect(service.fieldsOf('timeTracking.list').at(-1)).toMatchObject({
      filter: { user_id: 'me', started_after: '2020-11-01T06:59:00+00:00', ended_before: '2020-11-02T08:00:59+00:00' },
    })
    // Only 'removed' has gone. The reply says nothing about the colleague or the next day, so
    // their records stay.
    expect([...selectById(app.getState()).keys()]).toEqual(['late', 'colleague', 'next day'])
  })

  test('a record that is read again without its customer keeps it, unless its subject is another', () => {
    const app = startApp()
    const stored = { ...record('r', 'me', '2020-11-01T18:00:00+00:00'), duration: 0 }
    const relates_to = [{ type: 'company', id: 'mill' }] as const
    app.dispatch(records.fetchTimeTrackings.success([{ ...stored, relates_to }]))
    // This reply lacks `relates_to`: the duration goes from 0 to 60 and the company is kept.
    app.dispatch(records.fetchTimeTracking.success([{ ...stored, duration: 60 }]))
    expect(selectById(app.getState()).get('r')).toMatchObject({ duration: 60, relates_to })
    // With another subject, here none, the company kept from before may no longer fit and is
    // dropped.
    app.dispatch(records.fetchTimeTracking.success([{ ...stored, subject: null }]))
    expect(selectById(app.getState()).get('r')?.relates_to).toBeUndefined()
  })

  test('each day is ended by its own reply', async () => {
    const app = startApp()
    const other = new Date(2020, 9, 31)
    // The question for 1 November stays without an answer, while the one for 31 October is
    // refused. The start in the filter tells them apart.
    service.answers['timeTracking.list'] = ({ filter }: { filter: { started_after: string } }) =>
      filter.started_after.startsWith('2020-11') ? heldBack({}).answer() : refuse()
    app.dispatch(records.fetchTimeSheets.request(day))
    app.dispatch(records.fetchTimeSheets.request(other))
    await settle()
    // The refusal of the other day must not end the loading of this one.
    expect(dayStatusSelectorFactory(day)(app.getState())).toEqual({ isLoading: true, error: null })
    expect(dayStatusSelectorFactory(other)(app.getState())).toMatchObject({ isLoading: false, error: { status: 422 } })
  })
})
