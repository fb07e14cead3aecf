/*
 * Checks what the form's values become in a request to the service. Stored values are changed,
 * mapped and compared with what they were, and the fields that reach `tasks.update` are inspected.
 * New values are checked directly, by mapping them and serialising the result.
 */
import { api, service } from '@/core/kit/testService'
import type { TaskView } from '@/features/tasks/detail/types'
import {
  getNewValues,
  getStoredValues,
  mapTaskValues,
  mapUpdatedTaskValues,
  type TaskValues,
} from '@/features/tasks/form/values'
import { createRecordStore } from '@/records/kit/testStore'
import { sendChanges } from '@/records/kit/writeRecord'

/**
 * It has both a deal and a milestone. `getStoredValues` lets the deal win, so the form starts with
 * the deal as its link.
 */
const task: TaskView = {
  id: 'hooks',
  title: 'Hooks',
  completed: false,
  due_on: '2020-10-05',
  deal: { type: 'deal', id: 'pump' },
  milestone: { type: 'milestone', id: 'fitting' },
  isToday: false,
  isPast: true,
  linked: {},
  scheduledEvents: [],
  timeTrackings: [],
}
/**
 * Going through JSON drops the keys that are undefined, so what remains is what a request body
 * would hold.
 */
const sent = (body: object): unknown => JSON.parse(JSON.stringify(body))

// Each row gives the changed values and the fields expected beside the id; undefined means that no
// request goes out. A new link sends customer, deal and milestone together, nulls included, even
// where just the deal differs. The estimate adds up to 1 * 60 + 75 = 135 minutes.
test.each<[string, Partial<TaskValues>, object | undefined]>([
  ['nothing', {}, undefined],
  ['another title', { title: 'Screws' }, { title: 'Screws' }],
  [
    'another deal',
    { project_or_deal: { type: 'deal', id: 'roof' } },
    { customer: null, deal_id: 'roof', milestone_id: null },
  ],
  [
    'a project',
    { project_or_deal: { type: 'project', id: 'roof' }, milestone: { id: 'plan' } },
    { customer: null, deal_id: null, milestone_id: 'plan' },
  ],
  ['no link', { project_or_deal: null }, { customer: null, deal_id: null, milestone_id: null }],
  ['an estimate', { duration: { hours: 1, minutes: 75 } }, { estimated_duration: { value: 135, unit: 'min' } }],
])('an edit of a task with a deal and a phase, choosing %s', async (_name, changes, expected) => {
  const before = getStoredValues(task)
  // Both versions take the same mapping, as they do when the edit form submits.
  const [next, former] = [{ ...before, ...changes }, before].map((values) => mapUpdatedTaskValues('hooks', values))
  await createRecordStore().run(() => sendChanges(api.tasks, next!, {}, former))
  expect(service.fieldsOf('tasks.update')).toEqual(expected ? [{ id: 'hooks', ...expected }] : [])
})

test('a follow-up whose assignee is there but empty is assigned to nobody, and empty links are left out', () => {
  // Month 9 is October, and half past eleven at night must still give the local day, the 5th. The
  // `assignee` key is there with undefined, which has to win over 'me'.
  const values = getNewValues(new Date(2020, 9, 5, 23, 30), 'me', { description: 'Call', assignee: undefined })
  expect(sent(mapTaskValues(values))).toEqual({
    title: '',
    description: 'Call',
    due_on: '2020-10-05',
    estimated_duration: { value: 0, unit: 'min' },
  })
})
