import type { ComponentType, RefAttributes } from 'react'
import type { View, ViewProps, ViewStyle } from 'react-native'
import Animated, { css } from 'react-native-reanimated'

/** A view that moves by itself, off the script thread, where `glide` or `riseFrom` is among its styles. */
export const MotionView: ComponentType<ViewProps & RefAttributes<View>> = Animated.View

/** A style that lets a view rise into its place when it appears. It is made once, beside the style sheet. */
export function riseFrom(distance: number | `${number}%`, duration: number): ViewStyle {
  const { rising } = css.create({
    rising: {
      animationName: { from: { transform: [{ translateY: distance }] }, to: { transform: [{ translateY: 0 }] } },
      animationDuration: duration,
      animationTimingFunction: 'ease-in-out',
    },
  })
  return rising as ViewStyle
}

/** A style that makes a view, again and again, wait at a small scale for half the period and then grow while it fades. */
export function ripple(scale: number, period: number): ViewStyle {
  const small = { opacity: 1, transform: [{ scale }] }
  const { rippling } = css.create({
    rippling: {
      animationName: { from: small, '50%': small, to: { opacity: 0, transform: [{ scale: 1 }] } },
      animationDuration: period,
      animationIterationCount: 'infinite',
    },
  })
  return rippling as ViewStyle
}
