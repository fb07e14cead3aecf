/*
 * Tracks the opening of the menu, with the tab bar as its source, by handing trackMenu to onAppear
 * for the menu's home route.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { type Flow, put } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'

export function* watchMenu(): Flow {
  yield* onAppear(ROUTES.MENU_HOME, trackMenu)
}

function* trackMenu(): Flow {
  yield* put(track(EVENTS.TAB_BAR.OPEN_MENU, SOURCES.TAB_BAR))
}
