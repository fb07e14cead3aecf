/*
 * Draws the chips of a list value and the avatar of a linked record. Chips can be deleted only
 * where the caller gives onDelete, and the caller also has to take the option out of the list,
 * since no state is kept here.
 */
import { StyleSheet, View } from 'react-native'
import type { LinkedRecord } from '@/extensions/customFields/types'
import type { CustomFieldType } from '@/records/types/customFields'
import { Label } from '@/ui/labels/ChipLabel'
import { TableCell } from '@/ui/rows/TableCell'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

// What the lines that show a field and those that edit it have in common.

interface ChipsProps {
  /**
   * The text of an option is also its key, so no option may occur twice.
   */
  options: readonly string[]
  /**
   * Gets the text of the option, not its position.
   */
  onDelete?: (option: string) => void
  /** As on a card. */
  isSmall?: boolean
}

export const Chips = ({ options, onDelete, isSmall = false }: ChipsProps) => (
  <View style={[styles.chips, isSmall && styles.smallChips]}>
    {options.map((option) => (
      <Label
        key={option}
        onDelete={onDelete && (() => onDelete(option))}
        style={isSmall ? styles.smallChip : styles.chip}
        textStyle={[styles.text, isSmall && styles.smallText]}
        buttonStyle={styles.deleteEnd}
        iconColor={Tints.teal}
      >
        {option}
      </Label>
    ))}
  </View>
)

/**
 * The field's type decides, as the record doesn't tell its kind. What is neither product nor
 * company is drawn as a person.
 */
export function LinkedAvatar({ type, record }: { type: CustomFieldType; record: LinkedRecord }) {
  const { id, first_name, last_name, avatar_url } = record
  if (type === 'product') return null
  if (type === 'company') return <TableCell.Avatar type="company" id={id} />
  return <TableCell.NamedAvatar id={id} firstName={first_name} lastName={last_name} url={avatar_url} />
}

/**
 * A small chip swaps the chip style for its own, while the small text is laid over the normal one
 * and keeps its colour.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap' },
  chip: { marginTop: Metrics.gridSize, backgroundColor: Tints.neutralLight },
  text: { color: Tints.tealDarkest },
  deleteEnd: { backgroundColor: Tints.neutral },
  smallChips: { gap: 6, marginVertical: 2 },
  smallChip: { height: 28, marginTop: 0, marginRight: 0, backgroundColor: Tints.neutral },
  smallText: { paddingHorizontal: 12, fontSize: 14 },
})
