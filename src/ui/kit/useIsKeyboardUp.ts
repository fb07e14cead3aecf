import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/** For what makes room while the user types. */
export function useIsKeyboardUp() {
  const [isUp, setIsUp] = useState(false)
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setIsUp(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsUp(false)),
    ]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [])
  return isUp
}
