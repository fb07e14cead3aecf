/** The calendar: meetings, calls and planning slots of tasks. The name of its activity type tells what an event is. */
import { isSame, listOf, term, where } from '../kit/list'
import { info, made, method, type Group } from '../kit/method'
import { Refusal } from '../kit/refusal'
import { remove } from '../kit/remove'
import {
  dateTime,
  filled,
  found,
  idOf,
  ignored,
  list,
  maybe,
  object,
  optional,
  ref,
  text,
  type Ref,
} from '../kit/schema'
import { newId } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../store'

type Event = RecordOf<'events'>

/**
 * The first contact or company in the list is the customer, so the order of links matters: with a
 * deal, a company and a contact it is the company.
 */
export const customerOf = ({ links }: Event): Ref | undefined =>
  links.find(({ type }) => type === 'contact' || type === 'company')

/**
 * Compares the name of the activity type, not its id. Renaming a type in the store would therefore
 * change what its events are taken for, and an event whose type is not found is of no kind.
 */
export const isKind = (event: Event, name: 'meeting' | 'call' | 'task', store: Store) =>
  store.activityTypes.get(event.activity_type.id)?.name === name

const links = list(found('contact', 'company', 'work_order', 'milestone', 'project', 'deal', 'todo'))
/**
 * What create and update have in common. Everything here may be left out, and the two methods add
 * their own rules for title and times.
 */
const fields = {
  description: optional(maybe(text)),
  location: optional(maybe(text)),
  links: optional(links),
  organizer_id: optional(maybe(idOf('user'))),
  attendees: optional(list(found('user', 'contact'))),
  // A call's customer comes along as a whole record and repeats the links.
  attendee: ignored,
  // Some forms send it for meetings too, which have none.
  work_type_id: ignored,
}

/**
 * Both times are compared as instants, not as text, so different offsets do no harm. An event that
 * ends when it starts is allowed.
 */
function checkSpan({ starts_at, ends_at }: Pick<Event, 'starts_at' | 'ends_at'>) {
  if (Date.parse(ends_at) < Date.parse(starts_at)) throw new Refusal(422, 'The end must not be before the start')
}

/** Keeps an event. A meeting and a call have a record of their own beside it. */
export function keepEvent(event: Event, store: Store): Event {
  // The search by event id keeps a second record from being made when the same event is kept
  // again. The event needs its final id before it comes here, since the meeting or call points to
  // it.
  const isOwn = ({ event_id }: { event_id: string }) => event_id === event.id
  if (isKind(event, 'meeting', store) && !store.meetings.all().some(isOwn))
    store.meetings.put(blank('meetings', { id: newId(), event_id: event.id }))
  if (isKind(event, 'call', store) && !store.calls.all().some(isOwn))
    store.calls.put(blank('calls', { id: newId(), event_id: event.id }))
  return store.events.put(event)
}

/** Filters that calls share with their events. */
export const sharedFilters = {
  user_id: where(text, (id) => (event: Event) => {
    // The type is compared as well, so a contact who happens to have the same id does not count as
    // the user.
    const isUser = (one: Ref | null) => one?.type === 'user' && one.id === id
    // An event belongs to a user who created it or attends it; organizer_id is not looked at.
    return isUser(event.creator) || event.attendees.some(isUser)
  }),
  term: term((event: Event) => [customerOf(event)]),
}

/**
 * The filters ends_after and starts_before together find what touches a span, not just what lies
 * inside it. For 9:00 to 10:00 they also return an event from 8:30 to 9:00, as both bounds count.
 * The filters shared with calls are spread in, so a change to them shows in both lists.
 */
