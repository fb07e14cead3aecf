import { isRefusal } from '@/core/api/error'
import { type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { watchTimeOnSubject } from '@/extensions/timeOnSubject/flow'
import { actionCreators as detail } from '@/features/calls/detail/actions'
import { actionCreators } from '@/features/calls/timeTracking/actions'

export function* watchCallTimeTracking(): Flow {
  yield* watchTimeOnSubject(actionCreators, 'event')
  // Only the answer may have been lost, and the done screen doesn't read its call again.
  yield* onEvery(actionCreators.addTimeTracking.failure, function* ({ payload: error, meta }) {
    if (meta && !isRefusal(error)) yield* put(detail.fetchCallDetail.request({ id: meta.subjectId }))
  })
}
