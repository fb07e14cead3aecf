import type { ReactNode } from 'react'
import { TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native'

interface PressAreaProps {
  children?: ReactNode
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** A button where a press does something. Elsewhere a plain view, which a screen reader doesn't call disabled. */
export const PressArea = ({ children, onPress, style }: PressAreaProps) =>
  onPress ? (
    <TouchableOpacity accessibilityRole="button" onPress={() => onPress()} style={style}>
      {children}
    </TouchableOpacity>
  ) : (
    <View style={style}>{children}</View>
  )
