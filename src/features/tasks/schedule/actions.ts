import { requestActions } from '@/core/kit/requests'
import type { NewSlot } from '@/records/tasks/actions'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Identified } from '@/records/types/common'

type Span = Pick<CalendarEvent, 'starts_at' | 'ends_at'>

interface EditSlot {
  readonly event: Identified & Span
  /** What the form started from: a slot that the user hasn't moved stays where it is by now. */
  readonly before: Span
  /** Here and below only named: presses on the task wait for the save. */
  readonly taskId: string
}

const domain = 'tasks'

export const actionCreators = {
  /** Its `id` is the task's. */
  addSchedule: requestActions<NewSlot>({ domain, action: 'tasks-add-schedule' }),
  editSchedule: requestActions<EditSlot>({ domain, action: 'tasks-edit-schedule' }),
  deleteSchedule: requestActions<{ id: string; taskId: string }>({ domain, action: 'tasks-delete-schedule' }),
}
