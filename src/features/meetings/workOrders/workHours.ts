import { secondsToDurationObject } from '@/localisation/durations'
import { translate } from '@/localisation/translate'

/** The total in hours, without left-over seconds. Its plural follows the whole hours. */
export function getFormattedWorkHours(time: readonly { readonly duration: number }[]) {
  const { hours, minutes } = secondsToDurationObject(time.reduce((total, { duration }) => total + duration, 0))
  const duration = Math.round((hours + minutes / 60) * 100) / 100
  return translate('meeting.total_work_order_duration', { count: hours, duration })
}
