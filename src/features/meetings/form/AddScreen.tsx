/*
 * Shows the form for a new meeting, starting from what the opening screen proposes. The same
 * proposal is used twice: for the first values, and on saving for the links that the form doesn't
 * show.
 */
import { useSelector } from 'react-redux'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { AddEventScreen } from '@/extensions/agenda/eventForms'
import { selectLinksCustomer } from '@/features/meetings/detail/selectors'
import { translate } from '@/localisation/translate'
import { MeetingForm } from './MeetingForm'
import { mapMeeting, toMeetingValues } from './values'

export function AddScreen({ meeting = {}, ...followUp }: ScreenProps<typeof ROUTES.MODALS_MEETINGS_ADD>) {
  const linksCustomer = useSelector(selectLinksCustomer)
  // A description of null becomes an empty text here, because the default in `toMeetingValues`
  // only replaces undefined.
  return (
    <AddEventScreen
      {...followUp}
      type="meeting"
      title={translate('meetings.add')}
      valuesAt={(now) => toMeetingValues({ ...meeting, description: meeting.description ?? '' }, now)}
      toBody={(values) => mapMeeting(values, meeting, linksCustomer)}
      counted={[EVENTS.MEETING.ADDED, SOURCES.MEETING.FORM]}
    >
      <MeetingForm meeting={meeting} />
    </AddEventScreen>
  )
}
