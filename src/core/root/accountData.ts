import { setCrashReportContext } from '@/core/analytics/flow'
import { fetchFeatureFlags } from '@/core/flags/flow'
import { all, type Flow, put, take } from '@/core/kit/flow'
import { handleFetchCurrentUserFlow } from '@/core/users/flow'
import { dealPhaseList } from '@/features/deals/phases/selectors'
import { dealSourceList } from '@/features/deals/sources/selectors'
import { handleFetchActivityTypes } from '@/records/activityTypes/flow'
import { callOutcomeList } from '@/records/callOutcomes/selectors'
import { departmentList } from '@/records/departments/selectors'
import { workOrderTemplateList } from '@/records/mailTemplates/selectors'
import { firstTags } from '@/records/tags/selectors'
import { workTypeList } from '@/records/workTypes/selectors'
import { actionCreators as dayEvents } from '@/shell/dashboard/startUpEvents/actions'

/** The lists that all areas read. Each comes in its own time; one that fails is asked again by whoever needs it. */
const referenceLists = [
  dealSourceList,
  dealPhaseList,
  workTypeList,
  departmentList,
  firstTags,
  workOrderTemplateList,
  callOutcomeList,
]

/** Who works with the app, with which features, and the kinds of events: what the first screen needs. */
export function* loadAccount(): Flow {
  yield* all([handleFetchCurrentUserFlow(), fetchFeatureFlags(), handleFetchActivityTypes()])
  yield* setCrashReportContext()
  for (const list of referenceLists) yield* put(list.ask())
  yield* put(dayEvents.fetchCalendarEventsRequest({ date: new Date() }))
}

/** Right after `loadAccount`: start-up ends when today's events are there, or can't be had. */
export function* waitForDayEvents(): Flow {
  yield* take([dayEvents.fetchCalendarEventsSuccess, dayEvents.fetchCalendarEventsFailure])
}
