import { api } from '@/core/api/api'
import type { Payload } from '@/core/kit/actions'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import type { Result } from '@/core/kit/result'
import { actionCreators, type ActivityTypeName } from '@/records/activityTypes/actions'
import { activityTypeIdByNameSelectorFactory } from '@/records/activityTypes/selectors'
import type { ActivityType } from '@/records/types/calendar'

export function* watchActivityTypes(): Flow {
  yield* onEvery(actionCreators.fetchActivityTypes.request, handleFetchActivityTypes)
}

export function* handleFetchActivityTypes({ payload }: Partial<Payload<object | void>> = {}): Flow<
  Result<{ activityTypes: readonly ActivityType[] }>
> {
  try {
    const { data } = yield* call(api.activityTypes.list, payload ?? {})
    yield* put(actionCreators.fetchActivityTypes.success(data))
    return { activityTypes: data }
  } catch (error) {
    yield* put(actionCreators.fetchActivityTypes.failure(error))
    return { error }
  }
}

/**
 * The id of a kind of event, for a list of that kind or a new event. Should the types not have come at start-up, they are
 * asked for now: without its id a list would hold events of all kinds, and a new event would have none.
 */
export function* getActivityTypeId(name: ActivityTypeName): Flow<Result<{ activityTypeId: string }>> {
  const selectId = activityTypeIdByNameSelectorFactory(name)
  const known = yield* select(selectId)
  if (known !== undefined) return { activityTypeId: known }
  const result = yield* handleFetchActivityTypes()
  if ('error' in result) return result
  const activityTypeId = yield* select(selectId)
  return activityTypeId === undefined
    ? { error: new Error(`The account has no activity type "${name}"`) }
    : { activityTypeId }
}
