import { createSelector } from 'reselect'
import { pickRecords } from '@/core/kit/pickRecords'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/records/departments/actions'
import type { Department } from '@/records/types/account'

const DEFAULT_CURRENCY = 'EUR'
const DEFAULT_COUNTRY = 'BE'

const selectDepartmentState = (state: RootState) => state.departmentModule
const selectIsLoading = (state: RootState) => selectDepartmentState(state).get('isLoading')
const selectErrors = (state: RootState) => selectDepartmentState(state).get('errors')
const selectDepartmentsById = (state: RootState) => selectDepartmentState(state).get('byId')

const selectListedIds = (state: RootState) => selectDepartmentState(state).get('listedIds')

export const selectDepartments = createSelector([selectDepartmentsById, selectListedIds], (byId, ids = []) =>
  pickRecords(byId, ids),
)

export const selectActiveDepartments = createSelector([selectDepartments], (departments) =>
  departments.filter(({ status }) => status === 'active'),
)

export const departmentByIdSelectorFactory = (id: string | null | undefined) => (state: RootState) =>
  id ? selectDepartmentsById(state).get(id) : undefined

/** The first department stands for the account: its currency and country are the defaults everywhere. */
const selectPrimaryDepartment = (state: RootState): Department | undefined => selectDepartments(state)[0]

export const selectAccountCurrency = (state: RootState) => selectPrimaryDepartment(state)?.currency || DEFAULT_CURRENCY

export const selectPrimaryDepartmentCountry = (state: RootState) =>
  selectPrimaryDepartment(state)?.address?.country || DEFAULT_COUNTRY

export const departmentList: ReferenceList = {
  ask: () => actionCreators.fetchInitialDepartmentsData(),
  selectHasCome: (state) => selectListedIds(state) !== undefined,
  selectIsLoading,
  selectError: selectErrors,
}

/** For whoever needs the account's currency or country. The list may come without them. */
export const accountDefaults: ReferenceList = {
  ...departmentList,
  selectHasCome(state) {
    const main = selectPrimaryDepartment(state)
    return main ? main.currency !== undefined : departmentList.selectHasCome(state)
  },
}
