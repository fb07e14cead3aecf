import type { Action } from 'redux'
import { setCrashReportContext } from '@/core/analytics/flow'
import { fetchFeatureFlags } from '@/core/flags/flow'
import { all, type Creator, type Flow, put, take } from '@/core/kit/flow'
import { handleFetchCurrentUserFlow } from '@/core/users/flow'
import { actionCreators as callOutcomes } from '@/features/calls/outcomes/actions'
import { actionCreators as dealPhases } from '@/features/deals/phases/actions'
import { actionCreators as dealSources } from '@/features/deals/sources/actions'
import { handleFetchActivityTypes } from '@/records/activityTypes/flow'
import { actionCreators as departments } from '@/records/departments/actions'
import { actionCreators as mailTemplates } from '@/records/mailTemplates/actions'
import { actionCreators as tags } from '@/records/tags/actions'
import { actionCreators as workTypes } from '@/records/workTypes/actions'

/** The lists that all areas read. Each comes in its own time. */
const referenceLists = [
  dealSources.fetchDealSourcesRequest,
  dealPhases.fetchDealPhasesRequest,
  workTypes.fetchWorkTypesRequest,
  departments.fetchInitialDepartmentsData,
  tags.fetchTagsRequest,
  () => mailTemplates.fetchMailTemplatesRequest({ filter: { type: 'work_order' } }),
  callOutcomes.fetchCallOutcomesListRequest,
]

interface DayEvents {
  request: (fields: { date: Date }) => Action
  success: Creator
  failure: Creator
}

/** The dashboard's request for the events of a day, with the two actions that end it. `null` until it is built. */
const dayEvents = null as DayEvents | null

/** Who works with the app, with which features, and the kinds of events: what the first screen needs. */
export function* loadAccount(): Flow {
  yield* all([handleFetchCurrentUserFlow(), fetchFeatureFlags(), handleFetchActivityTypes()])
  yield* setCrashReportContext()
  for (const request of referenceLists) yield* put(request())
  if (dayEvents) yield* put(dayEvents.request({ date: new Date() }))
}

/** Right after `loadAccount`: the dashboard opens when today's events are there, or can't be had. */
export function* waitForDayEvents(): Flow {
  if (dayEvents) yield* take([dayEvents.success, dayEvents.failure])
}
