/*
 * Sets up the general agenda overview for meetings, with their texts, rows, empty view and
 * analytics names. `searchMeetings` and `meetingLists` belong together: the first fills the part
 * of the state that the second reads, so a change to one has to suit the other.
 */
import { icons } from '@/common/assets/images'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { AgendaOverview } from '@/extensions/agenda/AgendaOverview'
import { EventRow } from '@/extensions/agenda/rows'
import { translate } from '@/localisation/translate'
import { EmptyViewMeetings } from '@/ui/feedback/emptyViews'
import { searchMeetings } from './actions'
import { meetingLists } from './selectors'

/**
 * Opens the form without params, so it starts from an empty proposal.
 */
const addMeeting = () => navigationService.open({ routeName: ROUTES.MODALS_MEETINGS_ADD })

export const OverviewScreen = () => (
  <AgendaOverview
    type="meeting"
    title={translate('meetings.title')}
    actions={searchMeetings}
    lists={meetingLists}
    renderRow={(event, place) => <EventRow event={event} title={event.title} {...place} />}
    add={{ icon: icons.calendarAdd, label: translate('meetings.add'), onPress: addMeeting }}
    Empty={EmptyViewMeetings}
    events={EVENTS.MEETING}
    sources={{ overview: SOURCES.MEETING.OVERVIEW, empty: SOURCES.MEETING.OVERVIEW_EMPTY }}
  />
)
