import type { RootState } from '@/core/root/rootState'

export const selectIsFetching = (state: RootState) => state.activityTypes.get('isFetching')
export const selectActivityTypesById = (state: RootState) => state.activityTypes.get('byId')
export const selectActivityTypesByName = (state: RootState) => state.activityTypes.get('byName')

export const activityTypeNameByIdSelectorFactory = (id: string) => (state: RootState) =>
  selectActivityTypesById(state).get(id)

export const activityTypeIdByNameSelectorFactory = (name: string) => (state: RootState) =>
  selectActivityTypesByName(state).get(name)
