/*
 * Draws the three sections of the task's detail: its fields, its planned slots and its tracked
 * time. They hold no state of their own; the task view brings the texts and rows, and the actions
 * bring what a press does. In the fields, some rows need only a reference on the task, while
 * others need the linked record itself. The two lists are built alike: rows, then a spinner if
 * needed, then the row to add one.
 */
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { openRecord } from '@/core/navigation/openRecord'
import { getEntityName } from '@/core/users/entityName'
import type { TaskView } from '@/features/tasks/detail/types'
import type { TaskActions } from '@/features/tasks/detail/useTaskActions'
import { translate } from '@/localisation/translate'
import type { CustomerReference } from '@/records/types/common'
import type { Customer } from '@/records/types/people'
import { workTypeList } from '@/records/workTypes/selectors'
import { DetailSection } from '@/ui/detail/DetailSection'
import { AddItemRow, DetailRow, RecordRow } from '@/ui/detail/rows'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { TableCell } from '@/ui/rows/TableCell'

/**
 * Rows appear only for what the task has, except the due date, which has no condition. A work type
 * without a name shows the notice of a missing list in place of its row. The estimate is tested
 * through `Boolean`, since a value of 0 would otherwise be handed to React as a child, and React
 * Native can't draw a bare number outside a text.
 */
export function DetailsSection({ task }: { task: TaskView }) {
  const callsThemPhases = useFeatureFlag(FEATURE_FLAG_KEYS.MILESTONE_TO_PHASE)
  const { description, workType, estimatedDuration } = task
  // These are the loaded records, which can be absent although the task refers to them. Customer
  // and assignee are therefore tested on the task and keep a row without their record; deal,
  // project and milestone have nothing to show without it and get no row.
  const { assignee, customer, deal, milestone, project } = task.linked
  return (
    <DetailSection title={translate('tabs.details')}>
      {description && (
        <DetailRow label={translate('communication.description')} value={description} numberOfLines={0} />
      )}
      <DetailRow label={translate('tasks.due_date')} value={task.dueDate} />
      {workType?.name && <DetailRow label={translate('tasks.work_type')} value={workType.name} />}
      {workType && !workType.name && <ListMissing list={workTypeList} />}
      {task.customer && <CustomerRow reference={task.customer} customer={customer} />}
      {task.assignee && (
        <RecordRow
          avatar={
            <TableCell.NamedAvatar
              id={task.assignee.id}
              firstName={assignee?.first_name}
              lastName={assignee?.last_name}
              url={assignee?.avatar_url}
            />
          }
          label={translate('tasks.assignee')}
          name={getEntityName({ ...assignee, name: null })}
        />
      )}
      {deal && (
        <RecordRow
          label={translate('tasks.deal')}
          name={deal.title}
          onPress={() => openRecord({ type: 'deal', id: deal.id })}
        />
      )}
      {project && <DetailRow label={translate('timetracking.project')} value={project.title} />}
      {milestone && (
        <DetailRow
          label={translate(callsThemPhases ? 'timetracking.phase' : 'timetracking.milestone')}
          value={milestone.name}
        />
      )}
      {Boolean(task.estimated_duration?.value) && (
        <DetailRow label={translate('tasks.estimated_duration')} value={estimatedDuration} />
      )}
    </DetailSection>
  )
}

/** A customer who couldn't be loaded has a row too, which leads nowhere. */
const CustomerRow = ({ reference, customer }: { reference: CustomerReference; customer?: Customer }) => (
  <RecordRow
    avatar={
      customer?.type === 'contact' ? (
        <TableCell.NamedAvatar id={customer.id} firstName={customer.first_name} lastName={customer.last_name} />
      ) : (
        <TableCell.Avatar type={reference.type} id={reference.id} />
      )
    }
    label={translate('tasks.customer')}
    name={getEntityName(customer)}
    onPress={customer && (() => openRecord(reference))}
  />
)

/**
 * Shared by the two lists below, which differ only in the rows they take from the task and the
 * actions they call.
 */
interface ListProps {
  task: TaskView
  actions: TaskActions
  /** Rows may yet come: without a word of that, one would plan or log the same again. */
  isLoading: boolean
}

/**
 * The lock reaches only the row for adding; existing slots keep their press handler, so what
 * happens on a locked task is up to `editSlot`. The spinner comes after the rows, so slots that
 * are known already stay readable while the first load runs.
 */
export const ScheduleSection = ({ task, actions, isLoading }: ListProps) => (
  <DetailSection title={translate('tasks.schedule')}>
    {task.scheduledEvents.map((slot) => (
      <RecordRow key={slot.id} name={slot.duration} note={slot.meta} onPress={() => actions.editSlot(slot.id)} />
    ))}
    {isLoading && <SpinnerRow />}
    <AddItemRow text={translate('tasks.add_planning')} isLocked={actions.isLocked} onPress={actions.addSlot} />
  </DetailSection>
)

/**
 * The edit action gets just the id of the entry, so it has to find the record by itself. `addTime`
 * is the same action as behind the quick option for tracking time, so a change to it affects both
 * places.
 */
export const TimeSection = ({ task, actions, isLoading }: ListProps) => (
  <DetailSection title={translate('tasks.time_tracking_section')}>
    {task.timeTrackings.map((time) => (
      <RecordRow key={time.id} name={time.durationString} note={time.meta} onPress={() => actions.editTime(time.id)} />
    ))}
    {isLoading && <SpinnerRow />}
    <AddItemRow
      text={translate('tasks.add_time_tracking_section')}
      isLocked={actions.isLocked}
      onPress={actions.addTime}
    />
  </DetailSection>
)
