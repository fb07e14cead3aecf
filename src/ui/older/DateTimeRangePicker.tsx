/*
 * Edits a range through four fields that share one picker modal. Pressing a field records its name
 * in state, and from that name follow the picker's mode, the date it opens with and which end of
 * the range a pick changes. The dates themselves belong to the owner: a pick is only reported, and
 * the fields show it once the owner passes it back.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { dateToLongDateString, dateToTimeString } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { DatePickerModal } from '@/ui/datePicker/DatePickerModal'
import { InputActionField } from './InputActionField'

interface DateTimeRangePickerProps {
  /** Without a start or an end, now. */
  startDate?: Date | null
  endDate?: Date | null
  /**
   * Receives both ends on each pick, even when only one has changed.
   */
  onDatesChange: (start: Date, end: Date) => void
  /** Whether the end may stand there is for the owner to say. */
  errors?: { endDateBeforeStartDate?: string | null }
}

type Field = 'START_DATE' | 'START_TIME' | 'END_DATE' | 'END_TIME'

/** A start and an end, each with a date and a time. The end goes along with the start, so the range keeps its length. */
export function DateTimeRangePicker({ startDate, endDate, onDatesChange, errors }: DateTimeRangePickerProps) {
  const [visiblePicker, setVisiblePicker] = useState<Field | 'NONE'>('NONE')
  // Taken once per mount, so a missing date doesn't move on with each render. When both are
  // missing, start and end are the same instant.
  const [now] = useState(() => new Date())
  const start = startDate ?? now
  const end = endDate ?? now
  // While no picker is open both flags are false, so the closed modal holds the end date in time
  // mode.
  const isStart = visiblePicker === 'START_DATE' || visiblePicker === 'START_TIME'
  const isDate = visiblePicker === 'START_DATE' || visiblePicker === 'END_DATE'

  // A press opens a field's picker only when none is open; otherwise it closes the open one,
  // whichever field was pressed.
  const toggle = (field: Field) => () => setVisiblePicker(visiblePicker === 'NONE' ? field : 'NONE')
  const close = () => setVisiblePicker('NONE')
  // Moving the start shifts the end by the same amount: with 9:00 to 10:30, picking 11:00 reports
  // 11:00 to 12:30. Picking an end leaves the start alone, even if the end now lies before it.
  // Null changes nothing and just closes the picker.
  const change = (picked: Date | null) => {
    if (picked && isStart) onDatesChange(picked, new Date(picked.getTime() + end.getTime() - start.getTime()))
    else if (picked) onDatesChange(start, picked)
    close()
  }

  const endError = errors?.endDateBeforeStartDate
  return (
    <View>
      <View style={styles.row}>
        <InputActionField
          required
          label={translate('timetracking.start_date')}
          value={dateToLongDateString(start)}
          onPress={toggle('START_DATE')}
          style={styles.half}
        />
        <InputActionField
          required
          label={translate('timetracking.start_hour')}
          value={dateToTimeString(start)}
          onPress={toggle('START_TIME')}
          style={styles.half}
        />
      </View>
      <View style={styles.row}>
        <InputActionField
          required
          label={translate('timetracking.end_date')}
          value={dateToLongDateString(end)}
          error={endError}
          onPress={toggle('END_DATE')}
          style={styles.half}
        />
        <InputActionField
          required
          label={translate('timetracking.end_hour')}
          value={dateToTimeString(end)}
          error={endError}
          onPress={toggle('END_TIME')}
          style={styles.half}
        />
      </View>
      <DatePickerModal
        isOpen={visiblePicker !== 'NONE'}
        pickerMode={isDate ? 'date' : 'time'}
        date={isStart ? start : end}
        isClearable={false}
        onChangeDate={change}
        handleClosePicker={close}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  half: { flex: 1 },
})
