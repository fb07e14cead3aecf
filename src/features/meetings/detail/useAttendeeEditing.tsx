import { useState } from 'react'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators } from '@/records/events/actions'
import type { Attendee } from '@/records/types/calendar'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { useRequest } from '@/ui/kit/useRequest'
import type { MeetingView } from './types'

const without = (all: readonly Attendee[], some: readonly Attendee[]) =>
  all.filter(({ type, id }) => !some.some((other) => other.type === type && other.id === id))

const toReferences = (attendees: readonly Attendee[]) => attendees.map(({ id, type }) => ({ id, type }))

/**
 * The picker has closed by the time its choice is saved, so the detail tells how that goes. A choice that couldn't be
 * saved is kept: "Retry" sends it again, and the picker opens with it. By then the meeting may have other attendees.
 */
export function useAttendeeEditing({ id, attendees }: MeetingView, onSaved: () => void) {
  const [change, setChange] = useState({ from: attendees, to: attendees })
  const removed = without(change.from, change.to)
  const addedTo = (attendees: readonly Attendee[]) => without(without(change.to, change.from), attendees)
  const chosenFrom = (attendees: readonly Attendee[]) => [...without(attendees, removed), ...addedTo(attendees)]
  const { send, isPending, error } = useRequest(actionCreators.handleUpdateCalendarEvent, onSaved)

  function save(from: readonly Attendee[], to: readonly Attendee[]) {
    setChange({ from, to })
    send({ calendarEvent: { id, attendees: toReferences(to) }, before: { attendees: toReferences(from) } })
  }
  const failure = error ? (
    <LoadFailedLine error={error} inGeneral="alert.error" onRetry={() => save(attendees, chosenFrom(attendees))} />
  ) : null
  return {
    isSaving: isPending,
    notice: isPending ? <SpinnerRow /> : failure,
    edit: ({ attendees, creator }: MeetingView) =>
      navigationService.open({
        routeName: ROUTES.MODALS_SELECT_ATTENDEES,
        params: {
          calendarEvent: { attendees: error ? chosenFrom(attendees) : attendees, creator },
          onSave: (choice) => save(attendees, choice),
        },
      }),
  }
}
