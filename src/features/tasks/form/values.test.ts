import type { TaskView } from '@/features/tasks/detail/types'
import {
  getNewValues,
  getStoredValues,
  mapTaskValues,
  mapUpdatedTaskValues,
  type TaskValues,
} from '@/features/tasks/form/values'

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
const sent = (body: object): unknown => JSON.parse(JSON.stringify(body))

test.each<[string, Partial<TaskValues>, object]>([
  ['nothing', {}, { deal_id: 'pump', milestone_id: 'fitting' }],
  ['another deal', { project_or_deal: { type: 'deal', id: 'roof' } }, { deal_id: 'roof', milestone_id: null }],
  [
    'a project',
    { project_or_deal: { type: 'project', id: 'roof' }, milestone: { id: 'plan' } },
    { deal_id: null, milestone_id: 'plan' },
  ],
  ['no link', { project_or_deal: null }, { deal_id: null, milestone_id: null }],
  [
    'an estimate',
    { duration: { hours: 1, minutes: 75 } },
    { deal_id: 'pump', milestone_id: 'fitting', estimated_duration: { value: 135, unit: 'min' } },
  ],
])('an edit of a task with a deal and a phase, choosing %s', (_name, changes, expected) => {
  expect(sent(mapUpdatedTaskValues(task, { ...getStoredValues(task), ...changes }))).toEqual({
    id: 'hooks',
    title: 'Hooks',
    description: '',
    due_on: '2020-10-05',
    assignee: null,
    customer: null,
    ...expected,
  })
})

test('a follow-up whose assignee is there but empty is assigned to nobody, and empty links are left out', () => {
  const values = getNewValues(new Date(2020, 9, 5, 23, 30), 'me', { description: 'Call', assignee: undefined })
  expect(sent(mapTaskValues(values))).toEqual({
    title: '',
    description: 'Call',
    due_on: '2020-10-05',
    estimated_duration: { value: 0, unit: 'min' },
  })
})
