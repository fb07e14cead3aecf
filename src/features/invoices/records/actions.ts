/*
 * Declares the query for invoices and the actions that carry fetched ones to the store.
 */
import type { ListRequest } from '@/core/kit/pagedList'
import { requestActions } from '@/core/kit/requests'
import type { Invoice, InvoiceStatus } from '@/records/types/invoices'

/**
 * `term` and `page` come with `ListRequest`. The overview puts exactly one status in the array.
 */
export type InvoicesQuery = ListRequest<{ readonly status?: readonly InvoiceStatus[]; readonly department_id?: string }>

/** Only their answers are dispatched: other flows call the steps. */
export const actionCreators = {
  fetchInvoices: requestActions<InvoicesQuery, readonly Invoice[]>({ domain: 'invoices', action: 'invoices-list' }),
  fetchInvoice: requestActions<string, Invoice>({ domain: 'invoice', action: 'invoice-info' }),
}
