import type { EveryField, TimerInput } from '@/core/api/fields'
import { isSame } from '@/core/kit/byValue'
import type { RootState } from '@/core/root/rootState'
import { dateToISO, isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { milestoneByIdSelectorFactory } from '@/records/projects/milestones/selectors'
import { projectByIdSelectorFactory, projectByMilestoneIdSelectorFactory } from '@/records/projects/selectors'
import { taskByIdSelectorFactory } from '@/records/tasks/selectors'
import type { Timer } from '@/records/types/time'
import { selectBilling } from '../form/useBilling'
import { type Picks, subjectOf, type TimeValues, workTypeOf } from '../form/values'
import { selectTimer } from './selectors'

export interface TimerValues extends TimeValues {
  startedAt: Date
}

export type TimerChanges = Partial<TimerValues>

/** As far as the stores know them: the rest fills in when the subject has been loaded. */
function picksOf(state: RootState, { subject }: Timer): Picks {
  if (subject?.type === 'milestone') {
    const project = projectByMilestoneIdSelectorFactory(subject.id)(state)
    const customer = customerByIdAndTypeSelectorFactory(project?.customer)(state)
    return { milestone: milestoneByIdSelectorFactory(subject.id)(state), project, customer }
  }
  if (subject?.type !== 'todo') return { customer: customerByIdAndTypeSelectorFactory(subject)(state) }
  const todo = taskByIdSelectorFactory(subject.id)(state)
  return {
    todo,
    milestone: milestoneByIdSelectorFactory(todo?.milestone?.id)(state),
    project: projectByIdSelectorFactory(todo?.project?.id)(state),
    customer: customerByIdAndTypeSelectorFactory(todo?.customer)(state),
  }
}

/** A new object each time: compare it with `isSame`. */
export function selectDetailTimer(state: RootState): TimerValues | undefined {
  const timer = selectTimer(state)
  if (!timer) return undefined
  return {
    ...picksOf(state, timer),
    storedSubject: timer.subject,
    workType: workTypeOf(state, timer),
    description: timer.description ?? '',
    startedAt: isoToDate(timer.started_at),
    invoiceable: timer.invoiceable,
  }
}

export function validateStartedAtField(start: Date | null | undefined) {
  if (!start) return translate('timer.started_at_empty_error')
  return start < new Date() ? undefined : translate('timer.started_at_after_now_error')
}

/** What the user has made of the values that the form was given. The picks only make sense together. */
export function changesOf(values: TimerValues, shown: Partial<TimerValues> = {}): TimerChanges {
  const { customer, project, milestone, todo, hasPicked } = values
  const names = Object.keys({ ...shown, ...values }) as (keyof TimerValues)[]
  const changed = names.filter((name) => !isSame(values[name], shown[name]))
  return {
    ...Object.fromEntries(changed.map((name) => [name, values[name]])),
    ...(hasPicked && { customer, project, milestone, todo }),
  }
}

/** "Stop" checks nothing: a start in the future would make a record of no time at all, so the stored one stays then. */
const bodyOf = (values: TimeValues & TimerChanges, invoiceable: TimerInput['invoiceable']): EveryField<TimerInput> => ({
  started_at: values.startedAt && !validateStartedAtField(values.startedAt) ? dateToISO(values.startedAt) : undefined,
  description: values.description || null,
  subject: subjectOf(values),
  work_type_id: values.workType?.id ?? null,
  invoiceable,
})

/** The timer as it was last read. */
export function selectStoredBody(state: RootState): TimerInput {
  const stored = selectDetailTimer(state)
  return stored ? bodyOf(stored, stored.invoiceable) : {}
}

/** The same with the user's changes, and with what the form shows for them. */
export function selectTimerBody(state: RootState, changes: TimerChanges): TimerInput {
  const values = { description: '', ...selectDetailTimer(state), ...changes }
  return bodyOf(values, selectBilling(state).toSend(values))
}
