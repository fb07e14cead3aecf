import { actionCreators } from '@/features/tasks/detail/actions'
import type { TaskView } from '@/features/tasks/detail/types'
import { type RecordLoad, useRecordLoad } from '@/ui/kit/useRecordLoad'

export type TaskLoads = Record<'task' | 'project' | 'slots' | 'time', RecordLoad>

/** The task's own load, and those of what stands beside it. */
export function useTaskLoads({ id, linked }: TaskView, task: RecordLoad): TaskLoads {
  const projectId = linked.milestone?.project?.id
  return {
    task,
    project: useRecordLoad(
      actionCreators.fetchTaskProject,
      { id: projectId ?? '' },
      { of: { kind: 'projects' }, skip: !projectId },
    ),
    slots: useRecordLoad(actionCreators.fetchTaskSlots, { id }, { of: { kind: 'events' } }),
    time: useRecordLoad(actionCreators.fetchTaskTime, { id }, { of: { kind: 'timeTracking' } }),
  }
}
