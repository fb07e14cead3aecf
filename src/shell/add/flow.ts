/*
 * Reports to analytics when the add modal's route appears: `onAppear` is given `trackAdd`, which
 * puts the tracking action with the tab bar as source.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { type Flow, put } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'

export function* watchAdd(): Flow {
  yield* onAppear(ROUTES.MODALS_ADD, trackAdd)
}

function* trackAdd(): Flow {
  yield* put(track(EVENTS.TAB_BAR.OPEN_QUICK_ADD, SOURCES.TAB_BAR))
}
