import { useEffect, useState } from 'react'
import { Keyboard, Platform } from 'react-native'

/** For what makes room while the user types. */
export function useIsKeyboardUp() {
  const [isUp, setIsUp] = useState(false)
  useEffect(() => {
    // Only iOS tells beforehand, and the room for the keyboard is then made at that moment.
    const moment = Platform.OS === 'ios' ? 'Will' : 'Did'
    const subscriptions = [
      Keyboard.addListener(`keyboard${moment}Show`, () => setIsUp(true)),
      Keyboard.addListener(`keyboard${moment}Hide`, () => setIsUp(false)),
    ]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [])
  return isUp
}
