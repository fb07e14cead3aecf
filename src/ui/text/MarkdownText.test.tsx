import { fireEvent, render, screen } from '@testing-library/react-native'
import { Image } from 'react-native'
import { openExternalApp } from '@/ui/contactActions/openExternalApp'
import { MarkdownText } from './MarkdownText'
import { Body, Meta } from './typography'

jest.mock('@/ui/contactActions/openExternalApp', () => ({ openExternalApp: jest.fn() }))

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

test('a picture is not loaded: that would tell its sender who reads', () => {
  render(<MarkdownText>![plan](https://example.com/seen.png)</MarkdownText>)
  expect(screen.UNSAFE_queryByType(Image)).toBeNull()
  expect(screen.getByRole('link')).toHaveTextContent('plan')
})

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
