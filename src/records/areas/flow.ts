/*
 * Loads the areas of a country once and reports back to whoever asked. The list of requested
 * countries in the store decides whether the service is called, and it outlasts any single
 * request. Other flows can start this for a record's addresses without waiting.
 */
import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { perform } from '@/core/kit/onRequest'
import type { Collection } from '@/core/kit/records'
import type { Asking } from '@/core/kit/requests'
import { selectCurrentUserISO6391 } from '@/core/users/selectors'
import { actionCreators, type FetchAreas } from '@/records/areas/actions'
import { selectAreaLevelTwoRequestedCountries } from '@/records/areas/selectors'
import type { LevelTwoArea } from '@/records/types/account'
import type { AddressEntry } from '@/records/types/common'

type Areas = Collection<LevelTwoArea>

const { fetchAreaLevelTwoList } = actionCreators

export function* watchAreaLevelTwoFlow(): Flow {
  yield* onEvery(fetchAreaLevelTwoList.request, handleFetchAreaLevelTwoList)
}

function* handleFetchAreaLevelTwoList({ payload, meta: asker }: Asking<FetchAreas, Areas>): Flow {
  const isThere = (yield* select(selectAreaLevelTwoRequestedCountries)).includes(payload.country)
  // A country that is already there is answered with an empty list, not with its areas: those must
  // be read from the store.
  const outcome = isThere ? { value: [] } : yield* perform(fetchAreaLevelTwoList, payload, fetchAreas(payload))
  asker?.answer(outcome)
}

function* fetchAreas(request: FetchAreas): Flow<Areas> {
  const { levelTwoAreas = [] } = yield* call(api.levelTwoAreas.list, request, { plugins: { response: [normalize] } })
  // Marked only after the reply, so that a country whose call failed can be asked for again.
  yield* put(actionCreators.setAreaLevelTwoRequestedCountries(request.country))
  return levelTwoAreas
}

/** Asks for the areas of a record's addresses, and doesn't wait for them. */
export function* requestAreasOf(addresses: readonly AddressEntry[] | null | undefined): Flow {
  const language = (yield* select(selectCurrentUserISO6391)) ?? 'en'
  for (const { address } of addresses ?? []) {
    // Addresses without a country are passed over.
    if (address.country) yield* put(fetchAreaLevelTwoList.request({ country: address.country, language }))
  }
}
