import { StyleSheet, View } from 'react-native'
import type { LinkedRecord, LinkedType } from '@/extensions/customFields/types'
import { Label } from '@/ui/labels/ChipLabel'
import { TableCell } from '@/ui/rows/TableCell'
import { Metrics } from '@/ui/tokens/metrics'

// What the lines that show a field and those that edit it have in common.

interface ChipsProps {
  options: readonly string[]
  onDelete?: (option: string) => void
}

export const Chips = ({ options, onDelete }: ChipsProps) => (
  <View style={styles.chips}>
    {options.map((option) => (
      <Label key={option} onDelete={onDelete && (() => onDelete(option))} style={styles.chip}>
        {option}
      </Label>
    ))}
  </View>
)

export function LinkedAvatar({ type, record }: { type: LinkedType; record: LinkedRecord }) {
  const { id, first_name, last_name, avatar_url } = record
  if (type === 'product') return null
  if (type === 'company') return <TableCell.Avatar type="company" id={id} />
  return <TableCell.NamedAvatar id={id} firstName={first_name} lastName={last_name} url={avatar_url} />
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap' },
  chip: { marginTop: Metrics.gridSize },
})
