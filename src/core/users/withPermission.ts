import type { Flow } from '@/core/kit/flow'
import { showNoPermissionsScreen, userHasAccessToFeature } from '@/core/users/flow'
import type { PermissionModule } from '@/core/users/permissionModules'

/**
 * For a screen that comes into view: who may not use the module gets the no-permission screen in its place, and the
 * worker doesn't run. `onAppear(ROUTES.MENU_DEALS_DETAIL, withPermission(PERMISSION_MODULES.DEALS, loadDeal))`
 */
export const withPermission = <Action>(module: PermissionModule, worker?: (action: Action) => Flow<unknown>) =>
  function* permitted(action: Action): Flow {
    if (!(yield* userHasAccessToFeature(module))) showNoPermissionsScreen()
    else if (worker) yield* worker(action)
  }
