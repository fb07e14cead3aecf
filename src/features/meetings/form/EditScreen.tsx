/*
 * Edits a stored meeting and can start a work order from the form. The record, with its times
 * turned into dates, supplies both the values to begin with and the links that a save builds on.
 * The work order button sits inside the event form, so that it can read the current values and
 * have them saved first.
 */
import { useMemo } from 'react'
import { useSelector } from 'react-redux'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { showWhyNot } from '@/core/toasts/showError'
import { EditEventScreen, useSaveAnd } from '@/extensions/agenda/eventForms'
import { actionCreators } from '@/features/meetings/detail/actions'
import { selectLinksCustomer, selectMeetingFactory } from '@/features/meetings/detail/selectors'
import type { MeetingView } from '@/features/meetings/detail/types'
import { AddWorkOrderButton, startWorkOrder } from '@/features/meetings/workOrders/AddWorkOrderButton'
import { formOf } from '@/forms/formOf'
import { timesOf } from '@/forms/period/period'
import { isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { HidesRefusals } from '@/ui/feedback/Error'
import { useFormRecord } from '@/ui/kit/useFormRecord'
import { MeetingForm } from './MeetingForm'
import { mapMeeting, type MeetingValues, toMeetingValues } from './values'

const { useForm } = formOf<MeetingValues>()

export function EditScreen({ meeting: opened, onDeleteSuccessful }: ScreenProps<typeof ROUTES.MODALS_MEETINGS_EDIT>) {
  const { id } = opened
  // From here on this record is used, not `opened`, which is only what the screen was opened with.
  const meeting = useFormRecord(opened, selectMeetingFactory, actionCreators.fetchMeetingDetail, { id })
  const { title } = meeting
  const linksCustomer = useSelector(selectLinksCustomer)
  // The form works with `Date` objects where the record has ISO texts. The memo keeps the same
  // draft until the record changes.
  const draft = useMemo(
    () => ({ ...meeting, starts_at: isoToDate(meeting.starts_at), ends_at: isoToDate(meeting.ends_at) }),
    [meeting],
  )
  return (
    <HidesRefusals value>
      <EditEventScreen
        id={id}
        title={translate('meeting.edit')}
        stored={toMeetingValues(draft)}
        toBody={(values) => mapMeeting(values, draft, linksCustomer)}
        deletion={{
          text: translate('alert.delete_button.meeting'),
          title: translate('alert.delete_meeting', { title }),
          subTitle: translate('alert.delete_meeting_copy', { title }),
        }}
        onDeleteSuccessful={onDeleteSuccessful}
      >
        <MeetingForm meeting={draft} mayHaveProject={meeting.project === undefined} />
        <WorkOrderFromForm meeting={meeting} />
      </EditEventScreen>
    </HidesRefusals>
  )
}

/**
 * A component of its own, since its hooks have to run below `EditEventScreen`, where the form is.
 */
function WorkOrderFromForm({ meeting }: { meeting: MeetingView }) {
  const form = useForm()
  const saveAnd = useSaveAnd()
  function start() {
    // Read at the press, so these are the values as they are then, and typing doesn't render the
    // button anew.
    const { title, starts_at, ends_at, customer } = form.getState().values
    // Equal times are refused as well: from 10:00 to 10:00 is no meeting.
    if (ends_at <= starts_at) return showWhyNot('validation.enddate_before_startdate')
    // The work order starts from what the user has just entered, not from the stored record. Of
    // the links only the chosen customer goes along.
    const saved = { ...meeting, title, ...timesOf({ starts_at, ends_at }), links: customer ? [customer] : [] }
    saveAnd(() => startWorkOrder(saved))
  }
  return <AddWorkOrderButton links={meeting.links} onPress={start} />
}
