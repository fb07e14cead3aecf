import { findIdentificationCountry } from '@/records/kit/addresses'
import type { AddressEntry } from '@/records/types/common'

/** The country whose identification number a company with these addresses has, or false. */
export const shouldShowNationalIdentificationNumber = (addresses?: readonly AddressEntry[] | null) =>
  findIdentificationCountry(addresses, ['FR', 'ES', 'DK', 'NL'])
