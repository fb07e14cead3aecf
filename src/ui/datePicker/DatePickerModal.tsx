import { Portal } from '@gorhom/portal'
import { useEffect, useId } from 'react'
import { systemDatePicker } from '@/platform/datePicker'
import type { DateDialog } from '@/platform/datePicker.types'
import { useLatest } from '@/ui/kit/useLatest'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { CalendarDialog } from './CalendarDialog'
import { dateOf, moveToDay } from './days'
import { SpinnerPanel } from './SpinnerPanel'
import type { DatePickerModalProps } from './types'

/**
 * Picks a date, a time or both: in the phone's own dialog, on wheels at the foot of the screen on iOS, and on a calendar
 * of ours in the browser. The caller closes it, after `onChangeDate` as well as when it is asked to. It is not shown
 * while another screen covers its own.
 */
export function DatePickerModal<Value extends Date | string = Date>(props: DatePickerModalProps<Value>) {
  const id = useId()
  const isInFront = useIsScreenInFront()
  if (!props.isOpen || !isInFront) return null
  const { title, handleClosePicker } = props
  const mode = props.pickerMode ?? 'date'
  const confirm = (date: Date) => props.onChangeDate(date)
  if (systemDatePicker?.kind === 'dialog')
    return (
      <SystemDialog
        open={systemDatePicker.open}
        value={dateOf(props.date)}
        mode={mode}
        is24Hour={props.is24Hour}
        onConfirm={confirm}
        onCancel={handleClosePicker}
      />
    )
  return (
    <Portal name={id} hostName="datePicker">
      {systemDatePicker ? (
        <SpinnerPanel {...props} pickerMode={mode} Spinner={systemDatePicker.Spinner} />
      ) : (
        <CalendarDialog
          key={mode}
          value={dateOf(props.date)}
          mode={mode}
          title={title}
          onConfirm={confirm}
          onCancel={handleClosePicker}
        />
      )}
    </Portal>
  )
}

interface SystemDialogProps extends DateDialog {
  open: (dialog: DateDialog) => () => void
}

/** The system's dialog is there as long as this is; it takes no other handlers once it is open. */
function SystemDialog({ open, ...dialog }: SystemDialogProps) {
  const { mode } = dialog
  const latest = useLatest(dialog)
  useEffect(() => {
    const { value, is24Hour } = latest.current
    return open({
      value,
      mode,
      is24Hour,
      // Android forgets the seconds, also when only the day was changed.
      onConfirm: (picked) => latest.current.onConfirm(mode === 'date' ? moveToDay(value, picked) : picked),
      onCancel: () => latest.current.onCancel(),
    })
  }, [open, mode, latest])
  return null
}
