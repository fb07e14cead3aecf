import type { RootState } from '@/core/root/rootState'
import { selectSigned } from '@/features/workorders/draft/selectors'
import { requestOf } from '@/features/workorders/lifecycle/slice'

const selectPdf = (state: RootState) => state.workOrders.pdf

/** The user is still at the document's screen that this request belongs to. */
export const selectIsWatched = (state: RootState, request: object) => requestOf(selectPdf(state)) === request
/** Why the document that is shown couldn't be finalized or sent. */
export const selectErrors = (state: RootState) => selectPdf(state).errors
/** The open draft is being finalized. One that the user has left meanwhile holds up no other. */
export const selectIsBuilding = (state: RootState) => Boolean(selectPdf(state).finalize) && !selectErrors(state)

/** What can be tried again as it is. Not when the draft says something else by now: that has to be seen first. */
export function selectFailedFinalize(state: RootState) {
  const { finalize, errors } = selectPdf(state)
  return errors && finalize && selectSigned(state, finalize.id) ? finalize : undefined
}
export const selectFailedSend = (state: RootState) => (selectErrors(state) ? selectPdf(state).send : undefined)

/** The draft that can't be finalized from the overview, and why; null while it is being checked. */
export const selectBlocked = (state: RootState) => state.workOrders.perpareFinalizeView
