/** What swipes and drags need around them on a phone. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler'
