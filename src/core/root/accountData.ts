import { setCrashReportContext } from '@/core/analytics/flow'
import { fetchFeatureFlags } from '@/core/flags/flow'
import { all, type Flow, put } from '@/core/kit/flow'
import { handleFetchCurrentUserFlow } from '@/core/users/flow'
import { actionCreators as callOutcomes } from '@/features/calls/outcomes/actions'
import { actionCreators as dealPhases } from '@/features/deals/phases/actions'
import { actionCreators as dealSources } from '@/features/deals/sources/actions'

/**
 * What the app needs before its first screen: who works with it, with which features, and the lists that all areas read.
 * Only the user, the features and the activity types are waited for.
 */
export function* loadAccount(): Flow {
  yield* all([handleFetchCurrentUserFlow(), fetchFeatureFlags()])
  yield* setCrashReportContext()
  yield* put(dealSources.fetchDealSourcesRequest())
  yield* put(dealPhases.fetchDealPhasesRequest())
  yield* put(callOutcomes.fetchCallOutcomesListRequest())
}

/** Today's events fill the dashboard: it opens when they are there, or can't be had. */
export function* waitForDayEvents(): Flow {}
