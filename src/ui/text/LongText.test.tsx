/*
 * Checks at which length a text folds, where it is cut, and that unfolding holds for one text
 * only.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { LongText } from './LongText'

// A cut keeps 637 code units and adds three dots. For 360 emojis, unit 637 is the first half of
// the 319th, which is dropped, so 318 stay.
test.each([
  ['719 characters whole', 'a'.repeat(719), 'a'.repeat(719)],
  ['720 cut', 'a'.repeat(720), `${'a'.repeat(637)}...`],
  ['no half of an emoji', '😀'.repeat(360), `${'😀'.repeat(318)}...`],
])('shows %s', (_what, text, shown) => {
  render(<LongText>{text}</LongText>)
  expect(screen.getByText(shown)).toBeTruthy()
  expect(screen.queryAllByText('Read more')).toHaveLength(text === shown ? 0 : 1)
})

test('a text that was unfolded starts folded again when it changes', () => {
  render(<LongText>{'a'.repeat(800)}</LongText>)
  fireEvent.press(screen.getByText('Read more'))
  expect(screen.getByText('a'.repeat(800))).toBeTruthy()
  screen.rerender(<LongText>{'b'.repeat(800)}</LongText>)
  expect(screen.getByText('Read more')).toBeTruthy()
})
