/*
 * Splits one action with mixed records into one action for each kind that it stores. Most kinds
 * reuse the success action of their own fetch, so their reducers treat included records like
 * fetched ones; projects and milestones have store actions instead.
 */
import type { Payload } from '@/core/kit/actions'
import { type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { actionCreators as events } from '@/records/events/actions'
import { type IncludedData, saveIncludedData } from '@/records/included/actions'
import { actionCreators as projects } from '@/records/projects/actions'
import { actionCreators as milestones } from '@/records/projects/milestones/actions'
import { actionCreators as tasks } from '@/records/tasks/actions'

export function* watchDomainHelpersFlow(): Flow {
  yield* onEvery(saveIncludedData, handleSaveIncludedData)
}

/** Hands each kind to its own store. */
function* handleSaveIncludedData({ payload }: Payload<IncludedData | void>): Flow {
  // The action may come without a payload; the empty object then makes every check below fail, and
  // nothing is put.
  const included = payload ?? {}
  if (included.contacts) yield* put(contacts.fetchContacts.success(included.contacts))
  if (included.companies) yield* put(companies.fetchCompanies.success(included.companies))
  if (included.projects) yield* put(projects.storeProjects(included.projects))
  if (included.milestones) yield* put(milestones.storeMilestones(included.milestones))
  if (included.todos) yield* put(tasks.fetchTasks.success(included.todos))
  // No question goes along as meta, so the events reducer removes no slots of a task and only
  // merges.
  if (included.events) yield* put(events.fetchCalendarEvents.success(included.events))
  if (included.users) yield* put(users.fetchUsers.success(included.users))
}
