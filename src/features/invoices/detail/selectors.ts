/*
 * Reads what is going on with one invoice from the state.
 */
import type { RootState } from '@/core/root/rootState'
import { untouched } from '@/features/invoices/detail/slice'

const selectInvoiceDetails = (state: RootState) => state.invoiceDetail

/**
 * The default is one shared object, so repeated reads return the same reference.
 */
export const invoiceDetailSelectorFactory = (id: string) => (state: RootState) =>
  selectInvoiceDetails(state).get(id, untouched)
