import { StyleSheet } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'

const styles = StyleSheet.create({
  centred: { alignSelf: 'center', width: '100%', maxWidth: Metrics.contentMaxWidth },
})

/** For content that stops growing at `Metrics.contentMaxWidth` and then stands in the middle of its place. */
export const { centred } = styles
