import { StyleSheet } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'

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
