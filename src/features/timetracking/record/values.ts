/*
 * Translates between a stored time record and the values of the form that edits it. On the way in,
 * the selector finds the record, resolves its links through the store and works out the lunch
 * break value. On the way out, `changesOf` builds what a save sends. The stored subject travels
 * along in the values, so that `subjectOf` can still use it when the user has picked nothing.
 */
import type { EveryField } from '@/core/api/fields'
import type { RootState } from '@/core/root/rootState'
import { selectUserWorkingSchedule } from '@/core/users/selectors'
import { type Period, periodOfRecord } from '@/forms/period/period'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { isCustomer } from '@/records/kit/relatedCustomer'
import { milestoneByIdSelectorFactory } from '@/records/projects/milestones/selectors'
import { projectByIdSelectorFactory } from '@/records/projects/selectors'
import { taskByIdSelectorFactory } from '@/records/tasks/selectors'
import type { TimeRecordChanges } from '@/records/timeRecords/actions'
import { timeTrackingByIdSelectorFactory } from '@/records/timeRecords/selectors'
import type { TimeRecord } from '@/records/types/time'
import { canEnableLunchbreak } from '../form/lunchBreak'
import { type Picks, subjectOf, type TimeValues, workTypeOf } from '../form/values'

export interface RecordValues extends TimeValues, Period {
  subtract_breaks: boolean
}

/** Of several of one kind the last holds, and the subject counts as the first. */
function picksOf(state: RootState, { subject, relates_to }: TimeRecord): Picks {
  const picks: Picks = {}
  // A project as the subject is left out, so only a project in `relates_to` fills `picks.project`.
  // With company A as the subject and company B in `relates_to`, B is the customer.
  for (const link of [...(subject && subject.type !== 'project' ? [subject] : []), ...(relates_to ?? [])]) {
    const { type, id } = link
    if (isCustomer(link)) picks.customer = customerByIdAndTypeSelectorFactory(link)(state)
    else if (type === 'project') picks.project = projectByIdSelectorFactory(id)(state)
    else if (type === 'milestone') picks.milestone = milestoneByIdSelectorFactory(id)(state)
    else if (type === 'todo') picks.todo = taskByIdSelectorFactory(id)(state)
  }
  return picks
}

/** A new object each time: compare it with `isSame`. */
export const detailTimeTrackingByIdSelectorFactory =
  (id: string) =>
  (state: RootState): RecordValues | undefined => {
    const record = timeTrackingByIdSelectorFactory(id)(state)
    if (!record) return undefined
    const period = periodOfRecord(record)
    // The break value starts as true just when the switch isn't offered. With a break from 12:00
    // to 13:00, a record from 11:00 to 12:30 starts at false, and one from 12:15 to 12:45 at true.
    return {
      ...picksOf(state, record),
      ...period,
      storedSubject: record.subject,
      workType: workTypeOf(state, record),
      description: record.description ?? '',
      invoiceable: record.invoiceable,
      // A break that the record crosses may have been taken off already.
      subtract_breaks: !canEnableLunchbreak(selectUserWorkingSchedule(state), period.starts_at, period.ends_at),
    }
  }

/**
 * `invoiceable` is an argument of its own, and the one in the values is not read here. Without a
 * work type its id is undefined, which the flow leaves out of a new record and turns into null for
 * an edited one.
 */
export const changesOf = (
  values: RecordValues,
  invoiceable: boolean | null | undefined,
): EveryField<TimeRecordChanges> => ({
  startedAt: values.starts_at,
  duration: values.duration,
  description: values.description,
  workTypeId: values.workType?.id,
  subject: subjectOf(values),
  invoiceable,
  subtractBreaks: values.subtract_breaks,
})
