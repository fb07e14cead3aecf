import { Platform } from 'react-native'
import type { DateDialog, DateSpinnerProps, SystemDatePicker } from '@/platform/datePicker.types'
import { noteSystemAnswer } from '@/platform/doublePress'

/** Not before a date is picked: as soon as it runs it asks for its native side, which screens under test don't have. */
const loadLibrary = () =>
  require('@react-native-community/datetimepicker') as typeof import('@react-native-community/datetimepicker')

/** Android has dialogs for a date and for a time; iOS has wheels that stand wherever an app puts them. */
export const systemDatePicker: SystemDatePicker =
  Platform.OS === 'ios' ? { kind: 'spinner', Spinner } : { kind: 'dialog', open: openDialog }

/** Gives back the function that takes the dialog away; nothing is reported then. */
function openDialog({ mode, ...dialog }: DateDialog): () => void {
  if (mode !== 'datetime') return openPart(mode, dialog)
  const askTime = (value: Date) => {
    close = openPart('time', { ...dialog, value })
  }
  let close = openPart('date', { ...dialog, onConfirm: askTime })
  return () => close()
}

function openPart(mode: 'date' | 'time', { value, is24Hour, onConfirm, onCancel }: Omit<DateDialog, 'mode'>) {
  const { DateTimePickerAndroid } = loadLibrary()
  let isOpen = true
  const end = (report: () => void) => {
    if (!isOpen) return
    isOpen = false
    noteSystemAnswer()
    report()
  }
  DateTimePickerAndroid.open({
    value,
    mode,
    is24Hour,
    onValueChange: (_event, picked) => end(() => onConfirm(picked)),
    onDismiss: () => end(onCancel),
    // The app was sent to the background before the dialog could appear.
    onError: () => end(onCancel),
  })
  return () =>
    end(() => {
      DateTimePickerAndroid.dismiss(mode).catch(() => {})
    })
}

function Spinner({ value, mode, locale, onChange }: DateSpinnerProps) {
  const { default: DateTimePicker } = loadLibrary()
  return (
    <DateTimePicker
      display="spinner"
      mode={mode}
      locale={locale}
      value={value}
      onValueChange={(_event, picked) => onChange(picked)}
    />
  )
}
