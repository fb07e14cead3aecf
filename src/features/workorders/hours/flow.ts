/*
 * Applies the requests for adding, updating and deleting hours to the draft's list. Each handler
 * builds a new list and leaves the old one untouched.
 */
import { type Flow, select } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import { changeDraft, onChange } from '@/features/workorders/draft/changes'
import { keepEmptiedCard } from '@/features/workorders/draft/flow'
import { selectWorkHours } from '@/features/workorders/draft/selectors'
import type { WorkHourEntry } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/hours/actions'
import { filterOutUpdatedWorkHours } from '@/features/workorders/hours/entries'

export function* workOrderWorkHoursFlowWatcher(): Flow {
  yield* onChange(actionCreators.addWorkHours, (entry, { time = [] }) => ({ time: [...time, entry] }))
  // The updated entry goes to the end, whatever its old place; the display sorts by time anyway.
  yield* onChange(actionCreators.updateWorkHours, ({ initialWorkHour, updatedWorkHour }, { time = [] }) => ({
    time: [...filterOutUpdatedWorkHours(time, initialWorkHour), updatedWorkHour],
  }))
  yield* onRequest(actionCreators.deleteWorkHours, handleDeleteWorkHoursFlow)
}

/**
 * Deleting has its own handler because an emptied list needs an extra step.
 */
function* handleDeleteWorkHoursFlow(entry: WorkHourEntry): Flow {
  const time = filterOutUpdatedWorkHours(yield* select(selectWorkHours), entry)
  // Runs before the draft changes, so that the card is already being kept when its last entry
  // goes.
  yield* keepEmptiedCard('time', time.length)
  yield* changeDraft({ time })
}
