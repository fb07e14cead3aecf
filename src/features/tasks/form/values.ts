/*
 * Translates between a task as the service knows it and the values that the form edits.
 * `getNewValues` and `getStoredValues` give a form its start; `mapTaskValues` and
 * `mapUpdatedTaskValues` turn the values back into fields to send. The form has one link for a
 * project or a deal, while the service has a deal id and a milestone id, so the choice between the
 * two is made in both directions. In the values an empty link is null; in a new task it is left
 * out, and in an update it is sent as null.
 */
import type { EveryField } from '@/core/api/fields'
import type { TaskView } from '@/features/tasks/detail/types'
import { getDueDate } from '@/features/tasks/dueDates'
import type { DurationValue } from '@/forms/fields/DurationField'
import { dateToAPIDate } from '@/localisation/dates'
import { secondsToDurationObject } from '@/localisation/durations'
import { customFieldsBody, customFieldsInForm, type CustomFieldsInForm } from '@/records/kit/customFields'
import { withEmptyAsNull } from '@/records/kit/writeRecord'
import type { NewTask, TaskChanges } from '@/records/tasks/actions'
import type { CustomerReference, Identified, Reference } from '@/records/types/common'

/** A link whose record isn't loaded is held by its id alone. */
export interface TaskValues {
  title: string
  description: string
  due_on: Date | null
  work_type: (Identified & { readonly name?: string }) | null
  duration: DurationValue
  assignee: Identified | null
  customer: CustomerReference | null
  /**
   * One choice for both kinds: picking a deal replaces a project, and the other way round.
   */
  project_or_deal: (Reference<'project' | 'deal'> & { readonly title?: string }) | null
  /** Counts only while a project is chosen. */
  milestone: (Identified & { readonly name?: string; readonly project?: Identified | null }) | null
  /**
   * Absent in the values of a new task until something fills it in.
   */
  customFields?: CustomFieldsInForm
}

/**
 * For `assignee` a missing key and an undefined one differ: the first means the current user, the
 * second nobody.
 */
type Prefill = { description?: string | null; assignee?: Identified; customer?: CustomerReference | null }

export function getNewValues(today: Date, userId: string | null | undefined, prefill: Prefill = {}): TaskValues {
  // The spread lets a key of the prefill win even when its value is undefined. With user 'me',
  // `{}` gives 'me' and `{ assignee: undefined }` gives nobody.
  const { assignee } = { assignee: userId ? { id: userId } : null, ...prefill }
  return {
    title: '',
    description: prefill.description ?? '',
    due_on: today,
    work_type: null,
    duration: { hours: 0, minutes: 0 },
    assignee: assignee ?? null,
    customer: prefill.customer ?? null,
    project_or_deal: null,
    milestone: null,
  }
}

export function getStoredValues(task: TaskView): TaskValues {
  // The estimate is held in minutes and the helper takes seconds: 135 becomes 8100, which is 2
  // hours and 15 minutes. No estimate counts as 0.
  const { hours, minutes } = secondsToDurationObject((task.estimated_duration?.value ?? 0) * 60)
  const { deal, milestone, project } = task.linked
  // A project counts only by way of a milestone. The project of the loaded milestone goes first,
  // then the one on the task itself.
  const projectReference = task.milestone && (milestone?.project ?? task.project)
  // A deal goes before a project when the task has both. Titles and names come from the loaded
  // records and may be undefined.
  return {
    title: task.title,
    description: task.description ?? '',
    due_on: getDueDate(task) ?? null,
    work_type: task.workType ?? null,
    duration: { hours, minutes },
    assignee: task.assignee ?? null,
    customer: task.customer ?? null,
    project_or_deal: task.deal
      ? { type: 'deal', id: task.deal.id, title: deal?.title }
      : projectReference
        ? { type: 'project', id: projectReference.id, title: project?.title }
        : null,
    milestone: task.milestone ? { id: task.milestone.id, name: milestone?.name, project: projectReference } : null,
    customFields: customFieldsInForm(task.custom_fields),
  }
}

/**
 * Gives the id of a project chosen while its milestone is still unknown, for the flow to look one
 * up. A deal, no link, or a project with its milestone gives undefined.
 */
export const projectWithoutMilestone = ({ project_or_deal: link, milestone }: TaskValues) =>
  link?.type === 'project' && !milestone ? link.id : undefined

/** Empty links are left out. A project is linked through its milestone. */
export function mapTaskValues(values: TaskValues): EveryField<NewTask> {
  const { duration, assignee, customer, project_or_deal: link } = values
  // The kind of link decides which id is sent, so a milestone left over from an earlier project
  // doesn't go along with a deal. Minutes above 59 need no carrying: 1 hour and 75 minutes make
  // 135.
  return {
    title: values.title,
    description: values.description,
    due_on: dateToAPIDate(values.due_on),
    work_type_id: values.work_type?.id,
    estimated_duration: { value: duration.hours * 60 + duration.minutes, unit: 'min' },
    assignee: assignee ? { type: 'user', id: assignee.id } : undefined,
    customer: customer ? { id: customer.id, type: customer.type } : undefined,
    deal_id: link?.type === 'deal' ? link.id : undefined,
    milestone_id: link?.type === 'project' ? values.milestone?.id : undefined,
    custom_fields: customFieldsBody(values.customFields),
  }
}

/**
 * An undefined field would vanish from the request and leave the old value in place; as null it
 * tells the service to clear it.
 */
export const mapUpdatedTaskValues = (id: string, values: TaskValues): TaskChanges => ({
  id,
  ...withEmptyAsNull(mapTaskValues(values)),
})
