import { useState, type ReactNode } from 'react'
import { StyleSheet, type LayoutChangeEvent, type ViewStyle } from 'react-native'
import Animated, { interpolate, useAnimatedStyle, useSharedValue, type AnimatedStyle } from 'react-native-reanimated'

import { isAndroidLook } from '@/platform/device'

import { createCollapse, type ScrollProps } from './collapse'

interface CollapsableProps {
  /** How far the content is scrolled back before the area returns. Fixed at the first drawing. */
  thresholdType?: 'overview' | 'detail'
  renderCollapsableView?: () => ReactNode
  /** Draws the floating button inside an `Animated.View` (of react-native-reanimated) that takes the style. */
  renderFAB?: (style: AnimatedStyle<ViewStyle>) => ReactNode
  /** Draws the scrolling content, which takes over the scroll properties. */
  children: (scrollProps: ScrollProps) => ReactNode
}

const showThresholds = isAndroidLook ? { overview: 40, detail: 60 } : { overview: 40, detail: 144 }

/** Takes the floating button, 56 high and 16 above the edge, just out of sight. */
const BUTTON_DISTANCE = 72

/**
 * An area above a list (search bar, contact bar) that gives its room to the list while one scrolls down and comes back
 * on the way up. The floating button moves along.
 */
export function Collapsable(props: CollapsableProps) {
  const { thresholdType = 'detail', renderCollapsableView, renderFAB, children } = props
  const progress = useSharedValue(0)
  const [{ scrollProps, onAreaHeight }] = useState(() => createCollapse(progress, showThresholds[thresholdType]))
  const [height, setHeight] = useState(0)

  const boxStyle = useAnimatedStyle(() =>
    height === 0
      ? { height: 'auto', opacity: 1 }
      : { height: progress.value * height, opacity: interpolate(progress.value, [0, 0.74, 1], [0, 0, 1]) },
  )
  const contentStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: height === 0 ? 0 : (progress.value - 1) * height }],
  }))
  const buttonStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: (1 - progress.value) * BUTTON_DISTANCE }],
  }))

  const measure = (event: LayoutChangeEvent) => {
    const measured = event.nativeEvent.layout.height
    onAreaHeight(measured)
    setHeight(measured)
  }
  return (
    <>
      <Animated.View style={[styles.box, boxStyle]}>
        <Animated.View onLayout={measure} style={[styles.content, contentStyle]}>
          {renderCollapsableView?.()}
        </Animated.View>
      </Animated.View>
      {children(scrollProps)}
      {renderFAB?.(buttonStyle)}
    </>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  content: { flexShrink: 0 },
})
