/*
 * Creates the shared set of time actions for the 'tasks' domain.
 */
import { createTimeActions } from '@/extensions/timeOnSubject/actions'

export const timeActions = createTimeActions('tasks')
