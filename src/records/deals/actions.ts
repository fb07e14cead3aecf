import type { Page } from '@/core/api/fields'
import { listActions, type ListRequest } from '@/core/kit/pagedList'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { DealFormValues } from '@/records/deals/types'
import type { CustomerReference } from '@/records/types/common'
import type { Deal } from '@/records/types/deals'

/** The statuses that have a label. */
export const STATUS = { WON: 'won', LOST: 'lost' } as const
export const DEAL_STATUS_TYPES = { NEW: 'new', OPEN: 'open', ...STATUS } as const
export const QUOTATION_STATUS = { ACCEPTED: 'accepted', PENDING: 'pending' } as const

export interface DealsQuery {
  readonly filter?: { readonly term?: string; readonly customer?: CustomerReference }
  readonly page?: Partial<Page>
}

interface SaveDeal {
  readonly deal: DealFormValues
}

interface UpdateDeal extends SaveDeal {
  readonly id: string
  /** What the form started from. Only what the user has changed is sent. */
  readonly before: DealFormValues
}

const domain = 'deals'

export const actionCreators = {
  fetchDeal: requestActions<{ id: string }, Deal>({ domain, action: 'deals-info' }),
  fetchDeals: requestActions<DealsQuery | void, Collection<Deal>>({ domain, action: 'deals-list' }),
  updateDeal: requestActions<UpdateDeal>({ domain, action: 'deals-update' }),
  /** Its success: takes the id of the deleted deal. */
  deleteDeal: requestActions<{ id: string }, string>({ domain, action: 'deals-delete' }),
  addDeal: requestActions<SaveDeal, { id: string }>({ domain, action: 'deals-add' }),
}

export type DealsOverviewQuery = ListRequest<{ readonly phase_id?: string }>

const overviewList = (action: string) =>
  listActions<DealsOverviewQuery, Collection<Deal>>({ domain: 'deals-overview', action })

/** The overview of all deals, and of the user's own. Their pages bring the deals into the store. */
export const fetchAllDeals = overviewList('all-deals-list')
export const fetchMyDeals = overviewList('my-deals-list')
