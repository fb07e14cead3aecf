import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { TableCell } from '@/ui/rows/TableCell'
import { Checkbox } from '@/ui/selectors/Checkbox'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface PickerRowProps {
  /** A text, or a view that draws one. */
  title: ReactNode
  subtitle?: string | null
  avatar?: ReactNode
  /** What the row ends in: a `Tick`, a `PinnedEnd`. */
  children?: ReactNode
}

/** What a row of a picker shows. The picker takes the press. */
export const PickerRow = ({ title, subtitle, avatar, children }: PickerRowProps) => (
  <TableCell>
    {avatar}
    <TableCell.TitleGroup>
      <TableCell.Title>{typeof title === 'string' ? <Body>{title}</Body> : title}</TableCell.Title>
      {subtitle ? (
        <TableCell.Subtitle>
          <Meta>{subtitle}</Meta>
        </TableCell.Subtitle>
      ) : null}
    </TableCell.TitleGroup>
    {children}
  </TableCell>
)

export const renderName = ({ name }: { readonly name?: string | null }) => <PickerRow title={name ?? ''} />

/** Ends the pinned choice: a button that clears it, or a check mark where it can't be cleared. */
export const PinnedEnd = ({ onClear }: { onClear?: () => void }) =>
  onClear ? (
    <ActionButton
      icon={icons.close}
      accessibilityLabel={translate('communication.clear')}
      onPress={onClear}
      style={styles.clear}
    />
  ) : (
    <TableCell.Icon icon={icons.checkmark} color={Tints.neutralDarkest} />
  )

export const PinnedRow = ({ onClear, ...row }: Omit<PickerRowProps, 'children'> & { onClear?: () => void }) => (
  <PickerRow {...row}>
    <PinnedEnd onClear={onClear} />
  </PickerRow>
)

/** Ends a row of a multiple choice. For a screen reader the whole row is the tick box. */
export const Tick = ({ checked, disabled }: { checked?: boolean; disabled?: boolean }) => (
  <View aria-hidden style={styles.tick}>
    <Checkbox checked={checked} disabled={disabled} />
  </View>
)

const styles = StyleSheet.create({
  clear: { width: 44, height: 44, marginVertical: -2, borderRadius: 22, borderWidth: 1, borderColor: Tints.neutral },
  tick: { paddingHorizontal: Metrics.gridSize },
})
