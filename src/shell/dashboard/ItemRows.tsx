/*
 * Draws the two kinds of dashboard row. Both are memoised, so a row is skipped when its item and
 * its other props are the same as before; this works as long as callers pass a stable `onPress`,
 * as `DashboardScreen` does with functions outside its component.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import type { DueItem, ItemType, ScheduledItem } from '@/shell/dashboard/items'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * Whatever is neither a call nor a meeting gets the task icon.
 */
function getIconBasedOnType(type: ItemType) {
  if (type === 'call') return icons.phone
  return type === 'meeting' ? icons.calendar : icons.task
}

/**
 * The row hands over the whole item, so one handler can serve the full list without a closure for
 * each row.
 */
interface RowProps<Item> {
  item: Item
  onPress: (item: Item) => void
}

export const DueRow = memo(function DueRow({ item, onPress }: RowProps<DueItem>) {
  return (
    <TableCell id={item} onPress={onPress}>
      <TableCell.Icon icon={getIconBasedOnType(item.type)} color={Tints.tealDarkest} />
      <TableCell.TitleGroup>
        <TableCell.Title>
          <Body>{item.title}</Body>
        </TableCell.Title>
      </TableCell.TitleGroup>
      {item.isDone && <DoneLabel />}
    </TableCell>
  )
})

/**
 * A row carries one label at most, and done goes before now. With `showsDone` off, a completed
 * item can still be marked as now.
 */
export const ScheduledRow = memo(function ScheduledRow(props: RowProps<ScheduledItem> & { showsDone: boolean }) {
  const { item, onPress, showsDone } = props
  // One colour for icon, meta and title, so a done item fades as a whole.
  const color = item.isDone ? Tints.neutralDark : Tints.tealDarkest
  return (
    <TableCell id={item} onPress={onPress}>
      <TableCell.Icon icon={getIconBasedOnType(item.type)} color={color} />
      <TableCell.TitleGroup>
        <TableCell.Title>
          <Meta style={{ color }}>{item.meta}</Meta>
        </TableCell.Title>
        <TableCell.Subtitle>
          <Body style={{ color }}>{item.title}</Body>
        </TableCell.Subtitle>
      </TableCell.TitleGroup>
      {showsDone && item.completed ? <DoneLabel /> : item.isNow && <NowLabel />}
    </TableCell>
  )
})

const DoneLabel = () => (
  <View style={styles.label}>
    <StatusLabel light type="mint" text={translate('communication.done')} />
  </View>
)

const NowLabel = () => (
  <View style={styles.label}>
    <StatusLabel light type="violet" text={translate('communication.now')} />
  </View>
)

const styles = StyleSheet.create({
  label: { paddingHorizontal: Metrics.gridSize },
})
