import { createLoadingReducer } from '@/core/kit/requestState'
import { actionCreators } from '@/features/calls/detail/actions'

export const callDetailReducer = createLoadingReducer(actionCreators.fetchCallDetail)
