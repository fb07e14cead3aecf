import { useRoute } from '@react-navigation/native'
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { screenWillAppear } from '@/core/navigation/events'
import { dispatch } from '@/core/store'
import { noteViewChange } from '@/platform/doublePress'
import { keepOutOfReach, takeFocus } from '@/platform/focus'
import { ErrorBoundary } from '@/shell/ErrorBoundary'
import { StandIn } from '@/shell/navigators/StandIn'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { type ScreenLoads, ScreenLoadsContext } from '@/ui/kit/screenLoads'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** Around every screen of every stack: its errors stay its own, and while it is hidden the keyboard passes it by. */
export const screenLayout = ({ children }: { children: ReactNode }) => <ScreenLayout>{children}</ScreenLayout>

function ScreenLayout({ children }: { children: ReactNode }) {
  const screen = useRef<View>(null)
  const isInFront = useIsScreenInFront()
  const [loads] = useState<ScreenLoads>(() => new Map())
  useLayoutEffect(() => (isInFront ? noteViewChange() : undefined), [isInFront])
  useEffect(() => (isInFront ? takeFocus : keepOutOfReach)(screen.current), [isInFront])
  return (
    <View ref={screen} style={styles.screen}>
      <ErrorBoundary renderFailure={(retry) => <Failure loads={loads} onRetry={retry} />}>
        <ScreenLoadsContext value={loads}>{children}</ScreenLoadsContext>
      </ErrorBoundary>
    </View>
  )
}

function Failure({ loads, onRetry }: { loads: ScreenLoads; onRetry: () => void }) {
  const { name, params } = useRoute()
  const [isLoading, setIsLoading] = useState(false)
  async function retry() {
    // What couldn't be drawn is mostly in the store: it is fetched anew, or the screen would break on it again.
    setIsLoading(true)
    dispatch(screenWillAppear({ routeName: name, params: params && { ...params } }))
    await Promise.all([...loads.values()].map((load) => load()))
    setIsLoading(false)
    onRetry()
  }
  return (
    <StandIn>
      <LoadingView isLoading={isLoading}>
        <RequestFailed onRetry={() => void retry()} />
      </LoadingView>
    </StandIn>
  )
}

const styles = StyleSheet.create({
  // The focus may rest on the screen itself, which is nothing to press.
  screen: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
})
