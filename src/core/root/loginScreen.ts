import type { Flow } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { setStatusBar } from '@/platform/statusBar'

export function* watchLoginScreen(): Flow {
  yield* onAppear(ROUTES.AUTH, setLoginStatusBar)
}

// oxlint-disable-next-line require-yield -- a listener's run is a flow
function* setLoginStatusBar(): Flow {
  setStatusBar({ color: 'rgb(0, 178, 178)', style: 'light' })
}
