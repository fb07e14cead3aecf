/*
 * Checks the search bar under fake timers: how typing is gathered into one search, what clearing
 * does, that leaving stops a waiting search, and when the filter can be cancelled.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { SearchBar } from './SearchBar'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const onSearch = jest.fn()
// The mock is shared by the tests, so calls left from one would be counted in the next.
beforeEach(() => onSearch.mockClear())

/**
 * The bar does not keep its text; without this state the field would stay empty and have no Clear
 * button.
 */
function Screen() {
  const [text, setText] = useState('')
  return <SearchBar placeholder="Search" searchText={text} onChangeText={setText} onSearch={onSearch} />
}

const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search'), text)
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

test('one search half a second after the last letter', () => {
  render(<Screen />)
  type('a')
  // Twice 499 ms makes 998 ms in all, but the second letter starts the count anew, so only the
  // last single millisecond completes a pause of 500.
  wait(499)
  type('an')
  wait(499)
  expect(onSearch).not.toHaveBeenCalled()
  wait(1)
  expect(onSearch.mock.calls).toEqual([['an']])
})

test('clearing empties the field at once and searches for everything', () => {
  render(<Screen />)
  type('anna')
  fireEvent.press(screen.getByRole('button', { name: 'Clear' }))
  expect(screen.getByPlaceholderText('Search').props.value).toBe('')
  expect(screen.queryByRole('button', { name: 'Clear' })).toBeNull()
  // Clearing goes through the same delay as typing, and replaces the search for 'anna' that was
  // still waiting.
  wait(500)
  expect(onSearch.mock.calls).toEqual([['']])
})

test('no search starts once the bar is gone', () => {
  render(<Screen />)
  type('anna')
  screen.unmount()
  wait(1000)
  expect(onSearch).not.toHaveBeenCalled()
})

test('an active filter can be cancelled, and only where there is a filter', () => {
  const onCancelFilterPress = jest.fn()
  render(<SearchBar isFilterActive onCancelFilterPress={onCancelFilterPress} />)
  // An active filter is not enough: without `onPressFilter` there is neither a filter button nor a
  // Cancel.
  expect(screen.queryByText('Cancel')).toBeNull()
  screen.rerender(<SearchBar isFilterActive onPressFilter={jest.fn()} onCancelFilterPress={onCancelFilterPress} />)
  fireEvent.press(screen.getByText('Cancel'))
  expect(onCancelFilterPress).toHaveBeenCalledTimes(1)
})
