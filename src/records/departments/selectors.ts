import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import type { Department } from '@/records/types/account'

const DEFAULT_CURRENCY = 'EUR'
const DEFAULT_COUNTRY = 'BE'

export const selectDepartmentState = (state: RootState) => state.departmentModule
export const selectIsLoading = (state: RootState) => selectDepartmentState(state).get('isLoading')
export const selectErrors = (state: RootState) => selectDepartmentState(state).get('errors')
export const selectDepartmentsById = (state: RootState) => selectDepartmentState(state).get('byId')

export const selectDepartments = createSelector([selectDepartmentsById], (byId): readonly Department[] => [
  ...byId.values(),
])

export const selectActiveDepartments = createSelector([selectDepartments], (departments) =>
  departments.filter(({ status }) => status === 'active'),
)

export const departmentByIdSelectorFactory = (id: string | null | undefined) => (state: RootState) =>
  id ? selectDepartmentsById(state).get(id) : undefined

/** The first department stands for the account: its currency and country are the defaults everywhere. */
export const selectPrimaryDepartment = (state: RootState): Department | undefined => selectDepartments(state)[0]

export const selectAccountCurrency = (state: RootState) => selectPrimaryDepartment(state)?.currency || DEFAULT_CURRENCY

export const selectPrimaryDepartmentCountry = (state: RootState) =>
  selectPrimaryDepartment(state)?.address?.country || DEFAULT_COUNTRY
