/*
 * Keeps the state of both searches of the task overview.
 */
import { createAgendaReducer } from '@/extensions/agenda/lists'
import { searchTasks } from '@/features/tasks/overview/actions'

export const taskWithUnscheduledTasksOverviewReducer = createAgendaReducer(searchTasks)
