import { useEffect } from 'react'
import { useSelector, useStore } from 'react-redux'
import { selectIsOffline } from '@/core/connection/selectors'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { endSplashScreen } from '@/core/session/actions'
import { selectHasSessionEnded, selectIsSplashScreenShown } from '@/core/session/selectors'
import { dispatch } from '@/core/store'
import { hideSplash } from '@/platform/splash'

function selectCover(state: RootState) {
  if (selectIsOffline(state)) return ROUTES.MODALS_NO_INTERNET
  return selectHasSessionEnded(state) ? ROUTES.MODALS_AUTH_SESSION_ENDED : undefined
}

/**
 * Opens what covers the app while it can't work. The covers close by themselves. Gives what to call when the screens have
 * changed: a save that answers late may close a cover, or open another screen over it.
 */
export function useCover(): () => void {
  const store = useStore<RootState>()
  const isSplashScreenShown = useSelector(selectIsSplashScreenShown)
  const cover = useSelector(selectCover)

  const keepInFront = () => {
    const routeName = selectCover(store.getState())
    // Always on top: going back to one that lies lower would close the form above it.
    if (routeName) navigationService.open({ routeName })
  }
  useEffect(() => {
    if (!cover) return
    if (isSplashScreenShown) {
      // Start-up goes on later; until then the user has to see why it doesn't.
      hideSplash()
      dispatch(endSplashScreen({ shouldAnimate: false }))
    }
    navigationService.open({ routeName: cover })
  }, [cover, isSplashScreenShown])

  return keepInFront
}
