/*
 * Puts together the meeting that the detail screens show, from the event, the meeting's record,
 * the linked customer and the attendees. Two feature flags decide how much of the record is let
 * through. The event alone is indispensable: the other parts may come later, and the view is made
 * anew when they do.
 */
import { createSelector } from 'reselect'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { createListSelector } from '@/core/kit/listSelector'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import { selectById as selectUsersById } from '@/core/users/selectors'
import { getDateAndTimeSlot, getEventStatus } from '@/extensions/agenda/eventTimes'
import type { MeetingView } from '@/features/meetings/detail/types'
import { translate } from '@/localisation/translate'
import { selectContactsById } from '@/records/contacts/selectors'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { findCustomerLink, idsOf } from '@/records/events/helpers'
import { selectById as selectEventsById } from '@/records/events/selectors'

export const selectMarksAsDone = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.MARK_MEETINGS_AS_DONE_AND_TRACK_TIME)
export const selectLinksCustomer = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.LINK_CUSTOMER_TO_MEETING)

/** Nothing while the event isn't in the store. */
export function selectMeetingFactory(eventId: string) {
  // Events are looked up by id, and the other selectors below start from this one, so they have to
  // cope with an event that isn't there.
  const selectEvent = (state: RootState) => selectEventsById(state).get(eventId)
  // Takes two steps, as records are stored by the meeting's id: from event to meeting id, and from
  // there to the record. It gives undefined until both are known.
  const selectRecord = ({ meetingDetail }: RootState) => {
    const meetingId = meetingDetail.get('byEventId').get(eventId)
    return meetingId === undefined ? undefined : meetingDetail.get('byId').get(meetingId)
  }
  // The link tells both id and type, and both are needed to find the customer.
  const selectCustomer = (state: RootState) =>
    customerByIdAndTypeSelectorFactory(findCustomerLink(selectEvent(state)?.links))(state)
  // Attendees hold contacts and colleagues together. Each kind is picked from its own records by
  // the ids of its type.
  const selectContacts = createListSelector([selectContactsById, selectEvent], (byId, event) =>
    pickRecords(byId, idsOf(event?.attendees ?? [], 'contact')),
  )
  const selectColleagues = createListSelector([selectUsersById, selectEvent], (byId, event) =>
    pickRecords(byId, idsOf(event?.attendees ?? [], 'user')),
  )

  // The status is spread after the event, so that it wins over fields of the same name. Without
  // the flag for marking as done, `completed` is false whatever the record says. `project` is
  // undefined while there is no record, and null when there is one but it has no project or
  // customers can't be linked. `milestone` is null in all these cases. A section without people is
  // left out: with two contacts and no colleagues, only the contacts remain.
  return createSelector(
    [
      selectEvent,
      selectRecord,
      selectCustomer,
      selectContacts,
      selectColleagues,
      selectMarksAsDone,
      selectLinksCustomer,
    ],
    (event, record, customer, contacts, colleagues, marksAsDone, linksCustomer): MeetingView | undefined =>
      event && {
        ...event,
        ...(marksAsDone ? getEventStatus(event, record?.completed) : { completed: false }),
        attendees: event.attendees ?? [],
        links: event.links ?? [],
        subHeader: getDateAndTimeSlot(event),
        attendeeSectionsByType: [
          { title: translate('general.contacts'), data: contacts },
          { title: translate('general.colleagues'), data: colleagues },
        ].filter(({ data }) => data.length > 0),
        customer: customer ?? null,
        project: record && ((linksCustomer && record.project) || null),
        milestone: (linksCustomer && record?.milestone) || null,
      },
  )
}
