/*
 * The shared sections of a time form: what the time is spent on, its work type and description,
 * and the billable switch. A pick in one subject field also changes others, by rules that live in
 * the values module and are written to the form by apply. A picked task goes further and requests
 * its full subject from the store's side. The switch works the other way round: it displays a
 * value computed from the whole form and writes back only the user's own choice.
 */
import { useDispatch, useSelector } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { SwitchField } from '@/forms/fields/SwitchField'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { SelectCustomerField } from '@/forms/select/SelectCustomerField'
import { SelectWorkTypeField } from '@/forms/select/SelectWorkTypeField'
import { translate } from '@/localisation/translate'
import type { Task } from '@/records/types/tasks'
import { selectTypesMap } from '@/records/workTypes/selectors'
import { useFeatureFlag, useHasPermission } from '@/ui/kit/useAccount'
import { actionCreators as timer } from '../timer/actions'
import { SelectProjectAndMilestoneField, SelectTaskField } from './pickerFields'
import type { Billing } from './useBilling'
import { afterCustomer, afterMilestone, afterTask, type TimeValues } from './values'

const { Field, useValue, useForm } = formOf<TimeValues>()

/** What the time is spent on, then the work type and the description. */
export function SubjectSections() {
  const dispatch = useDispatch()
  const form = useForm()
  const workTypes = useSelector(selectTypesMap)
  const hasProjects = useHasPermission(PERMISSION_MODULES.PROJECTS)
  const hasTasks = useHasPermission(PERMISSION_MODULES.TASKS)
  const saysPhase = useFeatureFlag(FEATURE_FLAG_KEYS.MILESTONE_TO_PHASE)
  const customer = useValue((values) => values.customer)
  const milestone = useValue((values) => values.milestone)

  // Setting hasPicked makes subjectOf build the subject from the picks instead of giving back the
  // stored one. It is set even for an empty change: clearing a task yields {}, so customer and
  // milestone stay, and the subject becomes that milestone, or else the customer.
  function apply(changes: Partial<TimeValues>) {
    form.change('hasPicked', true)
    let name: keyof TimeValues
    // Only keys that are present are written, so null empties a field and a missing key leaves it
    // alone. A milestone without a customer of its own thus keeps the customer already picked.
    for (name in changes) form.change(name, changes[name])
  }

  // Runs for a cleared task too, which requests nothing. With a task, the work type is looked up
  // in workTypes; while that list is empty, its bare id is kept.
  function takeOverTask(task: Task | null) {
    apply(afterTask(task, workTypes))
    // Its customer and milestone are only ids so far.
    if (task) dispatch(timer.fetchSubject.request({ subject: { type: 'todo', id: task.id } }))
  }

  return (
    <>
      <FormSection title={translate('timetracking.time_tracking_on')} centered>
        <Field
          name="customer"
          as={SelectCustomerField}
          label={translate('timetracking.customer')}
          clearable
          afterChange={() => apply(afterCustomer())}
        />
        {hasProjects ? (
          <Field
            name="milestone"
            as={SelectProjectAndMilestoneField}
            label={translate(saysPhase ? 'timetracking.project_and_phase' : 'timetracking.project_and_milestone')}
            customer={customer}
            clearable
            afterChange={(picked) => apply(afterMilestone(picked))}
          />
        ) : null}
        {hasTasks ? (
          <Field
            name="todo"
            as={SelectTaskField}
            label={translate('task.task')}
            customer={customer}
            milestone={milestone}
            clearable
            afterChange={takeOverTask}
          />
        ) : null}
      </FormSection>
      <FormSection>
        <Field name="workType" as={SelectWorkTypeField} label={translate('calendarevent.work_type')} clearable />
        <Field name="description" as={TextField} label={translate('communication.description')} />
      </FormSection>
    </>
  )
}

/** Shows what a save would send, and only where it would. */
export function BillableSection({ billing }: { billing: Billing }) {
  const form = useForm()
  const isShown = useValue(({ customer, project, milestone }) => Boolean(customer ?? (project && milestone)))
  // The outcome of the billing rule, not the raw invoiceable value. With invoiceable unset and a
  // preference of true the switch is on; with a milestone that is never billed it is off and
  // disabled, even if invoiceable is true.
  const isOn = useValue(billing.toSend)
  const isDisabled = useValue(billing.isDisabled)
  return isShown ? (
    <FormSection>
      <SwitchField
        label={translate('timetracking.invoicable_timesheet')}
        value={isOn}
        disabled={isDisabled}
        onChange={(invoiceable) => form.change('invoiceable', invoiceable)}
      />
    </FormSection>
  ) : null
}
