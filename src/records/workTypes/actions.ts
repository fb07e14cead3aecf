/*
 * Declares the request, success and failure actions for fetching the work types.
 */
import { requestActions } from '@/core/kit/requests'
import type { WorkType } from '@/records/types/tasks'

export const actionCreators = {
  fetchWorkTypes: requestActions<void, readonly WorkType[]>('brevano/WorkTypes/FETCH_WORK_TYPES'),
}
