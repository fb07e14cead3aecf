import { StyleSheet, type ViewStyle } from 'react-native'
import type { riseFrom as nativeRiseFrom } from './MotionView'

/** Here every view moves by the browser's own transitions and animations. */
export { View as MotionView } from 'react-native'

export const riseFrom: typeof nativeRiseFrom = (distance, duration) => {
  const start = typeof distance === 'number' ? `${distance}px` : distance
  const rising = {
    animationKeyframes: { from: { transform: `translateY(${start})` }, to: { transform: 'none' } },
    animationDuration: `${duration}ms`,
    animationTimingFunction: 'ease-in-out',
  }
  return StyleSheet.create({ rising: rising as ViewStyle }).rising
}
