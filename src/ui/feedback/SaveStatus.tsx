import { StyleSheet, View } from 'react-native'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { ErrorMessages } from './Error'
import { Spinner } from './Spinner'

/** How a save stands. Above what scrolls: the cursor, or what was pressed, may be far down. */
export function SaveStatus({ isBusy, error }: { isBusy: boolean; error?: unknown }) {
  const isTabletMode = useTabletMode()
  return (
    <View style={isTabletMode && centred}>
      {isBusy ? <Spinner color={Tints.teal} style={styles.notice} /> : null}
      <ErrorMessages error={error} style={styles.notice} />
    </View>
  )
}

const styles = StyleSheet.create({
  notice: { marginVertical: 2 * Metrics.gridSize },
})
