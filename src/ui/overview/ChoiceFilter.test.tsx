/*
 * Runs the hook, the search field and the filter together, as a screen would, with the chosen id
 * held by a small component.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { ChoiceFilter, useChoiceFilter } from './ChoiceFilter'
import { SearchField } from './SearchField'

jest.mock('@/ui/layout/useTabletMode', () => ({ useTabletMode: () => false }))
// Draws the children only while open, so a name found on screen after a choice comes from the
// strip and not from the sheet.
jest.mock('@/ui/sheet/BottomSheet', () => ({
  BottomSheet: ({ isOpen, children }: { isOpen: boolean; children: unknown }) => (isOpen ? children : null),
}))

/**
 * The null id checks that null counts as chosen; only undefined means no filter.
 */
const options = [
  { id: '1', name: 'Ann' },
  { id: null, name: 'Unassigned' },
]

function Filtered() {
  const [chosenId, onChoose] = useState<string | null | undefined>('1')
  const filter = useChoiceFilter({ title: 'Colleagues', options, chosenId, onChoose })
  return (
    <>
      <SearchField filter={filter} onSearch={() => {}} />
      <ChoiceFilter {...filter} />
    </>
  )
}

test('the strip opens the sheet, a choice of nobody is still a choice, and "Cancel" clears it', () => {
  render(<Filtered />)
  fireEvent.press(screen.getByText('Ann'))
  fireEvent.press(screen.getByText('Unassigned'))
  expect(screen.queryByText('Ann')).toBeNull()
  expect(screen.getByText('Unassigned')).toBeTruthy()
  fireEvent.press(screen.getByText('Cancel'))
  expect(screen.queryByText(/Unassigned|Cancel/)).toBeNull()
})
