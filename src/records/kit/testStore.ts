/*
 * Builds a Redux store for tests from the real record reducers, with the saga that spreads
 * included records already running, and makes sample records to put in it. A test gets handles to
 * dispatch, to read the state and to run a flow of its own against the same store.
 */
import '@/core/kit/testService'
import { type Action, applyMiddleware, combineReducers, legacy_createStore, type Reducer } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { featureFlagsReducer } from '@/core/flags/slice'
import type { Flow } from '@/core/kit/flow'
import type { RootState } from '@/core/root/rootState'
import { connectDispatch } from '@/core/store'
import { newUsersReducer } from '@/core/users/slice'
import { companyModuleReducer } from '@/records/companies/slice'
import { contactModuleReducer } from '@/records/contacts/slice'
import { dealsReducer } from '@/records/deals/slice'
import { watchDomainHelpersFlow } from '@/records/included/flow'
import { taskModuleReducer } from '@/records/tasks/slice'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Company, Contact } from '@/records/types/people'

/**
 * For tests: the stores of records on their own, with the flow that hands out included records. Brings the made-up service
 * along.
 */
export function createRecordStore(otherSlices: Record<string, Reducer> = {}) {
  const flows = createSagaMiddleware()
  // The fixed slices come after the spread, so a test cannot replace one of them by passing its
  // name.
  const slices = {
    ...otherSlices,
    companyModule: companyModuleReducer,
    contactModule: contactModuleReducer,
    deals: dealsReducer,
    featureFlags: featureFlagsReducer,
    newUsers: newUsersReducer,
    taskModule: taskModuleReducer,
  }
  const reducer = combineReducers(slices as Record<string, Reducer>) as unknown as Reducer<RootState, Action>
  const store = legacy_createStore(reducer, undefined, applyMiddleware(flows))
  connectDispatch(store.dispatch)
  // A saga can run only after applyMiddleware has installed the middleware. It starts before the
  // store is handed out, because it would miss actions dispatched earlier.
  flows.run(watchDomainHelpersFlow)
  return {
    store,
    dispatch: (action: Action) => store.dispatch(action),
    getState: () => store.getState(),
    // The promise gives the result of the flow, and rejects when the flow throws.
    run: <R>(step: () => Flow<R>) => flows.run(step).toPromise<R>(),
  }
}

/**
 * The same three arrays end up in every contact and company made without its own, so tests must
 * not change them in place.
 */
const lists = { telephones: [], emails: [], addresses: [] }

export const makeContact = (id: string, fields: Partial<Contact> = {}): Contact => ({
  id,
  ...lists,
  companies: [],
  ...fields,
})

/**
 * The given fields come last and win over the defaults; makeCompany('c') alone is called "Company
 * c".
 */
export const makeCompany = (id: string, fields: Partial<Company> = {}): Company => ({
  id,
  name: `Company ${id}`,
  ...lists,
  custom_fields: [],
  ...fields,
})

/** From ten to eleven, of kind "m". */
export const makeEvent = (id: string, fields: Partial<CalendarEvent> = {}): CalendarEvent => ({
  id,
  title: id,
  activity_type: { type: 'activityType', id: 'm' },
  starts_at: '2020-10-05T10:00:00+00:00',
  ends_at: '2020-10-05T11:00:00+00:00',
  attendees: [],
  links: [],
  ...fields,
})
