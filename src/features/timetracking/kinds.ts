import { icons } from '@/common/assets/images'
import type { RootState } from '@/core/root/rootState'
import { selectActivityTypesById } from '@/records/activityTypes/selectors'
import { selectById as selectEventsById } from '@/records/events/selectors'
import type { Reference } from '@/records/types/common'

/** What time was spent on: the subject's type, and for an event that is in the store the name of its activity type. */
export function kindOf(state: RootState, subject: Reference | null | undefined): string | undefined {
  const event = subject?.type === 'event' ? selectEventsById(state).get(subject.id) : undefined
  return event ? selectActivityTypesById(state).get(event.activity_type?.id, 'event') : subject?.type
}

const iconNames: Readonly<Record<string, keyof typeof icons>> = {
  meeting: 'calendar',
  ticket: 'ticket',
  call: 'phone',
  milestone: 'projects',
  todo: 'task',
  contact: 'contacts',
  company: 'building',
}

export function iconOfKind(kind = '') {
  const name = Object.hasOwn(iconNames, kind) ? iconNames[kind] : undefined
  return name && icons[name]
}
