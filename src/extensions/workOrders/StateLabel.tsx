/*
 * Shows the state of a work order as a light label, or nothing when `getStateLabel` has no entry
 * for it.
 */
import type { WorkOrderState } from '@/records/types/workOrders'
import { getStateLabel } from '@/records/workOrders/states'
import { StatusLabel } from '@/ui/labels/StatusLabel'

export function StateLabel({ state }: { state: WorkOrderState }) {
  const label = getStateLabel(state)
  return label ? <StatusLabel light text={label.text} type={label.color} /> : null
}
