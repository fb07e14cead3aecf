/*
 * Puts together the detail screen of one task. The record wrapper gets the task by id and hands it
 * on with its load; from these come first the loads of the parts beside the task, then the
 * actions, which need those loads. The frame around the content sees all loads as one, whereas the
 * lists of slots and time each look at their own.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { CustomFields } from '@/extensions/customFields/CustomFields'
import { actionCreators } from '@/features/tasks/detail/actions'
import { DetailsSection, ScheduleSection, TimeSection } from '@/features/tasks/detail/sections'
import { selectTaskFactory } from '@/features/tasks/detail/selectors'
import type { TaskView } from '@/features/tasks/detail/types'
import { type TaskActions, useTaskActions } from '@/features/tasks/detail/useTaskActions'
import { type TaskLoads, useTaskLoads } from '@/features/tasks/detail/useTaskLoads'
import { translate } from '@/localisation/translate'
import { Detail } from '@/ui/detail/Detail'
import { DetailColumn } from '@/ui/detail/DetailColumn'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import { Banner } from '@/ui/feedback/Banner'
import { asOneLoad } from '@/ui/kit/asOneLoad'
import { useHasPermission } from '@/ui/kit/useAccount'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { QuickOptions } from '@/ui/quickOptions/QuickOptions'

/**
 * Only the id of the task in the route params is used. What is shown comes from the selector, so a
 * stale task in the params does no harm to the screen's content.
 */
export const DetailScreen = ({ task: { id } }: ScreenProps<typeof ROUTES.MENU_TASKS_DETAIL>) => (
  <RecordScreen
    id={id}
    permission={PERMISSION_MODULES.CALENDAR}
    actions={actionCreators.fetchTaskDetail}
    request={{ id }}
    selectorFor={selectTaskFactory}
  >
    {(task, load, whenRenewed) => <TaskDetail task={task} load={load} whenRenewed={whenRenewed} />}
  </RecordScreen>
)

interface TaskDetailProps {
  task: TaskView
  load: RecordLoad
  whenRenewed: WhenRenewed<TaskView>
}

/**
 * The order of the two hooks matters: the actions take the loads as input. `whenRenewed` goes
 * straight through to the actions and isn't used for display.
 */
function TaskDetail({ task, load, whenRenewed }: TaskDetailProps) {
  const loads = useTaskLoads(task, load)
  const actions = useTaskActions(task, loads, whenRenewed)
  return (
    <Detail
      load={asOneLoad(Object.values(loads))}
      title={task.title}
      subtitle={task.meta}
      status={<TaskStatus task={task} />}
      edit={{ label: translate('tasks.edit'), onPress: actions.edit, isLocked: actions.isLocked }}
    >
      <Content task={task} actions={actions} loads={loads} />
    </Detail>
  )
}

/**
 * The first match wins: a completed task shows as done even when its date is past, and one for
 * today shows as today before overdue is considered. An open task that is neither today nor past
 * has no label.
 */
function TaskStatus({ task }: { task: TaskView }) {
  if (task.completed) return <StatusLabel type="mint" text={translate('communication.done')} />
  if (task.isToday) return <StatusLabel type="gold" text={translate('date.today')} />
  return task.isPast ? <StatusLabel type="ruby" text={translate('task.overdue')} /> : null
}

/**
 * True only until the first success: pending and never loaded. A reload with rows on screen gives
 * false, so the lists don't get a spinner each time they are refreshed.
 */
const isFirst = (load: RecordLoad) => load.isPending && !load.hasLoaded

/**
 * A locked task still passes its press handler for tracking time, with only the styling of a
 * disabled option. The option to finish or reopen looks at `isChanging` and not at the lock, so a
 * locked task can still be reopened, while a second press during a running change is held off.
 */
function Content({ task, actions, loads }: { task: TaskView; actions: TaskActions; loads: TaskLoads }) {
  const tracksTime = useHasPermission(PERMISSION_MODULES.TIME_TRACKING)
  return (
    <DetailColumn>
      {actions.isLocked && <Banner text={translate('tasks.task_closed_banner')} />}
      <QuickOptions>
        {tracksTime && (
          <QuickOptions.Option
            type="track-time"
            title={translate('tasks.track_time')}
            disabledStylingOnly={actions.isLocked}
            onPress={actions.addTime}
          />
        )}
        <QuickOptions.Option
          type={task.completed ? 're-open' : 'done'}
          title={translate(task.completed ? 'tasks.reopen_task' : 'tasks.mark_as_done')}
          disabled={actions.isChanging}
          onPress={task.completed ? actions.reopenTask : actions.markAsDone}
        />
      </QuickOptions>
      <DetailsSection task={task} />
      <ScheduleSection task={task} actions={actions} isLoading={isFirst(loads.slots)} />
      {tracksTime && <TimeSection task={task} actions={actions} isLoading={isFirst(loads.time)} />}
      <CustomFields context="todo" entityId={task.id} customFields={task.custom_fields} />
    </DetailColumn>
  )
}
