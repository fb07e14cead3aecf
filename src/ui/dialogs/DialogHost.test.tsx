/*
 * Drives the mounted host through the real queue: `show` enqueues a dialog, the tests press or
 * type as a user would, and `answers` records which callbacks ran. The hardware back button is
 * replaced by a stack of handlers that `pressBack` calls from its top. Every test gets a freshly
 * rendered host and an emptied `answers`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { enqueueDialog } from '@/platform/dialogQueue'
import type { Dialog } from '@/platform/dialogs.types'
import { onHardwareBack } from '@/platform/hardwareBack'
import { DialogHost } from './DialogHost'

/**
 * Handlers of the mounted layers, newest last. The function returned on registration pops the last
 * one, which fits as long as handlers leave in the reverse order of their coming.
 */
const backHandlers: (() => boolean)[] = []
jest.mock('@/platform/hardwareBack', () => ({ onHardwareBack: jest.fn() }))
// Set here and not in the factory above, because Jest lifts `jest.mock` over the imports and
// `backHandlers` doesn't exist yet at that point.
jest.mocked(onHardwareBack).mockImplementation((handler) => {
  backHandlers.push(handler)
  return () => void backHandlers.pop()
})
/**
 * With no handler registered this does nothing, so a test must show its dialog before it presses
 * back.
 */
const pressBack = () => act(() => void backHandlers.at(-1)?.())

/**
 * Without initial metrics the provider waits for a native measurement before it renders its
 * children, and no dialog would appear here.
 */
const metrics = { frame: { x: 0, y: 0, width: 412, height: 915 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }

beforeEach(() => {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <DialogHost />
    </SafeAreaProvider>,
  )
})

const show = (dialog: Dialog) => act(() => enqueueDialog(dialog))
const answers = jest.fn()
beforeEach(() => answers.mockClear())

test('a prompt hands over what was typed, once', () => {
  const texts = {
    title: 'Name',
    defaultValue: 'old',
    placeholder: 'Title',
    confirmText: 'Rename',
    cancelText: 'Cancel',
  }
  show({ kind: 'prompt', ...texts, onConfirm: answers, onCancel: () => answers('cancelled') })
  expect(screen.getByPlaceholderText('Title')).toBeTruthy()
  fireEvent.changeText(screen.getByDisplayValue('old'), 'new')
  const rename = screen.getByRole('button', { name: 'Rename' })
  // Both presses of a quick double press reach the app before the first has changed the screen.
  act(() => {
    fireEvent.press(rename)
    fireEvent.press(rename)
  })
  // One call with one argument: the first press empties the queue, so the second finds its dialog
  // gone and `close` returns early. The typed "new" has replaced the default "old".
  expect(answers.mock.calls).toEqual([['new']])
  expect(screen.queryByText('Rename')).toBeNull()
})

test('dialogs wait for each other, and one may open the next', () => {
  const next: Dialog = { kind: 'alert', title: 'third' }
  // The choice enqueues "third" while "second" is already waiting, so the order is sheet, second,
  // third.
  show({ kind: 'sheet', options: [{ text: 'choice', onPress: () => enqueueDialog(next) }] })
  show({ kind: 'alert', title: 'second' })
  expect(screen.queryByText('second')).toBeNull()
  fireEvent.press(screen.getByText('choice'))
  for (const title of ['second', 'third']) {
    expect(screen.getByText(title)).toBeTruthy()
    fireEvent.press(screen.getByRole('button', { name: 'Ok' }))
  }
  expect(screen.queryByRole('button')).toBeNull()
})

test('the back button leaves a sheet; an alert that asks for an answer stays', () => {
  // A sheet can be left without asking for it, while an alert needs `cancelable`. The second back
  // press therefore runs nothing, and the count of answers stays at the one from the sheet.
  show({ kind: 'sheet', options: [{ text: 'choice' }], onCancel: () => answers('cancelled') })
  pressBack()
  expect(screen.queryByText('choice')).toBeNull()
  expect(answers).toHaveBeenCalledWith('cancelled')
  show({ kind: 'alert', title: 'question', onDismiss: answers })
  pressBack()
  expect(screen.getByText('question')).toBeTruthy()
  expect(answers).toHaveBeenCalledTimes(1)
})
