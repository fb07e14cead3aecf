/*
 * Fetches the history of contacts and companies, page by page. Both watchers share one handler: it
 * puts the entries into the common store and returns their ids for the list that was asked for.
 */
import { api } from '@/core/api/api'
import { camelCase, normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { toIds } from '@/core/kit/records'
import { actionCreators } from '@/extensions/activity/actions'
import type { HistoryRequest } from '@/extensions/activity/types'

export const watchContactsActivitiesFlow = (): Flow =>
  onPageRequest(actionCreators.searchContactActivities, handleFetchActivitiesList)

export const watchCompaniesActivitiesFlow = (): Flow =>
  onPageRequest(actionCreators.searchCompanyActivities, handleFetchActivitiesList)

/** Stores the entries of one page, and gives their ids in the service's order. */
function* handleFetchActivitiesList(fields: HistoryRequest): Flow<readonly string[]> {
  const options = { plugins: { response: [normalize, camelCase] } } as const
  // An answer without `history` counts as an empty page.
  const { history = new Map() } = yield* call(api.history.list, fields, options)
  // Comes before the ids are returned, so that a list doesn't name entries that were never stored.
  yield* put(actionCreators.fetchActivitiesSuccess(history))
  return toIds(history)
}
