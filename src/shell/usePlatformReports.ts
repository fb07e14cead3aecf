import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { actionCreators as callDetection } from '@/core/callDetection/actions'
import { actionCreators as connection } from '@/core/connection/actions'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { endSplashScreen } from '@/core/session/actions'
import { selectIsSplashScreenShown } from '@/core/session/selectors'
import { dispatch } from '@/core/store'
import { onAppStateChange } from '@/platform/appState'
import { onConnectionChange } from '@/platform/network'
import { onPhoneCallState } from '@/platform/phoneCalls'
import { hideSplash } from '@/platform/splash'

/** Turns what the phone reports about connection, calls and the app's own state into actions. */
export function usePlatformReports() {
  const isSplashScreenShown = useSelector(selectIsSplashScreenShown)

  useEffect(
    () => onConnectionChange((isConnected) => handleConnection(isConnected, isSplashScreenShown)),
    [isSplashScreenShown],
  )
  useEffect(() => onPhoneCallState(handlePhoneCall), [])
  useEffect(() => onAppStateChange((state) => void dispatch(connection.handleAppStateChange(state))), [])
}

function handleConnection(isConnected: boolean, isSplashScreenShown: boolean) {
  dispatch(connection.handleConnectionChange(isConnected))
  if (isConnected) return
  if (isSplashScreenShown) {
    // Start-up goes on when there is a connection; until then the user has to see why it doesn't.
    hideSplash()
    dispatch(endSplashScreen({ shouldAnimate: false }))
  }
  navigationService.DEPRECATED_navigate({ routeName: ROUTES.MODALS_NO_INTERNET })
}

function handlePhoneCall(state: string) {
  if (state === 'Dialing' || state === 'Offhook') dispatch(callDetection.startCall({ startedAt: new Date() }))
  else if (state === 'Disconnected') dispatch(callDetection.endCall({ endedAt: new Date() }))
}
