/*
 * Reads the work-order domain out of the root state, for the screens' flags and for single records
 * by id.
 */
import type { RootState } from '@/core/root/rootState'

const selectDomain = (state: RootState) => state.workOrders.domain

export const selectWorkOrdersById = (state: RootState) => selectDomain(state).get('byId')
export const selectIsPreparingDraft = (state: RootState) => selectDomain(state).get('isPreparingDraft')
export const selectBaseRoute = (state: RootState) => selectDomain(state).get('baseRoute')

/**
 * An empty or missing id gives undefined without a lookup. Each call makes a new selector
 * function.
 */
export const selectWorkOrderByIdSelectorFactory = (id: string | null | undefined) => (state: RootState) =>
  id ? selectWorkOrdersById(state).get(id) : undefined

export const isBeingDeletedSelectorFactory = (id: string) => (state: RootState) =>
  selectDomain(state).get('deletingIds').includes(id)
