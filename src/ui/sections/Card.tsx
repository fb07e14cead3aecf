/*
 * Draws a bordered white box around its children, passing view props through and letting the
 * caller's style override the look.
 */
import { StyleSheet, View, type ViewProps } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** A white box with a fine, rounded border. */
export const Card = ({ style, ...view }: ViewProps) => <View {...view} style={[cardStyles.card, style]} />

/**
 * `overflow` clips the children, so that their corners do not stick out over the rounded border.
 */
export const cardStyles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    margin: Metrics.gridSize,
    borderWidth: 1,
    borderRadius: Metrics.gridSize,
    borderColor: Tints.neutral,
    backgroundColor: Tints.neutralLightest,
  },
})
