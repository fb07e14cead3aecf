import type { RootState } from '@/core/root/rootState'

export const selectIsSending = (state: RootState) => state.workOrders.pdf.get('isSending')
/** Why the document that is shown couldn't be finalized or sent. */
export const selectErrors = (state: RootState) => state.workOrders.pdf.get('errors')
export const selectFailedFinalize = (state: RootState) => state.workOrders.pdf.get('failedFinalize')
/** The open draft is being finalized. One that the user has left meanwhile holds up no other. */
export const selectIsBuilding = (state: RootState) => state.workOrders.pdf.get('isWaiting') && !selectIsSending(state)

const selectBlocked = (state: RootState) => state.workOrders.perpareFinalizeView

/** The draft that can't be finalized from the overview; null while it is being checked. */
export const selectWorkOrderId = (state: RootState) => selectBlocked(state).get('workOrderId')
export const selectReason = (state: RootState) => selectBlocked(state).get('reason')
export const selectFields = (state: RootState) => selectBlocked(state).get('fields')
export const selectFirstField = (state: RootState) => selectFields(state)?.[0]
