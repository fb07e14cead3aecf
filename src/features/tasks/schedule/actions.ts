import { requestActions } from '@/core/kit/requests'
import type { NewSlot } from '@/records/tasks/actions'
import type { CalendarEvent } from '@/records/types/calendar'

const domain = 'tasks'

export const actionCreators = {
  /** Its `id` is the task's. */
  addSchedule: requestActions<NewSlot>({ domain, action: 'tasks-add-schedule' }),
  editSchedule: requestActions<{ event: Pick<CalendarEvent, 'id' | 'starts_at' | 'ends_at'>; taskId: string }>({
    domain,
    action: 'tasks-edit-schedule',
  }),
  deleteSchedule: requestActions<{ id: string; taskId: string }>({ domain, action: 'tasks-delete-schedule' }),
}
