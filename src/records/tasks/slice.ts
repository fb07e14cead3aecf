import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/tasks/actions'
import type { Task } from '@/records/types/tasks'

export interface TasksState {
  /** Every task ever received. */
  byId: RecordsById<Task>
}

export const taskModuleReducer = createReducer(
  slice<TasksState>({ byId: noRecords() }),
  on(actionCreators.fetchTasks.success, (state, tasks) =>
    patch(state, { byId: mergeRecordsDeeply(state.get('byId'), tasks) }),
  ),
  on(actionCreators.fetchTask.success, (state, task) => patch(state, { byId: replaceRecord(state.get('byId'), task) })),
  // A list renews only its first page: further down the task would keep its row.
  on(actionCreators.forgetTask, (state, id) => patch(state, { byId: state.get('byId').delete(id) })),
)
