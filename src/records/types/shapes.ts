/*
 * Gathers the record types under the names of one vocabulary, as a lookup from name to type that
 * exists only at compile time. Many names stand for a service record as it is; calls, meetings and
 * tasks stand for the form they have while being written. A few names are close to each other but
 * lead to different shapes.
 */
import type { Department, Tag } from './account'
import type { ActivityType, Attendee, CalendarEvent } from './calendar'
import type { AddressEntry, CustomerReference, Email, Identified } from './common'
import type { CustomFieldValue } from './customFields'
import type { Deal, DealPhase, DealPhaseHistoryEntry, DealSource } from './deals'
import type { Invoice } from './invoices'
import type { BusinessType, Company, Contact, Gender, User } from './people'
import type { WorkType } from './tasks'
import type { TimeRecord, Timer } from './time'

/** A calendar activity while it is being written. */
interface Activity extends Identified {
  readonly title?: string
  /**
   * A `Date` object, where the service's own records carry a `DateTime` text, so it needs
   * converting on the way in and out.
   */
  readonly starts_at?: Date
  readonly ends_at?: Date
  readonly description?: string
  readonly attendees?: readonly Attendee[]
  readonly duration?: number
  readonly date?: Date
}

/**
 * Every part is optional, and street and number stand apart, unlike `Address`, which has them in
 * one `line_1`.
 */
type Place = { readonly [Part in 'street' | 'number' | 'zipcode' | 'city' | 'country']?: string }

type NavigatorOperation =
  | 'setOnNavigatorEvent'
  | 'setButtons'
  | 'setStyle'
  | 'push'
  | 'pop'
  | 'showModal'
  | 'dismissModal'
  | 'dismissAllModals'
  | 'popToRoot'
  | 'toggleNavBar'

/** What each name in the vocabulary of records stands for. Views take the types themselves. */
export interface EntityShapes {
  activityType: ActivityType
  address: AddressEntry & { readonly fullAddress?: string }
  attendee: Attendee
  businesstype: BusinessType
  calendarevent: CalendarEvent
  call: Activity
  company: Company
  contact: Contact
  /**
   * Only the kind and id of the customer, without a name or any other detail.
   */
  customer: CustomerReference
  customfield: CustomFieldValue
  deal: Deal
  /**
   * One stretch of a deal's history, with its start and end. The phase with a name is `phase`
   * below.
   */
  dealphase: DealPhaseHistoryEntry
  dealsource: DealSource
  department: Department
  email: Email
  gender: Gender
  invoice: Invoice
  lostreason: Identified & { readonly description?: string }
  meeting: Activity & { readonly location?: string }
  /**
   * Parameters typed as `never` let functions with any parameter list fit here. In return, no
   * ordinary argument can be passed when calling through this type.
   */
  navigator: { readonly [Operation in NavigatorOperation]: (...values: never[]) => unknown }
  phase: DealPhase
  profile: Pick<User, 'account_id'>
  tag: Tag
  tags: readonly string[]
  task: Activity & { readonly location?: Place }
  timer: Timer
  timetracking: TimeRecord
  user: User
  workType: WorkType
}
