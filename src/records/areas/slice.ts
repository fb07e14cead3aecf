import { joinIds, mergeRecordsDeeply, noRecords, type RecordsById } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/areas/actions'
import type { LevelTwoArea } from '@/records/types/account'

export interface AreaLevelTwoState {
  /** The provinces and departments of all countries together. They are no account's own, and outlive a logout. */
  byId: RecordsById<LevelTwoArea>
  /** The countries whose areas have come. */
  requestedCountries: readonly string[]
  /** Why those of a country couldn't be had, until they are asked for again. */
  errorsByCountry: ReadonlyMap<string, unknown>
}

const { request, success, failure } = actionCreators.fetchAreaLevelTwoList

export const areaLevelTwoReducer = createReducer(
  slice<AreaLevelTwoState>({ byId: noRecords(), requestedCountries: [], errorsByCountry: new Map() }),
  on(request, (state, { country }) =>
    patch(state, { errorsByCountry: new Map([...state.get('errorsByCountry'), [country, undefined]]) }),
  ),
  on(success, (state, areas) => patch(state, { byId: mergeRecordsDeeply(state.get('byId'), areas) })),
  on(failure, (state, error, { meta }) =>
    meta ? patch(state, { errorsByCountry: new Map([...state.get('errorsByCountry'), [meta.country, error]]) }) : state,
  ),
  on(actionCreators.setAreaLevelTwoRequestedCountries, (state, country) =>
    patch(state, { requestedCountries: joinIds(state.get('requestedCountries'), [country]) }),
  ),
)
