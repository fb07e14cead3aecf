import type { Flow } from '@/core/kit/flow'
import { showNoPermissionsScreen, userHasAccessToFeature } from '@/core/users/flow'
import type { PermissionModule } from '@/core/users/permissionModules'

type Worker<Action> = (action: Action) => Flow<unknown>

/**
 * For a screen that comes into view: who may not use the module gets the no-permission screen in its place, and the
 * worker doesn't run. `onAppear(ROUTES.MENU_DEALS_DETAIL, withPermission(PERMISSION_MODULES.DEALS, loadDeal))`
 */
export function withPermission(module: PermissionModule): () => Flow
export function withPermission<Action>(module: PermissionModule, worker: Worker<Action>): (action: Action) => Flow
export function withPermission<Action>(module: PermissionModule, worker?: Worker<Action>) {
  return function* permitted(action: Action): Flow {
    if (!(yield* userHasAccessToFeature(module))) showNoPermissionsScreen()
    else if (worker) yield* worker(action)
  }
}
