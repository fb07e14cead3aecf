export const CUSTOMER_TYPES = { CONTACT: 'contact', COMPANY: 'company' } as const

/** Some choices also offer "either". */
export const customerTypes = { ...CUSTOMER_TYPES, CUSTOMER: 'customer' } as const

/** The addresses at which a customer can be visited. */
export const ADDRESS_TYPES = { PRIMARY: 'primary', VISITING: 'visiting' } as const

export const addressTypes = {
  PRIMARY: ADDRESS_TYPES.PRIMARY,
  DELIVERY: 'delivery',
  INVOICING: 'invoicing',
  VISITING: ADDRESS_TYPES.VISITING,
} as const

/** Where a place comes from: a customer's address, or one that was typed. */
export const locationTypes = { COMPANY: 'company', CONTACT: 'contact', ADDRESS: 'address' } as const

export const isContact = (type: string) => type === customerTypes.CONTACT
export const isCompany = (type: string) => type === customerTypes.COMPANY
