/*
 * Reads the stored invoices by id.
 */
import type { RootState } from '@/core/root/rootState'

export const selectInvoicesById = (state: RootState) => state.invoiceModule.get('byId')

/**
 * Gives undefined for an unknown id.
 */
export const selectInvoiceByIdSelectorFactory = (id: string) => (state: RootState) => selectInvoicesById(state).get(id)
