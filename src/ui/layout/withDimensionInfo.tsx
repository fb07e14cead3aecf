import type { ComponentType } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'

export interface DimensionInfo {
  /** The window's size, not that of the component's own place. */
  width: number
  height: number
  /** The window is wider than content grows: blocks get round corners and a margin above. */
  hasReachedMaxWidth: boolean
}

export function useDimensionInfo(): DimensionInfo {
  const { width, height } = useWindowDimensions()
  return { width, height, hasReachedMaxWidth: width > Metrics.contentMaxWidth }
}

/**
 * Gives a component the window's dimensions as properties. Its container fills the space unless told otherwise. Where no
 * container is needed, `useDimensionInfo` is enough.
 */
export const withDimensionInfo = <Props extends object>(
  Component: ComponentType<Props & DimensionInfo>,
  { containerStyle = styles.container }: { containerStyle?: StyleProp<ViewStyle> } = {},
) =>
  function WithDimensionInfo(props: Omit<Props, keyof DimensionInfo>) {
    const dimensions = useDimensionInfo()
    return (
      <View style={containerStyle}>
        <Component {...(props as Props)} {...dimensions} />
      </View>
    )
  }

const styles = StyleSheet.create({
  container: { flex: 1 },
})
