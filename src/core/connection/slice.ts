import { actionCreators } from '@/core/connection/actions'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import type { AppStateText } from '@/platform/appState'

export interface ConnectionState {
  isConnected: boolean
}

export interface AppStateState {
  /** Empty until the platform has reported. */
  appState: AppStateText | ''
}

export const connectionReducer = createReducer(
  slice<ConnectionState>({ isConnected: false }),
  on(actionCreators.handleConnectionChange, (state, isConnected) =>
    patch(state, { isConnected: isConnected === true }),
  ),
)

export const appStateReducer = createReducer(
  slice<AppStateState>({ appState: '' }),
  on(actionCreators.handleAppStateChange, (state, appState) => patch(state, { appState })),
)
