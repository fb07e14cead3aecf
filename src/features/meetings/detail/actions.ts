import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import { requestActions } from '@/core/kit/requests'
import type { Meeting } from '@/records/types/calendar'

const domain = 'calendar-events'

export interface OfEvent {
  readonly event_id: string
}

export const actionCreators = {
  /** Takes the id of the event. Its outcome is the ids of the events that came. */
  fetchMeetingDetail: requestActions<{ id: string }, readonly string[]>({
    domain,
    action: 'calendar-events-meeting-detail',
  }),
  completeMeetingDetail: requestActions<OfEvent>({ domain, action: 'calendar-events-complete-meeting' }),
  /** What only a meeting has: whether it is done, its project and its phase. Asked apart, as an edit needs none of it. */
  fetchMeetingInfo: requestActions<OfEvent, Meeting>({ domain: 'meetings', action: 'meetings-info' }),
  linkMeetingToEvent: creator<{ meetingId: string; eventId: string }>(
    createDomainActionString({ domain: 'meetings', action: 'meetings-link-to-event' }),
  ),
}
