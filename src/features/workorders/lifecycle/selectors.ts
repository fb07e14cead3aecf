import type { RootState } from '@/core/root/rootState'
import { selectSigned } from '@/features/workorders/draft/selectors'
import type { Finalize, Send } from '@/records/workOrders/types'

const selectPdf = (state: RootState) => state.workOrders.pdf

/** The user is still at the document's screen that this request belongs to. */
export const selectIsWatched = (state: RootState, request: object) => selectPdf(state).get('request') === request
/** Why the document that is shown couldn't be finalized or sent. */
export const selectErrors = (state: RootState) => selectPdf(state).get('errors')

const selectFinalize = (state: RootState): Finalize | null =>
  selectPdf(state).get('work') === 'finalizing' ? selectPdf(state).get('request') : null
const selectSend = (state: RootState): Send | null =>
  selectPdf(state).get('work') === 'sending' ? selectPdf(state).get('request') : null

/** What can be tried again as it is. Not when the draft says something else by now: that has to be seen first. */
export function selectFailedFinalize(state: RootState): Finalize | null {
  const request = selectErrors(state) ? selectFinalize(state) : null
  return request && selectSigned(state, request.id) ? request : null
}
export const selectFailedSend = (state: RootState) => (selectErrors(state) ? selectSend(state) : null)
/** The open draft is being finalized. One that the user has left meanwhile holds up no other. */
export const selectIsBuilding = (state: RootState) =>
  selectPdf(state).get('isWaiting') && selectFinalize(state) !== null

const selectBlocked = (state: RootState) => state.workOrders.perpareFinalizeView

/** The draft that can't be finalized from the overview; null while it is being checked. */
export const selectWorkOrderId = (state: RootState) => selectBlocked(state).get('workOrderId')
export const selectReason = (state: RootState) => selectBlocked(state).get('reason')
const selectFields = (state: RootState) => selectBlocked(state).get('fields')
export const selectFirstField = (state: RootState) => selectFields(state)?.[0]
