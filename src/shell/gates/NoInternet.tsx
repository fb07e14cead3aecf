/*
 * Shows that the device is offline and closes itself once the store says otherwise. The button
 * doesn't close the screen: it asks the device and, if that is online, reports it to the store.
 * The changed state then reaches the effect, which closes the screen, so both ways back end in the
 * same place.
 */
import { useEffect } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { illustrations } from '@/common/assets/images'
import { actionCreators } from '@/core/connection/actions'
import { selectIsConnected } from '@/core/connection/selectors'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { isConnected as isOnline } from '@/platform/network'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Body, Title } from '@/ui/text/tokenTexts'
import { Body as TextButton } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Asks the device itself: its report of the change may have been missed. */
async function tryAgain() {
  // Still offline, nothing is dispatched and the screen stays as it is, without a message.
  if (await isOnline()) dispatch(actionCreators.handleConnectionChange(true))
}

/** Lies over everything while the device is offline, and goes by itself when it no longer is. */
export function NoInternet() {
  const close = useCloseScreen()
  const isConnected = useSelector(selectIsConnected)
  useScreenStatusBar(Tints.neutralLight, 'dark')

  // Also when the connection was back before the screen had opened.
  useEffect(() => {
    // On a first render while offline this does nothing; it closes when `isConnected` turns true.
    if (isConnected) close()
  }, [close, isConnected])

  return (
    <View style={styles.screen}>
      <Image source={illustrations.noInternet} resizeMode="contain" style={styles.picture} />
      <Title accessibilityRole="header" style={styles.title}>
        {translate('disconnected.no_connection_title')}
      </Title>
      <Body numberOfLines={10} style={styles.text}>
        {translate('disconnected.no_connection_copy')}
      </Body>
      <TextButton onPress={tryAgain}>{translate('card_scanner.try_again')}</TextButton>
    </View>
  )
}

/**
 * The text has a largest width, so its lines stay short on a wide screen, and the centring of
 * `screen` keeps it in the middle.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 4 * Metrics.gridSize,
    backgroundColor: Tints.neutralLight,
  },
  picture: { width: 120, height: 120, marginBottom: 2 * Metrics.gridSize },
  title: { marginBottom: Metrics.gridSize, textAlign: 'center', color: Tints.tealDarkest },
  text: {
    maxWidth: Metrics.tabBarMaxWidth,
    marginBottom: 3 * Metrics.gridSize,
    textAlign: 'center',
    color: Tints.neutralDarkest,
  },
})
