/*
 * Checks what avatars show once their picture has failed, by firing the `error` event that a
 * device would send. Rerendering keeps the component's state, so the tests also cover a url that
 * changes after a failure.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Image } from 'react-native'
import { Avatar } from './Avatar'
import { NamedAvatar } from './NamedAvatar'

/**
 * Throws unless exactly one image is drawn, so it also proves that no initials took its place.
 */
const picture = () => screen.UNSAFE_getByType(Image)

// They are a picture too, and not for reading aloud.
const initials = () => screen.queryByText('EP', { includeHiddenElements: true })

test('a photo that can not be loaded makes room for the initials', () => {
  render(<NamedAvatar firstName=" Els " lastName="Peeters" url="https://example.com/gone.png" />)
  expect(initials()).toBeNull()
  fireEvent(picture(), 'error')
  expect(initials()).toBeTruthy()
  expect(screen.queryByText('EP')).toBeNull()
  screen.rerender(<NamedAvatar firstName="Els" lastName="Peeters" url="https://example.com/new.png" />)
  expect(picture().props.source).toEqual({ uri: 'https://example.com/new.png' })
})

test('a company picture that can not be loaded makes room for the stock picture', () => {
  render(<Avatar id="abc" type="company" />)
  // Drawn without a url first, to learn the source of the fallback.
  const stockPicture = picture().props.source
  screen.rerender(<Avatar id="abc" type="company" url="https://example.com/gone.png" />)
  fireEvent(picture(), 'error')
  expect(picture().props.source).toEqual(stockPicture)
})
