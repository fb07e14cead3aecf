/*
 * Runs the task flows on a real store against a test service, and checks what the service was
 * asked as well as what ends up in the state. A test first sets the answers by the name of the
 * call, then runs a request, and where work goes on after the result it lets that settle before it
 * looks.
 */
import { refuse, service, settle } from '@/core/kit/testService'
import type { Flow } from '@/core/kit/flow'
import { ask } from '@/core/kit/onRequest'
import { toastsReducer } from '@/core/toasts/slice'
import { actionCreators as users } from '@/core/users/actions'
import { agendaSelectors } from '@/extensions/agenda/lists'
import { actionCreators as detail } from '@/features/tasks/detail/actions'
import { watchTaskDetail } from '@/features/tasks/detail/flow'
import { selectTaskFactory } from '@/features/tasks/detail/selectors'
import {
  fetchTaskEvent,
  searchTaskEvents,
  watchCalendarEventTaskDetail,
  watchCalendarEventTasksOverview,
} from '@/features/tasks/older'
import { actionCreators as schedule } from '@/features/tasks/schedule/actions'
import { watchTaskSchedule } from '@/features/tasks/schedule/flow'
import { taskOverviewReducer } from '@/features/tasks/olderSlice'
import { activityTypesReducer } from '@/records/activityTypes/slice'
import { watchContactFetches } from '@/records/contacts/flow'
import { calendarEventModuleReducer } from '@/records/events/slice'
import { showAlert } from '@/platform/dialogs'
import { createRecordStore, makeEvent } from '@/records/kit/testStore'
import { milestonesReducer } from '@/records/projects/milestones/slice'
import { projectsReducer } from '@/records/projects/slice'
import { watchTimeTrackingFetches } from '@/records/timeRecords/flow'
import { newTimetrackingReducer } from '@/records/timeRecords/slice'
import type { Task } from '@/records/types/tasks'
import { workTypesReducer } from '@/records/workTypes/slice'

// Lets a test press the buttons of a question itself; no dialog opens.
jest.mock('@/platform/dialogs', () => ({ showAlert: jest.fn() }))

const id = 'hooks'
const onTask = { type: 'todo', id } as const
/**
 * Has no assignee, which the planning tests rely on, and a day long gone, which makes isPast true.
 */
const task: Task = { id, title: 'Hooks', completed: false, due_on: '2020-10-05' }
const slot = (name: string, starts_at: string, ends_at: string) => makeEvent(name, { task: onTask, starts_at, ends_at })
const early = slot('early', '2020-10-05T17:00:00+00:00', '2020-10-05T18:30:00+00:00')
/**
 * 19:00 UTC, so two hours after early, although its text sorts before it. A sort by text would
 * fail the first test.
 */
const late = slot('late', '2020-10-05T12:00:00-07:00', '2020-10-05T13:00:00-07:00')
/**
 * The duration differs on purpose from the hour and a half between start and end: the view has to
 * show 00:00:59, from the field.
 */
const time = { id: 'time', subject: onTask, started_at: early.starts_at, ended_at: early.ends_at, duration: 59 }

/**
 * Builds a fresh store with the watchers running; a test that needs further watchers passes them
 * in.
 */
function start(...more: (() => Flow)[]) {
  const store = createRecordStore({
    activityTypes: activityTypesReducer,
    calendarEventModule: calendarEventModuleReducer,
    milestones: milestonesReducer,
    newTimetracking: newTimetrackingReducer,
    projects: projectsReducer,
    taskOverview: taskOverviewReducer,
    toasts: toastsReducer,
    workTypes: workTypesReducer,
  })
  // Not awaited, as the watchers have to keep listening during the test. They start before the
  // first dispatch, or they would miss it.
  for (const watcher of [watchTaskDetail, watchTaskSchedule, watchTimeTrackingFetches, ...more]) void store.run(watcher)
  // The current user's id returns as the assignee when nobody's task is planned.
  store.dispatch(
    users.fetchCurrentUser.success({ id: 'me', first_name: 'M', last_name: 'E', permissions: ['time_tracking'] }),
  )
  // A default that a test may replace after start, as the reopening test does.
  service.answers['tasks.info'] = () => ({ data: task })
  return {
    ...store,
    // One after the other, each to its end, so the store is filled when this resolves.
    load: async () => {
      for (const part of [detail.fetchTaskDetail, detail.fetchTaskSlots, detail.fetchTaskTime])
        await store.run(() => ask(part, { id }))
    },
    // Makes a new selector for every look, so nothing memoized by an earlier one can hide a
    // change.
    view: () => selectTaskFactory(id)(store.getState()),
  }
}

test('slots and time stand by their start, and leave when they were removed elsewhere', async () => {
  const { load, view } = start()
  // Answered in the wrong order, so that the view has to sort.
  service.answers['events.list'] = () => ({ data: [late, early] })
  service.answers['timeTracking.list'] = () => ({ data: [time] })
  await load()
  // 17:00 UTC reads as 10:00 here, so the expected text holds in a time zone seven hours behind
  // UTC.
  expect(view()).toMatchObject({
    isPast: true,
    scheduledEvents: [
      { id: 'early', duration: '01:30', meta: expect.stringMatching(/ • 10:00 - 11:30$/) },
      { id: 'late' },
    ],
    timeTrackings: [{ durationString: '00:00:59' }],
  })

  // The second answers lack what the first had. A load that merely added records would leave the
  // early slot and the time in the view.
  service.answers['events.list'] = () => ({ data: [late] })
  service.answers['timeTracking.list'] = () => ({ data: [] })
  await load()
  expect(view()).toMatchObject({ scheduledEvents: [{ id: 'late' }], timeTrackings: [] })
})

