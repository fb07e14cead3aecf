import { PortalHost, PortalProvider } from '@gorhom/portal'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { unmountApplication } from '@/core/root/actions'
import { runRootFlow, store } from '@/core/root/store'
import { startCrashReports } from '@/platform/crashReports'
import { keepSplash } from '@/platform/splash'
import { GestureRoot } from '@/shell/GestureRoot'
import { Navigation } from '@/shell/Navigation'
import { useAppFonts } from '@/shell/useAppFonts'
import { DialogHost } from '@/ui/dialogs/DialogHost'
import { ToastContainer } from '@/ui/toasts/ToastContainer'

startCrashReports()
// Start-up takes the launch picture away when the first screen is there.
keepSplash()

export function App() {
  return useAppFonts() ? <Application /> : null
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
          <PortalProvider>
            <Navigation />
            <ToastContainer />
            <PortalHost name="bottomSheet" />
            <PortalHost name="datePicker" />
            <DialogHost />
          </PortalProvider>
        </SafeAreaProvider>
      </Provider>
    </GestureRoot>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
})
