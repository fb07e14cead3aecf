/*
 * Draws the add menu from the items it is given and reports presses upwards; it knows nothing of
 * permissions or navigation. The window width picks between two layouts, and the cells are built
 * once with that choice, so container and cell styles switch together.
 */
import { Image, ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import type { AddItem } from '@/shell/add/addItems'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface AddViewProps {
  /**
   * Already filtered by permission, and drawn in the order given. When empty, a line of text says
   * that permissions are missing.
   */
  items: readonly AddItem[]
  onItemPress: (item: AddItem) => void
  /**
   * Leaving it out removes the close button.
   */
  onClose?: () => void
}

/** A list on a phone; in a wide window a grid at the bottom. */
export function AddView({ items, onItemPress, onClose }: AddViewProps) {
  const { hasReachedMaxWidth } = useDimensionInfo()
  // The title key serves as React key, so two options may not share one. The permission would not
  // do: meeting, call and task have the same.
  const cells = items.map((item) => (
    <AddItemCell key={item.title} item={item} isInGrid={hasReachedMaxWidth} onPress={onItemPress} />
  ))
  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.header}>
        <Title accessibilityRole="header" style={styles.text}>
          {translate('general.add_item')}
        </Title>
        {onClose && (
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={translate('communication.close')}
            onPress={() => onClose()}
            style={styles.close}
          >
            <Image source={icons.close} style={styles.closeIcon} />
          </TouchableOpacity>
        )}
      </View>
      {items.length === 0 && (
        <Body style={[styles.text, styles.nothing]}>{translate('empty.subtitle_no_permissions')}</Body>
      )}
      {hasReachedMaxWidth ? <View style={styles.grid}>{cells}</View> : <ScrollView>{cells}</ScrollView>}
    </SafeAreaView>
  )
}

/**
 * `isInGrid` has to agree with the container that `AddView` chose, since tiles count on a wrapping
 * row.
 */
interface AddItemCellProps {
  item: AddItem
  isInGrid: boolean
  onPress: (item: AddItem) => void
}

/**
 * A tile sets the icon above its title, a row sets it beside. The whole item goes in as the cell's
 * `id`, and `onPress` takes an item.
 */
const AddItemCell = ({ item, isInGrid, onPress }: AddItemCellProps) => (
  <TableCell id={item} grid={isInGrid} onPress={onPress} style={isInGrid ? styles.tile : styles.row}>
    <View style={[styles.circle, !isInGrid && styles.besideTitle]}>
      <Image source={icons[item.icon]} style={styles.icon} />
    </View>
    <TableCell.Title style={isInGrid && styles.tileTitle}>
      <Body style={styles.text}>{translate(item.title)}</Body>
    </TableCell.Title>
  </TableCell>
)

/**
 * Half of this is the border radius, which makes the square a circle; both must change together.
 */
const circleSize = 6 * Metrics.gridSize

/**
 * Three tiles of 33.3% make 99.9% and fit on one line, while 33.4% would make 100.2% and wrap
 * after two. All eight options thus stand as 3, 3 and 2, the last two centred. `marginTop: 'auto'`
 * pushes the grid to the bottom.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.mint },
  header: { height: 7 * Metrics.gridSize, alignItems: 'center', justifyContent: 'center' },
  text: { color: Tints.neutralLightest },
  nothing: { margin: 4 * Metrics.gridSize, textAlign: 'center' },
  close: { position: 'absolute', top: 0, right: 0, padding: 2 * Metrics.gridSize },
  closeIcon: { tintColor: Tints.neutralLightest },
  row: { minHeight: 80, paddingLeft: 4 * Metrics.gridSize },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: Metrics.tabBarMaxWidth,
    marginTop: 'auto',
    paddingBottom: 2 * Metrics.gridSize,
  },
  tile: { flexBasis: '33.3%', alignItems: 'center', marginBottom: 2 * Metrics.gridSize },
  tileTitle: { marginTop: Metrics.gridSize },
  circle: {
    width: circleSize,
    height: circleSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: circleSize / 2,
    backgroundColor: Tints.neutralLightest,
  },
  besideTitle: { marginRight: Metrics.gridSize },
  icon: { tintColor: Tints.mint },
})
