/*
 * Shows a meeting in two tabs, one for its details and one for its attendees. `RecordScreen` is
 * given the event's id, request and selector, and hands the meeting with its load to
 * `MeetingDetail`. There the further loads, the editing of attendees and the deletion are started,
 * and passed down to the tabs. Actions that build on the meeting's data go through `whenRenewed`,
 * which hands them the meeting to work with.
 */
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { AttendeesTab } from '@/extensions/agenda/AttendeesTab'
import { EventStatusLabel } from '@/extensions/agenda/EventStatusLabel'
import { useEventPeople } from '@/extensions/agenda/useEventPeople'
import { actionCreators as reportActions } from '@/features/meetings/reports/actions'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { ContactBar } from '@/ui/contactBar/ContactBar'
import { Detail } from '@/ui/detail/Detail'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import { asOneLoad } from '@/ui/kit/asOneLoad'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { useLoad } from '@/ui/kit/useLoad'
import { type RecordLoad, useRecordLoad } from '@/ui/kit/useRecordLoad'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { actionCreators } from './actions'
import { DetailsTab, startMeetingsWorkOrder } from './DetailsTab'
import { selectLinksCustomer, selectMarksAsDone, selectMeetingFactory } from './selectors'
import type { MeetingView } from './types'
import { useAttendeeEditing } from './useAttendeeEditing'
import { useDeleteMeeting } from './useDeleteMeeting'
import { useMeetingOptions } from './useMeetingOptions'

/**
 * Only the id is taken from the route's event. What is shown comes from the store through
 * `selectMeetingFactory`.
 */
export const DetailScreen = ({ calendarEvent: { id } }: ScreenProps<typeof ROUTES.MENU_MEETINGS_DETAIL>) => (
  <RecordScreen
    id={id}
    permission={PERMISSION_MODULES.CALENDAR}
    actions={actionCreators.fetchMeetingDetail}
    request={{ id }}
    selectorFor={selectMeetingFactory}
  >
    {(meeting, load, whenRenewed) => <MeetingDetail meeting={meeting} load={load} whenRenewed={whenRenewed} />}
  </RecordScreen>
)

interface MeetingDetailProps {
  meeting: MeetingView
  load: RecordLoad
  /**
   * Runs a function with the meeting. It can be given a list of further loads' `renewed` as well,
   * as adding a work order does.
   */
  whenRenewed: WhenRenewed<MeetingView>
}

// Requests are held here and not in the tabs, so that their outcome is heard whichever tab is selected by then.
function MeetingDetail({ meeting, load, whenRenewed }: MeetingDetailProps) {
  const { id, location } = meeting
  const close = useCloseScreen()
  const people = useEventPeople(meeting)
  const listsReports = useFeatureFlag(FEATURE_FLAG_KEYS.LIST_MEETING_REPORTS_AND_DOWNLOAD)
  // Skipped without the flag, so no reports are asked for then. The result goes to the details tab
  // alone and isn't part of the screen's own load.
  const reports = useLoad(reportActions.fetchMeetingReports, { id }, { skip: !listsReports })
  const linksCustomer = useSelector(selectLinksCustomer)
  // The record holds whether the meeting is done, its project and its phase. The first is used
  // under one flag and the others under the other, so either flag is reason enough to ask for it.
  const showsRecord = useSelector(selectMarksAsDone) || linksCustomer
  const record = useRecordLoad(actionCreators.fetchMeetingInfo, { event_id: id }, { of: [id], skip: !showsRecord })
  // Gets the retry of the event's load, as the attendees are part of the event and not of the
  // meeting's record.
  const attendees = useAttendeeEditing(meeting, load.retry)
  const deletion = useDeleteMeeting(whenRenewed, close)

  const options = useMeetingOptions(meeting)
  // The parameter hides the outer `meeting` on purpose: the form opens with the one that
  // `whenRenewed` hands over, not with the one of this render.
  const edit = (meeting: MeetingView) => {
    // A meeting deleted from the form has no detail left to show, so this screen closes too.
    const params = { meeting, onDeleteSuccessful: close }
    navigationService.open({ routeName: ROUTES.MODALS_MEETINGS_EDIT, params })
  }
  // Offered on the attendees tab only, and left out there while a change of the attendees is being
  // saved.
  const editAttendees = {
    icon: isAndroidLook ? icons.userEdit : icons.edit,
    label: translate('general.edit_attendees'),
    onPress: () => whenRenewed(attendees.edit),
  }
  // It takes the meeting's phase along.
  const addWorkOrder = () =>
    whenRenewed(startMeetingsWorkOrder, [load.renewed, ...(linksCustomer ? [record.renewed] : [])])

  // The event and its record count as one load for the screen. The address bar needs a location,
  // and gives way when the meeting's options are on. The notice about attendees stands in both
  // tabs, so that it is seen whichever is selected.
  return (
    <Detail
      load={asOneLoad([load, record])}
      title={meeting.title}
      subtitle={meeting.subHeader}
      status={<EventStatusLabel status={meeting} />}
      bar={!options.areOn && location ? <ContactBar addresses={[{ fullAddress: location, type: 'primary' }]} /> : null}
      edit={{ label: translate('meeting.edit'), onPress: () => whenRenewed(edit) }}
      tabs={[
        {
          id: 'details',
          title: translate('tabs.details'),
          content: (
            <DetailsTab
              meeting={meeting}
              people={people}
              reports={reports}
              deletion={deletion}
              onAddWorkOrder={addWorkOrder}
            >
              {attendees.notice}
              {options.row}
            </DetailsTab>
          ),
        },
        {
          id: 'attendees',
          title: translate('tabs.attendees'),
          content: (
            <AttendeesTab sections={meeting.attendeeSectionsByType} people={people}>
              {attendees.notice}
            </AttendeesTab>
          ),
          action: !attendees.isSaving ? editAttendees : undefined,
        },
      ]}
    />
  )
}
