import { StyleSheet, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { TableCell } from '@/ui/rows/TableCell'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * The upper bar has a fixed width and the lower one a share of the space, so the two rows differ
 * only below.
 */
const Placeholder = ({ width }: { width: `${number}%` }) => (
  <TableCell>
    <View style={styles.icon} />
    <TableCell.TitleGroup>
      <View style={[styles.line, styles.slot]} />
      <View style={[styles.line, { width }]} />
    </TableCell.TitleGroup>
  </TableCell>
)

/** Holds the place of rows that are on their way. */
export const LoadingRows = () => (
  <View role="progressbar" aria-label={translate('work_orders.loading')}>
    <Placeholder width="62%" />
    <Placeholder width="44%" />
  </View>
)

/**
 * `line` sets no width, so each bar must add its own. Margins do not collapse in React Native: two
 * bars with half a grid unit around them stand one unit apart.
 */
const styles = StyleSheet.create({
  icon: {
    width: Metrics.iconSize.large,
    height: Metrics.iconSize.large,
    marginHorizontal: Metrics.gridSize,
    borderRadius: Metrics.gridSize / 2,
    backgroundColor: Tints.neutral,
  },
  line: {
    height: 1.5 * Metrics.gridSize,
    margin: Metrics.gridSize / 2,
    marginLeft: Metrics.gridSize,
    borderRadius: Metrics.gridSize / 2,
    backgroundColor: Tints.neutral,
  },
  slot: { width: 10 * Metrics.gridSize },
})
