/** The sections of the company form. The detail names one, and the form opens there. */
export const companyFormSections = {
  CONTACT_INFO: 'contactInfo',
  LINKED_CONTACTS: 'linkedContacts',
  LINKED_ADDRESSES: 'linkedAddresses',
  LINKED_TAGS: 'linkedTags',
  CUSTOM_FIELDS: 'customFields',
  BILLING_INFO: 'billingInfo',
  RESPONSIBLE_USER: 'responsibleUser',
  REMARKS: 'remarks',
} as const

export type CompanyFormSection = (typeof companyFormSections)[keyof typeof companyFormSections]
