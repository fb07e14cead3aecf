/*
 * Runs the watcher of the day's events in a test store and checks two things: which customers it
 * asks for afterwards, and what is left of the day after a refusal. The requests for customers are
 * read from a log that sits in the store as a reducer.
 */
import type { Action } from 'redux'
import { refuse, service, settle } from '@/core/kit/testService'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { createRecordStore } from '@/records/kit/testStore'
import { actionCreators } from '@/shell/dashboard/startUpEvents/actions'
import { watchCalendarEvents } from '@/shell/dashboard/startUpEvents/flow'
import { dashboardReducer } from '@/shell/dashboard/startUpEvents/slice'

jest.mock('@/core/api/api', () => jest.requireActual('@/core/kit/testService'))
jest.mock('@/platform/crashReports', () => ({ reportError: (error: unknown) => console.error(error) }))

function start() {
  // Payloads of the requests for contacts and companies, in the order of dispatch.
  const asked: unknown[] = []
  const requests: string[] = [contacts.fetchContacts.request.type, companies.fetchCompanies.request.type]
  const store = createRecordStore({
    dashboard: dashboardReducer,
    // A reducer sees each action that reaches the store, which makes it a simple place to listen.
    // Its own state stays null.
    log: (state = null, action: Action) => {
      if (requests.includes(action.type)) asked.push((action as unknown as { payload: unknown }).payload)
      return state
    },
  })
  void store.run(watchCalendarEvents)
  // Asks without a date, which means today.
  const fetchDay = () => {
    store.dispatch(actionCreators.fetchCalendarEventsRequest())
    return settle()
  }
  // `day` is a function so that each call reads the present state.
  return { asked, fetchDay, day: () => store.getState().dashboard.calendarEvents }
}

beforeEach(() => service.reset())

test('the customers of the day are asked for, contacts first', async () => {
  const { asked, fetchDay, day } = start()
  const link = (type: string, id: string) => ({ type, id })
  service.answers['events.list'] = () => ({
    data: [
      { id: '20', links: [link('company', 'acme'), link('contact', 'ann'), link('work_order', 'w')] },
      { id: '3', links: [link('contact', 'bo')] },
      { id: '100' },
    ],
  })
  await fetchDay()
  // The contacts of several events go into one request, in the order of the events. The work order
  // is in neither, and the event without `links` does no harm.
  expect(asked).toEqual([{ filter: { ids: ['ann', 'bo'] } }, { filter: { ids: ['acme'] } }])
  expect(day()).toMatchObject({ ids: ['20', '3', '100'], isLoading: false, error: null })
})

test('a refusal ends the fetch and keeps the last day', async () => {
  const { fetchDay, day } = start()
  service.answers['events.list'] = () => ({ data: [{ id: '20' }] })
  await fetchDay()
  service.answers['events.list'] = () => refuse()
  await fetchDay()
  // The ids of the first fetch outlive the second, with the error set beside them.
  expect(day()).toMatchObject({ ids: ['20'], isLoading: false })
  expect(day().error).toBeTruthy()
})
