import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { AddTimeScreen, EditTimeScreen } from '@/extensions/timeOnSubject/screens'
import { actionCreators } from '@/features/calls/timeTracking/actions'
import { periodBetween } from '@/forms/period/period'
import { isoToDate } from '@/localisation/dates'

/**
 * Starts from the phone call where one was followed, else from the time that was planned. A call that nobody answered
 * starts at no time at all: a quick "Save" must not book the planned hour.
 */
export function TimeTrackingAdd(props: ScreenProps<typeof ROUTES.MODALS_CALLS_TIME_TRACKING_ADD>) {
  const { call, startedAt, endedAt, onAddSuccessful } = props
  return (
    <AddTimeScreen
      actions={actionCreators}
      subject={{ type: 'event', id: call.id }}
      description={call.title}
      period={periodBetween(startedAt ?? isoToDate(call.starts_at), endedAt ?? isoToDate(call.ends_at))}
      onAddSuccessful={onAddSuccessful}
    />
  )
}

export function TimeTrackingEdit({ call, timeTracking }: ScreenProps<typeof ROUTES.MODALS_CALLS_TIME_TRACKING_EDIT>) {
  return (
    <EditTimeScreen actions={actionCreators} subject={{ type: 'event', id: call.id }} timeTracking={timeTracking} />
  )
}
