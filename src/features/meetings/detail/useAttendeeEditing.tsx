import { useState } from 'react'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators } from '@/records/events/actions'
import type { Attendee } from '@/records/types/calendar'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { useRequest } from '@/ui/kit/useRequest'
import type { MeetingView } from './types'

/**
 * The picker has closed by the time its choice is saved, so the detail tells how that goes. A choice that couldn't be
 * saved is kept: "Retry" sends it again, and the picker opens with it.
 */
export function useAttendeeEditing({ id, attendees, creator }: MeetingView, onSaved: () => void) {
  const [chosen, setChosen] = useState(attendees)
  const { send, isPending, error } = useRequest(actionCreators.handleUpdateCalendarEvent, onSaved)

  function save(choice: readonly Attendee[]) {
    setChosen(choice)
    send({ calendarEvent: { id, attendees: choice.map((attendee) => ({ id: attendee.id, type: attendee.type })) } })
  }
  const failure = error ? <LoadFailedLine error={error} inGeneral="alert.error" onRetry={() => save(chosen)} /> : null
  return {
    isSaving: isPending,
    notice: isPending ? <SpinnerRow /> : failure,
    edit: () =>
      navigationService.DEPRECATED_navigate({
        routeName: ROUTES.MODALS_SELECT_ATTENDEES,
        params: { calendarEvent: { attendees: error ? chosen : attendees, creator }, onSave: save },
      }),
  }
}
