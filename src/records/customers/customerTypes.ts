/** A customer is a contact or a company; some choices also offer "either". */
export const customerTypes = { CONTACT: 'contact', COMPANY: 'company', CUSTOMER: 'customer' } as const

export const addressTypes = {
  PRIMARY: 'primary',
  DELIVERY: 'delivery',
  INVOICING: 'invoicing',
  VISITING: 'visiting',
} as const

/** Where a place comes from: a customer's address, or one that was typed. */
export const locationTypes = { COMPANY: 'company', CONTACT: 'contact', ADDRESS: 'address' } as const

export const isContact = (type: string) => type === customerTypes.CONTACT
export const isCompany = (type: string) => type === customerTypes.COMPANY
