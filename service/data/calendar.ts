/** Two weeks of meetings, calls, planning slots and time records around today. */
import type { Ref } from '../kit/schema'
import { blank, type RecordOf } from '../records/kinds'
import type { Happening } from './activity'
import { recordOf } from './customers'
import { appointmentsOf, isWorkday } from './days'
import type { People, Sample } from './sample'
import { fillIn, workType, type Work } from './work'

type Event = RecordOf<'events'>

const colleaguesMeetings = [
  ...['Site visit with {}', 'Installation for {}', 'Inspection with {}', 'Explain the app to {}'],
  'Measure the roof of {}',
]
const colleaguesCalls = ['Agree on a date', 'Alarm of the inverter', 'Ask for the drawings', 'Open invoice']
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

export function fillCalendar(sample: Sample, people: People, work: Work): Happening[] {
  const { store, random, clock } = sample
  const { users, customers, contacts, companies } = people
  const happenings: Happening[] = []
  const [me, ...colleagues] = users as [Ref, ...Ref[]]
  const activities = new Map(store.activityTypes.all().map(({ id, name }) => [name, { type: 'activityType', id }]))
  const nextCustomer = random.inTurn(customers)
  const nextReachable = random.inTurn(customers.filter((customer) => recordOf(customer, store)?.telephones.length))
  /** The signed-in user visits companies that she can reach within the hour. */
  const nextNearby = random.inTurn(
    companies
      .filter(({ language, addresses }) => language === 'nl' && addresses[0]?.address.country === 'BE')
      .map(({ id }) => ({ type: 'company', id })),
  )
  const orders = work.workOrders.filter(({ location }) => location?.country === 'BE')
  const takeOrder = (isPast: boolean) => {
    const place = orders.findIndex(({ starts_at }) => starts_at < clock.time(0, 0) === isPast)
    return place < 0 ? undefined : orders.splice(place, 1)[0]
  }

  interface Slot {
    day: number
    hour: number
    minutes: number
    title: string
    user: Ref
    customer?: Ref
  }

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

  const remember = (type: 'call' | 'meeting', { id, title, starts_at: at }: Event, about: Ref | undefined) => {
    if (about) happenings.push({ type, title, at, about, relatesTo: { type, id } })
  }

  /** Where a customer is, and who receives the visitor there. */
  function hostOf(customer: Ref) {
    const address = recordOf(customer, store)?.addresses[0]?.address
    const host =
      customer.type === 'contact'
        ? customer.id
        : contacts.find(({ companies: links }) => links.some(({ company }) => company.id === customer.id))?.id
    return {
      location: address ? `${address.line_1}, ${address.postal_code} ${address.city}` : null,
      guests: host ? [{ type: 'contact', id: host }] : [],
    }
  }

  function addMeeting(slot: Slot, order?: RecordOf<'workOrders'>): Event {
    const { user, customer, day } = slot
    const { location, guests } = customer ? hostOf(customer) : { location: 'Office, room 2', guests: [] }
    // The signed-in user's day is planned above; nobody else fills it.
    const others = random.some(colleagues, customer ? random.int(0, 1) : 4).filter(({ id }) => id !== user.id)
    const event = addEvent('meeting', slot, {
      location,
      description: customer && random.chance(0.5) ? 'Bring the drawings and the *price list*.' : null,
      attendees: [user, ...others, ...guests],
      ...(order && customer && { links: [customer, { type: 'work_order', id: order.id }] }),
    })
    const reference = { type: 'event', id: event.id }
    if (order) {
      const { starts_at } = event
      const time = order.time.map((row) => ({ ...row, started_at: starts_at }))
      store.workOrders.change(order.id, { event: reference, starts_at, time })
    }
    const milestone = customer && !order && random.chance(0.2) ? milestoneOf(customer) : undefined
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

  const milestoneOf = (customer: Ref) =>
    work.milestones.find(({ project }) => store.projects.get(project.id)?.customer?.id === customer.id)

  function addCall(slot: Slot): Event {
    const event = addEvent('call', slot, { organizer_id: slot.user.id })
    const completed = slot.day < 0 && random.chance(0.8)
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

  function addTime({ day, hour, minutes, user }: Slot, subject: Ref | null, description: string | null) {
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

  function addMyDay(day: number) {
    const due = work.tasks.filter(({ assignee, due_on }) => assignee === me && due_on === clock.day(day))
    for (const [kind, hour, minutes, title = ''] of appointmentsOf(day, clock)) {
      const slot = { day, hour, minutes, title, user: me }
      let event: Event
      let subject: Ref | undefined
      if (kind === 'task') {
        // The dashboard shows a description in place of the title; here the titles say more.
        const place = due.findLastIndex(({ description }) => !description)
        const [task] = due.splice(place, 1)
        if (!task) continue
        subject = { type: 'todo', id: task.id }
        const links = task.customer ? [task.customer] : []
        event = addEvent('task', { ...slot, title: task.title }, { task: subject, links })
      } else if (kind === 'call') event = addCall({ ...slot, customer: nextReachable() })
      else if (kind === 'team') event = addMeeting(slot)
      else {
        const order = kind === 'handover' ? takeOrder(day < 0) : undefined
        event = addMeeting({ ...slot, customer: order?.customer ?? nextNearby() }, order)
      }
      if (day < 0) addTime(slot, subject ?? { type: 'event', id: event.id }, null)
    }
    if (day > 0 || !isWorkday(day, clock)) return
    // What was done before the first appointment.
    const subject = day % 2 === 0 ? random.pick(customers) : { type: 'milestone', id: random.pick(work.milestones).id }
    addTime({ day, hour: 8, minutes: 30, title: '', user: me }, subject, 'Mail and preparation')
  }

  for (let day = -7; day <= 7; day += 1) {
    addMyDay(day)
    if (!isWorkday(day, clock)) continue
    for (const user of random.some(colleagues, 6)) {
      const slot = (minutes: number) => ({ day, hour: random.int(32, 66) / 4, minutes, user })
      const meeting = slot(random.pick([30, 45, 60, 90]))
      addMeeting({ ...meeting, title: random.pick(colleaguesMeetings), customer: nextCustomer() })
      addCall({ ...slot(15), title: random.pick(colleaguesCalls), customer: nextReachable() })
      if (day < 0) addTime({ ...meeting, title: '' }, random.pick(customers), 'Wiring of the meter cupboard')
    }
  }
  return happenings
}
