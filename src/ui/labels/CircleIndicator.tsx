/*
 * Draws a fixed ruby dot: its corner radius of 13 exceeds half of its 10-point side, so the square
 * becomes a circle.
 */
import { StyleSheet, View } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export const CircleIndicator = () => <View style={styles.dot} />

const styles = StyleSheet.create({
  dot: { width: 10, height: 10, marginRight: Metrics.gridSize, borderRadius: 13, backgroundColor: Tints.rubyDark },
})
