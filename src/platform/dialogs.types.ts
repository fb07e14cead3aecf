export interface DialogButton {
  text: string
  onPress?: () => void
  style?: 'default' | 'cancel' | 'destructive'
}

export interface AlertDialog {
  title?: string
  message?: string
  /** Without buttons the alert has one, "OK". */
  buttons?: DialogButton[]
  /** Whether a press outside, or the back button, closes it. */
  cancelable?: boolean
  onDismiss?: () => void
}

export interface PromptDialog {
  title: string
  message?: string
  defaultValue?: string
  /** iOS's own prompt has none. */
  placeholder?: string
  keyboardType?: 'default' | 'numeric' | 'decimal-pad' | 'email-address' | 'phone-pad' | 'url'
  /** Whether a press outside, or the back button, cancels it. Unless told otherwise they do; on iOS never. */
  cancelable?: boolean
  confirmText: string
  cancelText: string
  onConfirm: (text: string) => void
  onCancel?: () => void
}

export interface ActionSheet {
  title?: string
  /** One that does nothing is a "Cancel" that both systems show. On iOS it is the sheet's cancel button. */
  options: { text: string; onPress?: () => void; destructive?: boolean }[]
  /** iOS shows it as the last entry; Android has none and closes by a press outside. */
  cancelText?: string
  onCancel?: () => void
}

export type Dialog =
  | ({ kind: 'alert' } & AlertDialog)
  | ({ kind: 'prompt' } & PromptDialog)
  | ({ kind: 'sheet' } & ActionSheet)
