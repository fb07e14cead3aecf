import type { KeyboardEvent } from 'react'
import { Platform } from 'react-native'

function press(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== ' ' || event.target !== event.currentTarget) return
  event.preventDefault()
  if (!event.repeat) event.currentTarget.click()
}

/**
 * Lets the space bar press a tick box, a switch, a tab or a menu entry. In the browser it would scroll the page: there
 * only buttons know it. To be spread on the pressable part.
 */
export const pressBySpace: object = Platform.OS === 'web' ? { onKeyDownCapture: press } : {}
