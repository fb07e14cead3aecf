import { mergeRecords, noRecords, type RecordsById, replaceRecord } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/tasks/actions'
import type { Task } from '@/records/types/tasks'

export interface TasksState {
  /** Every task ever received, deleted ones included: the lists say which are there. */
  byId: RecordsById<Task>
}

export const taskModuleReducer = createReducer(
  slice<TasksState>({ byId: noRecords() }),
  on(actionCreators.fetchTasks.success, (state, tasks) =>
    patch(state, { byId: mergeRecords(state.get('byId'), tasks) }),
  ),
  on(actionCreators.fetchTask.success, (state, task) => patch(state, { byId: replaceRecord(state.get('byId'), task) })),
)
