import type { CompanyInput } from '@/core/api/fields'
import type { CompanyFormValues } from '@/records/companies/types'
import { findIdentificationCountry, formatAddressValues } from '@/records/kit/addresses'
import { mapEmailAddressesToArray, mapPhoneNumbersToArray } from '@/records/kit/communication'
import { customFieldsBody } from '@/records/kit/customFields'
import type { AddressEntry } from '@/records/types/common'

const NOT_COPIED = new Set([
  // Sent in another shape, or by calls of their own.
  ...['mobile', 'phone', 'fax', 'primary_email', 'invoicing_email', 'customFields', 'custom_fields'],
  ...['responsible_user', 'contacts', 'removedContactIds'],
  // Handed out by the service, and not taken back.
  ...['business_type', 'invoicing_preferences', 'language', 'marketing_mails_consent', 'payment_term'],
  ...['preferred_currency', 'type', 'updated_at', 'web_url'],
])

/** The values of the company form as the service takes them. Fields that this app doesn't know go back too. */
export function mapCompanyValues(values: CompanyFormValues): CompanyInput {
  const { phone, fax, primary_email: primary, invoicing_email: invoicing } = values
  const copied = Object.entries<unknown>({ ...values }).filter(([key]) => !NOT_COPIED.has(key))
  return {
    ...Object.fromEntries(copied.map(([key, value]) => [key, value || null])),
    name: values.name ?? '',
    ...customFieldsBody(values.customFields, ['group']),
    telephones: mapPhoneNumbersToArray({ phone, fax }, values.telephones),
    emails: mapEmailAddressesToArray({ primary, invoicing }, values.emails),
    addresses: formatAddressValues(values.addresses),
    remarks: values.remarks || '',
    responsible_user_id: values.responsible_user?.id ?? null,
    iban: values.iban || null,
    bic: values.bic || null,
    vat_number: values.vat_number || null,
    website: values.website || null,
  }
}

/** The country whose identification number a company with these addresses has, or false. */
export const shouldShowNationalIdentificationNumber = (addresses?: readonly AddressEntry[] | null) =>
  findIdentificationCountry(addresses, ['FR', 'ES', 'DK', 'NL'])
