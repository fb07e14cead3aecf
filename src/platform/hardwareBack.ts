import { BackHandler } from 'react-native'

/**
 * The phone's back button. The handler registered last is asked first; one that answers true has handled the press.
 * Without any such answer the navigator goes back, or the app is left.
 */
export function onHardwareBack(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

export const leaveApp = () => BackHandler.exitApp()
