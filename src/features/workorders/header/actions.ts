import { changeActions, editorType, sectionType } from '@/features/workorders/draft/actions'
import type { Address, CustomerReference, Identified } from '@/records/types/common'

export const actionCreators = {
  setTitle: changeActions<{ readonly title: string }>(editorType('SET_TITLE')),
  /** The location becomes the customer's address; project and phase of the former customer go. */
  updateCustomer: changeActions<CustomerReference>(editorType('UPDATE_CUSTOMER')),
  updateLocation: changeActions<{ readonly address: Address }>(editorType('UPDATE_LOCATION')),
  updateDepartment: changeActions<Identified>(editorType('UPDATE_DEPARTMENT')),
  /** Takes the project's id, and chooses its phase as well. `null` clears both. */
  updateProject: changeActions<{ readonly project_id: string | null }>(sectionType('PREFILL_MILESTONE')),
  updateMilestone: changeActions<{ readonly milestone_id: string }>(editorType('UPDATE_MILESTONE')),
}
