/** Writes meetings, calls, planning slots and time records, each with what belongs to it. */
import type { Ref } from '../kit/schema'
import { blank, type RecordOf } from '../records/kinds'
import type { Happening } from './activity'
import { placeOf, speakerOf } from './customers'
import type { People, Sample } from './types'
import { fillIn, workType, type Work } from './work'

/**
 * In this file the name hides the DOM's global Event type.
 */
type Event = RecordOf<'events'>

/** Who does what, when and with whom. Hour 9.5 is half past nine. */
export interface Slot {
  /**
   * Offset in days handed to the clock. Below zero counts as past, and only then can a meeting or
   * call be completed or a report be written.
   */
  day: number
  hour: number
  minutes: number
  title: string
  user: Ref
  customer?: Ref
}

/**
 * The null is a real choice: about one in four completed calls ends up without a summary.
 */
const summaries = [
  'Will decide next week.',
  'Date agreed, see the planning.',
  'Wants to talk to the neighbours first.',
  null,
]
const reports = [
  'We went through the plan. The customer agrees with the layout and waits for the new price.',
  'The roof is sound. The meter cupboard needs a second row before the panels can be connected.',
  'All questions answered. The contract comes back signed before the end of the month.',
]

export function createDiary(sample: Sample, { users, contacts }: People, { milestones }: Work) {
  const { store, random, clock } = sample
  // The first user is left out, so that user joins a meeting only as the user of its slot.
  const colleagues = users.slice(1)
  // The same array is returned below and keeps growing with each completed meeting or call about a
  // customer, so a copy taken early lacks the later ones.
  const happenings: Happening[] = []
  // Read once, when the diary is made: the activity types must be in the store by then, or events
  // get an undefined activity_type.
  const activities = new Map(store.activityTypes.all().map(({ id, name }) => [name, { type: 'activityType', id }]))

  // Whatever stands in more wins over the defaults, because it is spread last. Hour 9.5 with 45
  // minutes passes 570 and 615 to the clock as start and end.
  function addEvent(activity: string, slot: Slot, more: Partial<Event> = {}): Event {
    const { day, hour, minutes, title, user, customer } = slot
    return store.events.put(
      blank('events', {
        id: random.id(),
        title: fillIn(title, customer, store),
        activity_type: activities.get(activity),
        starts_at: clock.time(day, 0, hour * 60),
        ends_at: clock.time(day, 0, hour * 60 + minutes),
        creator: user,
        attendees: [user],
        links: customer ? [customer] : [],
        ...more,
      }),
    )
  }

  // Without a customer nothing is remembered, so internal meetings leave no happening.
  const remember = (type: 'call' | 'meeting', { id, title, starts_at: at }: Event, about: Ref | undefined) => {
    if (about) happenings.push({ type, title, at, about, relatesTo: { type, id } })
  }

  /** Where a customer is, and who receives the visitor there. */
  function hostOf(customer: Ref) {
    const address = placeOf(customer, store)
    const host = speakerOf(customer, contacts)
    return {
      location: address ? `${address.line_1}, ${address.postal_code} ${address.city}` : null,
      guests: host ? [{ type: 'contact', id: host.id }] : [],
    }
  }

  function addMeeting(slot: Slot, order?: RecordOf<'workOrders'>): Event {
    const { user, customer, day } = slot
    const { location, guests } = customer ? hostOf(customer) : { location: 'Office, room 2', guests: [] }
    // Nobody else fills the day of the signed-in user.
    const others = random.some(colleagues, customer ? random.int(0, 1) : 4).filter(({ id }) => id !== user.id)
    // These attendees replace the default of the user alone. The links are replaced only with both
    // an order and a customer; otherwise undefined is spread, which adds nothing.
    const event = addEvent('meeting', slot, {
      location,
      description: customer && random.chance(0.5) ? 'Bring the drawings and the *price list*.' : null,
      attendees: [user, ...others, ...guests],
      ...(order && customer && { links: [customer, { type: 'work_order', id: order.id }] }),
    })
    const reference = { type: 'event', id: event.id }
    // The event has to exist first, since the order takes over its id and start.
    if (order) {
      const { starts_at } = event
      // Durations are in seconds: a slot of 90 minutes gives 5400.
      const time = [{ started_at: starts_at, duration: slot.minutes * 60, description: null, users: [user] }]
      store.workOrders.change(order.id, { event: reference, starts_at, time })
    }
    const milestone = customer && !order ? milestoneOf(customer) : undefined
    // For today and later no chance is drawn at all. Swapping the two conditions would use up
    // extra random numbers and so change the sample data made afterwards.
    const completed = day < 0 && random.chance(0.7)
    store.meetings.put({
      id: random.id(),
      event_id: event.id,
      completed,
      project: milestone?.project ?? null,
      milestone: milestone ? { type: 'milestone', id: milestone.id } : null,
    })
    if (completed) remember('meeting', event, customer)
    if (customer && day < 0 && random.chance(0.3))
      store.meetingReports.put({
        id: random.id(),
        created_at: event.ends_at,
        event: reference,
        summary: random.pick(reports),
        customer,
      })
    return event
  }

  // Takes the first milestone whose project belongs to the customer. It may stand below addMeeting
  // because that runs only after createDiary has returned.
  const milestoneOf = (customer: Ref) =>
    milestones.find(({ project }) => store.projects.get(project.id)?.customer?.id === customer.id)

  function addCall(slot: Slot): Event {
    const event = addEvent('call', slot, { organizer_id: slot.user.id })
    const completed = slot.day < 0 && random.chance(0.8)
    // Drawn even when the call is not completed, so moving it into the condition would shift the
    // random numbers that follow.
    const outcome = random.pick(store.callOutcomes.all())
    store.calls.put({
      id: random.id(),
      event_id: event.id,
      completed,
      outcome: completed ? { type: 'callOutcome', id: outcome.id } : null,
      outcome_summary: completed ? random.pick(summaries) : null,
    })
    if (completed) remember('call', event, slot.customer)
    return event
  }

  // The task's title replaces the slot's. The links are given explicitly because addEvent would
  // otherwise take them from the slot's customer.
  function addPlanned(slot: Slot, { id, title, customer }: RecordOf<'tasks'>): Event {
    const links = customer ? [customer] : []
    return addEvent('task', { ...slot, title }, { task: { type: 'todo', id }, links })
  }

  function addTime({ day, hour, minutes, user }: Omit<Slot, 'title'>, subject: Ref | null, description: string | null) {
    store.timeTracking.put({
      id: random.id(),
      started_at: clock.time(day, 0, hour * 60),
      ended_at: clock.time(day, 0, hour * 60 + minutes),
      duration: minutes * 60,
      description,
      user,
      work_type: workType(store, random),
      subject,
      invoiceable: random.chance(0.6),
      subtract_breaks: false,
    })
  }

  return { happenings, addMeeting, addCall, addPlanned, addTime }
}
