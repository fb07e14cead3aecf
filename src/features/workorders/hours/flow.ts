import { type Flow, select } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import { changeDraft } from '@/features/workorders/draft/changes'
import { keepEmptiedCard } from '@/features/workorders/draft/flow'
import { selectWorkHours } from '@/features/workorders/draft/selectors'
import type { WorkHourEntry } from '@/features/workorders/draft/types'
import { actionCreators, type UpdateWorkHours } from '@/features/workorders/hours/actions'
import { filterOutUpdatedWorkHours } from '@/features/workorders/hours/entries'

export function* workOrderWorkHoursFlowWatcher(): Flow {
  yield* onRequest(actionCreators.addWorkHours, handleAddWorkHoursFlow)
  yield* onRequest(actionCreators.updateWorkHours, handleUpdateWorkHoursFlow)
  yield* onRequest(actionCreators.deleteWorkHours, handleDeleteWorkHoursFlow)
}

function* handleAddWorkHoursFlow(entry: WorkHourEntry): Flow {
  yield* changeDraft({ time: [...(yield* select(selectWorkHours)), entry] })
}

function* handleUpdateWorkHoursFlow({ initialWorkHour, updatedWorkHour }: UpdateWorkHours): Flow {
  const others = filterOutUpdatedWorkHours(yield* select(selectWorkHours), initialWorkHour)
  yield* changeDraft({ time: [...others, updatedWorkHour] })
}

function* handleDeleteWorkHoursFlow(entry: WorkHourEntry): Flow {
  const time = filterOutUpdatedWorkHours(yield* select(selectWorkHours), entry)
  yield* keepEmptiedCard('time', time.length)
  yield* changeDraft({ time })
}
