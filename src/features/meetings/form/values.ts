import type { EventBody, EventValues } from '@/extensions/agenda/eventForms'
import { addHours } from '@/localisation/dates'
import { findCustomerLink } from '@/records/events/helpers'
import { isCustomer } from '@/records/kit/relatedCustomer'
import type { CustomerReference, Identified, Reference } from '@/records/types/common'

/** What a form starts from: a stored meeting, or what the screen that opened it proposes. */
export interface MeetingDraft {
  readonly title?: string
  readonly description?: string | null
  readonly location?: string | null
  readonly starts_at?: Date
  readonly ends_at?: Date
  readonly customer?: CustomerReference | null
  readonly links?: readonly Reference[]
  readonly project?: Identified | null
}

export interface MeetingValues extends EventValues {
  title: string
  description: string | null
  location: string | null
  customer: CustomerReference | null
}

export function toMeetingValues(meeting: MeetingDraft, now = new Date()): MeetingValues {
  const { title = '', description = '', location = null, starts_at = now, ends_at = addHours(now, 1) } = meeting
  // The link is enough: a customer whose record isn't loaded is still the customer.
  const customer = meeting.customer ?? findCustomerLink(meeting.links) ?? null
  return { title, description, location, starts_at, ends_at, customer }
}

/** Links are sent only in an account whose form shows the customer. */
export function mapMeeting(values: MeetingValues, meeting: MeetingDraft, linksCustomer: boolean): EventBody {
  const { title, description, location, customer } = values
  return {
    title,
    description,
    location: location || null,
    links: linksCustomer ? createMappedMeetingLinks(customer, meeting.links) : undefined,
    attendee: undefined,
    organizer_id: undefined,
  }
}

/** As long as the customer is the same, so are all links: also those of further customers, which no field shows. */
function createMappedMeetingLinks(customer: CustomerReference | null, links: readonly Reference[] = []) {
  const former = findCustomerLink(links)
  if (former?.id === customer?.id && former?.type === customer?.type) return links
  const others = links.filter((link) => !isCustomer(link))
  return customer ? [...others, { type: customer.type, id: customer.id }] : others
}
