/*
 * Builds the reducers that record how requests about tasks stand, one for each group of actions.
 * Loading, saving, time and agenda requests each have their own factory, and the reducers differ
 * only in the actions they are given.
 */
import { createLoadingReducer, createSavingReducer } from '@/core/kit/requestState'
import { createAgendaReducer } from '@/extensions/agenda/lists'
import { createTimeReducer } from '@/extensions/timeOnSubject/actions'
import { actionCreators as detail } from '@/features/tasks/detail/actions'
import { actionCreators as form } from '@/features/tasks/form/actions'
import { fetchTaskEvent, searchTaskEvents } from '@/features/tasks/older'
import { actionCreators as schedule } from '@/features/tasks/schedule/actions'
import { actionCreators as timeTracking } from '@/features/tasks/timeTracking/actions'

// How the requests about tasks stand. No screen reads it any more.

export const taskWithUnscheduledTasksDetailReducer = createLoadingReducer(detail.fetchTaskDetail)
export const taskWithUnscheduledTasksAddReducer = createSavingReducer(form.createTask)
/**
 * A save and a delete share one state, as both come from the edit form.
 */
export const taskWithUnscheduledTasksEditReducer = createSavingReducer(form.updateTask, form.deleteTask)
/**
 * Takes whatever creators the schedule actions hold, so one that is added there is followed here
 * without a change.
 */
export const taskWithUnscheduledTasksScheduleReducer = createSavingReducer(...Object.values(schedule))
export const taskWithUnscheduledTasksTimeTrackingReducer = createTimeReducer(timeTracking)

/**
 * This one and the next follow the requests for tasks as calendar events, not those for tasks
 * proper.
 */
export const taskOverviewReducer = createAgendaReducer(searchTaskEvents)
export const taskDetailReducer = createLoadingReducer(fetchTaskEvent)
