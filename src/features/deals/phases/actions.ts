/*
 * Defines the actions for fetching the deal phases, without an argument and with the list as
 * result.
 */
import { requestActions } from '@/core/kit/requests'
import type { DealPhase } from '@/records/types/deals'

export const actionCreators = {
  fetchDealPhases: requestActions<void, readonly DealPhase[]>({ domain: 'dealPhases', action: 'dealPhases-list' }),
}
