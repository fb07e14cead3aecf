/*
 * Reads the deal sources from the store, and bundles the request for them with the state of their
 * fetch for components that wait for a list.
 */
import { createSelector } from 'reselect'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/features/deals/sources/actions'

const selectById = (state: RootState) => state.dealSources.get('byId')

const selectIsFetching = (state: RootState) => state.dealSources.get('isFetching')

const selectErrors = (state: RootState) => state.dealSources.get('errors')

export const dealSourceByIdSelectorFactory = (id: string | undefined) => (state: RootState) =>
  id === undefined ? undefined : selectById(state).get(id)

/**
 * Memoised, since the spread makes a new array each time: without that, `useSelector` would see a
 * change after every action and render again.
 */
export const selectDealSources = createSelector([selectById], (byId) => [...byId.values()])

export const dealSourceList: ReferenceList = {
  ask: () => actionCreators.fetchDealSources.request(),
  selectHasCome: (state) => state.dealSources.get('hasCome'),
  selectIsLoading: selectIsFetching,
  selectError: selectErrors,
}
