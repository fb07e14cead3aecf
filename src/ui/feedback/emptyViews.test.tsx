/*
 * Pins down who decides the words of an empty view, the preset or the caller, and when the button
 * shows. Each case renders one view and compares its texts from top to bottom.
 */
import { render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { EmptyViewCompanies, EmptyViewInvoices, EmptyViewMeetings } from './emptyViews'

// Lets the module under test load and render without a store; every selector answers false.
jest.mock('react-redux', () => ({ useSelector: () => false }))
const press = () => {}

// The companies case has a button text of its own but gets no handler, so only two texts are
// expected.
test.each<[string, () => ReactElement, string[]]>([
  ['own words win', () => <EmptyViewCompanies title="Mine" />, ['Companies', 'No companies to show']],
  [
    'a button needs something to do',
    () => <EmptyViewInvoices buttonTitle="Mine" />,
    ['Invoices', 'No invoices to show'],
  ],
  [
    'a preset without a button takes the text of the caller',
    () => <EmptyViewInvoices buttonTitle="Mine" onButtonPress={press} />,
    ['Invoices', 'No invoices to show', 'Mine'],
  ],
  [
    'meetings take all words of the caller',
    () => <EmptyViewMeetings title={null} subTitle="Mine" onButtonPress={press} />,
    ['Mine', 'Add some meetings'],
  ],
])('%s', (_rule, view, texts) => {
  render(view())
  // The pattern matches any text that isn't empty, so a text too many fails the test as well as a
  // missing one.
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(texts)
})
