/*
 * Builds the same rise and ripple styles as the native module, but as keyframes with CSS strings
 * for the browser. The imported types tie both signatures to the native ones, so callers needn't
 * know the platform.
 */
import { StyleSheet, type ViewStyle } from 'react-native'
import type { riseFrom as nativeRiseFrom, ripple as nativeRipple } from './MotionView'

/** Here every view moves by the browser's own transitions and animations. */
export { View as MotionView } from 'react-native'

export const riseFrom: typeof nativeRiseFrom = (distance, duration) => {
  // CSS lengths need a unit: 20 becomes "20px", while "50%" passes unchanged.
  const start = typeof distance === 'number' ? `${distance}px` : distance
  const rising = {
    animationKeyframes: { from: { transform: `translateY(${start})` }, to: { transform: 'none' } },
    animationDuration: `${duration}ms`,
    animationTimingFunction: 'ease-in-out',
  }
  return StyleSheet.create({ rising: rising as ViewStyle }).rising
}

export const ripple: typeof nativeRipple = (scale, period) => {
  // Shared by the first two keyframes, which is what holds the view still for half the period.
  const small = { opacity: 1, transform: `scale(${scale})` }
  const rippling = {
    animationKeyframes: { '0%': small, '50%': small, '100%': { opacity: 0, transform: 'scale(1)' } },
    animationDuration: `${period}ms`,
    animationIterationCount: 'infinite',
  }
  return StyleSheet.create({ rippling: rippling as ViewStyle }).rippling
}
