/*
 * Runs the overview's flow, store and selectors together against a stubbed service with a fixed
 * clock. Each test sets the time, lists work orders through the helper, then checks both the
 * request sent and the sections that result. Ids equal local start times, so the expected sections
 * read as dates.
 */
import { makeWorkOrder, startEditor } from '@/features/workorders/testEditor'
import { service } from '@/core/kit/testService'
import { dateToISO } from '@/localisation/dates'
import { watchWorkOrdersOverviewFlow } from './flow'
import { type Side, workOrderLists } from './selectors'

// Tests run in Los Angeles, where the evening is the next day in UTC.
const setClock = (localTime: string) => jest.useFakeTimers({ now: new Date(localTime), advanceTimers: true })
// Puts the real clock back, so that no test inherits the date of another.
afterEach(() => jest.useRealTimers())

/** Lists work orders that start at these local times, which are also their ids. */
async function list(side: Side, starts: readonly string[]) {
  // The flow has to be listening, and the answer in place, before the request is dispatched.
  const store = startEditor()
  void store.run(watchWorkOrdersOverviewFlow)
  service.answers['workOrders.list'] = () => ({
    data: starts.map((start) => makeWorkOrder(start, { starts_at: dateToISO(new Date(start)) })),
  })
  await store.act(workOrderLists[side].actions.request({ filter: { state: ['draft'] } }))
  // A copy stands for any later state, in which the list is the same.
  return () =>
    workOrderLists[side]
      .selectSections({ ...store.getState() })
      .map(({ title, data }) => [title, ...data.flatMap((row) => ('data' in row ? row.data : row)).map(({ id }) => id)])
}

test('late on a Saturday, today ends with the device’s day and tomorrow wins over the new week', async () => {
  setClock('2020-10-10T23:50')
  const sections = await list('upcoming', [
    '2020-10-10T00:00',
    '2020-10-10T23:59',
    '2020-10-11T00:00',
    '2020-10-12T09:00',
    '2020-12-01T09:00',
    '2021-01-05T09:00',
    '2021-12-01T09:00',
  ])
  // Local midnight in Los Angeles is 07:00 UTC in October, seven hours behind.
  expect(service.fieldsOf('workOrders.list')).toEqual([
    {
      filter: { state: ['draft'], starts_after: '2020-10-10T07:00:00+00:00' },
      sort: [{ field: 'starts_at', order: 'asc' }],
      include: 'time.users,customer',
      includes: 'time',
      page: { size: 100, number: 1 },
    },
  ])
  // The 12th is a Monday in the week that starts on the 11th, so it falls to the month. Both
  // Decembers share '11', which precedes '0' because its first work order comes earlier.
  expect(sections()).toEqual([
    ['today', '2020-10-10T00:00', '2020-10-10T23:59'],
    ['tomorrow', '2020-10-11T00:00'],
    ['this_month', '2020-10-12T09:00'],
    ['11', '2020-12-01T09:00', '2021-12-01T09:00'],
    ['0', '2021-01-05T09:00'],
  ])

  // Eleven minutes later, without a new request, the same rows are divided anew: the 11th is now
  // today and the 12th tomorrow.
  jest.setSystemTime(new Date('2020-10-11T00:01'))
  expect(sections().slice(0, 2)).toEqual([
    ['today', '2020-10-11T00:00'],
    ['tomorrow', '2020-10-12T09:00'],
  ])
})

// The 14th is a Wednesday, so its week began on Sunday the 11th and the 10th belongs to the month
// only.
test('the past has weeks that start on Sunday, and this month of another year apart', async () => {
  setClock('2020-10-14T00:10')
  const sections = await list('past', ['2020-10-13T23:59', '2020-10-11T00:00', '2020-10-10T23:59', '2019-10-14T09:00'])
  expect(service.fieldsOf('workOrders.list')).toMatchObject([
    { filter: { starts_before: '2020-10-14T07:00:00+00:00' }, sort: [{ order: 'desc' }], include: 'customer' },
  ])
  expect(sections()).toEqual([
    ['yesterday', '2020-10-13T23:59'],
    ['this_week', '2020-10-11T00:00'],
    ['this_month', '2020-10-10T23:59'],
    ['9', '2019-10-14T09:00'],
  ])
})