// The project's load appears twice because it makes two calls, and a refusal of either must fail
// it.
test.each([
  ['projects.info', detail.fetchTaskProject],
  ['milestones.list', detail.fetchTaskProject],
  ['events.list', detail.fetchTaskSlots],
  ['timeTracking.list', detail.fetchTaskTime],
])('a refused %s is told', async (call, part) => {
  const { run } = start()
  // Set before the refusal, so that the milestones row gets past the project's call, while the row
  // for projects.info overwrites it.
  service.answers['projects.info'] = () => ({ data: { id } })
  service.answers[call] = () => refuse()
  expect(await run(() => ask(part, { id }))).toMatchObject({ error: { status: 422 } })
})

// The columns after the title: the milestone's status, whether the task is still done, the button
// pressed on the question, and the expected number of reopen calls.
test.each([
  ['at once when its phase and project are open', 'open', true, [], 1],
  ['after a question when its phase is closed', 'closed', true, ['Confirm'], 1],
  ['not when that is declined', 'closed', true, ['Cancel'], 0],
  ['not when somebody else has done so, and without a question', 'closed', false, [], 0],
] as const)('a task is reopened %s', async (_how, status, completed, answers, calls) => {
  const { run } = start()
  const project = { type: 'project', id: 'roof' }
  const milestone = { id: 'fitting', status, project }
  service.answers['tasks.info'] = () => ({ data: { ...task, completed }, included: { milestone: [milestone] } })
  // The project is unreadable in every row, and the open phase still lets the task be reopened
  // without a question.
  service.answers['projects.info'] = () => refuse()
  const questions = jest.mocked(showAlert).mockClear()
  // Presses the button with the row's text as soon as the question is shown.
  questions.mockImplementation(({ buttons }) => buttons?.find(({ text }) => text === answers[0])?.onPress?.())
  await run(() => ask(detail.reopenTaskDetail, { id }))
  // One question is expected per listed answer, so an empty list also proves that none was asked.
  expect([questions.mock.calls.length, service.fieldsOf('tasks.reopen').length]).toEqual([answers.length, calls])
})

describe("planning nobody's task", () => {
  const plan = () => ask(schedule.addSchedule, { id, starts_at: early.starts_at, ends_at: early.ends_at })

  test('gives it to the user; when that is refused the slot counts, and the refusal is told', async () => {
    const { load, run, getState } = start()
    await load()
    service.answers['tasks.update'] = () => refuse('Not yours')
    // The slot itself was accepted, so the request succeeds although the update of the assignee is
    // refused.
    expect(await run(plan)).not.toHaveProperty('error')
    await settle()
    expect(service.fieldsOf('tasks.update')).toEqual([{ id, assignee: { type: 'user', id: 'me' } }])
    expect(JSON.stringify(getState().toasts)).toContain('Not yours')
    // The last call reads the task again, after the refused update.
    expect(service.asked.at(-1)?.[0]).toBe('tasks.info')
  })

  test('changes nothing when the slot is refused', async () => {
    const { load, run } = start()
    await load()
    // Forgets the calls made by load, so that the list below holds those of the planning alone.
    service.reset()
    service.answers['tasks.schedule'] = () => refuse()
    expect(await run(plan)).toHaveProperty('error')
    await settle()
    expect(service.asked.map(([call]) => call)).toEqual(['tasks.schedule'])
  })
})

test('a task read as a calendar event asks for its first contact', async () => {
  const { run } = start(watchCalendarEventTaskDetail, watchContactFetches)
  // The task's own link comes first and must be passed over; of the two contacts only ann is to be
  // fetched.
  const links = [onTask, { type: 'contact', id: 'ann' }, { type: 'contact', id: 'bob' }]
  service.answers['events.info'] = () => ({ data: makeEvent('old', { links }) })
  expect(await run(() => ask(fetchTaskEvent, { id: 'old' }))).toEqual({ value: ['old'] })
  // The contact is fetched beside the request, whose result doesn't wait for it.
  await settle()
  expect(service.fieldsOf('contacts.list')).toMatchObject([{ filter: { ids: ['ann'] } }])
})

test('tasks that are searched as calendar events are filed by their page', async () => {
  const { dispatch, getState } = start(watchCalendarEventTasksOverview)
  // The search filters by the id of the activity type named "task", so this call has to be
  // answered first.
  service.answers['activityTypes.list'] = () => ({ data: [{ id: 't', name: 'task' }] })
  service.answers['events.list'] = () => ({ data: [late, early] })
  dispatch(searchTaskEvents.past.request({ filter: { term: 'hook' } }))
  await settle()
  expect(service.fieldsOf('events.list')).toEqual([
    {
      filter: { activity_type_id: 't', starts_before: expect.any(String), term: 'hook' },
      page: { size: 100, number: 1 },
      sort: { field: 'starts_at', order: 'desc' },
    },
  ])
  // The ids keep the order of the answer, latest first, as the request sorted them.
  expect(agendaSelectors((state) => state.taskOverview).past.selectIds(getState())).toEqual(['late', 'early'])
})
