import * as SplashScreen from 'expo-splash-screen'

/** The system's launch picture: it stays until the app has something of its own to show. */
export const keepSplash = () => {
  SplashScreen.preventAutoHideAsync().catch(() => {})
}

export const hideSplash = () => SplashScreen.hide()
