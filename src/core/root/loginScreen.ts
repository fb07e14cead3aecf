/*
 * Sets a mint status bar with the light style when the AUTH route appears, through a listener that
 * watchLoginScreen starts.
 */
import type { Flow } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { setStatusBar } from '@/platform/statusBar'
import { Tints } from '@/ui/tokens/tints'

export function* watchLoginScreen(): Flow {
  yield* onAppear(ROUTES.AUTH, setLoginStatusBar)
}

// oxlint-disable-next-line require-yield -- a listener's run is a flow
function* setLoginStatusBar(): Flow {
  setStatusBar({ color: Tints.mint, style: 'light' })
}
