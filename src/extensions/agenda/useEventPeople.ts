import { actionCreators as users } from '@/core/users/actions'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { idsOf } from '@/records/events/helpers'
import type { CalendarEvent } from '@/records/types/calendar'
import type { DetailLoad } from '@/ui/detail/Detail'
import { useLoad } from '@/ui/kit/useLoad'

export type PeopleLoads = Readonly<Record<'contact' | 'user' | 'company', DetailLoad>>

/**
 * Loads the attendees and the customers of an event. They come in their own time, each kind with its own outcome: who
 * may not read contacts can still work with the event.
 */
export function useEventPeople({ attendees, links }: Pick<CalendarEvent, 'attendees' | 'links'>): PeopleLoads {
  const ofKind = (type: keyof PeopleLoads) => {
    const ids = idsOf([attendees ?? [], links ?? []].flat(), type)
    return [{ filter: { ids } }, { skip: ids.length === 0 }] as const
  }
  return {
    contact: useLoad(contacts.fetchContacts, ...ofKind('contact')),
    user: useLoad(users.fetchUsers, ...ofKind('user')),
    company: useLoad(companies.fetchCompanies, ...ofKind('company')),
  }
}
