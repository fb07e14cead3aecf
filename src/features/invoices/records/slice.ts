/*
 * Keeps the fetched invoices by id. A page is merged into what is known, as its rows may lack
 * details that were fetched before, while a single invoice has been checked for those details and
 * replaces its record.
 */
import { mergeRecordsDeeply, noRecords, replaceRecord } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/features/invoices/records/actions'
import type { Invoice } from '@/records/types/invoices'

export const invoiceModuleReducer = createReducer(
  slice({ byId: noRecords<Invoice>() }),
  on(actionCreators.fetchInvoices.success, (state, invoices) =>
    patch(state, { byId: mergeRecordsDeeply(state.get('byId'), invoices) }),
  ),
  on(actionCreators.fetchInvoice.success, (state, invoice) =>
    patch(state, { byId: replaceRecord(state.get('byId'), invoice) }),
  ),
)
