import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { Tints } from '@/ui/tokens/tints'

interface IconProps {
  icon: ImageSourcePropType
  /** `false` leaves the picture in its own colours. */
  color?: string | false
}

/** The tinted picture of action buttons and header buttons, at its own size. */
export const Icon = ({ icon, color = Tints.teal }: IconProps) => (
  <View style={styles.container}>
    <Image source={icon} style={color ? { tintColor: color } : null} />
  </View>
)

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
})
