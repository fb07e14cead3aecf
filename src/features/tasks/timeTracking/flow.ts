import { watchTimeOnSubject } from '@/extensions/timeOnSubject/flow'
import { actionCreators } from '@/features/tasks/timeTracking/actions'

export const watchTaskTimeTracking = () => watchTimeOnSubject(actionCreators, 'todo')
