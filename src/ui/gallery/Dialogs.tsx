/*
 * Opens alerts, prompts and action sheets from a row of buttons and prints the last answer below
 * them. The dialogs are started by calls to the platform module and not rendered here; their
 * callbacks write to `answer`, which makes the outcome visible.
 */
import { useState } from 'react'
import { showActionSheet, showAlert, showPrompt } from '@/platform/dialogs'
import { SecondaryButtonDark } from '@/ui/buttons/SecondaryButton'
import { Body } from '@/ui/text/typography'
import { Example } from './Example'

/**
 * The trailing space keeps the sentences apart when the text is repeated.
 */
const long =
  'Wants the great hall painted before the summer, in two colours, and a quotation for the corridor as well. '

export function Dialogs() {
  const [answer, setAnswer] = useState('none yet')
  // Builds an option whose label is also its answer. It takes one parameter, so it can be passed
  // to `map` directly; the index that `map` adds is ignored.
  const choice = (text: string) => ({ text, onPress: () => setAnswer(text) })
  // The keys are the button texts, and their order here is the order of the buttons.
  const openers = {
    Alert: () => showAlert({ title: 'The contact was saved' }),
    Question: () =>
      showAlert({
        title: 'Delete this contact?',
        message: 'Its deals and tasks stay.',
        buttons: [
          { ...choice('Cancel'), style: 'cancel' },
          { ...choice('Delete'), style: 'destructive' },
        ],
        cancelable: true,
        // Reports a dismissal separately from the Cancel button, which answers "Cancel".
        onDismiss: () => setAnswer('dismissed'),
      }),
    'Long alert': () =>
      showAlert({
        title: long,
        message: long.repeat(20),
        buttons: ['Not now', 'Save and plan the next visit', `Save, ${long.toLowerCase()}`].map(choice),
      }),
    Prompt: () =>
      showPrompt({
        title: 'Name of the file',
        message: 'The customer sees it too.',
        defaultValue: 'Work order 2024-118',
        confirmText: 'Rename',
        cancelText: 'Cancel',
        onConfirm: setAnswer,
        onCancel: () => setAnswer('cancelled'),
      }),
    // Passes no `onCancel`, so closing this sheet without a choice leaves the previous answer
    // standing.
    Choices: () => showActionSheet({ options: ['Google Maps', 'Waze'].map(choice) }),
    'Many choices': () =>
      showActionSheet({
        title: 'Which number do you want to call?',
        options: [
          choice(long),
          { ...choice('Remove all numbers'), destructive: true },
          ...Array.from({ length: 30 }, (_, index) => choice(`+32 9 298 06 ${index + 10}`)),
        ],
        // Reached from a sheet of 1 + 1 + 30 = 32 options, whose generated numbers end in 10 to
        // 39.
        onCancel: () => setAnswer('cancelled'),
      }),
  }
  return (
    <Example name="Alerts, prompts and choices" row>
      {Object.entries(openers).map(([text, open]) => (
        <SecondaryButtonDark key={text} text={text} onPress={open} />
      ))}
      <Body>{`Answer: ${answer}`}</Body>
    </Example>
  )
}
