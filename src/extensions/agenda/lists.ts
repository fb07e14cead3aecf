import { combineReducers } from 'redux'
import { createSelector } from 'reselect'
import { type Flow, put, select } from '@/core/kit/flow'
import {
  askPage,
  emptyList,
  failPage,
  type ListActions,
  type ListRequest,
  type PagedList,
  receivePage,
} from '@/core/kit/pagedList'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { createReducer, on } from '@/core/kit/reducer'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as users } from '@/core/users/actions'
import { getEntityName } from '@/core/users/entityName'
import { selectById as selectUsersById, selectCurrentUserId } from '@/core/users/selectors'

/** An agenda is two paged lists, of what comes and of what is over, under one search term and one colleague. */
export type Side = 'upcoming' | 'past'

/**
 * What the list of an area can be asked for. The overview, the store and the flows pass it on whole. A colleague of null
 * asks for what is assigned to nobody.
 */
export type AgendaRequest = ListRequest<{ readonly user_id?: string | null }>
export type AgendaFilter = NonNullable<AgendaRequest['filter']>

/** Two `listActions<AgendaRequest>(…)`. */
export type AgendaActions = Readonly<Record<Side, ListActions<AgendaRequest>>>

type List = PagedList<readonly string[], AgendaRequest>

export interface AgendaState extends Readonly<Record<Side, List>> {
  /** Of the last request of either side. */
  readonly filter: AgendaFilter
}

const noFilter: AgendaFilter = {}

/** Several families of requests may write the same lists. */
export function createAgendaReducer(...families: readonly AgendaActions[]) {
  const listReducer = (side: Side) =>
    createReducer<List>(
      emptyList,
      ...families.flatMap(({ [side]: { request, success, failure } }) => [
        on(request, (list: List, _asked, action) => askPage(list, action.payload, action)),
        on(success, (list: List, ids, { meta }) => receivePage(list, meta, ids)),
        on(failure, (list: List, error, { meta }) => failPage(list, meta, error)),
      ]),
    )
  const requests = families.flatMap(({ upcoming, past }) => [upcoming.request, past.request])
  return combineReducers({
    filter: createReducer(
      noFilter,
      on(requests, (_filter, _asked, { payload }) => payload?.filter ?? noFilter),
    ),
    upcoming: listReducer('upcoming'),
    past: listReducer('past'),
  })
}

/** Each side has the ids of its pages; an area adds `selectRows` or `selectSections` to it. */
export const agendaSelectors = (selectAgenda: (state: RootState) => AgendaState) => ({
  selectFilter: (state: RootState) => selectAgenda(state).filter,
  upcoming: pagedIdsSelectors((state: RootState) => selectAgenda(state).upcoming),
  past: pagedIdsSelectors((state: RootState) => selectAgenda(state).past),
})

export const selectUserOptions = createSelector([selectUsersById], (byId) =>
  [...byId.values()].map((user) => ({ id: user.id, name: getEntityName(user) })),
)

/** For `onShow`. An overview that is entered without a colleague shows the user's own agenda. */
export function* renewAgenda(
  isEntered: boolean,
  actions: AgendaActions,
  selectFilter: (state: RootState) => AgendaFilter,
): Flow {
  const stored = yield* select(selectFilter)
  const filter = isEntered ? { ...stored, user_id: stored.user_id ?? (yield* select(selectCurrentUserId)) } : stored
  yield* put(users.fetchUsers.request())
  yield* put(actions.upcoming.request({ filter }, { keepsPlace: true }))
  yield* put(actions.past.request({ filter }, { keepsPlace: true }))
}
