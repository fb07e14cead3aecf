import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Deal } from '@/records/types/deals'
import type { Company, Contact, User } from '@/records/types/people'
import type { Milestone, Project } from '@/records/types/projects'
import type { Task } from '@/records/types/tasks'

/** Records that came with a reply for something else, kind by kind. */
export interface IncludedData {
  readonly contacts?: Collection<Contact>
  readonly companies?: Collection<Company>
  readonly projects?: Collection<Project>
  readonly milestones?: Collection<Milestone>
  readonly todos?: Collection<Task>
  readonly events?: Collection<CalendarEvent>
  readonly users?: Collection<User>
  /** Not stored: what lists include of a deal is too little for the screens of deals. */
  readonly deals?: Collection<Deal>
}

export const saveIncludedData = creator<IncludedData | void>(
  createDomainActionString({ domain: 'domain-helpers', action: 'save-included-data' }),
)
