import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface IconProps {
  source: ImageSourcePropType
  /** `null` leaves the circle unfilled. */
  backgroundColor?: string | null
  /** `null` keeps the picture's own colours. */
  iconTintColor?: string | null
  style?: StyleProp<ViewStyle>
}

/** A round badge with a picture. It takes no presses: what stands around it does. */
export function Icon(props: IconProps) {
  const { source, backgroundColor = Tints.mint, iconTintColor = Tints.neutralLightest, style } = props
  return (
    <View style={[styles.badge, backgroundColor ? { backgroundColor } : null, style]}>
      <Image source={source} style={[styles.picture, iconTintColor ? { tintColor: iconTintColor } : null]} />
    </View>
  )
}

export const IconGreen = (props: IconProps) => <Icon {...props} backgroundColor={Tints.mint} />

export const IconPurple = (props: IconProps) => <Icon {...props} backgroundColor={Tints.violetDark} />

const styles = StyleSheet.create({
  badge: {
    width: 5 * Metrics.gridSize,
    height: 5 * Metrics.gridSize,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: Metrics.iconSize.large, height: Metrics.iconSize.large },
})
