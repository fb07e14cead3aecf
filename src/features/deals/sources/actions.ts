/*
 * Defines the actions for fetching the deal sources, without an argument and with a collection of
 * sources as result.
 */
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { DealSource } from '@/records/types/deals'

export const actionCreators = {
  fetchDealSources: requestActions<void, Collection<DealSource>>({ domain: 'dealSources', action: 'dealSources-list' }),
}
