/*
 * Turns the values of the company form into a request body, and picks from a company's addresses
 * the country whose identification number applies. Single fields such as fax are passed on
 * together with the stored lists, so that entries the form doesn't show can go back too.
 */
import type { CompanyInput, EveryField } from '@/core/api/fields'
import type { CompanyFormValues } from '@/records/companies/types'
import { findIdentificationCountry, formatAddressValues } from '@/records/kit/addresses'
import { mapEmailAddressesToArray, mapPhoneNumbersToArray } from '@/records/kit/communication'
import { customFieldsBody } from '@/records/kit/customFields'
import type { AddressEntry } from '@/records/types/common'

/** The values of the company form as the service takes them. */
export function mapCompanyValues(values: CompanyFormValues): EveryField<CompanyInput> {
  // Below, `||` turns an empty string as well as undefined into null, so a cleared website goes
  // out as null. `??` replaces only null and undefined, so a name of '' stays as it is.
  const { phone, fax, primary_email: primary, invoicing_email: invoicing } = values
  return {
    name: values.name ?? '',
    vat_number: values.vat_number || null,
    national_identification_number: values.national_identification_number || null,
    website: values.website || null,
    iban: values.iban || null,
    bic: values.bic || null,
    remarks: values.remarks || '',
    tags: values.tags ?? [],
    responsible_user_id: values.responsible_user?.id ?? null,
    telephones: mapPhoneNumbersToArray({ phone, fax }, values.telephones),
    emails: mapEmailAddressesToArray({ primary, invoicing }, values.emails),
    addresses: formatAddressValues(values.addresses),
    custom_fields: customFieldsBody(values.customFields),
  }
}

/** The country whose identification number a company with these addresses has, or false. */
export const shouldShowNationalIdentificationNumber = (addresses?: readonly AddressEntry[] | null) =>
  findIdentificationCountry(addresses, ['FR', 'ES', 'DK', 'NL'])
