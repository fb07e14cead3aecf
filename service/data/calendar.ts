/** Two weeks of work around today: the signed-in user's days, and what her colleagues do. */
import { dateTimeText, type Ref } from '../kit/schema'
import type { Happening } from './activity'
import { recordOf } from './customers'
import { appointmentsOf, isWorkday } from './days'
import { createDiary } from './diary'
import type { People, Sample } from './types'
import { workType, type Work } from './work'

const colleaguesMeetings = [
  ...['Site visit with {}', 'Installation for {}', 'Inspection with {}', 'Explain the app to {}'],
  'Measure the roof of {}',
]
const colleaguesCalls = ['Agree on a date', 'Alarm of the inverter', 'Ask for the drawings', 'Open invoice']

/**
 * Fills the calendar day by day and returns the happenings of the diary, in the form that
 * `fillActivity` takes.
 */
export function fillCalendar(sample: Sample, people: People, work: Work): Happening[] {
  const { store, random, clock } = sample
  const { users, customers, companies } = people
  // The first user is the one who signs in, so the order of the users matters and there must be at
  // least one.
  const [me, ...colleagues] = users as [Ref, ...Ref[]]
  const { happenings, addMeeting, addCall, addPlanned, addTime } = createDiary(sample, people, work)
  const nextCustomer = random.inTurn(customers)
  // Calls need a number, so customers without telephones are left out.
  const nextReachable = random.inTurn(customers.filter((customer) => recordOf(customer, store)?.telephones.length))
  /** The signed-in user visits companies that she can reach within the hour. */
  const nextNearby = random.inTurn(
    companies
      .filter(({ language, addresses }) => language === 'nl' && addresses[0]?.address.country === 'BE')
      .map(({ id }) => ({ type: 'company', id })),
  )
  // The filter makes a list of its own, so taking orders out below leaves `work.workOrders` whole.
  const orders = work.workOrders.filter(({ location }) => location?.country === 'BE')
  const takeOrder = (isPast: boolean) => {
    // The comparison with midnight today is made first, and its result is then held against
    // `isPast`. Times are compared as text, which works only while they are all written in the
    // same form. The order is taken out of the list, so that no two appointments share it.
    const place = orders.findIndex(({ starts_at }) => starts_at < clock.time(0, 0) === isPast)
    return place < 0 ? undefined : orders.splice(place, 1)[0]
  }

  function addMyDay(day: number) {
    // `assignee === me` compares the objects themselves: tasks must hold the very reference that
    // is in `users`, as a copy with the same id would not be found.
    const due = work.tasks.filter(({ assignee, due_on }) => assignee === me && due_on === clock.day(day))
    for (const [kind, hour, minutes, title = ''] of appointmentsOf(day, clock)) {
      const slot = { day, hour, minutes, title, user: me }
      let subject: Ref
      if (kind === 'task') {
        // The dashboard shows a description in place of the title; here the titles say more.
        const place = due.findLastIndex(({ description }) => !description)
        // If all the tasks have a description, the place is -1 and `splice` takes the last one.
        // With no tasks left it gives nothing, and the appointment is skipped.
        const [task] = due.splice(place, 1)
        if (!task) continue
        addPlanned(slot, task)
        subject = { type: 'todo', id: task.id }
      } else {
        // A handover on a past day takes an order from before today, any other one an order from
        // today on. When these run out, a nearby company is visited instead.
        const order = kind === 'handover' ? takeOrder(day < 0) : undefined
        const event =
          kind === 'call'
            ? addCall({ ...slot, customer: nextReachable() })
            : kind === 'team'
              ? addMeeting(slot)
              : addMeeting({ ...slot, customer: order?.customer ?? nextNearby() }, order)
        subject = { type: 'event', id: event.id }
      }
      // Time is recorded only for days that are over.
      if (day < 0) addTime(slot, subject, null)
    }
    if (day > 0 || !isWorkday(day, clock)) return
    // What was done before the first appointment.
    const subjects = [
      random.pick(customers),
      { type: 'milestone', id: random.pick(work.milestones).id },
      // Tickets are the only subjects that the service knows by their id alone.
      { type: 'ticket', id: random.id() },
      null,
    ]
    // Goes round the four subjects by the day: today takes the first, day -5 the second (5 % 4 =
    // 1) and day -7 none (7 % 4 = 3).
    const subject = subjects[-day % subjects.length] ?? null
    addTime({ day, hour: 8, minutes: 30, user: me }, subject, 'Mail and preparation')
  }

  /** It runs since the morning; whoever is up earlier finds it running for a few minutes. */
  function addTimer() {
    // The earlier of 8:30 and five minutes ago: at 10:00 the timer has run since 8:30, at 7:00
    // since 6:55. Its start is thus never in the future.
    const start = Math.min(Date.parse(clock.time(0, 8, 30)), Date.now() - 5 * 60_000)
    store.timers.put({
      id: random.id(),
      started_at: dateTimeText(start),
      description: 'Drawings and planning',
      subject: { type: 'milestone', id: random.pick(work.milestones).id },
      work_type: workType(store, random),
      invoiceable: true,
    })
  }
  // Further blocks add no timer, so a larger sample does not get several for the same user.
  if (sample.block === 0) addTimer()

  for (let day = -7; day <= 7; day += 1) {
    addMyDay(day)
    // Skips the colleagues only; the user's own day decides for itself what a day off holds.
    if (!isWorkday(day, clock)) continue
    for (const user of random.some(colleagues, 6)) {
      // Counts in quarters of an hour: 32 / 4 is 8:00 and 66 / 4 is 16:30.
      const slot = (minutes: number) => ({ day, hour: random.int(32, 66) / 4, minutes, user })
      const meeting = slot(random.pick([30, 45, 60, 90]))
      addMeeting({ ...meeting, title: random.pick(colleaguesMeetings), customer: nextCustomer() })
      addCall({ ...slot(15), title: random.pick(colleaguesCalls), customer: nextReachable() })
      // Uses the slot of the meeting again, so the recorded time covers the same hours.
      if (day < 0) addTime(meeting, random.pick(customers), 'Wiring of the meter cupboard')
    }
  }
  return happenings
}
