import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** The picture at the start of a search field, over the field's own inset. */
export const Icon = ({ icon, light }: { icon: ImageSourcePropType; light?: boolean }) => (
  <View style={styles.place}>
    <Image source={icon} style={{ tintColor: light ? Tints.neutralDarkest : Tints.tealLight }} />
  </View>
)

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, paddingHorizontal: Metrics.gridSize, pointerEvents: 'none' },
})
