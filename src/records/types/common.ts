/**
 * Record types say what the service sends. A field that the service may leave out is written `?: T | null`:
 * absent and null both mean "none". Ids are text, dates are the service's texts.
 */

/** Names another record by its kind and id. */
export interface Reference<Kind extends string = string> {
  readonly type: Kind
  readonly id: string
}

export interface Identified {
  readonly id: string
}

export type CustomerReference = Reference<'contact' | 'company'>

/** A point in time with its offset: "2020-10-05T11:45:00+00:00". */
export type DateTime = string

/** A day without time or zone: "2020-10-05". */
export type Day = string

export interface Money {
  readonly amount: number
  readonly currency: string
}

export interface Telephone {
  readonly type: 'phone' | 'mobile' | 'fax'
  readonly number: string
}

export interface Email {
  readonly type: 'primary' | 'invoicing'
  readonly email: string
}

export interface Address {
  readonly line_1?: string | null
  readonly postal_code?: string | null
  readonly city?: string | null
  /** Two capital letters; "ZZ" when no country was chosen. */
  readonly country?: string | null
  readonly addressee?: string | null
  /** The address editor writes the empty text for none; `areaIdOf` reads every form. */
  readonly area_level_two?: Reference<'area_level_two'> | '' | null
}

export type AddressType = 'primary' | 'invoicing' | 'delivery' | 'visiting'

export interface AddressEntry {
  readonly type: AddressType
  readonly address: Address
}

/** How long something takes or how far it is, with its unit. */
export interface Quantity<Unit extends string> {
  readonly value: number
  readonly unit: Unit
}
