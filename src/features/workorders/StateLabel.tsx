/*
 * Turns a work order's state into its text and colour and shows them in a light label.
 */
import type { WorkOrderState } from '@/records/types/workOrders'
import { getStateLabel } from '@/records/workOrders/states'
import { StatusLabel } from '@/ui/labels/StatusLabel'

export function StateLabel({ state }: { state: WorkOrderState }) {
  const { text, color } = getStateLabel(state)
  return <StatusLabel light text={text} type={color} />
}
