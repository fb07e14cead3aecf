import { memo, type ReactElement } from 'react'
import { TouchableOpacity } from 'react-native'
import { pressBySpace } from '@/ui/controls/pressBySpace'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'

interface ListItemProps<Item> extends RowPlace {
  item: Item
  renderItem: (item: Item) => ReactElement
  onPress: (item: Item) => void
  /** Makes the row a tick box. */
  checked?: boolean
  isLocked?: boolean
}

function Row<Item>({ item, renderItem, onPress, checked, isLocked, ...place }: ListItemProps<Item>) {
  return (
    <SectionRow {...place}>
      <TouchableOpacity
        {...(checked === undefined ? button : { ...tickBox, 'aria-checked': checked })}
        disabled={isLocked}
        onPress={() => onPress(item)}
      >
        {renderItem(item)}
      </TouchableOpacity>
    </SectionRow>
  )
}

const button = { accessibilityRole: 'button' } as const
const tickBox = { ...pressBySpace, accessibilityRole: 'checkbox' } as const

/** A pressable row. It is drawn again only when its item, its place or the way to draw it changes. */
export const ListItem = memo(Row) as typeof Row
