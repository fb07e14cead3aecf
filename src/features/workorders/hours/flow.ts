import { type Flow, select } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import { changeDraft } from '@/features/workorders/draft/changes'
import { keepEmptiedCard } from '@/features/workorders/draft/flow'
import { selectWorkHours } from '@/features/workorders/draft/selectors'
import type { WorkHourEntry } from '@/features/workorders/draft/types'
import { actionCreators, type UpdateWorkHours } from '@/features/workorders/hours/actions'
import { filterOutUpdatedWorkHours } from '@/features/workorders/hours/entries'
import { translate } from '@/localisation/translate'

export function* workOrderWorkHoursFlowWatcher(): Flow {
  yield* onRequest(actionCreators.addWorkHours, handleAddWorkHoursFlow)
  yield* onRequest(actionCreators.updateWorkHours, handleUpdateWorkHoursFlow)
  yield* onRequest(actionCreators.deleteWorkHours, handleDeleteWorkHoursFlow)
}

function* handleAddWorkHoursFlow(entry: WorkHourEntry): Flow {
  yield* changeHours([...(yield* select(selectWorkHours)), entry])
}

function* handleUpdateWorkHoursFlow({ initialWorkHour, updatedWorkHour }: UpdateWorkHours): Flow {
  yield* changeHours([...filterOutUpdatedWorkHours(yield* select(selectWorkHours), initialWorkHour), updatedWorkHour])
}

function* handleDeleteWorkHoursFlow(entry: WorkHourEntry): Flow {
  const time = filterOutUpdatedWorkHours(yield* select(selectWorkHours), entry)
  yield* keepEmptiedCard('time', time.length)
  yield* changeHours(time)
}

const changeHours = (time: readonly WorkHourEntry[]): Flow =>
  changeDraft({ label: translate('work_orders.work_hours'), values: { time } })
