/*
 * Follows the dialog queue and draws its first entry as an alert, a prompt or a sheet, each on a
 * `Layer`. Whatever ends a dialog, be it a button, an option, the keyboard's submit key or leaving
 * it, goes through the `close` made for that entry. This takes the entry off the queue and then
 * runs the callback that belongs to the choice. The change of the queue renders the host again,
 * with the next entry or with nothing.
 */
import { useState, useSyncExternalStore } from 'react'
import { Platform, Pressable, ScrollView, StyleSheet, TextInput } from 'react-native'
import { translate } from '@/localisation/translate'
import { closeDialog, firstDialog, onDialogsChange } from '@/platform/dialogQueue'
import type { ActionSheet, AlertDialog, PromptDialog } from '@/platform/dialogs.types'
import { selectsOnFocus } from '@/platform/focus'
import { pressBySpace } from '@/ui/controls/pressBySpace'
import { useKeyboardAway } from '@/ui/sheet/useKeyboardAway'
import { Body, Small, Title } from '@/ui/text/tokenTexts'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { DialogButtons, Layer } from './Layer'

/**
 * Draws the alerts, prompts and action sheets that the platform has none of its own for, one at a time, above everything
 * else. Mounted once by the root component.
 */
export function DialogHost() {
  // `firstDialog` must return the same object as long as the queue's head is unchanged: React
  // compares the snapshots by identity and would otherwise render again without end.
  const entry = useSyncExternalStore(onDialogsChange, firstDialog, firstDialog)
  if (!entry) return null
  const { id, dialog } = entry
  const close = (then?: () => void) => {
    // A second press may come before the first has taken the dialog away.
    if (firstDialog()?.id !== id) return
    // The check above compares ids and not mere presence. With A and B queued, a double press on A
    // finds B at the head the second time, and must neither close B nor run A's callback again.
    closeDialog(id)
    then?.()
  }
  // The key gives each entry its own component. Two prompts in a row would otherwise share one
  // state, and the second would open with the text typed into the first. `close` stands after the
  // spread so that no field of the dialog can replace it.
  if (dialog.kind === 'alert') return <Alert key={id} {...dialog} close={close} />
  if (dialog.kind === 'prompt') return <Prompt key={id} {...dialog} close={close} />
  return <Sheet key={id} {...dialog} close={close} />
}

interface Closing {
  /** Takes the dialog away first, so that what follows may open the next one. */
  close: (then?: () => void) => void
}

function Alert({ title, message, buttons, cancelable = false, onDismiss, close }: AlertDialog & Closing) {
  // A missing list and an empty one both give a single button without `onPress`, which merely
  // closes. `onDismiss` isn't called by it: that belongs to leaving by the shade or the back
  // button, and only where `cancelable` is set.
  const shown = buttons?.length ? buttons : [{ text: translate('alert.ok') }]
  return (
    <Layer role="alertdialog" name={title || message} onLeave={cancelable ? () => close(onDismiss) : undefined}>
      <Heading title={title} message={message} />
      <DialogButtons buttons={shown} close={close} />
    </Layer>
  )
}

/**
 * Unlike an alert, a prompt can be left unless it says otherwise. `cancelable: false` shuts off
 * the shade and the back button alone; the cancel button stays.
 */
function Prompt({ close, onConfirm, onCancel, cancelable = true, ...prompt }: PromptDialog & Closing) {
  // The default counts at the first render only, after that the field holds what was typed. An
  // emptied field hands over an empty text, not the default.
  const [text, setText] = useState(prompt.defaultValue ?? '')
  // For the keyboard's submit key. It takes the same way through `close` as the confirm button, so
  // using both still confirms once.
  const confirm = () => close(() => onConfirm(text))
  const leave = cancelable ? () => close(onCancel) : undefined
  return (
    <Layer role="dialog" name={prompt.title} onLeave={leave}>
      <Heading title={prompt.title} message={prompt.message} />
      <TextInput
        // In the browser `holdFocus` does it, and knows then where the focus was.
        autoFocus={Platform.OS !== 'web'}
        accessibilityLabel={prompt.title}
        keyboardType={prompt.keyboardType}
        onChangeText={setText}
        onSubmitEditing={confirm}
        placeholder={prompt.placeholder}
        placeholderTextColor={Tints.neutralDarkest}
        {...selectsOnFocus}
        style={styles.input}
        value={text}
      />
      <DialogButtons
        buttons={[
          { text: prompt.cancelText, style: 'cancel', onPress: onCancel },
          { text: prompt.confirmText, onPress: () => onConfirm(text) },
        ]}
        close={close}
      />
    </Layer>
  )
}

/**
 * Has no cancel button of its own, so it can be left in every case: the shade and the back button
 * are the way to `onCancel`. An option without `onPress` just closes the sheet, and doesn't count
 * as cancelling.
 */
function Sheet({ title, options, onCancel, close }: ActionSheet & Closing) {
  useKeyboardAway()
  return (
    <Layer role="menu" name={title} atBottom onLeave={() => close(onCancel)}>
      {title ? <Small style={styles.sheetTitle}>{title}</Small> : null}
      <ScrollView bounces={false}>
        {options.map(({ text, onPress, destructive }, index) => (
          <Pressable
            // Two contacts may share a number, so the place is what tells two options apart.
            key={index}
            {...pressBySpace}
            role="menuitem"
            onPress={() => close(onPress)}
            style={({ pressed }) => [styles.option, pressed && styles.pressed]}
          >
            <Body style={destructive ? styles.destructive : styles.text}>{text}</Body>
          </Pressable>
        ))}
      </ScrollView>
    </Layer>
  )
}

/**
 * Scrolls so that a long message stays within the card's greatest height and leaves the buttons in
 * reach. `flexGrow: 0` keeps a short one from taking up more height than its text.
 */
const Heading = ({ title, message }: { title?: string; message?: string }) => (
  <ScrollView bounces={false} style={styles.heading}>
    {title ? <Title style={styles.text}>{title}</Title> : null}
    {message ? <Body style={styles.message}>{message}</Body> : null}
  </ScrollView>
)

const { gridSize } = Metrics

const styles = StyleSheet.create({
  heading: { flexGrow: 0, paddingHorizontal: 3 * gridSize },
  text: { color: Tints.tealDarkest },
  message: { color: Tints.teal, marginTop: gridSize },
  input: {
    ...FontStyles.body,
    color: Tints.tealDarkest,
    minHeight: 6 * gridSize,
    marginTop: 2 * gridSize,
    marginHorizontal: 3 * gridSize,
    borderBottomWidth: 2,
    borderBottomColor: Tints.mint,
    // The line below shows the focus, not a browser's ring.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  sheetTitle: { color: Tints.neutralDarkest, paddingHorizontal: 2 * gridSize, paddingVertical: 1.5 * gridSize },
  option: {
    minHeight: 7 * gridSize,
    justifyContent: 'center',
    paddingHorizontal: 2 * gridSize,
    paddingVertical: gridSize,
  },
  pressed: { backgroundColor: Tints.neutralLight },
  destructive: { color: Tints.rubyDark },
})
