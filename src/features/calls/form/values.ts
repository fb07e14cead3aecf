import type { EventBody, EventValues } from '@/extensions/agenda/eventForms'
import { firstUserOf } from '@/features/calls/selectors'
import type { Call } from '@/features/calls/types'
import { addHours, getStartOfMinute, isoToDate } from '@/localisation/dates'
import { findCustomerLink } from '@/records/events/helpers'
import type { CustomerReference, Identified, Reference } from '@/records/types/common'

export interface CallValues extends EventValues {
  title: string
  /** The customer. */
  attendee: CustomerReference | null
  organizer: Identified | null
}

/** What a follow-up takes over from the call before it. */
export interface CallDraft {
  readonly title?: string | null
  /** The first customer and the first colleague among them are taken. */
  readonly attendees?: readonly Reference[]
  readonly starts_at?: Date
  readonly ends_at?: Date
}

export function valuesOfNewCall(draft: CallDraft = {}, userId?: string | null, moment = new Date()): CallValues {
  const now = getStartOfMinute(moment)
  return {
    title: draft.title ?? '',
    starts_at: draft.starts_at ?? now,
    ends_at: draft.ends_at ?? addHours(now, 1),
    attendee: findCustomerLink(draft.attendees) ?? null,
    organizer: firstUserOf(draft.attendees) ?? (userId ? { id: userId } : null),
  }
}

export const valuesOfCall = (call: Call): CallValues => ({
  title: call.description,
  starts_at: isoToDate(call.starts_at),
  ends_at: isoToDate(call.ends_at),
  attendee: findCustomerLink(call.links) ?? null,
  organizer: call.organizer ?? (call.organizer_id ? { id: call.organizer_id } : null),
})

/** The service puts the links in place of all it has, so those that the form doesn't show stay, behind the customer. */
export function mapCall({ title, attendee, organizer }: CallValues, stored?: Pick<Call, 'links'>): EventBody {
  const storedLinks = stored?.links ?? []
  const shown = findCustomerLink(storedLinks)
  const others = storedLinks.filter(
    (link) => link !== shown && !(link.type === attendee?.type && link.id === attendee.id),
  )
  return {
    title,
    description: undefined,
    location: undefined,
    attendee: attendee ?? undefined,
    organizer_id: organizer?.id ?? null,
    links: [...(attendee ? [attendee] : []), ...others].map(({ id, type }) => ({ id, type })),
  }
}
