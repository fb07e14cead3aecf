import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import { areaIdOf } from '@/records/kit/addresses'
import type { LevelTwoArea } from '@/records/types/account'
import type { AddressEntry, AddressType } from '@/records/types/common'

export const selectAreaLevelTwoState = (state: RootState) => state.areaLevelTwo
export const selectAreaLevelTwosById = (state: RootState) => selectAreaLevelTwoState(state).get('byId')
export const selectAreaLevelTwoRequestedCountries = (state: RootState) =>
  selectAreaLevelTwoState(state).get('requestedCountries')

export const selectAreaLevelTwosByCountryByIdFactory = (country: string | null | undefined) =>
  createSelector([selectAreaLevelTwosById], (byId) =>
    byId.filter((area) => Boolean(country) && area.country === country),
  )

export const areaLevelTwoByIdSelectorFactory = (id: string | null | undefined) => (state: RootState) =>
  id ? selectAreaLevelTwosById(state).get(id) : undefined

/** The area of each address that has one, by the address's type. */
export const areaLevelTwoByTypeByIdSelectorFactory = (addresses: readonly AddressEntry[] | null | undefined) =>
  createSelector([selectAreaLevelTwosById], (byId) => {
    const areas: { [Type in AddressType]?: LevelTwoArea } = {}
    for (const { type, address } of addresses ?? []) {
      const id = areaIdOf(address)
      if (id) areas[type] = byId.get(id)
    }
    return areas
  })
