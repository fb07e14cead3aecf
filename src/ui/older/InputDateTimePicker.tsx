import { useState } from 'react'
import { format, formats, parseToDate } from '@/localisation/dates'
import { DATE_FORMAT_DAY, DATE_TIME_FORMAT, toDatePattern } from '@/localisation/fixedFormats'
import type { PickerMode } from '@/platform/datePicker.types'
import { DatePickerModal } from '@/ui/datePicker/DatePickerModal'
import type { FieldBlockProps } from './FieldBlock'
import { InputActionField } from './InputActionField'

interface InputDateTimePickerProps extends Pick<FieldBlockProps, 'required' | 'error' | 'style'> {
  /** A date or an ISO text. None leaves what is shown, which is now at first. */
  dateTime?: Date | string | null
  label?: string
  editable?: boolean
  mode?: PickerMode
  /** One of the fixed formats. */
  inputFormat?: string
  onChange?: (date: Date) => void
}

/** A moment as text, which a press lets the user pick anew. */
export function InputDateTimePicker(props: InputDateTimePickerProps) {
  const { dateTime, label = '', editable = true, mode = 'datetime', inputFormat = DATE_TIME_FORMAT, onChange } = props
  const [shown, setShown] = useState(() => (dateTime ? parseToDate(dateTime) : new Date()))
  const [isTimePickerVisible, setIsTimePickerVisible] = useState(false)
  // A pick shows at once; from then on the owner has the say, also when it gives back what was there before.
  const [lastProps, setLastProps] = useState(props)
  if (props !== lastProps) {
    setLastProps(props)
    if (dateTime) setShown(parseToDate(dateTime))
  }
  const close = () => setIsTimePickerVisible(false)
  const change = (picked: Date | null) => {
    close()
    if (!picked) return
    setShown(picked)
    onChange?.(picked)
  }
  return (
    <>
      <InputActionField
        label={label}
        required={props.required}
        error={props.error}
        value={format(shown, patternOf(inputFormat))}
        onPress={editable ? () => setIsTimePickerVisible(!isTimePickerVisible) : null}
        style={props.style}
      />
      <DatePickerModal
        isOpen={isTimePickerVisible}
        pickerMode={mode}
        date={shown}
        title={label || undefined}
        isClearable={false}
        is24Hour
        onChangeDate={change}
        handleClosePicker={close}
      />
    </>
  )
}

/** The fixed format of a day has the month first, which only English does. */
const patternOf = (inputFormat: string) =>
  inputFormat === DATE_FORMAT_DAY ? formats.LONG_DATE : toDatePattern(inputFormat)
