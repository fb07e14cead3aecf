import { watchTimeOnSubject } from '@/extensions/timeOnSubject/flow'
import { actionCreators as detail } from '@/features/tasks/detail/actions'
import { actionCreators } from '@/features/tasks/timeTracking/actions'

export const watchTaskTimeTracking = () => watchTimeOnSubject(actionCreators, detail.fetchTaskDetail.request)
