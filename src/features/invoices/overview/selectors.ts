/*
 * Joins the ids of a list with the stored invoices to make the rows of each tab. Every status gets
 * two such lists, one for everything and one for searches, told apart by `listKey`.
 */
import { createListSelector } from '@/core/kit/listSelector'
import { listOf } from '@/core/kit/pagedList'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/features/invoices/overview/actions'
import { listKey } from '@/features/invoices/overview/slice'
import { selectInvoicesById } from '@/features/invoices/records/selectors'
import type { InvoiceStatus } from '@/records/types/invoices'

/**
 * An id without a stored invoice gives no row: of the ids a and b, with only a stored, just a is
 * left.
 */
function createList(status: InvoiceStatus, isSearch: boolean) {
  const list = pagedIdsSelectors((state: RootState) => listOf(state.invoiceOverview, listKey(status, isSearch)))
  // An invoice that has been booked or paid leaves its tab at once, on whatever page it stood.
  const selectRows = createListSelector([list.selectIds, selectInvoicesById], (ids, byId) =>
    ids.flatMap((id) => byId.get(id) ?? []).filter((invoice) => invoice.status === status),
  )
  // Both lists share these actions, as the reducer finds the list from the request's filter.
  return { ...list, actions: actionCreators.fetchInvoicesOverview, selectRows }
}

const createTab = (status: InvoiceStatus) => ({ overview: createList(status, false), search: createList(status, true) })

export const lists = { draft: createTab('draft'), outstanding: createTab('outstanding'), matched: createTab('matched') }
