/*
 * Draws an empty view, two grid units high, with its colour taken from the shared tints.
 */
import { StyleSheet, View } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** The grey band between two sections. */
export const SectionDivider = () => <View style={styles.band} />

const styles = StyleSheet.create({
  band: { height: 2 * Metrics.gridSize, backgroundColor: Tints.neutralLight },
})
