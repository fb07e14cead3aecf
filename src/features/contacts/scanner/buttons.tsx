/*
 * Holds the bottom bar, the light button and the button sizes that the scanner's screens share, so
 * that they look alike.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { SecondaryButtonDark } from '@/ui/buttons/SecondaryButton'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Holds the buttons that stay in reach under a step, side by side. */
export const BottomBar = ({ children }: { children: ReactNode }) => (
  <View style={styles.bar}>
    <View style={styles.buttons}>{children}</View>
  </View>
)

/**
 * The caller's style comes last in the array and so wins over the light background.
 */
export const LightButton = (props: { text: string; onPress: () => void; style?: StyleProp<ViewStyle> }) => (
  <SecondaryButtonDark {...props} style={[styles.light, props.style]} />
)

/**
 * Buttons with inBar divide the row evenly through flex, so one alone fills it. On a tablet,
 * onTablet is added to either size and caps it at 260.
 */
export const pills = StyleSheet.create({
  inBar: { flex: 1, minHeight: 44 },
  wide: { width: '100%', minHeight: 44 },
  onTablet: { maxWidth: 260 },
})

const styles = StyleSheet.create({
  bar: { borderTopWidth: Metrics.lineWidth, borderColor: Tints.neutral, backgroundColor: Tints.neutralLightest },
  buttons: {
    flexDirection: 'row',
    alignSelf: 'center',
    justifyContent: 'center',
    gap: 2 * Metrics.gridSize,
    width: '100%',
    maxWidth: Metrics.tabBarMaxWidth,
    padding: 2 * Metrics.gridSize,
  },
  light: { backgroundColor: Tints.neutralLightest },
})
