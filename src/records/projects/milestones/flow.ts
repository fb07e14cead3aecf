/*
 * Fetches milestones along two ways that share one generator: the watcher serves dispatched
 * requests, and the exported handler can be run by another flow.
 */
import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { onLoad } from '@/core/kit/onRequest'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators, type FetchMilestones } from '@/records/projects/milestones/actions'
import type { Milestone } from '@/records/types/projects'

export function* watchMilestones(): Flow {
  yield* onLoad(actionCreators.fetchMilestones, fetchMilestones)
}

/**
 * Puts the outcome itself but no request action, so running it doesn't turn `isFetching` on.
 */
export function* handleFetchMilestonesFlow({
  payload,
}: Partial<Request<FetchMilestones | void>>): Flow<Result<{ milestones: ReadonlyMap<string, Milestone> }>> {
  try {
    const milestones = yield* fetchMilestones(payload)
    yield* put(actionCreators.fetchMilestones.success(milestones))
    return { milestones }
  } catch (error) {
    yield* put(actionCreators.fetchMilestones.failure(error))
    return { error }
  }
}

/**
 * Dispatches nothing and lets an error through: the handler above turns the outcome into an
 * action, and `onLoad` gets it bare. A reply without milestones gives an empty map, not undefined.
 */
function* fetchMilestones(asked: FetchMilestones | void): Flow<ReadonlyMap<string, Milestone>> {
  const { project_id, ids, status } = asked ?? {}
  const filter = { project_id, ids, status }
  const reply = yield* call(api.milestones.list, { filter }, { plugins: { response: [normalize] } })
  return reply.milestones ?? new Map()
}
