/*
 * Fills the screen with a spinner and a line of text, and matches the status bar to its light
 * background.
 */
import { StyleSheet, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { Spinner } from '@/ui/feedback/Spinner'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * The default is evaluated at each render that passes no message, so the text is translated then
 * and not when the module loads.
 */
export function LoadingScreen({ message = translate('work_orders.loading') }: { message?: string }) {
  useScreenStatusBar(Tints.neutralLight, 'dark')
  return (
    <View style={styles.screen}>
      <Spinner color={Tints.teal} />
      <Meta style={styles.message}>{message}</Meta>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Tints.neutralLight },
  message: { marginTop: Metrics.gridSize, fontSize: 12 },
})
