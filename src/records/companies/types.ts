import type { CompanyInput, StoredFields } from '@/core/api/fields'
import type { LinkChange } from '@/records/contacts/types'
import type { AddressWithText } from '@/records/kit/addresses'
import type { EmailFields, NumbersByType } from '@/records/kit/communication'
import type { CustomFieldsInForm } from '@/records/kit/customFields'
import type { Identified } from '@/records/types/common'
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

export interface CompanyFormValues extends NumbersByType, EmailFields, StoredFields<StoredCompany, CompanyInput> {
  readonly customFields?: CustomFieldsInForm
  readonly responsible_user?: Identified | null
  readonly links?: readonly LinkChange[]
}
