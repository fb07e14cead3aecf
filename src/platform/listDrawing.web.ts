import { InteractionManager } from 'react-native'

const MILLISECONDS_AT_A_TIME = 16

/**
 * react-native-web draws a list's further rows in an idle callback without a time limit, which a browser may never give:
 * the list then ends for good in the middle of its rows. With a deadline it takes a timer. This can go when the library
 * gives its callback a limit.
 */
export function keepListsDrawing() {
  InteractionManager.setDeadline(MILLISECONDS_AT_A_TIME)
}
