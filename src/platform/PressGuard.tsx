import { type ReactNode, useEffect, useRef } from 'react'
import { AccessibilityInfo, type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { beginPress, endPress, isStrayPress, liftPress } from '@/platform/doublePress'

/** Around the whole app. It is asked first about every touch, and keeps the stray half of a double press to itself. */
export function PressGuard({ children }: { children: ReactNode }) {
  // The screen reader of iOS activates a button by touching its middle.
  const hasScreenReader = useRef(false)
  useEffect(() => {
    const note = (isOn: boolean) => void (hasScreenReader.current = isOn)
    AccessibilityInfo.isScreenReaderEnabled().then(note, () => {})
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', note)
    return () => subscription.remove()
  }, [])

  function claim({ target, nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent) {
    if (hasScreenReader.current) return false
    beginPress({ by: 'finger', x: pageX, y: pageY, time: timestamp, target })
    return isStrayPress()
  }

  return (
    <View onStartShouldSetResponderCapture={claim} onTouchEnd={lift} onTouchCancel={endPress} style={styles.fill}>
      {children}
    </View>
  )
}

function lift({ nativeEvent }: GestureResponderEvent) {
  liftPress(nativeEvent.timestamp)
  endPress()
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
})
