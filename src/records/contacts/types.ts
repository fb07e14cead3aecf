import type { ContactInput, StoredFields } from '@/core/api/fields'
import type { AddressWithText } from '@/records/kit/addresses'
import type { EmailFields, NumbersByType } from '@/records/kit/communication'
import type { CustomFieldsInForm } from '@/records/kit/customFields'
import type { Identified } from '@/records/types/common'
import type { CompanyLink, StoredContact } from '@/records/types/people'

/**
 * A contact as its detail shows it and its form starts from it. `telephones` and `emails` stay, because the form sends
 * back unchanged those that it does not show.
 */
export type MappedContact = Omit<StoredContact, 'addresses'> &
  NumbersByType &
  EmailFields & {
    readonly addresses: readonly AddressWithText[]
    /** What the contact does and where: "Sales at Peeters". */
    readonly role: string
  }

/** A company that a contact is to be linked to. */
export type CompanyEntry = Identified & Partial<Pick<CompanyLink, 'position' | 'decision_maker'>>

/**
 * What the user has done to a link in the form of a contact or of a company, under the id of the other one: made it,
 * named another function, or removed it. The links that aren't named stay as they are.
 */
export type LinkChange = CompanyEntry & { readonly isRemoved?: boolean }

export interface ContactFormValues
  extends NumbersByType, EmailFields, Omit<StoredFields<StoredContact, ContactInput>, 'birthdate'> {
  readonly birthdate?: Date | null
  readonly customFields?: CustomFieldsInForm
  readonly companies?: StoredContact['companies']
  /** What a save does to the links with those companies. */
  readonly links?: readonly LinkChange[]
}
