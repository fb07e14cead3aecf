/*
 * Checks the detail components by what a user can read and press: the texts drawn, the labels of
 * the buttons and the arguments that handlers receive. Two helpers turn the screen into plain
 * lists, so that one comparison covers content, order and absence together. The mock `press` is
 * shared by the tests and emptied before each of them; other mocks are made inside the test that
 * needs them.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { CalendarEventHeader } from './CalendarEventHeader'
import { Addresses } from './Addresses'
import { TableCellTask } from './calendarEventCells'
import { ContactButtons } from './ContactButtons'
import {
  DetailItemDate,
  DetailItemEmail,
  DetailItemGender,
  DetailItemLanguage,
  DetailItemMobile,
  DetailItemMonetaryAmount,
  DetailItemPercentage,
  DetailItemTags,
} from './detailItems'
import { InputActionField } from './InputActionField'
import { SearchBar } from './SearchBar'
import { TableCell } from '@/ui/older/TableCell'

const press = jest.fn()
/**
 * The pattern needs at least one character, so empty texts drop out. Children may be one string or
 * several pieces; `flat` and `join` make one string of both.
 */
const texts = () => screen.queryAllByText(/./).map(({ props }) => [props.children].flat().join(''))
const names = () => screen.queryAllByRole('button').map(({ props }) => props.accessibilityLabel)

beforeEach(() => press.mockClear())

// Each row pairs an element with all the texts it may show, in order. The language item has no
// value and so leaves only its title; five facts in a cell give three and "+ 2 more". Months count
// from 0 in `Date`, so 4 is May.
test.each([
  [<DetailItemPercentage key="" title="Chance" percentage={0.07} />, ['Chance', '7%']],
  [<DetailItemMonetaryAmount key="" amount={5} />, ['Amount', '€ 5.00']],
  [<DetailItemDate key="" title="Day" date={new Date(2026, 4, 4)} />, ['Day', 'May 4th, 2026']],
  [<DetailItemGender key="" gender="?" />, ['Gender', 'Unknown']],
  [<DetailItemLanguage key="" />, ['Language']],
  [<DetailItemTags key="" tags={['VIP', 'VIP']} />, ['Tags', 'VIP', 'VIP']],
  [<DetailItemEmail key="" type="invoicing" email="a@b.be" />, ['Invoice email', 'a@b.be']],
  [<TableCell key="" label="Els" extraInfo={['a', 'b', 'c', 'd', 'e']} />, ['Els', 'a', 'b', 'c', '+ 2 more']],
  [<TableCellTask key="" label="Paint" extraInfo="09:00" busy />, ['Paint', '09:00', 'Now']],
  [<CalendarEventHeader key="" title="An event without a start" />, ['An event without a start']],
])('a value is written as people read it: %#', (view, shown) => {
  render(view)
  expect(texts()).toEqual(shown)
})

test('a press on a value hands it over, as its buttons do', () => {
  const text = jest.fn()
  render(<DetailItemMobile mobile={['1', '2']} onPhonePress={press} onTextPress={text} />)
  fireEvent.press(screen.getByText('1'))
  fireEvent.press(screen.getByLabelText('Call'))
  fireEvent.press(screen.getByLabelText('Text'))
  // The outer lists are calls, the next ones arguments: `press` ran twice, for the row and for
  // "Call", each time with the one argument ['1', '2'], and `text` ran once.
  expect([press.mock.calls, text.mock.calls]).toEqual([[[['1', '2']], [['1', '2']]], [[['1', '2']]]])
})

// One mobile number gives two buttons, since it can be called and texted. An empty list, an empty
// string and null each count as no way at all.
test.each([
  [{ mobileNumbers: '1' }, ['Call', 'Text']],
  [{ phoneNumbers: ['1'], addresses: ['Gent'] }, ['Call', 'Navigate']],
  [{ phoneNumbers: [], mobileNumbers: '', email: null }, []],
])('a button for each way to reach someone: %p', (ways, buttons) => {
  render(<ContactButtons {...ways} />)
  expect(names()).toEqual(buttons)
})

test('two addresses show, the others on demand', () => {
  const addresses = ['Gent', 'Brugge', 'Aalst'].map((fullAddress) => ({ type: 'visiting', fullAddress }))
  render(<Addresses addresses={addresses} onNavigatePressed={press} />)
  // The third address must be absent before the press, otherwise finding it afterwards would prove
  // nothing.
  expect(screen.queryByText('Aalst')).toBeNull()
  fireEvent.press(screen.getByText('Show more addresses'))
  fireEvent.press(screen.getByText('Aalst'))
  expect(press.mock.calls).toEqual([['Aalst']])
})

// The same field is drawn twice. Empty, a press on it opens the choice; filled, "Clear" runs only
// `clear`, so the count of `press` stays at 1.
test('the end of a choice clears it only while there is something to clear', () => {
  const clear = jest.fn()
  const field = (value: string) => (
    <InputActionField label="Project" icon={1} clearable value={value} onPress={press} onPressClear={clear} />
  )
  render(field(''))
  fireEvent.press(screen.getByLabelText('Project'))
  expect([press, clear].map(({ mock }) => mock.calls.length)).toEqual([1, 0])
  screen.rerender(field('New windows'))
  fireEvent.press(screen.getByLabelText('Clear'))
  expect([press, clear].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
})

test('the search that settles is for the text that stands there by then', () => {
  // The fake clock has to run before the bar is drawn, so that its waiting time can be stepped
  // through by `advanceTimersByTime`.
  jest.useFakeTimers()
  const search = jest.fn()
  const bar = (isSearching: boolean) => (
    <SearchBar
      isSearching={isSearching}
      onSearchTextChanged={() => {}}
      onCancelSearch={() => {}}
      onSearchTimeoutReached={search}
    />
  )
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search'), text)
  render(bar(true))
  type('Els')
  // 'Els' was typed while a search was running; that search ends here, with the text still in the
  // field.
  screen.rerender(bar(false))
  jest.advanceTimersByTime(500)
  type('Jan')
  fireEvent.press(screen.getByText('Cancel'))
  jest.advanceTimersByTime(500)
  // Real time returns before the expectation, so that a failure does not leave the fake clock to
  // the tests that follow.
  jest.useRealTimers()
  // Exactly one call, with the empty text that cancelling leaves behind: neither 'Els' nor 'Jan'
  // may be reported.
  expect(search.mock.calls).toEqual([['']])
})

test('the search bar corrects nothing, and offers to clear only while one types', () => {
  render(<SearchBar onSearchTextChanged={press} onCancelSearch={() => {}} />)
  const field = screen.getByLabelText('Search')
  expect(field).toHaveProp('autoCorrect', false)
  fireEvent.changeText(field, 'Els')
  expect(names()).toContain('Clear')
  // Submitting ends the typing, and the button to clear must go although the text was not emptied.
  fireEvent(field, 'submitEditing')
  expect(names()).not.toContain('Clear')
})

test('a long fact under a label stays within the row, and the next one goes below it', () => {
  render(<TableCell label="Els" extraInfo={['Head of purchasing', 'Gent']} />)
  // A string as type means a host element. Without that check, components that pass the same style
  // down would be counted too.
  const around = screen.root.findAll(
    ({ type, props }) => typeof type === 'string' && StyleSheet.flatten(props.style)?.maxWidth === '100%',
  )
  expect(around).toHaveLength(3)
  // Parents come before their children in the result, so the first match is the outermost one, the
  // element that wraps its facts.
  expect(around[0]).toHaveStyle({ flexWrap: 'wrap' })
})
