import { Platform, type ViewStyle } from 'react-native'

type Moving = 'height' | 'opacity' | 'transform' | 'backgroundColor' | 'borderColor'
type Milliseconds = { [name in Moving]?: number }

const cssName = (name: string) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)

/**
 * Lets the named styles of a `MotionView` glide to each new value, in so many milliseconds and after a delay if one is
 * given. 0 lets them jump; leaving the name out for a while would make the next movement start from nowhere.
 */
export function glide(durations: Milliseconds, delays: Milliseconds = {}): ViewStyle {
  const names = Object.keys(durations) as Moving[]
  const transition = {
    transitionProperty: Platform.OS === 'web' ? names.map(cssName) : names,
    transitionDuration: names.map((name) => `${durations[name]}ms`),
    transitionDelay: names.map((name) => `${delays[name] ?? 0}ms`),
    transitionTimingFunction: 'ease-in-out',
  }
  return transition as ViewStyle
}
