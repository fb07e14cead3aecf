/*
 * Checks that the toggle and the fade follow their props when these change from outside. Fake
 * timers let the fade run without real waiting.
 */
import { act, render, screen } from '@testing-library/react-native'
import { StyleSheet, Text, type ViewStyle } from 'react-native'
import { Fade } from './Fade'
import { Toggle } from './Toggle'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/**
 * `act` lets React apply the updates that the timers cause before the next check.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

test('the thumb of a toggle follows whoever changes it', () => {
  // Takes the first transform found inside the switch. The track has none, so this is the thumb's.
  const thumbPlace = () => {
    const styles = screen.getByRole('switch').findAll((node) => node.props.style)
    return styles.map(({ props }) => StyleSheet.flatten<ViewStyle>(props.style).transform).find(Boolean)
  }
  render(<Toggle checked={false} accessibilityLabel="Done" />)
  expect(thumbPlace()).toEqual([{ translateX: 2 }])
  screen.rerender(<Toggle checked accessibilityLabel="Done" />)
  // The default size is medium, so the place is 42 - 18 - 4 = 20.
  expect(thumbPlace()).toEqual([{ translateX: 20 }])
})

test('content that is shown again while it fades out stays', () => {
  const onComplete = jest.fn()
  const fade = (visible: boolean) => (
    <Fade visible={visible} onComplete={onComplete}>
      <Text>content</Text>
    </Fade>
  )
  render(fade(true))
  screen.rerender(fade(false))
  // Stops partway through the fade, so the next render brings the content back while it is still
  // leaving.
  wait(100)
  screen.rerender(fade(true))
  wait(1000)
  expect(screen.getByText('content')).toBeTruthy()
  expect(onComplete).toHaveBeenCalledTimes(1)
  screen.rerender(fade(false))
  wait(1000)
  expect(screen.queryByText('content')).toBeNull()
})
