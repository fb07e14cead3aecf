import { watchTimeOnSubject } from '@/extensions/timeOnSubject/flow'
import { actionCreators as detail } from '@/features/calls/detail/actions'
import { actionCreators } from '@/features/calls/timeTracking/actions'

export const watchCallTimeTracking = () => watchTimeOnSubject(actionCreators, detail.fetchCallDetail.request)