export const events: Group = {
  list: listOf('events', {
    filters: {
      ...sharedFilters,
      activity_type_id: where(text, (id) => (event: Event) => event.activity_type.id === id),
      task_id: where(text, (id) => (event: Event) => event.task?.id === id),
      ends_after: where(dateTime, (time) => (event: Event) => Date.parse(event.ends_at) >= Date.parse(time)),
      starts_before: where(dateTime, (time) => (event: Event) => Date.parse(event.starts_at) <= Date.parse(time)),
      link: where(
        ref('contact', 'company', 'deal'),
        (one) => (event: Event) => event.links.some((link) => isSame(link, one)),
      ),
      attendee: where(
        ref('user', 'contact'),
        (one) => (event: Event) => event.attendees.some((other) => isSame(other, one)),
      ),
    },
    sorts: { starts_at: (event) => Date.parse(event.starts_at) },
    include: { task: (event) => [event.task], links: (event) => event.links, attendees: (event) => event.attendees },
  }),
  info: info('events', { task: (event) => [event.task], links: (event) => event.links }),
  create: method(
    object({
      ...fields,
      title: filled,
      activity_type_id: idOf('activityType'),
      starts_at: dateTime,
      ends_at: dateTime,
    }),
    ({ organizer_id: organizer, activity_type_id: activity_type, ...input }, { store, me }) => {
      // Runs before anything is stored, so a refused event leaves no meeting or call record
      // behind.
      checkSpan(input)
      const creator = { type: 'user', id: me.id }
      // The id, creator and type stand after the input and win over it. Attendees are the sent
      // list, even an empty one; without a list it is the organizer, and without an organizer the
      // creator.
      const event = blank('events', {
        ...input,
        id: newId(),
        activity_type,
        creator,
        organizer_id: organizer?.id,
        attendees: input.attendees ?? [organizer ?? creator],
      })
      // keepEvent adds the meeting or call record that meetingOf and callOf look for later.
      return made(keepEvent(event, store))
    },
  ),
  update: method(
    object({
      ...fields,
      id: text,
      title: optional(filled),
      starts_at: optional(dateTime),
      ends_at: optional(dateTime),
      // An event stays what it is.
      activity_type_id: ignored,
    }),
    ({ id, organizer_id: organizer, ...input }, { store }) => {
      const before = store.events.need(id)
      // The sent times are laid over the stored ones, so that moving one end is checked against
      // the other. With 9:00 to 10:00 stored, an end of 8:00 on the same day is refused.
      checkSpan({ ...before, ...input })
      // Three cases: an organizer that was not sent gives null and leaves the attendees alone, a
      // sent null falls back to the creator, and a sent user is taken as is.
      const responsible = organizer === undefined ? null : (organizer ?? before.creator)
      // A sent list of attendees wins over the one worked out from the organizer. For
      // organizer_id, undefined stands for "not sent" and null for "cleared", so the two must not
      // be merged.
      const event = store.events.change(id, {
        ...input,
        organizer_id: organizer === undefined ? undefined : (organizer?.id ?? null),
        attendees: input.attendees ?? (responsible ? withOrganizer(responsible, before.attendees) : undefined),
      })
      // Project and milestone were chosen for the former customer, so a meeting lets go of both
      // when its customer changes. Changing other links, such as a deal, keeps them.
      if (isKind(event, 'meeting', store) && customerOf(before)?.id !== customerOf(event)?.id)
        store.meetings.change(meetingOf(id, store).id, { project: null, milestone: null })
    },
  ),
  cancel: method(object({ id: text }), ({ id }, { store }) => {
    // The event goes first: should its removal throw, the meeting or call record beside it is
    // still there. Afterwards those records are removed too, or the list of calls would keep
    // entries without an event.
    remove(store, 'event', id)
    for (const meeting of store.meetings.all()) if (meeting.event_id === id) store.meetings.remove(meeting.id)
    for (const call of store.calls.all()) if (call.event_id === id) store.calls.remove(call.id)
  }),
}

/** The organizer of a call is the first user among its attendees; the one before makes room, the others stay. */
function withOrganizer(organizer: Ref, attendees: Ref[]): Ref[] {
  const former = attendees.find(({ type }) => type === 'user')
  // With contacts alone, or nobody, there is no one to replace, so the organizer is put in front.
  if (!former) return [organizer, ...attendees]
  // For contact C and users A and B, organizer D gives C, D, B. Organizer B gives C, B: it takes
  // A's place, and its own later entry is dropped so that it is not listed twice. The test for the
  // former one must come first, or an organizer who already leads would be dropped.
  return attendees.flatMap((one) => (one === former ? [organizer] : isSame(one, organizer) ? [] : [one]))
}

/**
 * Finds the record that belongs to an event and answers 404 if there is none, so callers need not
 * check for undefined.
 */
function recordOf<T extends { event_id: string }>(records: readonly T[], eventId: string, name: string): T {
  const record = records.find(({ event_id }) => event_id === eventId)
  if (!record) throw new Refusal(404, `${name} does not exist`)
  return record
}

/**
 * Takes the id of the event; the meeting's own id is another one and is needed for changes to the
 * store.
 */
export const meetingOf = (eventId: string, store: Store) => recordOf(store.meetings.all(), eventId, 'Meeting')
export const callOf = (eventId: string, store: Store) => recordOf(store.calls.all(), eventId, 'Call')
