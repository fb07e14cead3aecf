/*
 * Registers the permission check for contacts as the handler for when the contact detail route
 * appears; `yield*` runs that listener within this saga.
 */
import type { Flow } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { withPermission } from '@/core/users/withPermission'

export function* watchContacts(): Flow {
  yield* onAppear(ROUTES.MENU_CONTACTS_DETAIL, withPermission(PERMISSION_MODULES.CONTACTS))
}
