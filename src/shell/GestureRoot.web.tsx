/** Gestures need nothing around them in a browser, and the first screen does without their library. */
export { View as GestureRoot } from 'react-native'
