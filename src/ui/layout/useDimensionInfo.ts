import { useWindowDimensions } from 'react-native'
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
