/*
 * Keeps tasks and plans them as events. Creating and updating share one step that turns input into
 * record fields and works out the project from the milestone. Scheduling leaves the task as it is
 * and makes an event that points to it, and deleting a task looks for that pointer to remove its
 * events too.
 */
import { ids, isSame, listOf, term, where } from '../kit/list'
import { info, made, method, type Group, type Includes } from '../kit/method'
import { Refusal } from '../kit/refusal'
import { remove } from '../kit/remove'
import {
  dateTime,
  day,
  filled,
  flag,
  found,
  idOf,
  linked,
  maybe,
  object,
  oneOf,
  optional,
  ref,
  text,
  whole,
  type Values,
} from '../kit/schema'
import { customFieldRows, newId, storedCustomFields } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../store'
import { keepEvent } from './events'

type Task = RecordOf<'tasks'>

const include: Includes<Task> = {
  assignee: (task) => [task.assignee],
  customer: (task) => [task.customer],
  deal: (task) => [task.deal],
  milestone: (task) => [task.milestone],
  project: (task) => [task.project],
}

const fields = {
  description: optional(maybe(text)),
  work_type_id: optional(maybe(idOf('workType'))),
  estimated_duration: optional(maybe(object({ value: whole, unit: oneOf('min') }))),
  assignee: optional(maybe(found('user'))),
  customer: optional(maybe(found('contact', 'company'))),
  deal_id: optional(maybe(idOf('deal'))),
  milestone_id: optional(maybe(idOf('milestone'))),
  custom_fields: optional(customFieldRows),
}

/**
 * A field that was not given stays undefined, which an update relies on, because change skips
 * undefined values. The earlier task is passed in for its custom fields.
 */
function stored({ custom_fields, ...input }: Values<typeof fields>, store: Store, before?: Task) {
  const { milestone, ...rest } = linked(input)
  const project = milestone && store.milestones.get(milestone.id)?.project
  // The project always follows the milestone. No milestone given leaves the project undefined and
  // so untouched, null clears both, and a milestone of project "p1" sets "p1".
  return {
    ...rest,
    milestone,
    project: milestone === undefined ? undefined : (project ?? null),
    custom_fields: storedCustomFields('todo', custom_fields, store, before?.custom_fields),
  }
}

/**
 * An unknown id is refused by change itself. The void drops the changed record, so the call
 * answers with nothing.
 */
const set = (completed: boolean) =>
  method(object({ id: text }), ({ id }, { store }) => void store.tasks.change(id, { completed }))

/**
 * A user_id of null finds the tasks without an assignee, since a missing one is compared as null.
 * Both due bounds include their own day, so the same day in both gives that day's tasks.
 */
export const tasks: Group = {
  list: listOf('tasks', {
    filters: {
      ids,
      user_id: where(maybe(text), (id) => (task: Task) => (task.assignee?.id ?? null) === id),
      due_from: where(day, (from) => (task: Task) => task.due_on >= from),
      due_by: where(day, (by) => (task: Task) => task.due_on <= by),
      completed: where(flag, (completed) => (task: Task) => task.completed === completed),
      milestone_id: where(text, (id) => (task: Task) => task.milestone?.id === id),
      customer: where(ref('contact', 'company'), (customer) => (task: Task) => isSame(task.customer, customer)),
      term: term((task: Task) => [task.customer]),
    },
    sorts: { due_on: (task) => task.due_on },
    include,
  }),
  info: info('tasks', include),
  create: method(object({ ...fields, title: filled, due_on: day }), (input, { store }) =>
    made(
      store.tasks.put(
        blank('tasks', { ...stored(input, store), title: input.title, due_on: input.due_on, id: newId() }),
      ),
    ),
  ),
  update: method(
    object({ ...fields, id: text, title: optional(filled), due_on: optional(day) }),
    ({ id, title, due_on, ...input }, { store }) => {
      store.tasks.change(id, { ...stored(input, store, store.tasks.need(id)), title, due_on })
    },
  ),
  delete: method(object({ id: text }), ({ id }, { store }) => {
    // Removing while looping skips no event: the collection forgets the array that all() gave and
    // does not alter it.
    for (const event of store.events.all()) if (event.task?.id === id) store.events.remove(event.id)
    remove(store, 'todo', id)
  }),
  complete: set(true),
  reopen: set(false),
  schedule: method(object({ id: text, starts_at: dateTime, ends_at: dateTime }), ({ id, ...span }, { store, me }) => {
    const task = store.tasks.need(id)
    // Parsed times are compared because text would mislead with offsets: 10:00+02:00 is before
    // 08:30Z. An equal start and end is allowed.
    if (Date.parse(span.ends_at) < Date.parse(span.starts_at))
      throw new Refusal(422, 'The end must not be before the start')
    const activity = store.activityTypes.all().find(({ name }) => name === 'task')
    if (!activity) throw new Refusal(422, 'There is no activity type for tasks')
    const creator = { type: 'user', id: me.id }
    // Without an assignee the creator is the one who attends, so the event has an attendee in
    // either case.
    const event = blank('events', {
      ...span,
      id: newId(),
      title: task.title,
      activity_type: { type: 'activityType', id: activity.id },
      task: { type: 'todo', id },
      creator,
      attendees: [task.assignee ?? creator],
      links: task.customer ? [task.customer] : [],
    })
    return made(keepEvent(event, store))
  }),
}
