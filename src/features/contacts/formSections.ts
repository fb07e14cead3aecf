/** The sections of the contact form. The detail names one, and the form opens there. */
export const contactFormSections = {
  PERSONAL_INFO: 'personalInfo',
  CONTACT_INFO: 'contactInfo',
  LINKED_COMPANIES: 'linkedCompanies',
  LINKED_ADDRESSES: 'linkedAddresses',
  LINKED_TAGS: 'linkedTags',
  FINANCIAL_INFO: 'financialInfo',
  CUSTOM_FIELDS: 'customFields',
  REMARKS: 'remarks',
} as const

export type ContactFormSection = (typeof contactFormSections)[keyof typeof contactFormSections]
