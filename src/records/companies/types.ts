import type { LinkChange } from '@/records/contacts/types'
import type { AddressWithText } from '@/records/kit/addresses'
import type { EmailFields, NumbersByType } from '@/records/kit/communication'
import type { CustomFieldsInForm } from '@/records/kit/customFields'
import type { AddressEntry, Email, Identified, Telephone } from '@/records/types/common'
import type { CompanyLink, StoredCompany } from '@/records/types/people'

/**
 * A company as its detail shows it and its form starts from it. `telephones` and `emails` stay, because the form sends
 * back unchanged those that it does not show.
 */
export type MappedCompany = Omit<StoredCompany, 'addresses'> &
  NumbersByType &
  EmailFields & { readonly addresses: readonly AddressWithText[] }

/** A contact's link with the company itself, as far as that is loaded. */
export type LinkedCompany = CompanyLink & Identified & Partial<StoredCompany>

/** What the form holds beside the fields of the record. */
export interface CompanyFormValues
  extends NumbersByType, EmailFields, Partial<Omit<StoredCompany, 'addresses' | 'custom_fields' | 'responsible_user'>> {
  readonly addresses?: readonly AddressEntry[]
  readonly telephones?: readonly Telephone[]
  readonly emails?: readonly Email[]
  readonly customFields?: CustomFieldsInForm
  readonly responsible_user?: Identified | null
  readonly links?: readonly LinkChange[]
}
