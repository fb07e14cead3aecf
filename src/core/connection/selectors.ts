/*
 * Reads connection and app state from the store; before the first connection report both
 * connection flags are false.
 */
import type { RootState } from '@/core/root/rootState'

export const selectIsConnected = (state: RootState) => state.connection.get('isConnected')
export const selectIsOffline = (state: RootState) => state.connection.get('isOffline')
export const selectAppState = (state: RootState) => state.appState.get('appState')
