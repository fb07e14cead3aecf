import { createContext, use, useMemo } from 'react'
import { Animated, type View } from 'react-native'

/** What the pull sheet tells its cards. */
export interface CardSheet {
  /** The one number that shapes all cards: 0 for flat rows in one outline, 100 for whole cards. */
  readonly contentAnimation: Animated.Value
  readonly isOpen: boolean
  readonly showsBodies: boolean
  /** Opens the sheet, and scrolls to this card. */
  readonly reveal: (card: View | null) => void
}

/** Outside a sheet cards are whole. */
export const AnimationController = createContext<CardSheet>({
  contentAnimation: new Animated.Value(100),
  isOpen: true,
  showsBodies: true,
  reveal: () => {},
})

/** Gives a size or a colour between that of a collapsed card and that of an expanded one. */
export type Between = (...ends: [number, number] | [string, string]) => Animated.AnimatedInterpolation<number>

/** A style that follows the sheet's number. Its frames draw no content again. */
export function useShape<Style>(shape: (between: Between) => Style): Style {
  const { contentAnimation } = use(AnimationController)
  return useMemo(
    () => shape((...outputRange) => contentAnimation.interpolate({ inputRange: [0, 100], outputRange })),
    [contentAnimation, shape],
  )
}
