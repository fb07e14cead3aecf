import type { Action } from 'redux'
import { createListsByOwnerReducer, type ListsByOwner } from '@/core/kit/pagedList'
import { actionCreators, STATUSES } from '@/features/invoices/overview/actions'
import type { InvoicesQuery } from '@/features/invoices/records/actions'
import type { InvoiceStatus } from '@/records/types/invoices'

type Filter = NonNullable<InvoicesQuery['filter']>

/** Whether it asks for anything but its tab. */
export const isFiltered = ({ status: _tab, ...others }: Filter) => Object.values(others).some(Boolean)

/** A tab has two lists, so that all its invoices stay while some are searched for or filtered out. */
export const listKey = (status: InvoiceStatus | undefined, isSearch: boolean) =>
  `${status} ${isSearch ? 'search' : 'overview'}`

const reduceLists = createListsByOwnerReducer(actionCreators.fetchInvoicesOverview, ({ filter = {} }) =>
  listKey(filter.status?.[0], isFiltered(filter)),
)

type Lists = ListsByOwner<readonly string[], InvoicesQuery>

export function invoiceOverviewReducer(state: Lists | undefined, action: Action): Lists {
  const lists = reduceLists(state, action)
  if (action.type !== actionCreators.clearOverviewFilters.type) return lists
  return lists.deleteAll(STATUSES.map((status) => listKey(status, true)))
}
