import { actionCreators, type Callee } from '@/core/callDetection/actions'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'

/** The phone reports all its calls, incoming ones too. Only a customer ties one to the app. */
export interface CallDetectionState {
  /** Whose call button was pressed last. */
  currentCustomer: Callee | null
  /** For whom the call under way was started. A call button that is pressed while it lasts doesn't change that. */
  calledCustomer: Callee | null
  startedAt: Date | null
  endedAt: Date | null
}

const noCall = slice<CallDetectionState>({
  currentCustomer: null,
  calledCustomer: null,
  startedAt: null,
  endedAt: null,
})

export const callDetectionReducer = createReducer(
  noCall,
  on(actionCreators.setCurrentCustomer, (state, customer) =>
    patch(state, { currentCustomer: customer && { type: customer.type, id: customer.id, callId: customer.callId } }),
  ),
  // A call may be reported twice: when it is dialled, and when it is picked up.
  on(actionCreators.startCall, (state, { startedAt }) =>
    patch(state, { startedAt, calledCustomer: state.get('currentCustomer') ?? state.get('calledCustomer') }),
  ),
  on(actionCreators.endCall, (state, { endedAt }) => patch(state, { endedAt })),
  on(actionCreators.resetCall, () => noCall),
)
