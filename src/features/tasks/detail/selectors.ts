/*
 * Joins a stored task with the records it refers to, its calendar slots and its time records into
 * the one view that its detail reads. The inputs look records up in the root state, and the last
 * step turns dates and durations into text. As the selectors are memoized, a caller should keep
 * what the factory returned for an id and call that again, or the work is done anew.
 */
import { createSelector, createStructuredSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import type { RecordsById } from '@/core/kit/records'
import type { RootState } from '@/core/root/rootState'
import { selectById as selectUsersById } from '@/core/users/selectors'
import { getTimeSlot } from '@/extensions/agenda/eventTimes'
import type { Slot, TaskView, TimeOnTask } from '@/features/tasks/detail/types'
import { getDueDate } from '@/features/tasks/dueDates'
import {
  dateToExtraLongDateStringWithoutYear,
  dateToShortDateString,
  differenceInSeconds,
  getTense,
  isoToDate,
  tenses,
} from '@/localisation/dates'
import { durationObjectToString, secondsToDurationObject } from '@/localisation/durations'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { selectById as selectDealsById } from '@/records/deals/selectors'
import { isSlotOf } from '@/records/events/helpers'
import { selectById as selectEventsById } from '@/records/events/selectors'
import { selectById as selectMilestonesById } from '@/records/projects/milestones/selectors'
import { selectById as selectProjectsById } from '@/records/projects/selectors'
import { taskByIdSelectorFactory } from '@/records/tasks/selectors'
import { timeOnSubjectSelectorFactory } from '@/records/timeRecords/selectors'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Identified } from '@/records/types/common'
import type { Task, WorkType } from '@/records/types/tasks'
import type { TimeRecord } from '@/records/types/time'
import { selectTypes } from '@/records/workTypes/selectors'

/**
 * Takes seconds: 5400 becomes "01:30", and with includeSeconds 59 becomes "00:00:59".
 */
const toDurationText = (seconds: number, includeSeconds = false) =>
  durationObjectToString(secondsToDurationObject(seconds), { includeSeconds })

const toMeta = (starts_at: string, ends_at: string) =>
  `${dateToExtraLongDateStringWithoutYear(isoToDate(starts_at))} • ${getTimeSlot({ starts_at, ends_at })}`

const toSlot = (event: CalendarEvent): Slot => ({
  ...event,
  meta: toMeta(event.starts_at, event.ends_at),
  duration: toDurationText(differenceInSeconds(isoToDate(event.ends_at), isoToDate(event.starts_at))),
})

/**
 * The length comes from the record's own duration, not from its start and end, and a missing one
 * counts as zero.
 */
const toTimeOnTask = (record: TimeRecord): TimeOnTask => ({
  ...record,
  meta: toMeta(record.started_at, record.ended_at),
  durationString: toDurationText(record.duration ?? 0, true),
})

/**
 * Without a readable day both flags are still set, but dueDate and meta stay away.
 */
function describeDueDate(task: Task) {
  const date = getDueDate(task)
  if (!date) return { isToday: false, isPast: false }
  const [dueDate, tense] = [dateToShortDateString(date), getTense(date)]
  const meta = translate('tasks.due', { date: dueDate })
  return { dueDate, meta, isToday: tense === tenses.TODAY, isPast: tense === tenses.PAST }
}

/**
 * An empty list counts as not loaded, and then the task's bare reference stands in. With types a
 * and b loaded, a task of type c gets undefined; with none loaded it gets c's reference.
 */
const findWorkType = ({ work_type }: Task, types: readonly WorkType[]) =>
  types.length > 0 ? types.find(({ id }) => id === work_type?.id) : (work_type ?? undefined)

const lookUp = <R>(byId: RecordsById<R>, reference?: Identified | null) =>
  reference ? byId.get(reference.id) : undefined

/** Nothing while the task isn't in the store. */
export function selectTaskFactory(id: string) {
  const selectTask = taskByIdSelectorFactory(id)
  // Used twice: as a linked record, and to reach the project, which a task knows through its
  // milestone alone. Until the milestone is in the store, the project is undefined too.
  const selectMilestone = (state: RootState) => lookUp(selectMilestonesById(state), selectTask(state)?.milestone)
  const selectLinked = createStructuredSelector({
    assignee: (state: RootState) => lookUp(selectUsersById(state), selectTask(state)?.assignee),
    customer: (state: RootState) => customerByIdAndTypeSelectorFactory(selectTask(state)?.customer)(state),
    deal: (state: RootState) => lookUp(selectDealsById(state), selectTask(state)?.deal),
    milestone: selectMilestone,
    project: (state: RootState) => lookUp(selectProjectsById(state), selectMilestone(state)?.project),
  })
  // Compares instants, not text, since offsets may differ: 12:00-07:00 is 19:00 UTC and comes
  // after 17:00+00:00. The spread makes a new array, so sorting leaves the store as it is.
  const selectSlots = createListSelector([selectEventsById], (byId): readonly CalendarEvent[] =>
    [...byId.values()]
      .filter((event) => isSlotOf(id, event))
      .sort((one, other) => Date.parse(one.starts_at) - Date.parse(other.starts_at)),
  )
  // The due texts are spread after the task and win over fields of the same name. The estimate is
  // in minutes, hence the 60: a value of 90 gives 5400 seconds, "01:30".
  return createSelector(
    [selectTask, selectLinked, selectTypes, selectSlots, timeOnSubjectSelectorFactory({ type: 'todo', id })],
    (task, linked, workTypes, slots, timeRecords): TaskView | undefined =>
      task && {
        ...task,
        ...describeDueDate(task),
        linked,
        workType: findWorkType(task, workTypes),
        estimatedDuration: task.estimated_duration ? toDurationText(task.estimated_duration.value * 60) : undefined,
        scheduledEvents: slots.map(toSlot),
        timeTrackings: timeRecords.map(toTimeOnTask),
      },
  )
}
