import type { ReactNode } from 'react'
import { StatusBar, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Spinner } from '@/ui/feedback/Spinner'

interface LoadingViewProps {
  children?: ReactNode
  loading?: boolean
  /** Shows in the status bar that the network is in use, where there is such a sign. */
  activity?: boolean
  style?: StyleProp<ViewStyle>
}

/** A spinner or the children, in a view of the caller's style. The screens' own is in `feedback/`. */
export const LoadingView = ({ children, loading = false, activity = false, style }: LoadingViewProps) => (
  <>
    <StatusBar networkActivityIndicatorVisible={activity} />
    {loading ? (
      <View style={[styles.spinner, style]}>
        <Spinner />
      </View>
    ) : (
      <View style={style}>{children}</View>
    )}
  </>
)

/** The foot of a list that failed to load: the failure itself is told in the list's place. */
export const ErrorLoadingFooter = () => <View />

const styles = StyleSheet.create({
  spinner: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
})
