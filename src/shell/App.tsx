import { PortalHost, PortalProvider } from '@gorhom/portal'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { unmountApplication } from '@/core/root/actions'
import { runRootFlow, store } from '@/core/root/store'
import { selectUnsaved } from '@/core/toasts/selectors'
import { prepareCodeLoading } from '@/platform/appCode'
import { startCrashReports } from '@/platform/crashReports'
import { askBeforeClosing } from '@/platform/otherPages'
import { PressGuard } from '@/platform/PressGuard'
import { prepareSecureStore } from '@/platform/secureStore'
import { hideSplash, keepSplash } from '@/platform/splash'
import { AboveKeyboard } from '@/shell/AboveKeyboard'
import { ErrorBoundary } from '@/shell/ErrorBoundary'
import { GestureRoot } from '@/shell/GestureRoot'
import { Navigation } from '@/shell/Navigation'
import { useAppFonts } from '@/shell/useAppFonts'
import { DialogHost } from '@/ui/dialogs/DialogHost'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { ToastContainer } from '@/ui/toasts/ToastContainer'

startCrashReports()
prepareCodeLoading()
prepareSecureStore()
askBeforeClosing(() => selectUnsaved(store.getState()).length > 0)
// Start-up takes the launch picture away when the first screen is there.
keepSplash()

export function App() {
  const hasFonts = useAppFonts()
  return (
    <PressGuard>
      <ErrorBoundary renderFailure={renderFailure}>{hasFonts && <Application />}</ErrorBoundary>
    </PressGuard>
  )
}

const renderFailure = (retry: () => void) => <Failure onRetry={retry} />

/** For an error outside of every screen. "Retry" starts the app again, as when Android has taken its screen away. */
function Failure({ onRetry }: { onRetry: () => void }) {
  // The launch picture would lie over it for ever.
  useEffect(() => hideSplash(), [])
  return <RequestFailed onRetry={onRetry} style={styles.fill} />
}

/** Mounting it is what starts the app's work. Later siblings lie over earlier ones. */
function Application() {
  useEffect(() => {
    runRootFlow()
    return () => void store.dispatch(unmountApplication())
  }, [])
  return (
    <GestureRoot style={styles.fill}>
      <Provider store={store}>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <AboveKeyboard>
            <PortalProvider>
              <Navigation />
              <ToastContainer />
              <PortalHost name="bottomSheet" />
              <PortalHost name="datePicker" />
              <DialogHost />
            </PortalProvider>
          </AboveKeyboard>
        </SafeAreaProvider>
      </Provider>
    </GestureRoot>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
})
