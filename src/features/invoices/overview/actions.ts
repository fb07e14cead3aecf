import { creator } from '@/core/kit/actions'
import { listActions } from '@/core/kit/pagedList'
import type { InvoicesQuery } from '@/features/invoices/records/actions'
import type { InvoiceStatus } from '@/records/types/invoices'

/** Each has a tab, in this order. */
export const STATUSES: readonly InvoiceStatus[] = ['draft', 'outstanding', 'matched']

export const actionCreators = {
  /** For the tab that the first entry of `filter.status` names. */
  fetchInvoicesOverview: listActions<InvoicesQuery>({ domain: 'invoices', action: 'invoices-overview-list' }),
  clearOverviewFilters: creator('Brevano/Domain/Invoices/Overview/CLEAR_FILTERS'),
}
