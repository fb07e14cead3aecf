import type { ReactNode } from 'react'
import { type StyleProp, TouchableOpacity, View, type ViewStyle } from 'react-native'

interface PressAreaProps {
  children?: ReactNode
  onPress?: (() => void) | null
  /** What a screen reader calls the button, where its texts don't say enough. */
  accessibilityLabel?: string
  style?: StyleProp<ViewStyle>
}

/** A button where a press does something. Elsewhere a plain view, which a screen reader doesn't call disabled. */
export const PressArea = ({ children, onPress, accessibilityLabel, style }: PressAreaProps) =>
  onPress ? (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={() => onPress()}
      style={style}
    >
      {children}
    </TouchableOpacity>
  ) : (
    <View style={style}>{children}</View>
  )
