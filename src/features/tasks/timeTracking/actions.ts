/*
 * Creates the time actions that the task's time screens use.
 */
import { createTimeActions } from '@/extensions/timeOnSubject/actions'

export const actionCreators = createTimeActions('tasks')
