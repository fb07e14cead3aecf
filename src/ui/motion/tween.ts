import { useEffect, useState } from 'react'
import { Animated, type EasingFunction, Platform, type ViewStyle } from 'react-native'

// For what a finger drives, or what several views follow together. A view that moves by itself uses `glide`.

export const useAnimatedNumber = (first: number) => useState(() => new Animated.Value(first))[0]

/** These numbers are bound to sizes, which the phone's own driver can't move. */
export const timing = (value: Animated.Value, toValue: number, duration: number, delay = 0, easing?: EasingFunction) =>
  Animated.timing(value, { toValue, duration, delay, easing, useNativeDriver: false })

/** `then` doesn't run when another movement takes the number over. */
export const tween = (value: Animated.Value, toValue: number, duration: number, then?: () => void) =>
  timing(value, toValue, duration).start(({ finished }) => finished && then?.())

/** A number that follows its target. */
export function useTween(target: number, duration: number) {
  const value = useAnimatedNumber(target)
  useEffect(() => {
    tween(value, target, duration)
    return () => value.stopAnimation()
  }, [value, target, duration])
  return value
}

/** Keeps a browser from taking a drag for its own scrolling, or for the selecting of text. */
export const dragStyle = (browserKeeps: 'none' | 'pan-y') =>
  (Platform.OS === 'web' ? { touchAction: browserKeeps, userSelect: 'none' } : {}) as ViewStyle
