import type { Deal } from '@/records/types/deals'

export type QuotationEntry = Deal['quotations'][number]

/** Lays what is known of quotations over a deal's references to them. One that isn't known stays a reference. */
export function mergeQuotations(deal: Deal, known: readonly Partial<QuotationEntry>[] | undefined): Deal {
  if (!known?.length || !deal.quotations?.length) return deal
  const quotations = deal.quotations.map((entry) => ({ ...entry, ...known.find(({ id }) => id === entry.id) }))
  return { ...deal, quotations }
}

/** A bare reference has only its type and its id. */
export const isMerged = (entry: QuotationEntry) => Object.keys(entry).length > 2
