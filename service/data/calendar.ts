/** Two weeks of meetings, calls, planning slots and time records around today. */
import { dateTimeText, type Ref } from '../kit/schema'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../state'
import type { People } from './customers'
import { isWeekend, moment, type Random } from './random'
import { workType, type Work } from './work'

const meetingTitles = [
  ...['Site visit', 'Go through the quotation', 'Kick-off', 'Handover of the installation', 'Yearly review'],
  ...[
    'Planning of the week',
    'Measure the roof',
    'Meeting with the architect, the contractor and the grid operator about the connection',
  ],
]
const callTitles = [
  'Ask about the quotation',
  'Agree on a date',
  'How does the heat pump do?',
  'Missing signature',
  'Subsidy papers',
]
const places = ['Office, room 2', 'On site', 'Dok Noord 7, 9000 Gent', null]
const summaries = ['Will decide next week.', 'Date agreed, see the planning.', null]

type EventDraft = Pick<RecordOf<'events'>, 'title' | 'attendees' | 'links'> & Partial<RecordOf<'events'>>

export function fillCalendar(store: Store, random: Random, { users, customers }: People, work: Work, days: number) {
  const activities = new Map(store.activityTypes.all().map(({ id, name }) => [name, { type: 'activityType', id }]))
  const add = (activity: string, day: number, minutes: number, length: number, draft: EventDraft) =>
    store.events.put(
      blank('events', {
        ...draft,
        id: random.id(),
        activity_type: activities.get(activity),
        starts_at: dateTimeText(moment(day, 0, minutes)),
        ends_at: dateTimeText(moment(day, 0, minutes + length)),
        creator: draft.creator ?? draft.attendees[0],
      }),
    )
  const quarter = () => random.int(0, 3) * 15

  const addMeeting = (user: Ref, day: number, hour: number, isPast: boolean) => {
    const order = random.chance(0.15) ? work.workOrders.pop() : undefined
    const milestone = random.chance(0.2) ? random.pick(work.milestones) : undefined
    const project = store.projects.get(milestone?.project.id)
    const chosen = order?.customer ?? project?.customer ?? (random.chance(0.8) ? random.pick(customers) : undefined)
    const customer = chosen ? [chosen] : []
    const guests = customer.filter(({ type }) => type === 'contact')
    const event = add('meeting', day, hour * 60 + quarter(), random.pick([30, 45, 60, 90]), {
      title: random.pick(meetingTitles),
      description: random.chance(0.5) ? 'Bring the drawings and the *price list*.' : null,
      location: random.pick(places),
      attendees: [user, ...random.some(users, random.int(0, 2)).filter(({ id }) => id !== user.id), ...guests],
      links: order ? [...customer, { type: 'work_order', id: order.id }] : customer,
    })
    if (order) store.workOrders.change(order.id, { event: { type: 'event', id: event.id } })
    const isLinked = milestone && !order
    store.meetings.put({
      id: random.id(),
      event_id: event.id,
      completed: isPast && random.chance(0.7),
      project: isLinked ? milestone.project : null,
      milestone: isLinked ? { type: 'milestone', id: milestone.id } : null,
    })
    if (isPast && random.chance(0.3))
      store.meetingReports.put({
        id: random.id(),
        created_at: event.ends_at,
        event: { type: 'event', id: event.id },
        summary: 'We went through the plan. The customer agrees with the layout and waits for the new price.',
        customer: customer[0] ?? null,
      })
    return event
  }

  const addCall = (user: Ref, day: number, hour: number, isPast: boolean) => {
    const event = add('call', day, hour * 60 + quarter(), 15, {
      title: random.pick(callTitles),
      attendees: [user],
      links: [random.pick(customers)],
      organizer_id: user.id,
    })
    const completed = isPast && random.chance(0.8)
    const outcome = random.pick(store.callOutcomes.all())
    store.calls.put({
      id: random.id(),
      event_id: event.id,
      completed,
      outcome: completed ? { type: 'callOutcome', id: outcome.id } : null,
      outcome_summary: completed ? random.pick(summaries) : null,
    })
  }

  const addTime = (user: Ref, day: number, hour: number, subject: Ref | null) => {
    const duration = random.int(2, 7) * 900
    const start = moment(day, hour)
    store.timeTracking.put({
      id: random.id(),
      started_at: dateTimeText(start),
      ended_at: dateTimeText(start + duration * 1000),
      duration,
      description: random.chance(0.6)
        ? random.pick(['Prepared the visit', 'Wiring of the meter cupboard', 'Desk work'])
        : null,
      user,
      work_type: workType(store, random),
      subject,
      invoiceable: random.chance(0.6),
      subtract_breaks: false,
    })
  }

  const [me, ...colleagues] = users
  if (!me) return
  const myTasks = work.tasks.filter(({ assignee }) => assignee?.id === me.id)
  for (let offset = -7; offset <= 7; offset += 1) {
    const day = days + offset
    // Today is a working day, whatever the calendar says: there must be something to see.
    if (isWeekend(day) && offset !== 0) continue
    const isPast = offset < 0
    const meeting = addMeeting(me, day, 9, isPast)
    addMeeting(me, day, 13, isPast)
    addCall(me, day, 11, isPast)
    addCall(me, day, 15, isPast)
    if (random.chance(0.5)) addCall(me, day, 17, isPast)
    const task = random.pick(myTasks)
    add('task', day, 16 * 60, 60, {
      title: task.title,
      attendees: [me],
      links: task.customer ? [task.customer] : [],
      task: { type: 'todo', id: task.id },
    })
    if (offset <= 0) {
      addTime(me, day, 8, { type: 'todo', id: random.pick(myTasks).id })
      if (isPast) {
        addTime(me, day, 10, { type: 'event', id: meeting.id })
        addTime(me, day, 13, random.pick(customers))
        addTime(me, day, 15, { type: 'milestone', id: random.pick(work.milestones).id })
      }
    }
    for (const colleague of random.some(colleagues, 6)) {
      addMeeting(colleague, day, random.int(8, 16), isPast)
      addCall(colleague, day, random.int(8, 16), isPast)
      if (isPast) addTime(colleague, day, random.int(8, 16), random.pick(customers))
    }
  }
}
