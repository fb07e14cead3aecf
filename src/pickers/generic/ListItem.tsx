import { memo, type ReactElement } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { pressBySpace } from '@/ui/controls/pressBySpace'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { Metrics } from '@/ui/tokens/metrics'

interface ListItemProps<Item> extends RowPlace {
  item: Item
  renderItem: (item: Item) => ReactElement
  /** Lies over the row, before its tick. Inside a tick box no screen reader would find it. */
  renderControl?: (item: Item) => ReactElement
  onPress: (item: Item) => void
  /** Makes the row a tick box. */
  checked?: boolean
  isLocked?: boolean
}

function Row<Item>({ item, renderItem, renderControl, onPress, checked, isLocked, ...place }: ListItemProps<Item>) {
  return (
    <SectionRow {...place}>
      <TouchableOpacity
        {...(checked === undefined ? button : { ...tickBox, 'aria-checked': checked })}
        disabled={isLocked}
        onPress={() => onPress(item)}
      >
        {renderItem(item)}
      </TouchableOpacity>
      {renderControl && <View style={styles.control}>{renderControl(item)}</View>}
    </SectionRow>
  )
}

const button = { accessibilityRole: 'button' } as const
const tickBox = { ...pressBySpace, accessibilityRole: 'checkbox' } as const

/** A pressable row. It is drawn again only when its item, its place or the way to draw it changes. */
export const ListItem = memo(Row) as typeof Row

const styles = StyleSheet.create({
  control: { position: 'absolute', top: 0, bottom: 0, right: 6 * Metrics.gridSize, justifyContent: 'center' },
})
