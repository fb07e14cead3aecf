/*
 * Draws the row for a date, with a second cell for the time in "datetime" mode, and reports which
 * cell was pressed. It keeps no state and opens no picker: `DatePicker` reads the value, remembers
 * the open part and passes the callbacks in.
 */
import { type ImageSourcePropType, StyleSheet, useWindowDimensions, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { dateToShortDateString, dateToTimeString } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { TableCell } from '@/ui/rows/TableCell'
import { Body } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'
import { Captioned, FieldFrame, markedLabel } from '../kit/FieldFrame'
import { RowButton } from '../kit/RowButton'
import type { FieldProps } from '../kit/types'

/**
 * `DatePicker` spreads these into the row without looking at most of them, and `DateRangePicker`
 * takes some over into its own props.
 */
export interface DateLook extends Pick<FieldProps<Date>, 'label' | 'required' | 'error' | 'hideBottomBorder'> {
  timeLabel?: string
  /** "datetime" adds a cell for the time. */
  pickerMode?: 'date' | 'datetime'
  disabled?: boolean
  /** Offers a button that clears a date without a time. iOS clears in the picker instead. */
  clearable?: boolean
  showIcons?: boolean
}

interface DatePickerFieldProps extends DateLook {
  value?: Date | null
  onPress: (part: 'date' | 'time') => void
  onClear?: () => void
}

/** The row that shows a date, or a date and a time side by side. */
export function DatePickerField(props: DatePickerFieldProps) {
  const { label, timeLabel, value, pickerMode, required, disabled, clearable, showIcons, onPress, onClear } = props
  // Without a mode the row shows a date alone.
  const hasTime = pickerMode === 'datetime'
  // In a large system text the date needs the icon's room.
  const hasRoom = useWindowDimensions().fontScale < 1.15

  // Each cell reports its own part, by which `DatePicker` opens that picker, or closes it if it is
  // the open one. A disabled cell gets no press handler at all, and a required row has the mark on
  // both captions.
  const cell = (part: 'date' | 'time', caption: string | undefined, text: string, icon: ImageSourcePropType) => (
    <TableCell onPress={disabled ? undefined : () => onPress(part)}>
      {showIcons && hasRoom ? <TableCell.Icon icon={icon} /> : null}
      <Captioned caption={markedLabel(caption, required)}>
        <Body style={disabled && styles.disabled}>{text}</Body>
      </Captioned>
    </TableCell>
  )

  // The clear button needs a handler as well as `clearable`, and a date that can be cleared.
  return (
    <FieldFrame error={props.error} hideBottomBorder={props.hideBottomBorder}>
      <View style={styles.row}>
        <View style={styles.half}>{cell('date', label, dateToShortDateString(value), icons.calendar)}</View>
        {hasTime ? (
          <View style={styles.half}>{cell('time', timeLabel, dateToTimeString(value), icons.clock)}</View>
        ) : null}
        {isAndroidLook && clearable && onClear && value && !hasTime && !disabled ? (
          <RowButton
            icon={icons.closeBadgedFilledSmall}
            color={Tints.neutralDarkest}
            action={translate('communication.clear')}
            subject={label}
            atEnd
            onPress={onClear}
          />
        ) : null}
      </View>
    </FieldFrame>
  )
}

/**
 * Two halves share the width equally; a date alone takes all that the clear button leaves.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
  disabled: { color: Tints.neutralDark },
})
