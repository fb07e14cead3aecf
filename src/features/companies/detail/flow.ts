import { type Flow, put } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { withPermission } from '@/core/users/withPermission'
import { actionCreators as customFields } from '@/extensions/customFields/actions'

export function* watchCompanies(): Flow {
  yield* onAppear(ROUTES.MENU_COMPANIES_DETAIL, fetchCustomFieldDefinitionsFlow)
  yield* onAppear(ROUTES.MENU_COMPANIES_DETAIL, withPermission(PERMISSION_MODULES.COMPANIES))
}

/** They belong to the account, not to a company: no permission is needed. */
const fetchCustomFieldDefinitionsFlow = (): Flow =>
  put(customFields.fetchCustomFieldDefinitionsRequest({ context: 'company' }))
