/*
 * The pressable shell of the filled and outlined pill buttons. `reachOut` splits the merged style:
 * the outer area takes layout and touch size, the first child takes fill and border and lies
 * behind the content. A press therefore repaints only that child.
 */
import type { ReactNode } from 'react'
import { Pressable, type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { reachOut } from './reachOut'

/**
 * `style` must be a plain style here, not a function of the pressed state, because `reachOut`
 * flattens it before anything is pressed.
 */
interface PillProps extends Omit<PressableProps, 'style' | 'children'> {
  /** Its fill while it is pressed. */
  pressedColor?: string
  style: StyleProp<ViewStyle>
  children: ReactNode
}

export function Pill({ pressedColor, style, children, ...pressable }: PillProps) {
  // The caller's style comes second and wins. At a least height of 40 the area reaches 2 further
  // above and below.
  const { area, face } = reachOut([pillStyles.pill, style])
  return (
    <Pressable accessibilityRole="button" {...pressable} style={area}>
      {({ pressed }) => (
        <>
          <View style={[face, pressed && pressedColor ? { backgroundColor: pressedColor } : null]} />
          {children}
        </>
      )}
    </Pressable>
  )
}

/** What filled and outlined pill buttons share. Heights are least ones: a larger system text or a second line fits. */
export const pillStyles = StyleSheet.create({
  pill: {
    maxWidth: '100%',
    minHeight: 5 * Metrics.gridSize,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 24,
    paddingVertical: 7,
    borderRadius: 3 * Metrics.gridSize,
  },
  icon: { width: Metrics.iconSize.large, height: Metrics.iconSize.large, marginRight: Metrics.gridSize },
  text: { flexShrink: 1, textAlign: 'center' },
  textAfterIcon: { marginLeft: Metrics.gridSize },
})
