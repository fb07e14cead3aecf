import { api } from '@/core/api/api'
import type { Payload } from '@/core/kit/actions'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery, onLatest } from '@/core/kit/listen'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Collection } from '@/core/kit/records'
import { type Asking, Interrupted, type Outcome } from '@/core/kit/requests'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators, type FetchUsers } from '@/core/users/actions'
import type { PermissionModule } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { setLocale } from '@/localisation/locale'
import type { User } from '@/records/types/people'

export function* watchUsersFlow(): Flow {
  yield* onLatest(actionCreators.fetchCurrentUser.request, handleFetchCurrentUserFlow)
  yield* onEvery(actionCreators.fetchUser.request, tellingOvertaken(handleFetchUserFlow))
  yield* onEvery(actionCreators.fetchUsers.request, tellingOvertaken(handleFetchUsersFlow))
}

/**
 * The outcome of the newest request holds. Older ones are told so, and not cancelled: lists that ask for users by their
 * ids at the same time would otherwise take the names from each other.
 */
function tellingOvertaken<A>(worker: (action: A, isOvertaken: () => boolean) => Flow) {
  let newest = 0
  return (action: A) => {
    const own = (newest += 1)
    return worker(action, () => own !== newest)
  }
}

/** Start-up and login go on without a current user, so this never throws. */
export function* handleFetchCurrentUserFlow(): Flow {
  try {
    const { data } = yield* call(api.users.me, { includes: ['permissions', 'working_schedule'] })
    // First, so that whatever is drawn anew for this record is drawn in its language.
    yield* call(setLocale, data.language ?? 'en')
    yield* put(actionCreators.fetchCurrentUser.success(data))
  } catch (error) {
    yield* put(actionCreators.fetchCurrentUser.failure(error))
  }
}

function* handleFetchUserFlow({ payload }: Payload<{ id: string }>, isOvertaken = () => false): Flow {
  try {
    const { data } = yield* call(api.users.info, payload)
    yield* put(isOvertaken() ? actionCreators.fetchUsers.success([data]) : actionCreators.fetchUser.success(data))
  } catch (error) {
    if (!isOvertaken()) yield* put(actionCreators.fetchUser.failure(error))
  }
}

/** Whoever asked hears how the own request ended, overtaken or not. */
function* handleFetchUsersFlow(
  { payload, meta: asker }: Asking<FetchUsers | void, Collection<User>>,
  isOvertaken = () => false,
): Flow {
  const fields = payload ?? {}
  let outcome: Outcome<Collection<User>> = { error: new Interrupted() }
  try {
    const { data } = yield* call(api.users.list, { ...fields, page: { ...fields.page, size: PAGE_SIZE } })
    yield* put(actionCreators.fetchUsers.success(data, isOvertaken() ? undefined : fields))
    outcome = { value: data }
  } catch (error) {
    if (!isOvertaken()) yield* put(actionCreators.fetchUsers.failure(error))
    outcome = { error }
  } finally {
    asker?.answer(outcome)
  }
}

export const userHasAccessToFeature = (module: PermissionModule): Flow<boolean> =>
  select(hasPermissionToModuleSelectorFactory(module))

/** In place of the current screen. Without texts the screen shows its own. */
export const showNoPermissionsScreen = (title?: string, message?: string): void =>
  navigationService.replace({ routeName: ROUTES.MENU_NO_PERMISSION, params: { title, message } })
