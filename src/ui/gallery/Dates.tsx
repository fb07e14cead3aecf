/*
 * Shows the modal date picker in its three modes, the older date fields and the older loading
 * views. A button stores a mode, which opens the modal; a picked date lands in the same state that
 * the single-date fields below read, so they change together. The range picker has a state of its
 * own, from which its error text is derived on each render.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { dateToExtraLongDateString, dateToTimeString } from '@/localisation/dates'
import { DATE_FORMAT_DAY, DATE_FORMAT_HOUR } from '@/localisation/fixedFormats'
import type { PickerMode } from '@/platform/datePicker.types'
import { SecondaryButtonDark } from '@/ui/buttons/SecondaryButton'
import { DatePickerModal } from '@/ui/datePicker/DatePickerModal'
import { DateTimeRangePicker } from '@/ui/older/DateTimeRangePicker'
import { InputDateTimePicker } from '@/ui/older/InputDateTimePicker'
import { ErrorLoadingFooter, LoadingView } from '@/ui/older/LoadingView'
import { Body } from '@/ui/text/typography'
import { Example } from './Example'

/**
 * Also supplies the button texts, so 'datetime' reads "Pick a datetime".
 */
const modes: readonly PickerMode[] = ['date', 'time', 'datetime']

export function Dates() {
  // Months count from zero, so this is 4 May 2026, 09:32 in the device's time zone. The type
  // admits null for fields that hand back no date.
  const [date, setDate] = useState<Date | null>(new Date(2026, 4, 4, 9, 32))
  // Doubles as the open flag: undefined means closed, so the modal cannot be open without a mode.
  const [mode, setMode] = useState<PickerMode>()
  // Start and end are replaced together, as one object, so a render never sees a new start with an
  // old end.
  const [range, setRange] = useState({ start: new Date(2026, 4, 4, 9), end: new Date(2026, 4, 4, 10, 30) })
  const close = () => setMode(undefined)
  // Dates compare by their time value. Equal moments count as wrong too: 09:00 to 10:30 gives no
  // error, 09:00 to 09:00 does.
  const isBackwards = range.end <= range.start
  return (
    <>
      <Example name="Date and time picker" row>
        {modes.map((other) => (
          <SecondaryButtonDark key={other} text={`Pick a ${other}`} onPress={() => setMode(other)} />
        ))}
        <Body>{`${dateToExtraLongDateString(date)} ${dateToTimeString(date)}`}</Body>
      </Example>
      <DatePickerModal
        isOpen={mode !== undefined}
        pickerMode={mode}
        date={date}
        onChangeDate={(picked) => {
          // Picking closes the modal as well; the modal gets no other signal to close, since
          // `isOpen` follows `mode`.
          close()
          setDate(picked)
        }}
        handleClosePicker={close}
      />
      <Example name="Older date fields">
        <DateTimeRangePicker
          startDate={range.start}
          endDate={range.end}
          onDatesChange={(start, end) => setRange({ start, end })}
          errors={{ endDateBeforeStartDate: isBackwards ? 'Cannot be before or equal to start date' : null }}
        />
        <InputDateTimePicker label="Planned" dateTime={date} onChange={setDate} />
        <InputDateTimePicker
          label="Start date"
          mode="date"
          inputFormat={DATE_FORMAT_DAY}
          dateTime={date}
          onChange={setDate}
        />
        <InputDateTimePicker label="Not editable" editable={false} inputFormat={DATE_FORMAT_HOUR} dateTime={date} />
      </Example>
      <Example name="Older loading view">
        <View style={{ height: 64 }}>
          <LoadingView loading />
        </View>
        <ErrorLoadingFooter />
      </Example>
    </>
  )
}
