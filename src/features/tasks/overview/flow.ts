/*
 * Answers the searches of the task overview. Both sides share one handler, which differs by side
 * in its date bound and its sorting, and returns the ids of the tasks found or the error.
 */
import type { Flow } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Failed } from '@/core/kit/result'
import type { AgendaRequest, Side } from '@/extensions/agenda/lists'
import { searchTasks } from '@/features/tasks/overview/actions'
import { dateToAPIDate, subtractDays } from '@/localisation/dates'
import { handleFetchTaskList } from '@/records/tasks/flow'

export function* watchTasksOverview(): Flow {
  yield* onPageRequest(searchTasks.past, (request) => handleSearchTasks('past', request))
  yield* onPageRequest(searchTasks.upcoming, (request) => handleSearchTasks('upcoming', request))
}

/** Both bounds include their day: what is due today is upcoming. */
function* handleSearchTasks(side: Side, { filter, page }: AgendaRequest): Flow<readonly string[] | Failed> {
  const today = new Date()
  // On 5 October the past ends with the 4th and the upcoming starts with the 5th, so no due date
  // falls on both sides.
  const bound = side === 'past' ? { due_by: dateToAPIDate(subtractDays(today, 1)) } : { due_from: dateToAPIDate(today) }
  // The request's own filter and page are spread last and win over these defaults; without a page
  // number the first is asked for. The past runs from the latest day back, the upcoming from the
  // earliest on.
  const result = yield* handleFetchTaskList({
    filter: { ...bound, ...filter },
    page: { size: PAGE_SIZE, number: 1, ...page },
    sort: [{ field: 'due_on', order: side === 'past' ? 'desc' : 'asc' }],
  })
  return 'error' in result ? result : [...result.tasks.keys()]
}
