/*
 * Runs the search box through a whole round under fake timers: up, a search, closing, a touch that
 * interrupts the closing, and closing for good.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { RisingSearch } from './RisingSearch'

jest.mock('@/ui/layout/useTabletMode', () => ({ useTabletMode: () => false }))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const onSearch = jest.fn()

/**
 * Holds `isRisen` as a real screen would, because the box only reports a change and waits to get
 * it back.
 */
function Screen() {
  const [isRisen, setIsRisen] = useState(false)
  return (
    <RisingSearch question="Who?" placeholder="Search" isRisen={isRisen} onRisenChange={setIsRisen} onSearch={onSearch}>
      <Text>Results</Text>
    </RisingSearch>
  )
}

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const box = () => screen.getByPlaceholderText('Search')

test('the results are there while the box is at the top, and a touch on its way down takes it up again', () => {
  render(<Screen />)
  expect(screen.queryByText('Results')).toBeNull()
  fireEvent(box(), 'focus')
  // Long enough for the rise of 250 ms and the 150 ms in which Cancel appears.
  wait(1000)
  fireEvent.changeText(box(), ' anna ')
  wait(250)
  expect(onSearch.mock.calls).toEqual([['anna']])

  fireEvent.press(screen.getByText('Cancel'))
  // 50 ms lies within the first 150 ms of closing, before `isRisen` turns false, so this focus
  // only has to bring Cancel back.
  wait(50)
  fireEvent(box(), 'focus')
  wait(1000)
  expect(screen.getByText('Results')).toBeTruthy()
  fireEvent.press(screen.getByText('Cancel'))
  wait(1000)
  expect(screen.queryByText('Results')).toBeNull()
})
