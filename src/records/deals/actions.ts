import type { Page } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import { answerCreator } from '@/core/kit/pagedList'
import type { Collection } from '@/core/kit/records'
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
  /** Gets the id of a new deal. */
  readonly onAddSuccessful?: (id?: string) => void
}

interface DeleteDeal {
  readonly id: string
  readonly onDeleteSuccessful: () => void
}

const triple = (action: string, domain = 'deals') => createRequestActionStrings({ domain, action })

const [dealRequest, dealSuccess, dealFailure] = triple('deals-info')
const [dealsRequest, dealsSuccess, dealsFailure] = triple('deals-list')
const [updateRequest, updateSuccess, updateFailure] = triple('deals-update')
const [deleteRequest, deleteSuccess, deleteFailure] = triple('deals-delete')
const [addRequest, addSuccess, addFailure] = triple('deals-add')
const [, allDealsSuccess] = triple('all-deals-list', 'deals-overview')
const [, myDealsSuccess] = triple('my-deals-list', 'deals-overview')

export const actionCreators = {
  fetchDealRequest: creator<{ id: string }>(dealRequest),
  fetchDealSuccess: creator<Deal>(dealSuccess),
  fetchDealFailure: creator<unknown>(dealFailure),
  fetchDealsRequest: creator<DealsQuery | void>(dealsRequest),
  fetchDealsSuccess: creator<Collection<Deal>>(dealsSuccess),
  fetchDealsFailure: creator<unknown>(dealsFailure),
  updateDealRequest: creator<SaveDeal>(updateRequest),
  updateDealSuccess: creator(updateSuccess),
  updateDealFailure: creator<unknown>(updateFailure),
  deleteDealRequest: creator<DeleteDeal>(deleteRequest),
  /** Takes the id of the deleted deal. */
  deleteDealSuccess: creator<string>(deleteSuccess),
  deleteDealFailure: creator<unknown>(deleteFailure),
  addDealRequest: creator<SaveDeal>(addRequest),
  addDealSuccess: creator(addSuccess),
  addDealFailure: creator<unknown>(addFailure),
}

/** A page of the overview of all deals, and of the user's own, with the request that it answers. */
export const fetchAllDealsSuccess = answerCreator<Collection<Deal>>(allDealsSuccess)
export const fetchMyDealsSuccess = answerCreator<Collection<Deal>>(myDealsSuccess)
