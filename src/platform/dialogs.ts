/*
 * Sends each dialog either to the system or to the queue that the app draws from: alerts go to the
 * system on both platforms, prompts and action sheets only on iOS. System dialogs are noted with
 * the double-press guard as they open, and Android's alert answers are checked against it too.
 */
import { ActionSheetIOS, Alert, Platform } from 'react-native'
import { enqueueDialog } from '@/platform/dialogQueue'
import type { ActionSheet, AlertDialog, DialogButton, PromptDialog } from '@/platform/dialogs.types'
import { isStrayAnswer, noteSystemAnswer, noteViewChange } from '@/platform/doublePress'

/** Alerts are the system's own; Android has no prompts and no action sheets, so the app draws them there. */
export function showAlert(alert: AlertDialog) {
  noteViewChange()
  const { title = '', message, buttons, cancelable = false, onDismiss } = alert
  // iOS takes no touch while an alert comes or goes. Android does, and closes it: then it is asked again.
  if (Platform.OS === 'ios') return Alert.alert(title, message, buttons, { cancelable, onDismiss })
  // The order matters: the check comes before the answer is noted, or each answer would count as
  // stray by its own time. Noting it before `then` runs also covers an alert that `then` opens. A
  // stray answer runs no callback and shows the same alert again.
  const answer = (then?: () => void) => () => {
    if (isStrayAnswer()) return showAlert(alert)
    noteSystemAnswer()
    then?.()
  }
  // "OK" is spelled out so that this button, too, passes through `answer`.
  const answers = (buttons?.length ? buttons : [{ text: 'OK' }]).map((button: DialogButton) => ({
    ...button,
    onPress: answer(button.onPress),
  }))
  Alert.alert(title, message, answers, { cancelable, onDismiss: answer(onDismiss) })
}

export function showPrompt(prompt: PromptDialog) {
  if (Platform.OS !== 'ios') return enqueueDialog({ kind: 'prompt', ...prompt })
  noteViewChange()
  const { title, message, defaultValue, keyboardType, confirmText, cancelText, onConfirm, onCancel } = prompt
  const buttons = [
    { text: cancelText, style: 'cancel' as const, onPress: () => onCancel?.() },
    { text: confirmText, onPress: (text?: string) => onConfirm(text ?? '') },
  ]
  Alert.prompt(title, message, buttons, 'plain-text', defaultValue, keyboardType)
}

export function showActionSheet(sheet: ActionSheet) {
  if (Platform.OS !== 'ios') return enqueueDialog({ kind: 'sheet', ...sheet })
  noteViewChange()
  const { title, options, cancelText, onCancel } = sheet
  // Positions of the destructive options: with only the second of three marked, this is [1].
  const destructive = options.flatMap((option, index) => (option.destructive ? [index] : []))
  // The cancel text comes after all options, so with three options its index is 3. `options[3]`
  // doesn't exist, which leads the callback to `onCancel`. Without a cancel text, the first option
  // that has no `onPress` takes the cancel place, and choosing it calls nothing.
  ActionSheetIOS.showActionSheetWithOptions(
    {
      title,
      options: [...options.map((option) => option.text), ...(cancelText ? [cancelText] : [])],
      cancelButtonIndex: cancelText ? options.length : options.findIndex(({ onPress }) => !onPress),
      destructiveButtonIndex: destructive,
    },
    (index) => (options[index] ? options[index].onPress?.() : onCancel?.()),
  )
}
