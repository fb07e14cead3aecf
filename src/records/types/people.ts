/*
 * Describes contacts, companies and users as the service sends them, and the tagged forms in which
 * the stores keep them. A contact points to its companies through links that also hold its
 * position there. Tagging adds the kind to a record, which gives it both the `type` and the `id`
 * of a reference, and lets code that holds a `Customer` tell a contact from a company by `type`.
 */
import type { Address, AddressEntry, DateTime, Day, Email, Identified, Reference, Telephone } from './common'
import type { CustomFieldValue } from './customFields'

export type Gender = 'unknown' | 'male' | 'female'

/** A contact's place in a company. */
export interface CompanyLink {
  readonly company: Reference<'company'>
  readonly position?: string | null
  /**
   * May be absent but not null, unlike `position`, so only a true value says that the contact
   * decides.
   */
  readonly decision_maker?: boolean
}

export interface Contact {
  readonly id: string
  readonly first_name?: string | null
  readonly last_name?: string | null
  readonly gender?: Gender | null
  readonly birthdate?: Day | null
  readonly language?: string | null
  readonly telephones: readonly Telephone[]
  readonly emails: readonly Email[]
  readonly addresses: readonly AddressEntry[]
  readonly companies: readonly CompanyLink[]
  readonly website?: string | null
  readonly iban?: string | null
  readonly bic?: string | null
  readonly national_identification_number?: string | null
  readonly remarks?: string | null
  /**
   * Plain texts here, not the `Tag` objects of the account's own list.
   */
  readonly tags?: readonly string[] | null
  readonly custom_fields?: readonly CustomFieldValue[] | null
  readonly avatar_url?: string | null
  readonly primary_address?: Address | null
  readonly salutation?: string | null
  readonly added_at?: DateTime | null
  readonly updated_at?: DateTime | null
}

/**
 * Bound to one country by `country`. A company carries this whole record rather than a reference
 * to it.
 */
export interface BusinessType {
  readonly id: string
  readonly name: string
  readonly country: string
}

export interface Company {
  readonly id: string
  readonly name: string
  readonly telephones: readonly Telephone[]
  readonly emails: readonly Email[]
  readonly addresses: readonly AddressEntry[]
  /**
   * Required on a company, whereas a contact may come without the list or with null.
   */
  readonly custom_fields: readonly CustomFieldValue[]
  readonly vat_number?: string | null
  readonly national_identification_number?: string | null
  readonly iban?: string | null
  readonly bic?: string | null
  readonly website?: string | null
  readonly language?: string | null
  readonly responsible_user?: Reference<'user'> | null
  readonly business_type?: BusinessType | null
  readonly remarks?: string | null
  readonly tags?: readonly string[] | null
  /** Lists carry this short form beside `addresses`. */
  readonly address?: Pick<Address, 'line_1' | 'postal_code' | 'city'> | null
  readonly primary_address?: Address | null
  readonly sector_name?: string | null
  readonly added_at?: DateTime | null
  readonly updated_at?: DateTime | null
}

export type Weekday = 'sunday' | 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday'

/** Times in minutes after local midnight. */
interface WorkingDay {
  /**
   * Both ends count from midnight: a break from 12:00 to 13:00 has a `start_time` of 720 and an
   * `end_time` of 780.
   */
  readonly lunch_break?: { readonly start_time: number; readonly end_time: number } | null
}

export interface User {
  readonly id: string
  readonly name?: string | null
  readonly first_name: string
  readonly last_name: string
  readonly avatar_url?: string | null
  readonly email?: string | null
  readonly function?: string | null
  readonly language?: string | null
  readonly telephones?: readonly Telephone[] | null
  /**
   * A number, unlike the user's own `id`, which is text, so the two never match under strict
   * comparison.
   */
  readonly account_id?: number | null
  readonly permissions?: readonly string[] | null
  /**
   * Three things can be missing in turn: the whole schedule, a weekday in it, and the lunch break
   * of that day.
   */
  readonly working_schedule?: { readonly [Day in Weekday]?: WorkingDay | null } | null
  readonly preferences?: { readonly invoiceable?: boolean | null } | null
  /**
   * `mobile` and `phone` are bare texts, whereas an entry of `telephones` says for itself what
   * type of number it is.
   */
  readonly mobile?: readonly string[] | null
  readonly phone?: readonly string[] | null
  /**
   * The team's id is a number, so this object doesn't fit `Identified`, which wants text.
   */
  readonly team?: { readonly id: number } | null
}

/** The stores tag these records with their kind, so that a record can stand wherever a reference to it can. */
export type Tagged<R extends Identified, Kind extends string> = R & { readonly type: Kind }
/**
 * The literal `type` is what makes the union below work: testing for 'contact' narrows a
 * `Customer` to the contact's fields.
 */
export type StoredContact = Tagged<Contact, 'contact'>
export type StoredCompany = Tagged<Company, 'company'>
export type StoredUser = Tagged<User, 'user'>
export type Customer = StoredContact | StoredCompany
