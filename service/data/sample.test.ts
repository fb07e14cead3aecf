/*
 * Checks the sample data by building a complete state at a fixed moment and reading its stores.
 * Each test gets its state from startAt, which stops the clock before the data is made, and
 * nothing is shared between tests but the list of days. Two of the tests run once for each of
 * those days, because what is generated depends on the date. The others look at repeatability,
 * distinct names and the number of records.
 */
import { createState, type State } from '../state'
import { timeZone } from './clock'

// Without this the faked time would stay in force for the next test.
afterEach(() => jest.useRealTimers())

/**
 * The fake time has to be set before createState, which lays the data around the current day. A
 * time without an offset is read in the time zone of the machine.
 */
function startAt(time: string): State {
  jest.useFakeTimers({ now: new Date(time) })
  return createState('sample', 1)
}

test('two starts on one day give the same data', () => {
  // Comparing the text also compares ids and the order of the records, not just their number.
  const all = ({ store }: State) => JSON.stringify(Object.values(store).map((records) => records.all()))
  expect(all(startAt('2026-03-04T09:00:00'))).toBe(all(startAt('2026-03-04T16:30:00')))
})

// Monday to Sunday, with both changes of the clocks in Europe in between.
const days = ['2026-03-23', '2026-03-28', '2026-03-29', '2026-07-01', '2026-10-23', '2026-10-24', '2026-10-25']

test.each(days)('a start on %s has something in every state', (today) => {
  const { store, userId } = startAt(`${today}T10:00:00`)
  const isMine = (reference: { id: string } | null) => reference?.id === userId
  // The first entries come from the store itself, so a new kind of record that stays empty fails
  // this test without a change here.
  const found = {
    ...Object.fromEntries(Object.entries(store).map(([kind, { size }]) => [`any ${kind}`, size > 0])),
    'a work order to sign today': store.workOrders
      .all()
      .some(
        ({ state, event, starts_at, time }) =>
          state === 'draft' && event && starts_at.startsWith(today) && time.length > 0,
      ),
    'an overdue invoice': store.invoices
      .all()
      .some((one) => one.status === 'outstanding' && (one.due_on ?? '') < today),
    'an invoice paid in part': store.invoices
      .all()
      .some((one) => one.status === 'outstanding' && one.payments.length > 0),
    'a deal won': store.deals.all().some((one) => one.status === 'won' && isMine(one.responsible_user)),
    'a deal lost': store.deals.all().some((one) => one.status === 'lost' && isMine(one.responsible_user)),
    'a task of a deal': store.tasks.all().some((one) => one.deal && isMine(one.assignee)),
    'a meeting of a project': store.meetings.all().some((one) => one.project),
    'a running timer': store.timers.size === 1,
  }
  // Keeps the descriptions of what is missing, so a failure names them all at once.
  expect(Object.entries(found).flatMap(([what, isThere]) => (isThere ? [] : what))).toEqual([])
})

test.each(days)('a start on %s shows a full day of work, one thing at a time, and the next one too', (today) => {
  const { store, userId } = startAt(`${today}T10:00:00`)
  // The Swedish format is year, month, day and then the time, as in 2026-03-23 10:00:00, so
  // comparing texts compares moments.
  const clock = (time: string) => new Date(time).toLocaleString('sv', { timeZone })
  // A date alone is read as UTC and written back as UTC, so adding 24 hours gives the next date
  // even when the clocks change: 2026-03-28 becomes 2026-03-29.
  const tomorrow = new Date(Date.parse(today) + 86_400_000).toISOString().slice(0, 10)
  for (const day of [today, tomorrow]) {
    const mine = store.events
      .all()
      .filter(({ attendees }) => attendees.some(({ id }) => id === userId))
      .map(({ starts_at, ends_at }) => [clock(starts_at), clock(ends_at)] as const)
      .filter(([start]) => start.startsWith(day))
    expect(mine.length).toBeGreaterThanOrEqual(5)
    // Moves to the end of each event in turn. The next may start at that very moment but not
    // earlier. Nothing is sorted here, so the store must give the events in order of time.
    let free = `${day} 08:00:00`
    for (const [start, end] of mine) {
      expect(start >= free).toBe(true)
      free = end
    }
    expect(free <= `${day} 18:00:00`).toBe(true)
    const due = store.tasks.all().filter((task) => task.assignee?.id === userId && task.due_on === day)
    expect(due.length).toBeGreaterThanOrEqual(3)
  }
})

test('customers, tasks, deals and projects have names of their own, and second pages exist', () => {
  const { store } = startAt('2026-03-04T10:00:00')
  const names = [
    store.companies.all().map(({ name }) => name),
    store.contacts.all().map(({ first_name, last_name }) => `${first_name} ${last_name}`),
    store.tasks.all().map(({ title }) => title),
    store.deals.all().map(({ title }) => title),
    store.projects.all().map(({ title }) => title),
  ]
  // indexOf finds the first place of a name, so what remains are the repeats: a, b, a leaves a.
  for (const list of names) expect(list.filter((name, index) => list.indexOf(name) !== index)).toEqual([])
  for (const kind of ['companies', 'contacts', 'products', 'invoices'] as const)
    expect(store[kind].size).toBeGreaterThan(100)
})
