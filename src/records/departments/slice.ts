import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { resetState } from '@/core/session/actions'
import { actionCreators } from '@/records/departments/actions'
import type { Department } from '@/records/types/account'

export interface DepartmentsState {
  /** The main department comes first. */
  byId: RecordsById<Department>
  errors: unknown
  /** Also true before anything was asked. */
  isLoading: boolean
}

const initialState = slice<DepartmentsState>({ byId: noRecords(), errors: null, isLoading: true })

export const departmentModuleReducer = createReducer(
  initialState,
  on([actionCreators.fetchDepartment.request, actionCreators.fetchDepartments.request], (state) =>
    patch(state, { isLoading: true, errors: null }),
  ),
  on(actionCreators.fetchDepartment.success, (state, department) =>
    patch(state, { isLoading: false, byId: replaceRecord(state.get('byId'), department) }),
  ),
  // The list has fewer fields than the single department, so it must not push those out.
  on(actionCreators.fetchDepartments.success, (state, departments) =>
    patch(state, { isLoading: false, byId: mergeRecordsDeeply(state.get('byId'), departments) }),
  ),
  on([actionCreators.fetchDepartment.failure, actionCreators.fetchDepartments.failure], (state, errors) =>
    patch(state, { isLoading: false, errors }),
  ),
  on(resetState, () => initialState),
)
