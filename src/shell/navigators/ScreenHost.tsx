/*
 * Shows a screen whose source may give it at once or as a promise. The state has three forms: a
 * component is drawn, a promise shows the loading view, and nothing at all means that loading
 * failed and offers a retry, which asks the source again.
 */
import { type ComponentType, useEffect, useState } from 'react'
import { translate } from '@/localisation/translate'
import { reportError } from '@/platform/crashReports'
import type { ScreenSource } from '@/shell/navigators/lazy'
import { StandIn } from '@/shell/navigators/StandIn'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { LoadingView } from '@/ui/feedback/LoadingView'

type Source = ScreenSource<ComponentType<object>>

/** Draws a route's screen, with the route's parameters as props. In the browser its code may have to come first. */
export function ScreenHost({ source, params }: { source: Source; params?: object }) {
  // Kept inside an object, because React would call a bare function component given to setState as
  // an updater. The initializer asks the source once, on the first draw.
  const [{ Screen }, setState] = useState<{ Screen?: ReturnType<Source> }>(() => ({ Screen: source() }))
  useEffect(() => {
    if (!(Screen instanceof Promise)) return
    Screen.then(
      (loaded) => setState({ Screen: loaded }),
      (error: unknown) => {
        // The emptied state ends the loading view and brings up the retry.
        reportError(error)
        setState({})
      },
    )
  }, [Screen])

  if (Screen && !(Screen instanceof Promise)) return <Screen {...params} />
  return (
    <StandIn>
      <LoadingView isLoading={Screen !== undefined}>
        <RequestFailed
          message={translate('general.screen_not_loaded')}
          onRetry={() => setState({ Screen: source() })}
        />
      </LoadingView>
    </StandIn>
  )
}
