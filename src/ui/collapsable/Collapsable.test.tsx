/*
 * Drives a `Collapsable` with made-up layout, content size and scroll events, since the test
 * renderer measures nothing itself, and reads the outcome from the styles. Each test calls `show`
 * first, which sets the sizes that the later numbers build on: 50 for the area, 600 for the list
 * and 5000 for its content.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Collapsable } from './Collapsable'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const endAnimation = () => act(() => jest.advanceTimersByTime(200))
/**
 * `fireEvent` climbs to the nearest parent with a handler, so a layout fired at the search text
 * reaches the view that measures it.
 */
const layOut = (element: Parameters<typeof fireEvent>[0], height: number) =>
  fireEvent(element, 'layout', { nativeEvent: { layout: { height } } })
const scrollEvent = (y: number) =>
  fireEvent(screen.getByTestId('list'), 'scroll', { nativeEvent: { contentOffset: { y } } })
/**
 * Shared by the tests: unless Jest's settings clear mocks, its calls add up, and a test that
 * counts them has to run before the others.
 */
const drawList = jest.fn((scrollProps: object) => <ScrollView testID="list" {...scrollProps} />)
const setContentHeight = (height: number) => fireEvent(screen.getByTestId('list'), 'contentSizeChange', 400, height)

function show() {
  render(
    <Collapsable
      thresholdType="overview"
      renderCollapsableView={() => <Text>search</Text>}
      renderFAB={(style) => <View testID="button" style={style} />}
    >
      {drawList}
    </Collapsable>,
  )
  layOut(screen.getByText('search'), 50)
  layOut(screen.getByTestId('list'), 600)
  setContentHeight(5000)
  endAnimation()
}

/** Height of the area, and how far the button has slid out of sight. */
function places() {
  // `toJSON` gives one node or a list of them; `flat` makes a list of both, and the area is its
  // first.
  const [area] = [screen.toJSON()].flat()
  const button = StyleSheet.flatten(screen.getByTestId('button').props.style)
  return [StyleSheet.flatten(area?.props.style).height, button.transform[0].translateY]
}

const shown = [50, 0]
const hidden = [0, 72]

test('the area and the button go while one scrolls down and come back at the top', () => {
  show()
  expect(places()).toEqual(shown)
  scrollEvent(300)
  endAnimation()
  expect(places()).toEqual(hidden)
  scrollEvent(0)
  endAnimation()
  expect(places()).toEqual(shown)
  // A long list would stutter if it were drawn again each time.
  expect(drawList).toHaveBeenCalledTimes(1)
})

test('reaching the top during the animation counts once it has ended', () => {
  show()
  scrollEvent(300)
  scrollEvent(0)
  // The clock hasn't moved since the scroll down, so the return to the top must not show yet.
  expect(places()).toEqual(hidden)
  endAnimation()
  expect(places()).toEqual(shown)
})

test('a list that has become too short to scroll gets the area back', () => {
  show()
  scrollEvent(300)
  endAnimation()
  // 400 is less than the list's 600: nobody could scroll to the top to call the area back.
  setContentHeight(400)
  endAnimation()
  expect(places()).toEqual(shown)
})

test('a list that just about fills the window without the area does not swing between the two', () => {
  show()
  // 655 in a window of 600 scrolls by 55. Once the area has given up its 50, the window is 650 and
  // only 5 are left, which must not bring the area back.
  setContentHeight(655)
  scrollEvent(55)
  endAnimation()
  layOut(screen.getByTestId('list'), 650)
  endAnimation()
  expect(places()).toEqual(hidden)
})

test('an area that grows is shown whole, and stays hidden when it was', () => {
  show()
  layOut(screen.getByText('search'), 80)
  endAnimation()
  expect(places()).toEqual([80, 0])
  scrollEvent(300)
  endAnimation()
  layOut(screen.getByText('search'), 50)
  endAnimation()
  expect(places()).toEqual(hidden)
})

test('the content is measured outside the folded box, in which a phone would give it a height of 0', () => {
  show()
  scrollEvent(300)
  // Host elements have a string as their type, components don't; the first one with `onLayout` is
  // the measuring view.
  const [measured] = screen.root.findAll(({ type, props }) => typeof type === 'string' && props.onLayout)
  expect(measured).toHaveStyle({ position: 'absolute' })
})
