/*
 * Defines the actions that load departments: a single one, the list, or the initial data, all in
 * the departments domain.
 */
import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { Department } from '@/records/types/account'

const domain = 'departments'

/**
 * The init action is a single plain action, without the request, success and failure of the
 * others.
 */
export const actionCreators = {
  /** Takes the department's id. */
  fetchDepartment: requestActions<string, Department>({ domain, action: 'departments-info' }),
  fetchDepartments: requestActions<object | void, Collection<Department>>({ domain, action: 'departments-list' }),
  fetchInitialDepartmentsData: creator(createDomainActionString({ domain: 'departments', action: 'departments-init' })),
}
