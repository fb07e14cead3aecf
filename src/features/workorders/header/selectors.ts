import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import { selectCurrentWorkOrderId, selectValues } from '@/features/workorders/draft/selectors'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { departmentByIdSelectorFactory, selectActiveDepartments } from '@/records/departments/selectors'
import { mapImmutableEmails, mapImmutableTelephones } from '@/records/kit/communication'
import { PROJECT_STATUS } from '@/records/projects/actions'
import { milestoneByIdSelectorFactory } from '@/records/projects/milestones/selectors'
import { projectByIdSelectorFactory, selectByCustomerId, selectById } from '@/records/projects/selectors'
import type { CustomerReference } from '@/records/types/common'
import type { Customer } from '@/records/types/people'
import { selectWorkOrderByIdSelectorFactory } from '@/records/workOrders/selectors'

export const selectSelectedCustomer = (state: RootState) => selectValues(state).customer
export const selectLocation = (state: RootState) => selectValues(state).location
export const selectDepartmentId = (state: RootState) => selectValues(state).department_id ?? ''
const selectProjectId = (state: RootState) => selectValues(state).phase?.project_id

export const selectProject = (state: RootState) => projectByIdSelectorFactory(selectProjectId(state))(state)
export const selectMilestone = (state: RootState) =>
  milestoneByIdSelectorFactory(selectValues(state).phase?.milestone_id)(state)

export const selectDepartmentAddress = (state: RootState) =>
  departmentByIdSelectorFactory(selectDepartmentId(state))(state)?.address ?? null

/** With exactly one department there is nothing to choose. */
export const selectShouldShowDepartmentField = (state: RootState) => selectActiveDepartments(state).length !== 1

/** A project that is on the draft always shows: a colleague may have chosen it while the customer was changed. */
export function selectShouldShowProject(state: RootState): boolean {
  if (selectProjectId(state)) return true
  const customer = selectSelectedCustomer(state)
  const ids = (customer && selectByCustomerId(state).get(customer.id)) ?? []
  return ids.some((id) => selectById(state).get(id)?.status === PROJECT_STATUS.ACTIVE)
}

/** A customer with one number and one e-mail address of each type. */
const createCustomerSelector = (selectReference: (state: RootState) => CustomerReference | null | undefined) =>
  createSelector(
    [(state: RootState) => customerByIdAndTypeSelectorFactory(selectReference(state))(state)],
    (customer: Partial<Customer> = {}) => ({
      ...customer,
      ...mapImmutableTelephones(customer.telephones),
      ...mapImmutableEmails(customer.emails),
    }),
  )

/** An empty record while the customer isn't loaded. Whether there is one at all, `selectSelectedCustomer` tells. */
export const selectMappedCustomer = createCustomerSelector(selectSelectedCustomer)

/** While the work order is open the editor knows best: the stored record is older than a change of customer. */
export const selectCustomerByWorkOrderIdFactory = (id: string) =>
  createCustomerSelector((state) => {
    if (selectCurrentWorkOrderId(state) === id) return selectSelectedCustomer(state)
    return selectWorkOrderByIdSelectorFactory(id)(state)?.customer
  })
