/*
 * Joins the ids in the dashboard's slice with the records of other slices into two lists of rows.
 * Memoised selectors do the joining, and `keepSameItems` then swaps rows that are equal to earlier
 * ones for those earlier objects. Its memory lives at module level, so callers share the last
 * list.
 */
import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import { selectCallsByEventId, selectCallsById } from '@/features/calls/records/selectors'
import { getCurrentLocale } from '@/localisation/locale'
import { selectCompaniesById } from '@/records/companies/selectors'
import { selectContactsById } from '@/records/contacts/selectors'
import { selectById as selectEventsById } from '@/records/events/selectors'
import { selectById as selectTasksById } from '@/records/tasks/selectors'
import {
  byStart,
  type DueItem,
  getExtraEventInfo,
  type ScheduledItem,
  toCallItem,
  toMeetingItem,
  toTaskItem,
} from '@/shell/dashboard/items'
import { keepSameItems } from '@/shell/dashboard/keepSameItems'

const selectRoot = (state: RootState) => state.dashboardModule

export const selectDate = (state: RootState) => selectRoot(state).get('date')
export const selectIsLoading = (state: RootState) => selectRoot(state).get('isLoading')
const selectError = (state: RootState) => selectRoot(state).get('error')
/**
 * Undefined means that the ids have not come, while an empty list is a day without tasks. The same
 * goes for the event ids below.
 */
const selectTaskIds = (state: RootState) => selectRoot(state).get('taskIds')
const selectTaskEventIds = (state: RootState) => selectRoot(state).get('taskEventIds')
const selectCallEventIds = (state: RootState) => selectRoot(state).get('callEventIds')
const selectMeetingEventIds = (state: RootState) => selectRoot(state).get('meetingEventIds')

/** The events and the tasks may fail together; one error is enough to read. */
export const selectFirstError = (state: RootState) => [selectError(state)].flat().find(Boolean)

const selectDueTasks = createSelector([selectTasksById, selectTaskIds], (byId, ids) =>
  ids?.flatMap((id) => {
    // An id without a record in the store gives no row instead of a broken one.
    const task = byId.get(id)
    return task ? [{ ...task, type: 'task' as const, isDone: task.completed }] : []
  }),
)

/**
 * Made once, outside the selector: a new keeper at each call would have no earlier list to compare
 * with.
 */
const keepSameDueItems = keepSameItems<DueItem>()

/** Like the items below, nothing until they have come. */
export function selectDueSectionItems(state: RootState): readonly DueItem[] | undefined {
  // This is worked out again when any task in the store changes, even one of another day. The
  // keeper then gives back the former list if the day's own tasks are equal.
  const items = selectDueTasks(state)
  return items && keepSameDueItems(items)
}

/**
 * Memoised so that the pair stays one object while both maps do. A new object at each reading
 * would make `selectSchedule` start over every time.
 */
const selectCustomers = createSelector([selectContactsById, selectCompaniesById], (contact, company) => ({
  contact,
  company,
}))

const selectCalls = createSelector([selectCallsById, selectCallsByEventId], (byId, byEventId) => ({ byId, byEventId }))

/** What is scheduled, whatever the time is now. */
const selectSchedule = createSelector(
  [
    selectEventsById,
    selectTaskEventIds,
    selectCallEventIds,
    selectMeetingEventIds,
    selectTasksById,
    selectCustomers,
    selectCalls,
    // Calls have a title in the user's language.
    () => getCurrentLocale(),
  ],
  (events, taskEventIds, callEventIds, meetingEventIds, tasks, customers, calls) => {
    // The flow delivers the three kinds of event ids together, so one of them tells for all.
    if (!taskEventIds) return undefined
    const eventsOf = (ids: readonly string[] = []) => ids.flatMap((id) => events.get(id) ?? [])
    return [
      ...eventsOf(taskEventIds).map((event) => toTaskItem(event, tasks)),
      ...eventsOf(callEventIds).map((event) => toCallItem(event, customers, calls)),
      ...eventsOf(meetingEventIds).map(toMeetingItem),
    ].sort(byStart)
  },
)

const keepSameScheduledItems = keepSameItems<ScheduledItem>()

/** What is over and what is under way is worked out at each reading. */
export function selectScheduledSectionItems(state: RootState): readonly ScheduledItem[] | undefined {
  // One moment for the whole list, so that all rows are judged by the same time.
  const now = new Date()
  // The spread makes new objects at each reading; the keeper undoes that until a field differs,
  // such as `isNow` when an event begins.
  const items = selectSchedule(state)?.map((item) => ({ ...item, ...getExtraEventInfo(item, now) }))
  return items && keepSameScheduledItems(items)
}
