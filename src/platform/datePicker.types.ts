import type { ComponentType } from 'react'

export type PickerMode = 'date' | 'time' | 'datetime'

export interface DateDialog {
  value: Date
  mode: PickerMode
  /** Without it the phone's own setting holds. */
  is24Hour?: boolean
  /** Receives a whole date and time: the value with the picked part changed, and no seconds. */
  onConfirm: (picked: Date) => void
  onCancel: () => void
}

export interface DateSpinnerProps {
  value: Date
  mode: PickerMode
  /** Chooses the words and, on iOS, the clock. */
  locale?: string
  onChange: (date: Date) => void
}

/** What the platform has to pick a date with: a dialog of its own, a part for a panel of ours, or nothing. */
export type SystemDatePicker =
  | { kind: 'dialog'; open: (dialog: DateDialog) => () => void }
  | { kind: 'spinner'; Spinner: ComponentType<DateSpinnerProps> }
  | null
