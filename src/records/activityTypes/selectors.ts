/*
 * Reads the activity types from the store: an id by its name, the map by id, and the request,
 * arrival, loading and error in the form that reference lists share.
 */
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/records/activityTypes/actions'

const selectIsFetching = (state: RootState) => state.activityTypes.get('isFetching')
export const selectActivityTypesById = (state: RootState) => state.activityTypes.get('byId')
const selectActivityTypesByName = (state: RootState) => state.activityTypes.get('byName')

export const activityTypeIdByNameSelectorFactory = (name: string) => (state: RootState) =>
  selectActivityTypesByName(state).get(name)

/**
 * Arrival is judged by the map's contents, so an empty answer counts as not yet come.
 */
export const activityTypeList: ReferenceList = {
  ask: () => actionCreators.fetchActivityTypes.request(),
  selectHasCome: (state) => !selectActivityTypesById(state).isEmpty(),
  selectIsLoading: selectIsFetching,
  selectError: (state) => state.activityTypes.get('error'),
}
