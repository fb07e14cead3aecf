import { StyleSheet } from 'react-native'
import { Metrics } from './metrics'

/** What blocks add in a window wider than `Metrics.contentMaxWidth`. */
export const BaseStyles = StyleSheet.create({
  borderRadiusStyle: { overflow: 'hidden', borderRadius: Metrics.gridSize / 2 },
  marginTopStyle: { marginTop: 2 * Metrics.gridSize },
})
