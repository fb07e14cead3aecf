import { api } from '@/core/api/api'
import type { Payload } from '@/core/kit/actions'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery, onLatest } from '@/core/kit/listen'
import { PAGE_SIZE } from '@/core/kit/pages'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators, type FetchUsers } from '@/core/users/actions'
import type { PermissionModule } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'

/**
 * Requests for others run to their end: lists that ask for users by their ids at the same time would otherwise take the
 * names from each other.
 */
export function* watchUsersFlow(): Flow {
  yield* onLatest(actionCreators.fetchCurrentUser.request, handleFetchCurrentUserFlow)
  yield* onEvery(actionCreators.fetchUser.request, handleFetchUserFlow)
  yield* onEvery(actionCreators.fetchUsers.request, handleFetchUsersFlow)
}

/** Start-up and login go on without a current user, so this never throws. */
export function* handleFetchCurrentUserFlow(): Flow {
  try {
    const { data } = yield* call(api.users.me, { includes: ['permissions', 'working_schedule'] })
    yield* put(actionCreators.fetchCurrentUser.success(data))
  } catch (error) {
    yield* put(actionCreators.fetchCurrentUser.failure(error))
  }
}

export function* handleFetchUserFlow({ payload }: Payload<{ id: string }>): Flow {
  try {
    const { data } = yield* call(api.users.info, payload)
    yield* put(actionCreators.fetchUser.success(data))
  } catch (error) {
    yield* put(actionCreators.fetchUser.failure(error))
  }
}

export function* handleFetchUsersFlow({ payload }: Payload<FetchUsers | void>): Flow {
  const fields = payload ?? {}
  try {
    const { data } = yield* call(api.users.list, { ...fields, page: { ...fields.page, size: PAGE_SIZE } })
    yield* put(actionCreators.fetchUsers.success(data, fields))
  } catch (error) {
    yield* put(actionCreators.fetchUsers.failure(error))
  }
}

export const userHasAccessToFeature = (module: PermissionModule): Flow<boolean> =>
  select(hasPermissionToModuleSelectorFactory(module))

/** In place of the current screen. Without texts the screen shows its own. */
export const showNoPermissionsScreen = (title?: string, message?: string): void =>
  navigationService.replace({ routeName: ROUTES.MENU_NO_PERMISSION, params: { title, message } })
