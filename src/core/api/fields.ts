import type {
  Address,
  AddressType,
  CustomerReference,
  DateTime,
  Day,
  Email,
  Money,
  Quantity,
  Reference,
  Telephone,
} from '@/records/types/common'
import type { CustomFieldInput } from '@/records/types/customFields'
import type { Gender } from '@/records/types/people'

/** What the calls are sent. In an update, null clears a field and an absent field keeps its value. */

/** On the way from a record to its form and back, a field that is forgotten doesn't compile. One without a value isn't sent. */
export type EveryField<Fields> = { readonly [Name in keyof Required<Fields>]: Fields[Name] }

/** What a form holds as it is stored: only what the service takes. Custom fields have a form of their own. */
export type StoredFields<Stored, Input> = Partial<Pick<Stored, keyof Stored & Exclude<keyof Input, 'custom_fields'>>>

export interface Page {
  readonly size: number
  /** Starts at 1, which is also meant when it is left out. */
  readonly number?: number
}

interface Order<Field extends string> {
  readonly field: Field
  readonly order: 'asc' | 'desc'
}
export type Sort<Field extends string> = Order<Field> | readonly [Order<Field>]

export interface ById {
  readonly id: string
}

export interface AddressInput {
  readonly type: AddressType
  readonly address: Omit<Address, 'area_level_two'> & { readonly area_level_two_id?: string | null }
}

interface PersonInput {
  readonly website?: string | null
  readonly iban?: string | null
  readonly bic?: string | null
  readonly national_identification_number?: string | null
  readonly remarks?: string | null
  readonly tags?: readonly string[]
  readonly telephones?: readonly Telephone[]
  readonly emails?: readonly Email[]
  readonly addresses?: readonly AddressInput[]
  readonly custom_fields?: readonly CustomFieldInput[]
}

export interface ContactInput extends PersonInput {
  readonly first_name?: string | null
  readonly last_name?: string | null
  readonly gender?: Exclude<Gender, 'unknown'> | null
  readonly birthdate?: Day | null
  readonly language?: string
}

export interface CompanyInput extends PersonInput {
  readonly name: string
  readonly vat_number?: string | null
  readonly responsible_user_id?: string | null
}

export interface CompanyLinkInput extends ById {
  readonly company_id: string
  readonly position?: string | null
  readonly decision_maker?: boolean
}

export interface DealInput {
  readonly title: string
  /** Null once the customer has been deleted. */
  readonly lead: { readonly customer: CustomerReference } | null
  readonly estimated_value?: Money | null
  readonly estimated_probability?: number | null
  readonly estimated_closing_date?: Day | null
  readonly responsible_user_id?: string | null
  readonly source_id?: string | null
  readonly custom_fields?: readonly CustomFieldInput[]
}

export interface EventInput {
  readonly title: string
  readonly description?: string | null
  readonly location?: string | null
  readonly starts_at: DateTime
  readonly ends_at: DateTime
  readonly links?: readonly Reference[]
  readonly organizer_id?: string | null
  readonly attendee?: Reference
}

export interface TaskInput {
  readonly title: string
  readonly description?: string | null
  readonly due_on?: Day | null
  readonly work_type_id?: string | null
  readonly estimated_duration?: Quantity<'min'> | null
  readonly assignee?: Reference<'user'> | null
  readonly customer?: CustomerReference | null
  readonly deal_id?: string | null
  readonly milestone_id?: string | null
  readonly custom_fields?: readonly CustomFieldInput[]
}

export interface TimeRecordInput {
  readonly started_at: DateTime
  readonly ended_at?: DateTime
  /** Seconds. The service works out the missing one of `ended_at` and `duration`. */
  readonly duration?: number
  readonly subtract_breaks?: boolean
  readonly work_type_id?: string | null
  readonly description?: string | null
  readonly subject?: Reference | null
  readonly invoiceable?: boolean | null
}

export interface TimerInput {
  readonly description?: string | null
  readonly started_at?: DateTime
  readonly subject?: Reference | null
  readonly work_type_id?: string | null
  readonly invoiceable?: boolean | null
}

export interface WorkOrderTimeInput {
  readonly user_ids: readonly string[]
  readonly started_at: DateTime
  readonly duration: number
  readonly description?: string | null
}

export interface WorkOrderMaterialInput {
  readonly product_id?: string | null
  /** A product of the library may have only a code. */
  readonly name?: string | null
  readonly quantity: number
  readonly unit_price?: Money | null
}

export interface WorkOrderDraft {
  readonly customer: CustomerReference
  /** Made from a meeting, it is the meeting's own text. */
  readonly location?: Address | string | null
  readonly starts_at: DateTime
  readonly event_id?: string
  readonly title?: string | null
  readonly time?: readonly WorkOrderTimeInput[]
  readonly milestone_id?: string | null
}

/** An area that wasn't chosen may be an empty text, like every other part. */
type WorkOrderPlace = Omit<Address, 'area_level_two'> & {
  readonly area_level_two?: Address['area_level_two'] | ''
}

export interface WorkOrderChanges {
  readonly customer?: CustomerReference
  readonly location?: WorkOrderPlace | null
  readonly title?: string
  readonly description?: string | null
  readonly department_id?: string
  readonly document_template_id?: string
  readonly milestone_id?: string | null
  readonly time?: readonly WorkOrderTimeInput[]
  readonly starts_at?: DateTime
  readonly materials?: readonly WorkOrderMaterialInput[]
  readonly custom_fields?: readonly CustomFieldInput[]
  /** The value is sent as typed: text with digits. */
  readonly distance?: { readonly value: string | number; readonly unit: 'km' } | null
}
