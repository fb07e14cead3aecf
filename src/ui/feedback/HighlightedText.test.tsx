/*
 * Checks that the caller's style reaches the text itself when the search text doesn't occur in it.
 */
import { render, screen } from '@testing-library/react-native'
import { HighlightedText } from './HighlightedText'

test('without a match the style is that of the text', () => {
  render(<HighlightedText text="Paint" textToHighlight="door" style={{ color: 'red' }} />)
  expect(screen.getByText('Paint')).toHaveStyle({ color: 'red' })
})
