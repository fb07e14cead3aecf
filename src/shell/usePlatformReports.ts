import { useEffect, useRef } from 'react'
import { useSelector, useStore } from 'react-redux'
import { actionCreators as callDetection } from '@/core/callDetection/actions'
import { actionCreators as connection } from '@/core/connection/actions'
import { selectIsConnected } from '@/core/connection/selectors'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { endSplashScreen } from '@/core/session/actions'
import { selectIsSplashScreenShown } from '@/core/session/selectors'
import { dispatch } from '@/core/store'
import { onAppStateChange } from '@/platform/appState'
import { onConnectionChange } from '@/platform/network'
import { onPhoneCallState } from '@/platform/phoneCalls'
import { hideSplash } from '@/platform/splash'

/**
 * Turns what the phone reports about connection, calls and the app's own state into actions. Gives what to call when the
 * screens have changed: a save that answers late may close the no-internet screen, or open another over it.
 */
export function usePlatformReports(): () => void {
  const store = useStore<RootState>()
  const isSplashScreenShown = useSelector(selectIsSplashScreenShown)
  // Until the first report the store says "offline" too.
  const hasReport = useRef(false)

  useEffect(
    () =>
      onConnectionChange((isConnected) => {
        hasReport.current = true
        handleConnection(isConnected, isSplashScreenShown)
      }),
    [isSplashScreenShown],
  )
  useEffect(() => onPhoneCallState(handlePhoneCall), [])
  useEffect(() => onAppStateChange((state) => void dispatch(connection.handleAppStateChange(state))), [])

  return () => {
    if (hasReport.current && !selectIsConnected(store.getState())) showNoInternetScreen()
  }
}

/** Always on top: going back to one that lies lower would close the form above it. */
function showNoInternetScreen() {
  const routeName = ROUTES.MODALS_NO_INTERNET
  if (navigationService.getCurrentRoute() !== routeName) navigationService.push({ routeName })
}

function handleConnection(isConnected: boolean, isSplashScreenShown: boolean) {
  dispatch(connection.handleConnectionChange(isConnected))
  if (isConnected) return
  if (isSplashScreenShown) {
    // Start-up goes on when there is a connection; until then the user has to see why it doesn't.
    hideSplash()
    dispatch(endSplashScreen({ shouldAnimate: false }))
  }
  showNoInternetScreen()
}

function handlePhoneCall(state: string) {
  if (state === 'Dialing' || state === 'Offhook') dispatch(callDetection.startCall({ startedAt: new Date() }))
  else if (state === 'Disconnected') dispatch(callDetection.endCall({ endedAt: new Date() }))
}
