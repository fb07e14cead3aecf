import { translate } from '@/localisation/translate'
import type { WorkOrderState } from '@/records/types/workOrders'

export const WORK_ORDER_STATES = { DRAFT: 'draft', FINALIZED: 'finalized', SENT: 'sent' } as const

export const isFinalized = ({ state }: { readonly state: WorkOrderState }) =>
  state === WORK_ORDER_STATES.FINALIZED || state === WORK_ORDER_STATES.SENT

const COLOURS = { draft: 'violet', finalized: 'mint', sent: 'aqua' } as const

/** What the status label of a work order says, and its colour. A state that this version doesn't know has none. */
export const getStateLabel = (state: WorkOrderState) =>
  Object.hasOwn(COLOURS, state)
    ? {
        text: translate(`work_orders.status.${state}`),
        color: COLOURS[state],
      }
    : undefined
