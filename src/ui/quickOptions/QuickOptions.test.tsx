/*
 * Checks how `QuickOptions` shares out its options and what the two ways of being disabled do to a
 * press. `titles` reads which texts are on screen, and the shared `press` mock records the title
 * of the option pressed.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { types } from './options'
import { QuickOptions } from './QuickOptions'

jest.mock('@/ui/sheet/BottomSheet', () => ({
  BottomSheet: ({ isOpen, children }: { isOpen: boolean; children: ReactNode }) => (isOpen ? children : null),
}))

const press = jest.fn()
const option = (title: string, look = {}) => (
  <QuickOptions.Option key={title} type={types.DONE} title={title} onPress={() => press(title)} {...look} />
)
const titles = () => ['a', 'b', 'c', 'd', 'More'].filter((title) => screen.queryByText(title))

beforeEach(() => press.mockClear())

test('three stand side by side; of four, two wait behind "More"', () => {
  render(<QuickOptions>{[option('a'), null, option('b'), false, option('c')]}</QuickOptions>)
  expect(titles()).toEqual(['a', 'b', 'c'])
  screen.rerender(<QuickOptions>{['a', 'b', 'c', 'd'].map((title) => option(title))}</QuickOptions>)
  expect(titles()).toEqual(['a', 'b', 'More'])
  fireEvent.press(screen.getByText('More'))
  fireEvent.press(screen.getByText('d'))
  expect(press.mock.calls).toEqual([['d']])
  expect(titles()).toEqual(['a', 'b', 'More'])
})

// One, two and four options put the last one in the wide button, the row and the sheet in turn.
test.each([1, 2, 4])('a disabled option does nothing, among %i', (count) => {
  const last = 'abcd'[count - 1]!
  const options = (look: object) =>
    ['a', 'b', 'c', 'd'].slice(0, count).map((title) => option(title, title === last ? look : {}))
  render(<QuickOptions>{options({ disabled: true })}</QuickOptions>)
  if (count > 3) fireEvent.press(screen.getByText('More'))
  fireEvent.press(screen.getByText(last))
  expect(press).not.toHaveBeenCalled()
  // With four, the sheet is still open here, as the disabled press didn't close it.
  screen.rerender(<QuickOptions>{options({ disabledStylingOnly: true })}</QuickOptions>)
  fireEvent.press(screen.getByText(last))
  expect(press).toHaveBeenCalledTimes(1)
})
