import type { CustomerReference, Reference } from '@/records/types/common'

interface Related {
  readonly subject?: Reference | null
  readonly relates_to?: readonly Reference[] | null
}

export const isCustomer = (reference: Reference): reference is CustomerReference =>
  reference.type === 'contact' || reference.type === 'company'

/** The customer for whom time was spent: what the subject belongs to goes before the subject itself. */
export function getRelatedCustomer({ subject, relates_to: relatesTo }: Related): CustomerReference | undefined {
  if (relatesTo?.length) return relatesTo.find(isCustomer)
  return subject && isCustomer(subject) ? subject : undefined
}
