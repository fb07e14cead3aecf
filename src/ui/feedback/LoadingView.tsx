import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Spinner } from './Spinner'

interface LoadingViewProps {
  children?: ReactNode
  isLoading?: boolean
  spinnerColor?: string
  style?: StyleProp<ViewStyle>
}

/** The body of a screen or a tab: a spinner while its data loads or its form is saved, else the children. */
export const LoadingView = ({ children, isLoading = false, spinnerColor, style }: LoadingViewProps) => (
  <View style={[styles.fill, style]}>
    {isLoading ? (
      <View key="spinner" style={[styles.fill, styles.centred]}>
        <Spinner color={spinnerColor} />
      </View>
    ) : (
      <View key="content" style={styles.fill}>
        {children}
      </View>
    )}
  </View>
)

const styles = StyleSheet.create({
  fill: { flex: 1 },
  centred: { alignItems: 'center', justifyContent: 'center' },
})
