/*
 * Drives the headers by presses and layout events and checks what comes out: how often a save or a
 * button's callback runs, and how far the title is padded. The save tests use the modal header,
 * whose guard lets one save through at a time.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { Header } from './Header'
import { Header as ModalHeader } from './ModalHeader'

// The guard reads `performance.now()`, which Jest's fake timers replace, so `advanceTimersByTime`
// moves its clock too.
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pressSave = () => fireEvent.press(screen.getByText('Save'))

test('two quick presses on "Save" save once; a later press saves again', () => {
  const onSave = jest.fn()
  render(<ModalHeader title="Add contact" onSave={onSave} />)
  pressSave()
  pressSave()
  expect(onSave).toHaveBeenCalledTimes(1)
  jest.advanceTimersByTime(1000)
  pressSave()
  expect(onSave).toHaveBeenCalledTimes(2)
})

test('while a save is under way no other starts', async () => {
  let finish = () => {}
  const onSave = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)))
  render(<ModalHeader title="Add contact" onSave={onSave} />)
  pressSave()
  // The test above shows that 1000 ms is enough for a new save, so here only the pending promise
  // can hold the press back.
  jest.advanceTimersByTime(5000)
  pressSave()
  expect(onSave).toHaveBeenCalledTimes(1)
  // Awaiting `act` lets the guard's `finally` run, which clears the pending mark before the next
  // press.
  await act(async () => finish())
  pressSave()
  expect(onSave).toHaveBeenCalledTimes(2)
})

test('the title stays clear of the wider slot', () => {
  render(
    <Header>
      <Header.Left>
        <Header.TextButton title="left" />
      </Header.Left>
      <Header.Title>Title</Header.Title>
      <Header.Right>
        <Header.TextButton title="right" />
      </Header.Right>
    </Header>,
  )
  const padding = () => StyleSheet.flatten(screen.getByText('Title').props.style).paddingHorizontal
  expect(padding()).toBe(32)
  // The event climbs from the text to the slot around it, whose `onLayout` takes the width.
  const report = (text: string, width: number) =>
    fireEvent(screen.getByText(text), 'layout', { nativeEvent: { layout: { width } } })
  report('left', 56)
  report('right', 120)
  // The wider slot counts: 120 less three grid steps of 8 is 96. Once the right one reports 0, the
  // left one gives 56 - 24 = 32.
  expect(padding()).toBe(96)
  report('right', 0)
  expect(padding()).toBe(32)
})

test.each([
  ['disabled', { disabled: true }, 0],
  ['looking disabled', { disabledStylingOnly: true }, 1],
])('a button that is %s calls %j', (_name, props, calls) => {
  const onPress = jest.fn()
  render(<Header.Button icon={1} accessibilityLabel="Edit" onPress={onPress} {...props} />)
  fireEvent.press(screen.getByRole('button', { name: 'Edit' }))
  expect(onPress).toHaveBeenCalledTimes(calls)
})
