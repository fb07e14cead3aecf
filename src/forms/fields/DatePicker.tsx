import { memo, useState } from 'react'
import { Keyboard } from 'react-native'
import { useSelector } from 'react-redux'
import { selectCurrentUserLocale } from '@/core/users/selectors'
import { apiDateToDate, isoToDate } from '@/localisation/dates'
import { DatePickerModal } from '@/ui/datePicker/DatePickerModal'
import type { Binding } from '../kit/types'
import { type DateLook, DatePickerField } from './DatePickerField'

interface DatePickerProps extends DateLook, Binding<Date | string, Date | null> {
  /** Names the open picker after the cell that was pressed. */
  showsTitle?: boolean
}

/** The service's texts of a time or a day are read too; what is unreadable counts as no date. */
export function readDate(value: Date | string | null | undefined): Date | null {
  if (!value) return null
  const date = typeof value === 'string' ? (value.includes('T') ? isoToDate : apiDateToDate)(value) : value
  return Number.isNaN(date.getTime()) ? null : date
}

/** One date, or date and time, with its picker. It reports a date, or null when it is cleared. */
export const DatePicker = memo(function DatePicker(props: DatePickerProps) {
  const { value, onChange, onFocus, onBlur, showsTitle, ...look } = props
  const locale = useSelector(selectCurrentUserLocale)
  const [openPart, setOpenPart] = useState<'date' | 'time' | null>(null)
  const date = readDate(value)

  function close() {
    setOpenPart(null)
    onBlur?.()
  }

  function toggle(part: 'date' | 'time') {
    if (part === openPart) return close()
    Keyboard.dismiss()
    setOpenPart(part)
    onFocus?.()
  }

  return (
    <>
      <DatePickerField {...look} value={date} onPress={toggle} onClear={() => onChange(null)} />
      <DatePickerModal
        isOpen={openPart !== null && !look.disabled}
        pickerMode={openPart}
        date={date}
        locale={locale}
        title={showsTitle ? (openPart === 'time' ? look.timeLabel : look.label) : undefined}
        isClearable={!look.required}
        onChangeDate={(picked) => {
          close()
          onChange(picked)
        }}
        handleClosePicker={close}
      />
    </>
  )
})
