/*
 * Request actions through which the screens ask the hours flow to change the draft's list.
 */
import { changeActions, sectionType } from '@/features/workorders/draft/actions'
import type { WorkHourEntry } from '@/features/workorders/draft/types'

/**
 * Carries both versions because entries have no id: the old one is found by its contents.
 */
export interface UpdateWorkHours {
  readonly updatedWorkHour: WorkHourEntry
  /** The entry as it stands in the list. */
  readonly initialWorkHour: WorkHourEntry
}

export const actionCreators = {
  addWorkHours: changeActions<WorkHourEntry>(sectionType('ADD_WORK_HOURS')),
  updateWorkHours: changeActions<UpdateWorkHours>(sectionType('UPDATE_WORK_HOURS')),
  deleteWorkHours: changeActions<WorkHourEntry>(sectionType('DELETE_WORK_HOURS')),
}
