import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { onLatest } from '@/core/kit/listen'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators, type FetchMilestones } from '@/records/projects/milestones/actions'
import type { Milestone } from '@/records/types/projects'

export function* watchMilestones(): Flow {
  yield* onLatest(actionCreators.fetchMilestones.request, handleFetchMilestonesFlow)
}

export function* handleFetchMilestonesFlow({
  payload,
}: Partial<Request<FetchMilestones | void>>): Flow<Result<{ milestones: ReadonlyMap<string, Milestone> }>> {
  try {
    const { project_id, ids, status } = payload ?? {}
    const { milestones = new Map<string, Milestone>() } = yield* call(
      api.milestones.list,
      { filter: { project_id, ids, status } },
      { plugins: { response: [normalize] } },
    )
    yield* put(actionCreators.fetchMilestones.success(milestones))
    return { milestones }
  } catch (error) {
    yield* put(actionCreators.fetchMilestones.failure(error))
    return { error }
  }
}
