/*
 * Reads users, the current user and permissions from the newUsers state. The current user is kept
 * there as an id and looked up among the other users, and language, permissions and schedule are
 * taken from that record. Missing records and permissions give shared frozen values, so that
 * repeated reads return the same object.
 */
import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import { pickRecords } from '@/core/kit/pickRecords'
import { sortBy } from '@/core/kit/sortBy'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import type { PermissionModule } from '@/core/users/permissionModules'
import type { CurrentUser } from '@/core/users/types'
import type { StoredUser } from '@/records/types/people'

/** What a selector gives for a record that isn't there: always the same object. */
const noUser: Partial<StoredUser> = Object.freeze({})
/**
 * One list for every fallback: a fresh [] on each call would look like a change to code that
 * compares by reference.
 */
const none: readonly never[] = Object.freeze([])

const selectRoot = (state: RootState) => state.newUsers

export const selectById = (state: RootState) => selectRoot(state).get('byId')
export const selectIsFetching = (state: RootState) => selectRoot(state).get('isFetching')
export const selectErrors = (state: RootState) => selectRoot(state).get('errors')
export const selectCurrentUserId = (state: RootState) => selectRoot(state).get('currentUserId')
export const selectSearchTerm = (state: RootState) => selectRoot(state).get('searchTerm')
const selectSearchResultIds = (state: RootState) => selectRoot(state).get('searchResults')

const selectSearchResults = createListSelector([selectById, selectSearchResultIds], pickRecords)

/**
 * Undefined while there is no id, and also when the id has no record. As nothing is copied,
 * whatever is merged into the record shows here too.
 */
const selectCurrentRecord = (state: RootState) => {
  const id = selectCurrentUserId(state)
  return id === undefined ? undefined : selectById(state).get(id)
}

/** An empty record while there is no current user. */
export const selectCurrentUser = createSelector([selectCurrentRecord], (user): Partial<CurrentUser> =>
  user ? { ...user, languageISO6391: user.language?.slice(0, 2) } : noUser,
)

/**
 * The first two characters of the language: 'nl-BE' gives 'nl'. Without a current user this is
 * undefined, whereas the locale below falls back to 'en'.
 */
export const selectCurrentUserISO6391 = (state: RootState) => selectCurrentUser(state).languageISO6391
export const selectCurrentUserLocale = (state: RootState) => selectCurrentRecord(state)?.language ?? 'en'
export const selectPermissions = (state: RootState) => selectCurrentRecord(state)?.permissions ?? none
export const selectUserInvoicablePreference = (state: RootState) => selectCurrentRecord(state)?.preferences?.invoiceable
export const selectUserWorkingSchedule = (state: RootState) => selectCurrentRecord(state)?.working_schedule

/** By name. While a term is searched only what it found. */
export const selectUsers = createListSelector(
  [selectById, selectSearchTerm, selectSearchResults],
  (byId, searchTerm, results): readonly StoredUser[] =>
    sortBy(searchTerm ? results : [...byId.values()], getEntityName, new Intl.Collator().compare),
)

/** An empty record for a user that isn't known. */
export const userByIdSelectorFactory =
  (id: string | null | undefined) =>
  (state: RootState): Partial<StoredUser> =>
    (id && selectById(state).get(id)) || noUser

/**
 * Keeps the order and number of the ids, with an empty record for an unknown one. Each call makes
 * a new selector, so hold on to it between renders.
 */
export const usersByIdsSelectorFactory = (ids: readonly string[] | null | undefined) =>
  createListSelector([selectById], (byId): readonly Partial<StoredUser>[] =>
    (ids ?? none).map((id) => byId.get(id) ?? noUser),
  )

/**
 * False as long as there is no current user, because the permissions are then the empty list.
 */
export const hasPermissionToModuleSelectorFactory = (module: PermissionModule) => (state: RootState) =>
  selectPermissions(state).includes(module)

/**
 * Counts the departments in the store and doesn't look at the user's record: two give true, one or
 * none false.
 */
export const userHasMultipleDepartments = (state: RootState) => state.departmentModule.get('byId').size > 1
