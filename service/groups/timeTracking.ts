/** Time records, and the one timer that makes them. */
import { isSame, listOf, where } from '../kit/list'
import { info, made, method, type Group, type Includes } from '../kit/method'
import { relatesTo } from '../kit/present'
import { Refusal } from '../kit/refusal'
import {
  dateTime,
  dateTimeText,
  flag,
  found,
  idOf,
  linked,
  maybe,
  object,
  optional,
  ref,
  text,
  whole,
  type Values,
} from '../kit/schema'
import { newId } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../store'

type TimeRecord = RecordOf<'timeTracking'>

/**
 * What a running timer and a finished record have in common. Stopping a timer carries these over.
 */
const shared = {
  description: optional(maybe(text)),
  subject: optional(maybe(found('todo', 'milestone', 'event', 'contact', 'company', 'ticket', 'project'))),
  work_type_id: optional(maybe(idOf('workType'))),
  invoiceable: optional(maybe(flag)),
}
const fields = {
  ...shared,
  started_at: optional(dateTime),
  ended_at: optional(dateTime),
  duration: optional(whole),
  subtract_breaks: optional(maybe(flag)),
}

/** Of the end and the duration, the missing one follows from the other. Given both, they may differ by a break. */
function stored({ started_at, ended_at, duration, ...input }: Values<typeof fields>, before?: TimeRecord) {
  // An update that leaves the times alone changes none of them.
  if (before && [started_at, ended_at, duration].every((time) => time === undefined)) return linked(input)
  // An update may bring just an end or a duration, so the start falls back to the stored one. A
  // new record has nothing to fall back on.
  const start = started_at ?? before?.started_at
  if (!start) throw new Refusal(422, 'Started at is required')
  // Whole seconds up to a given end: 09:00 to 10:30 is 5400. It stays undefined without one, even
  // if the stored record has an end.
  const span = ended_at ? Math.round((Date.parse(ended_at) - Date.parse(start)) / 1000) : undefined
  // A given duration wins, so 09:00 to 10:30 with 4500 keeps a break of 900 seconds. The stored
  // duration counts last: if only the start of a 3600 second record moves to 11:00, its end
  // becomes 12:00.
  const seconds = duration ?? span ?? before?.duration
  if (seconds === undefined) throw new Refusal(422, 'Duration is required')
  // Checks the duration and the span together. A duration of 3600 with an end ten minutes before
  // the start gives -600 and is refused, while a missing end counts as 0.
  if (Math.min(seconds, span ?? 0) < 0) throw new Refusal(422, 'The end must not be before the start')
  return {
    ...linked(input),
    started_at: start,
    ended_at: ended_at ?? dateTimeText(Date.parse(start) + seconds * 1000),
    duration: seconds,
  }
}

const include: Includes<TimeRecord> = {
  subject: (record) => [record.subject],
  relates_to: (record, { store }) => relatesTo(record, store),
}

export const timeTracking: Group = {
  list: listOf('timeTracking', {
    filters: {
      user_id: where(text, (id) => (record: TimeRecord) => record.user.id === id),
      started_after: where(
        dateTime,
        (time) => (record: TimeRecord) => Date.parse(record.started_at) >= Date.parse(time),
      ),
      ended_before: where(dateTime, (time) => (record: TimeRecord) => Date.parse(record.ended_at) <= Date.parse(time)),
      subject: where(
        ref('todo', 'milestone', 'event', 'contact', 'company', 'ticket', 'project'),
        (subject) => (record: TimeRecord) => isSame(record.subject, subject),
      ),
    },
    include,
  }),
  info: info('timeTracking', include),
  add: method(object(fields), (input, { store, me }) =>
    made(
      store.timeTracking.put(
        blank('timeTracking', { ...stored(input), id: newId(), user: { type: 'user', id: me.id } }),
      ),
    ),
  ),
  update: method(object({ id: text, ...fields }), ({ id, ...input }, { store }) => {
    // The stored record supplies the times that were left out, and reading it first refuses an
    // unknown id.
    store.timeTracking.change(id, stored(input, store.timeTracking.need(id)))
  }),
  delete: method(object({ id: text }), ({ id }, { store }) => void store.timeTracking.remove(id)),
  resume: method(object({ id: text, started_at: dateTime }), ({ id, started_at }, { store }) => {
    // Only what describes the work is copied. The old record stays as it is, and the new timer
    // runs from the given start.
    const { description, subject, work_type, invoiceable } = store.timeTracking.need(id)
    return startTimer(store, { started_at, description, subject, work_type, invoiceable })
  }),
}

/**
 * Both start and resume come through here, and the check before the put is what keeps the store to
 * a single timer. runningTimer relies on that when it takes the first one.
 */
function startTimer(store: Store, timer: Partial<RecordOf<'timers'>>) {
  if (store.timers.all().length > 0) throw new Refusal(409, 'A timer is running already')
  return made(store.timers.put(blank('timers', { ...timer, id: newId() })))
}

function runningTimer(store: Store) {
  const [timer] = store.timers.all()
  if (!timer) throw new Refusal(404, 'No timer is running')
  return timer
}

export const timers: Group = {
  current: method(object({}), (_, { store }) => ({ data: runningTimer(store) })),
  start: method(object({}), (_, { store }) => startTimer(store, {})),
  stop: method(object({ ended_at: optional(dateTime) }), ({ ended_at }, { store, me }) => {
    // The timer's id is split off because the time record gets an id of its own.
    const { id, ...timer } = runningTimer(store)
    // Clocks differ: a timer that is stopped before its start has run for no time at all.
    const end = ended_at ?? dateTimeText(Date.now())
    const { started_at } = timer
    // Without this replacement, stored would refuse an end before the start. A start of 10:00:05
    // and an end of 10:00:02 give a record from 10:00:05 to 10:00:05 with a duration of 0.
    const span = stored({ started_at, ended_at: Date.parse(end) < Date.parse(started_at) ? started_at : end })
    // The timer goes only after the times are worked out, so a refusal there leaves it running.
    store.timers.remove(id)
    const user = { type: 'user', id: me.id }
    return made(store.timeTracking.put(blank('timeTracking', { ...timer, ...span, id: newId(), user })))
  }),
  update: method(object({ ...shared, started_at: optional(dateTime) }), (input, { store }) => {
    store.timers.change(runningTimer(store).id, linked(input))
  }),
}
