import { useEffect } from 'react'
import { Keyboard } from 'react-native'

/** A sheet has nothing to type in, and takes the keyboard's place. */
export function useKeyboardAway() {
  useEffect(() => {
    // A browser has none to report, and its field must keep the focus until the sheet has noted where that was.
    if (Keyboard.isVisible()) Keyboard.dismiss()
  }, [])
}
