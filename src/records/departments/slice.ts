import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/departments/actions'
import type { Department } from '@/records/types/account'

export interface DepartmentsState {
  byId: RecordsById<Department>
  /** Those of the list, once that has come. The main department comes first. */
  listedIds: readonly string[] | undefined
  errors: unknown
  /** Of the list. Also true before anything was asked. */
  isLoading: boolean
}

const initialState = slice<DepartmentsState>({ byId: noRecords(), listedIds: undefined, errors: null, isLoading: true })

export const departmentModuleReducer = createReducer(
  initialState,
  on([actionCreators.fetchInitialDepartmentsData, actionCreators.fetchDepartments.request], (state) =>
    patch(state, { isLoading: true, errors: null }),
  ),
  on(actionCreators.fetchDepartment.success, (state, department) =>
    patch(state, { byId: replaceRecord(state.get('byId'), department) }),
  ),
  // The list has fewer fields than the single department, so it must not push those out.
  on(actionCreators.fetchDepartments.success, (state, departments) =>
    patch(state, {
      isLoading: false,
      byId: mergeRecordsDeeply(state.get('byId'), departments),
      listedIds: toIds(departments),
    }),
  ),
  on(actionCreators.fetchDepartment.failure, (state, errors) => patch(state, { errors })),
  on(actionCreators.fetchDepartments.failure, (state, errors) => patch(state, { isLoading: false, errors })),
)
