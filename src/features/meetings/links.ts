import { isCompany, isContact } from '@/records/customers/customerTypes'
import type { CustomerReference, Reference } from '@/records/types/common'

export const isCustomerLink = (link: Reference): link is CustomerReference =>
  isContact(link.type) || isCompany(link.type)

/** A meeting may be linked to several customers. The first one is shown. */
export const findCustomerLink = (links: readonly Reference[] = []) => links.find(isCustomerLink)
