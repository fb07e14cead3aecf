/*
 * Defines the requests that move, win or lose a deal; each carries the deal's id, and a move the
 * phase too.
 */
import { requestActions } from '@/core/kit/requests'
import type { Identified } from '@/records/types/common'

const domain = 'deals'

export const actionCreators = {
  moveDeal: requestActions<Identified & { readonly phase_id: string }>({ domain, action: 'deals-move' }),
  winDeal: requestActions<Identified>({ domain, action: 'deals-win' }),
  loseDeal: requestActions<Identified>({ domain, action: 'deals-lose' }),
}
