import { creator } from '@/core/kit/actions'
import type { WorkType } from '@/records/types/tasks'

export const actionTypes = {
  FETCH_WORK_TYPES_REQUEST: 'brevano/WorkTypes/FETCH_WORK_TYPES_REQUEST',
  FETCH_WORK_TYPES_SUCCESS: 'brevano/WorkTypes/FETCH_WORK_TYPES_SUCCESS',
  FETCH_WORK_TYPES_FAILURE: 'brevano/WorkTypes/FETCH_WORK_TYPES_FAILURE',
}

export const actionCreators = {
  fetchWorkTypesRequest: creator(actionTypes.FETCH_WORK_TYPES_REQUEST),
  fetchWorkTypesSuccess: creator<readonly WorkType[]>(actionTypes.FETCH_WORK_TYPES_SUCCESS),
  fetchWorkTypesFailure: creator<unknown>(actionTypes.FETCH_WORK_TYPES_FAILURE),
}
