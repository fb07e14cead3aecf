/*
 * Renders an open slider, feeds it a made-up layout event and checks that the reported height
 * reaches the outer window.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Slider } from './Slider'

test('the content is measured outside the box, whose own height would limit it on a phone', () => {
  render(
    <Slider isOpen>
      <Text>rows</Text>
    </Slider>,
  )
  // Only host views have a string as type, so components that merely pass `onLayout` on are
  // skipped.
  const [measured] = screen.root.findAll(({ type, props }) => typeof type === 'string' && props.onLayout)
  expect(measured).toHaveStyle({ position: 'absolute' })
  fireEvent(measured!, 'layout', { nativeEvent: { layout: { height: 120 } } })
  expect(screen.root).toHaveStyle({ height: 120 })
})
