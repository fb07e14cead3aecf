import { type Flow, select } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import { changeDraft } from '@/features/workorders/draft/changes'
import { keepEmptiedCard } from '@/features/workorders/draft/flow'
import { selectWorkHours } from '@/features/workorders/draft/selectors'
import type { WorkHourEntry } from '@/features/workorders/draft/types'
import { actionCreators, type UpdateWorkHours } from '@/features/workorders/hours/actions'
import { filterOutUpdatedWorkHours, toTimeFields } from '@/features/workorders/hours/entries'
import { translate } from '@/localisation/translate'

export function* workOrderWorkHoursFlowWatcher(): Flow {
  yield* onRequest(actionCreators.addWorkHours, handleAddWorkHoursFlow)
  yield* onRequest(actionCreators.updateWorkHours, handleUpdateWorkHoursFlow)
  yield* onRequest(actionCreators.deleteWorkHours, handleDeleteWorkHoursFlow)
}

// One topic for all new entries: when the form is saved again, "Retry" must not add its hours a second time.
const handleAddWorkHoursFlow = (entry: WorkHourEntry): Flow => changeHours('new', (time) => [...time, entry])

const handleUpdateWorkHoursFlow = ({ initialWorkHour, updatedWorkHour }: UpdateWorkHours): Flow =>
  changeHours(initialWorkHour, (time) => [...filterOutUpdatedWorkHours(time, initialWorkHour), updatedWorkHour])

function* handleDeleteWorkHoursFlow(entry: WorkHourEntry): Flow {
  const without = (time: readonly WorkHourEntry[]) => filterOutUpdatedWorkHours(time, entry)
  yield* keepEmptiedCard('time', without(yield* select(selectWorkHours)).length)
  yield* changeHours(entry, without)
}

const changeHours = (about: WorkHourEntry | 'new', change: (time: readonly WorkHourEntry[]) => WorkHourEntry[]): Flow =>
  changeDraft({
    label: translate('work_orders.work_hours'),
    topic: `time:${JSON.stringify(about)}`,
    adds: about === 'new',
    apply: ({ time = [] }) => ({ time: change(time) }),
    fields: ({ time = [] }) => toTimeFields(time),
  })
