/*
 * Lays a splash over the app while the session selector says so, with the status bar tinted to
 * match. The children are rendered in both cases, so the navigation tree mounts and gets ready
 * underneath instead of starting when the splash goes.
 */
import { type ReactNode, useEffect } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { illustrations, logos } from '@/common/assets/images'
import { selectIsSplashScreenShown } from '@/core/session/selectors'
import { setStatusBar } from '@/platform/statusBar'
import { Spinner } from '@/ui/feedback/Spinner'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Covers the app until start-up knows which screen comes first. */
export function SplashScreenWrapper({ children }: { children: ReactNode }) {
  const isSplashScreenShown = useSelector(selectIsSplashScreenShown)
  useEffect(() => {
    // Acts only when the splash is up. Nothing is put back when it goes: screens such as
    // `AddScreen` set their own bar through `useScreenStatusBar`.
    if (isSplashScreenShown) setStatusBar({ color: Tints.mint, style: 'light' })
  }, [isSplashScreenShown])
  // The splash comes after the children because later siblings are drawn on top.
  return (
    <View style={styles.fill}>
      {children}
      {isSplashScreenShown ? (
        <View style={styles.splash}>
          <Image source={logos.logoInverse} resizeMode="contain" style={styles.logo} />
          <Spinner color={Tints.neutralLightest} style={styles.spinner} />
        </View>
      ) : (
        // In a browser pictures come over the connection: this one is needed when there is none.
        <Image source={illustrations.noInternet} style={styles.atHand} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  splash: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Tints.mint,
  },
  atHand: { position: 'absolute', width: 0, height: 0 },
  logo: { width: '100%', height: 99 },
  spinner: { position: 'absolute', bottom: (Metrics.window.height / 2 - 90) / 2 },
})
