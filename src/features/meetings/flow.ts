/*
 * Ties the meeting screens to what has to happen when they come up: showing the overview renews
 * its agenda lists under their stored filter, and opening the detail involves the calendar
 * permission.
 */
import type { Flow } from '@/core/kit/flow'
import { onAppear, onShow } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { withPermission } from '@/core/users/withPermission'
import { renewAgenda } from '@/extensions/agenda/lists'
import { searchMeetings } from '@/features/meetings/overview/actions'
import { meetingLists } from '@/features/meetings/overview/selectors'

export function* watchMeetings(): Flow {
  yield* onShow(ROUTES.MENU_MEETINGS_OVERVIEW, (isEntered) =>
    renewAgenda(isEntered, searchMeetings, meetingLists.selectFilter),
  )
  yield* onAppear(ROUTES.MENU_MEETINGS_DETAIL, withPermission(PERMISSION_MODULES.CALENDAR))
}
