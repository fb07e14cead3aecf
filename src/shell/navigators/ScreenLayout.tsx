import { useRoute } from '@react-navigation/native'
import { type ReactNode, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { screenWillAppear } from '@/core/navigation/events'
import { dispatch } from '@/core/store'
import { keepOutOfReach, takeFocus } from '@/platform/focus'
import { ErrorBoundary } from '@/shell/ErrorBoundary'
import { StandIn } from '@/shell/navigators/StandIn'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** Around every screen of every stack: its errors stay its own, and while it is hidden the keyboard passes it by. */
export const screenLayout = ({ children }: { children: ReactNode }) => <ScreenLayout>{children}</ScreenLayout>

function ScreenLayout({ children }: { children: ReactNode }) {
  const screen = useRef<View>(null)
  const isInFront = useIsScreenInFront()
  useEffect(() => (isInFront ? takeFocus : keepOutOfReach)(screen.current), [isInFront])
  return (
    <View ref={screen} style={styles.screen}>
      <ErrorBoundary renderFailure={renderFailure}>{children}</ErrorBoundary>
    </View>
  )
}

const renderFailure = (retry: () => void) => <Failure onRetry={retry} />

function Failure({ onRetry }: { onRetry: () => void }) {
  const { name, params } = useRoute()
  const retry = () => {
    // What couldn't be drawn is mostly in the store: the screen's flows fetch it anew.
    dispatch(screenWillAppear({ routeName: name, params: params && { ...params } }))
    onRetry()
  }
  return (
    <StandIn>
      <RequestFailed onRetry={retry} />
    </StandIn>
  )
}

const styles = StyleSheet.create({
  // The focus may rest on the screen itself, which is nothing to press.
  screen: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
})
