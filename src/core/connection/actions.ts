/*
 * Makes the actions that report connection and app state; reducers store both, and a flow follows
 * the latter.
 */
import { creator } from '@/core/kit/actions'
import type { AppStateText } from '@/platform/appState'

export const actionCreators = {
  handleConnectionChange: creator<boolean>('Brevano/Domains/Connection/HANDLE_CONNECTION_CHANGE'),
  handleAppStateChange: creator<AppStateText>('Brevano/Domains/Connection/HANDLE_APP_STATE_CHANGE'),
}
