import { creator } from '@/core/kit/actions'
import { createDomainActionString, createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import type { Department } from '@/records/types/account'

const triple = (action: string) => createRequestActionStrings({ domain: 'departments', action })

const [departmentRequest, departmentSuccess, departmentFailure] = triple('departments-info')
const [departmentsRequest, departmentsSuccess, departmentsFailure] = triple('departments-list')

export const actionCreators = {
  /** Takes the department's id. */
  fetchDepartmentRequest: creator<string>(departmentRequest),
  fetchDepartmentSuccess: creator<Department>(departmentSuccess),
  fetchDepartmentFailure: creator<unknown>(departmentFailure),
  fetchDepartmentsRequest: creator<object | void>(departmentsRequest),
  fetchDepartmentsSuccess: creator<Collection<Department>>(departmentsSuccess),
  fetchDepartmentsFailure: creator<unknown>(departmentsFailure),
  fetchInitialDepartmentsData: creator(createDomainActionString({ domain: 'departments', action: 'departments-init' })),
}
