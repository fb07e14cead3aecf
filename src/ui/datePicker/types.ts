import type { PickerMode } from '@/platform/datePicker.types'

/** A value may be an ISO text; what was picked is a date. */
export interface DatePickerModalProps<Value extends Date | string = Date> {
  isOpen: boolean
  pickerMode?: PickerMode | null
  date?: Value | null
  /** The user's language, for the wheels of iOS. */
  locale?: string
  title?: string
  /** Only iOS clears here; elsewhere the field does. */
  isClearable?: boolean
  /** Without it the phone's own setting holds. The browser always has 24 hours. */
  is24Hour?: boolean
  onChangeDate: (date: Value | Date | null) => void
  handleClosePicker: () => void
}
