/*
 * Reads areas from the store by country or by id; a missing country or id finds nothing.
 */
import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'

export const selectAreaLevelTwoState = (state: RootState) => state.areaLevelTwo
export const selectAreaLevelTwosById = (state: RootState) => selectAreaLevelTwoState(state).get('byId')
export const selectAreaLevelTwoRequestedCountries = (state: RootState) =>
  selectAreaLevelTwoState(state).get('requestedCountries')

/**
 * Each call makes a selector with its own cache. Keep the selector between reads, or the filter
 * runs anew and gives a new collection.
 */
export const selectAreaLevelTwosByCountryByIdFactory = (country: string | null | undefined) =>
  createSelector([selectAreaLevelTwosById], (byId) =>
    byId.filter((area) => Boolean(country) && area.country === country),
  )

export const areaLevelTwoByIdSelectorFactory = (id: string | null | undefined) => (state: RootState) =>
  id ? selectAreaLevelTwosById(state).get(id) : undefined
