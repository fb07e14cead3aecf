import { actionCreators } from '@/core/connection/actions'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { resetState } from '@/core/session/actions'
import type { AppStateText } from '@/platform/appState'

export interface ConnectionState {
  isConnected: boolean
  /** Until the first report the device is neither this nor connected. */
  isOffline: boolean
}

export interface AppStateState {
  /** Empty until the platform has reported. */
  appState: AppStateText | ''
}

/** Stays as it is, whoever signs in. */
const ofTheDevice = <S>(state: S) => state

export const connectionReducer = createReducer(
  slice<ConnectionState>({ isConnected: false, isOffline: false }),
  on(actionCreators.handleConnectionChange, (state, isConnected) =>
    patch(state, { isConnected: isConnected === true, isOffline: isConnected !== true }),
  ),
  on(resetState, ofTheDevice),
)

export const appStateReducer = createReducer(
  slice<AppStateState>({ appState: '' }),
  on(actionCreators.handleAppStateChange, (state, appState) => patch(state, { appState })),
  on(resetState, ofTheDevice),
)
