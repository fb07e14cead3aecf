import { joinIds, mergeRecordsDeeply, noRecords, type RecordsById } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/areas/actions'
import type { LevelTwoArea } from '@/records/types/account'

export interface AreaLevelTwoState {
  /** The provinces and departments of all countries together. They are no account's own, and outlive a logout. */
  byId: RecordsById<LevelTwoArea>
  /** The countries whose areas have come. */
  requestedCountries: readonly string[]
  errors: unknown
  isLoading: boolean
}

const { request, success, failure } = actionCreators.fetchAreaLevelTwoList

export const areaLevelTwoReducer = createReducer(
  slice<AreaLevelTwoState>({ byId: noRecords(), requestedCountries: [], errors: null, isLoading: false }),
  // No answer follows a request for a country that is there already.
  on(request, (state, { country }) =>
    patch(state, { errors: null, ...(!state.get('requestedCountries').includes(country) && { isLoading: true }) }),
  ),
  on(success, (state, areas) => patch(state, { isLoading: false, byId: mergeRecordsDeeply(state.get('byId'), areas) })),
  on(failure, (state, errors) => patch(state, { isLoading: false, errors })),
  on(actionCreators.setAreaLevelTwoRequestedCountries, (state, country) =>
    patch(state, { requestedCountries: joinIds(state.get('requestedCountries'), [country]) }),
  ),
)
