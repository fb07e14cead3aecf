/*
 * Checks what Markdown from outside may turn into on the screen, and how long reading it may take.
 * The tests render real sources through the shared parser and look at the resulting texts and
 * links, with only the opening of other apps replaced. One test covers the line default of the
 * typography texts instead.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Image } from 'react-native'
import { openExternalApp } from '@/ui/contactActions/openExternalApp'
import { MarkdownText } from './MarkdownText'
import { Body, Meta } from './typography'

jest.mock('@/ui/contactActions/openExternalApp', () => ({ openExternalApp: jest.fn() }))

// An address that the parser refuses never becomes a link node, so pressing each link found gives
// three calls. The scheme is matched in either case, and the address is passed on as written.
test('links to the web, mail and phones open; other links and tags are text', () => {
  render(
    <MarkdownText>
      {
        '[web](HTTPS://example.com) [mail](mailto:a@example.com) [phone](tel:123) [bad](javascript:alert(1)) [app](other://x) <b>tag</b>'
      }
    </MarkdownText>,
  )
  for (const link of screen.getAllByRole('link')) fireEvent.press(link)
  expect(jest.mocked(openExternalApp).mock.calls.map(([address]) => address)).toEqual([
    'HTTPS://example.com',
    'mailto:a@example.com',
    'tel:123',
  ])
  expect(screen.getByText(/<b>tag<\/b>/)).toBeTruthy()
})

// With the image rule off, the parser reads the exclamation mark as text and the rest as an
// ordinary link.
test('a picture is not loaded: that would tell its sender who reads', () => {
  render(<MarkdownText>![plan](https://example.com/seen.png)</MarkdownText>)
  expect(screen.UNSAFE_queryByType(Image)).toBeNull()
  expect(screen.getByRole('link')).toHaveTextContent('plan')
})

// An explicit undefined must not reach Text, where it would lift the limit.
test('texts keep to one line where the caller leaves the number open', () => {
  render(
    <>
      <Body numberOfLines={undefined}>value</Body>
      <Meta numberOfLines={undefined}>label</Meta>
    </>,
  )
  expect([screen.getByText('value'), screen.getByText('label')].map(({ props }) => props.numberOfLines)).toEqual([1, 1])
})

test('code keeps to the height of its line', () => {
  render(<MarkdownText>Enter `4711` at the gate</MarkdownText>)
  expect(screen.getByText('4711')).toHaveStyle({ padding: 0, borderWidth: 0 })
})

test('a long line of blanks is read at once', () => {
  // The processor's time, which a busy machine doesn't stretch. A parser that goes over the line anew for each blank
  // needs twenty seconds.
  const before = process.cpuUsage()
  render(<MarkdownText>{`from${' '.repeat(200_000)}to  \nthe end`}</MarkdownText>)
  // User time is in microseconds, so the limit is four seconds.
  expect(process.cpuUsage(before).user).toBeLessThan(4_000_000)
  expect(screen.getByText('the end')).toBeTruthy()
})
