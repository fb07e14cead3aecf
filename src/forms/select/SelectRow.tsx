import type { ReactNode } from 'react'
import { type ImageSourcePropType, Keyboard, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { TableCell } from '@/ui/rows/TableCell'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { Captioned, FieldFrame, markedLabel } from '../kit/FieldFrame'
import { RowButton } from '../kit/RowButton'
import type { FieldProps } from '../kit/types'

/** What a field that opens a picker takes. It reports the picked record, or null when the choice is cleared. */
export interface SelectProps<Shown, Picked> extends FieldProps<Shown, Picked | null> {
  clearable?: boolean
}

/** Hands a picker's answer to the form; the field then counts as left. */
export const reportTo =
  <Picked,>({ onChange, onBlur }: { onChange: (picked: Picked) => void; onBlur?: () => void }) =>
  (picked: Picked) => {
    onChange(picked)
    onBlur?.()
  }

interface SelectRowProps extends Pick<FieldProps<never>, 'label' | 'required' | 'error' | 'hideBottomBorder'> {
  /** What is chosen. */
  text?: string | null
  numberOfLines?: number
  avatar?: ReactNode
  /** What is chosen, where it has buttons of its own. It stands under the row's touch area, in place of the text. */
  below?: ReactNode
  /** Default: the chevron that points to another screen. */
  icon?: ImageSourcePropType | null
  onPress?: () => void
  /** Shows the red remove button. */
  onRemove?: (() => void) | false | null
}

/** The row of every field that is chosen, not typed. */
export function SelectRow(props: SelectRowProps) {
  const { label, required, error, hideBottomBorder, text, numberOfLines, avatar, onPress, onRemove } = props
  const { icon = icons.chevronRight, below } = props
  function open() {
    Keyboard.dismiss()
    onPress?.()
  }
  return (
    <FieldFrame error={error} hideBottomBorder={hideBottomBorder && !error}>
      <View style={styles.row}>
        {onRemove ? (
          <RowButton
            icon={icons.minusBadgedFilled}
            color={Tints.ruby}
            action={translate('alert.remove')}
            subject={label?.trim() || text || undefined}
            onPress={onRemove}
          />
        ) : null}
        <TableCell
          onPress={onPress && open}
          style={[styles.cell, onRemove ? styles.afterButton : null, below ? styles.low : null]}
        >
          {avatar ? <View aria-hidden>{avatar}</View> : null}
          <Captioned caption={markedLabel(label, required)}>
            {below ? null : <Body numberOfLines={numberOfLines}>{text}</Body>}
          </Captioned>
          {icon ? <TableCell.Icon icon={icon} /> : null}
        </TableCell>
      </View>
      {below ? <View style={styles.below}>{below}</View> : null}
    </FieldFrame>
  )
}

/** The last row of a list in a form: a plus, and what it adds. */
export const AddRow = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <FieldFrame>
    <TableCell
      onPress={() => {
        Keyboard.dismiss()
        onPress()
      }}
    >
      <TableCell.Icon icon={icons.addBadgedFilled} color={Tints.mint} />
      <Captioned>
        <Body>{text}</Body>
      </Captioned>
    </TableCell>
  </FieldFrame>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  cell: { flex: 1 },
  low: { minHeight: 44, paddingBottom: 0 },
  below: { paddingHorizontal: 2 * Metrics.gridSize, paddingBottom: 2 * Metrics.gridSize },
  afterButton: { paddingLeft: 0 },
})
