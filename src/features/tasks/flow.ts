import type { Flow } from '@/core/kit/flow'
import { onAppear, onShow } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { withPermission } from '@/core/users/withPermission'
import { renewAgenda } from '@/extensions/agenda/lists'
import { searchTasks } from '@/features/tasks/overview/actions'
import { taskLists } from '@/features/tasks/overview/selectors'

export function* watchTasks(): Flow {
  yield* onShow(ROUTES.MENU_TASKS_OVERVIEW, (isEntered) => renewAgenda(isEntered, searchTasks, taskLists.selectFilter))
  // Tasks go with the calendar; "todos" only decides what the history and the time forms offer.
  yield* onAppear(ROUTES.MENU_TASKS_DETAIL, withPermission(PERMISSION_MODULES.CALENDAR))
}
