import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { pressBySpace } from '@/ui/controls/pressBySpace'
import { Metrics } from '@/ui/tokens/metrics'
import {
  CellAvatar,
  CellButton,
  CellCheckbox,
  CellIcon,
  CellLabel,
  CellNamedAvatar,
  CellSubtitle,
  CellTextInput,
  CellTitle,
  CellTitleGroup,
} from './cellParts'

interface Look {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** Lays a pressable row out as a tile: the icon above the title. */
  grid?: boolean
  /** Says what a screen reader calls the row, where its texts don't. */
  accessibilityLabel?: string
  /** Makes a pressable row a choice, for a screen reader: the tick that it shows is no control of its own. */
  checked?: boolean
  /** At 1 a press doesn't show. */
  activeOpacity?: number
}

type Press<Id> = { id: Id; onPress?: (id: Id) => void } | { id?: undefined; onPress?: () => void }

/**
 * The row of every list, section and form. A press hands over the row's `id`, so one handler serves a whole list, and
 * rows wrapped in `memo` are drawn again only when their own record changes.
 */
export function TableCell<Id>(props: Look & Press<Id>) {
  const { children, style, grid, accessibilityLabel, checked, activeOpacity, id, onPress } = props
  if (!onPress) return <View style={[styles.row, style]}>{children}</View>
  return (
    <TouchableOpacity
      {...(checked === undefined ? { accessibilityRole: 'button' } : choice(checked))}
      accessibilityLabel={accessibilityLabel}
      activeOpacity={activeOpacity}
      onPress={() => onPress(id as Id & undefined)}
      style={[grid ? styles.tile : styles.row, style]}
    >
      {children}
    </TouchableOpacity>
  )
}

const choice = (checked: boolean) =>
  ({ ...pressBySpace, accessibilityRole: 'checkbox', 'aria-checked': checked }) as const

TableCell.Title = CellTitle
TableCell.TitleGroup = CellTitleGroup
TableCell.Subtitle = CellSubtitle
TableCell.Icon = CellIcon
TableCell.NamedAvatar = CellNamedAvatar
TableCell.Avatar = CellAvatar
TableCell.Label = CellLabel
TableCell.TextInput = CellTextInput
TableCell.Button = CellButton
TableCell.Checkbox = CellCheckbox

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingHorizontal: Metrics.gridSize,
    paddingVertical: 10,
  },
  tile: {
    flexDirection: 'column',
    minHeight: 12 * Metrics.gridSize,
    paddingHorizontal: Metrics.gridSize,
    paddingVertical: 10,
  },
})
