/*
 * Starts the shared time watcher with this folder's actions and the request for a task's detail.
 */
import { watchTimeOnSubject } from '@/extensions/timeOnSubject/flow'
import { actionCreators as detail } from '@/features/tasks/detail/actions'
import { timeActions } from '@/features/tasks/time/actions'

export const watchTaskTimeTracking = () => watchTimeOnSubject(timeActions, detail.fetchTaskDetail.request)
