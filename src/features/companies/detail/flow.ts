import { type Flow, put, select } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { withPermission } from '@/core/users/withPermission'
import { actionCreators as customFields } from '@/extensions/customFields/actions'
import { selectIsLoading } from '@/extensions/customFields/selectors'

export function* watchCompanies(): Flow {
  yield* onAppear(ROUTES.MENU_COMPANIES_DETAIL, fetchCustomFieldDefinitionsFlow)
  yield* onAppear(ROUTES.MENU_COMPANIES_DETAIL, withPermission(PERMISSION_MODULES.COMPANIES))
}

/** They belong to the account, not to a company: no permission is needed. Their section may have asked already. */
function* fetchCustomFieldDefinitionsFlow(): Flow {
  if (yield* select(selectIsLoading, 'company')) return
  yield* put(customFields.fetchCustomFieldDefinitionsRequest({ context: 'company' }))
}
