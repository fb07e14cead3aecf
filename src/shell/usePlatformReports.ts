/*
 * Subscribes to the platform's reports while the component that uses the hook is mounted, and
 * dispatches an action for each connection or app state change and for the call states it knows.
 */
import { useEffect } from 'react'
import { actionCreators as callDetection } from '@/core/callDetection/actions'
import { actionCreators as connection } from '@/core/connection/actions'
import { dispatch } from '@/core/store'
import { onAppStateChange } from '@/platform/appState'
import { onConnectionChange } from '@/platform/network'
import { onPhoneCallState } from '@/platform/phoneCalls'

/** Turns what the phone reports about connection, calls and the app's own state into actions. */
export function usePlatformReports() {
  // The arrow returns what subscribing returns, which React runs as clean-up on unmounting.
  useEffect(
    () => onConnectionChange((isConnected) => void dispatch(connection.handleConnectionChange(isConnected))),
    [],
  )
  useEffect(() => onPhoneCallState(handlePhoneCall), [])
  useEffect(() => onAppStateChange((state) => void dispatch(connection.handleAppStateChange(state))), [])
}

/**
 * States other than these three dispatch nothing.
 */
function handlePhoneCall(state: string) {
  if (state === 'Dialing' || state === 'Offhook') dispatch(callDetection.startCall({ startedAt: new Date() }))
  else if (state === 'Disconnected') dispatch(callDetection.endCall({ endedAt: new Date() }))
}
