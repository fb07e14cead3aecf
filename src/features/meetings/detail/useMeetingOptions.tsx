/*
 * Builds the row of quick options for one meeting: mark as done, navigate and add a report.
 * Settings of the account decide whether there is a row at all, and the meeting and the user's
 * part in it decide which options it holds. Completing is a request with a follow-up: success may
 * open the celebration, failure shows an error.
 */
import { useSelector } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { showError } from '@/core/toasts/showError'
import { selectCurrentUserId } from '@/core/users/selectors'
import { openReportForm } from '@/features/meetings/reports/openReportForm'
import { canReportSelectorFactory } from '@/features/meetings/reports/selectors'
import { translate } from '@/localisation/translate'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { useRequest } from '@/ui/kit/useRequest'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { types } from '@/ui/quickOptions/options'
import { QuickOptions } from '@/ui/quickOptions/QuickOptions'
import { actionCreators } from './actions'
import { selectMarksAsDone } from './selectors'
import type { MeetingView } from './types'

/** The quick options. An account that has none of them gets the contact bar in their place. */
export function useMeetingOptions(meeting: MeetingView) {
  // This `id` is the calendar event's, which is why it goes out as `event_id` below.
  const { id, attendees, location, completed } = meeting
  const marksAsDone = useSelector(selectMarksAsDone)
  const addsReports = useFeatureFlag(FEATURE_FLAG_KEYS.ADD_MEETING_REPORTS)
  const canReport = useSelector(canReportSelectorFactory(id))
  const userId = useSelector(selectCurrentUserId)
  const isInFront = useIsScreenInFront()
  // Not over a form that the user has opened meanwhile.
  const celebrate = () =>
    isInFront && navigationService.open({ routeName: ROUTES.MODALS_MEETINGS_COMPLETED, params: { event_id: id } })
  // While this is pending the option is disabled, so a second press can't send the request twice.
  const complete = useRequest(actionCreators.completeMeetingDetail, celebrate, showError)

  // A location alone doesn't count: with both settings off there is no row, even if the meeting
  // has an address.
  const areOn = marksAsDone || addsReports
  // The type is compared too, since a contact may have the same id as a user.
  const isAttendee = attendees.some((attendee) => attendee.type === 'user' && attendee.id === userId)
  // `false` when the options are off. Otherwise someone who doesn't attend can get the navigate
  // option at most.
  const row = areOn && (
    <QuickOptions>
      {isAttendee && marksAsDone && !completed && (
        <QuickOptions.Option
          type={types.DONE}
          title={translate('meetings.mark_as_done')}
          disabled={complete.isPending}
          onPress={() => complete.send({ event_id: id })}
        />
      )}
      {location ? (
        <QuickOptions.Option
          type={types.NAVIGATE}
          title={translate('meetings.navigate')}
          onPress={() => contactPerson(location, ContactType.Location)}
        />
      ) : null}
      {isAttendee && addsReports && canReport && (
        <QuickOptions.Option
          type={types.ADD}
          title={translate('meeting.meeting_report')}
          onPress={() => openReportForm(id)}
        />
      )}
    </QuickOptions>
  )
  return { areOn, row }
}
