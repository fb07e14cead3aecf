/*
 * Gathers the task's own load with those of its project, slots and time, so that each can be
 * watched and retried apart from the others.
 */
import { toIds } from '@/core/kit/records'
import { actionCreators } from '@/features/tasks/detail/actions'
import type { TaskView } from '@/features/tasks/detail/types'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { type RecordLoad, useRecordLoad } from '@/ui/kit/useRecordLoad'

export interface TaskLoads extends Record<'task' | 'slots' | 'time', RecordLoad> {
  project: LoadStatus
}

/** The task's own load, and those of what stands beside it. */
export function useTaskLoads(view: TaskView, task: RecordLoad): TaskLoads {
  const { id, linked, scheduledEvents, timeTrackings } = view
  // The project's id is known through the loaded milestone; until there is one, its load is
  // skipped.
  const projectId = linked.milestone?.project?.id ?? ''
  return {
    task,
    project: useLoad(actionCreators.fetchTaskProject, { id: projectId }, { skip: !projectId }),
    slots: useRecordLoad(actionCreators.fetchTaskSlots, { id }, { of: [id, ...toIds(scheduledEvents)] }),
    time: useRecordLoad(actionCreators.fetchTaskTime, { id }, { of: [id, ...toIds(timeTrackings)] }),
  }
}
