import { setCrashReportContext } from '@/core/analytics/flow'
import { fetchFeatureFlags } from '@/core/flags/flow'
import { all, type Flow, put, take } from '@/core/kit/flow'
import { handleFetchCurrentUserFlow } from '@/core/users/flow'
import { actionCreators as callOutcomes } from '@/records/callOutcomes/actions'
import { actionCreators as dealPhases } from '@/features/deals/phases/actions'
import { actionCreators as dealSources } from '@/features/deals/sources/actions'
import { handleFetchActivityTypes } from '@/records/activityTypes/flow'
import { actionCreators as departments } from '@/records/departments/actions'
import { actionCreators as mailTemplates } from '@/records/mailTemplates/actions'
import { actionCreators as tags } from '@/records/tags/actions'
import { actionCreators as workTypes } from '@/records/workTypes/actions'
import { actionCreators as dayEvents } from '@/shell/dashboard/todaysEvents/actions'

/** The lists that all areas read. Each comes in its own time. */
const referenceLists = [
  dealSources.fetchDealSources.request,
  dealPhases.fetchDealPhases.request,
  workTypes.fetchWorkTypes.request,
  departments.fetchInitialDepartmentsData,
  tags.fetchTags.request,
  () => mailTemplates.fetchMailTemplatesRequest({ filter: { type: 'work_order' } }),
  callOutcomes.fetchCallOutcomesList.request,
]

/** Who works with the app, with which features, and the kinds of events: what the first screen needs. */
export function* loadAccount(): Flow {
  yield* all([handleFetchCurrentUserFlow(), fetchFeatureFlags(), handleFetchActivityTypes()])
  yield* setCrashReportContext()
  for (const request of referenceLists) yield* put(request())
  yield* put(dayEvents.fetchCalendarEventsRequest({ date: new Date() }))
}

/** Right after `loadAccount`: the dashboard opens when today's events are there, or can't be had. */
export function* waitForDayEvents(): Flow {
  yield* take([dayEvents.fetchCalendarEventsSuccess, dayEvents.fetchCalendarEventsFailure])
}
