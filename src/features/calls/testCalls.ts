/*
 * Sets up a store for tests of calls: it gives the service an answer for activity types, creates
 * the store with the reducers, starts the watchers and then dispatches a current user with the
 * calendar permission. What comes back is the store's own app with send and mayUse added.
 */
import { service, settle } from '@/core/kit/testService'
import type { Action } from 'redux'
import { appStateReducer } from '@/core/connection/slice'
import { authLoginReducer } from '@/core/session/slice'
import { toastsReducer } from '@/core/toasts/slice'
import { actionCreators as users } from '@/core/users/actions'
import { watchCallDetail } from '@/features/calls/detail/flow'
import { callDetailReducer } from '@/features/calls/detail/slice'
import { callDetectionReducer } from '@/features/calls/detection/slice'
import { watchCalls } from '@/features/calls/flow'
import { watchLogCall } from '@/features/calls/log/flow'
import { callLogReducer } from '@/features/calls/log/slice'
import { callsReducer } from '@/features/calls/records/slice'
import { activityTypesReducer } from '@/records/activityTypes/slice'
import { callOutcomesReducer } from '@/records/callOutcomes/slice'
import { calendarEventFlowWatcher } from '@/records/events/flow'
import { calendarEventModuleReducer } from '@/records/events/slice'
import { createRecordStore } from '@/records/kit/testStore'
import { watchTimeTrackingFetches } from '@/records/timeRecords/flow'
import { newTimetrackingReducer } from '@/records/timeRecords/slice'

/** For tests: the slices and flows of calls, before the made-up service. Import this file before anything else of the app. */
export function startCalls() {
  // Set before the watchers start, so that a fetch they cause finds its answer.
  service.answers['activityTypes.list'] = () => ({ data: [{ id: 'kind-call', name: 'call' }] })
  const app = createRecordStore({
    activityTypes: activityTypesReducer,
    appState: appStateReducer,
    authLogin: authLoginReducer,
    calendarEventModule: calendarEventModuleReducer,
    callDetail: callDetailReducer,
    callDetection: callDetectionReducer,
    callLog: callLogReducer,
    callOutcomes: callOutcomesReducer,
    calls: callsReducer,
    newTimetracking: newTimetrackingReducer,
    toasts: toastsReducer,
  })
  // The watchers must run before the user is dispatched below, since a flow misses what was
  // dispatched before it listened. Nobody waits for them here, hence the void.
  for (const watcher of [watchCalls, watchCallDetail, watchLogCall, calendarEventFlowWatcher, watchTimeTrackingFetches])
    void app.run(watcher)
  // The user it dispatches has just the permissions named in this call, so a test that adds one
  // must name 'calendar' again.
  const mayUse = (...permissions: string[]) =>
    app.dispatch(users.fetchCurrentUser.success({ id: 'me', first_name: 'M', last_name: 'E', permissions }))
  mayUse('calendar')
  // Waits for settle after the dispatch, so a test can await it and then look at the state. A
  // plain dispatch doesn't wait.
  async function send(action: Action) {
    app.dispatch(action)
    await settle()
  }
  return { ...app, send, mayUse }
}
