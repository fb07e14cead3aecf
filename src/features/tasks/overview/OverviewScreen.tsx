/*
 * Sets up the shared agenda overview for tasks. The search actions ask for the past and upcoming
 * lists, the selectors read them back, and a row renderer draws each task with its due label. The
 * button for adding opens the task form.
 */
import { icons } from '@/common/assets/images'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { AgendaOverview } from '@/extensions/agenda/AgendaOverview'
import { AgendaRow, type AgendaRowPlace } from '@/extensions/agenda/rows'
import { getDueLabel } from '@/features/tasks/dueDates'
import { searchTasks } from '@/features/tasks/overview/actions'
import { taskLists } from '@/features/tasks/overview/selectors'
import { translate } from '@/localisation/translate'
import type { Task } from '@/records/types/tasks'
import { EmptyViewTasks } from '@/ui/feedback/emptyViews'

/**
 * Opened without parameters, so the form starts without a prefill and with the current user as
 * assignee.
 */
const addTask = () => navigationService.open({ routeName: ROUTES.MODALS_TASKS_ADD })

/**
 * Defined outside the screen, so it stays the same function from one render to the next. `place`
 * is spread first: the task's own properties win over it.
 */
const renderTask = (task: Task, place: AgendaRowPlace) => (
  <AgendaRow {...place} id={task.id} title={task.title} note={getDueLabel(task)} isDone={task.completed} />
)

/**
 * The extra choice has null as its id, since tasks without an assignee have no user to name.
 */
export const OverviewScreen = () => (
  <AgendaOverview
    type="task"
    title={translate('tasks.title')}
    actions={searchTasks}
    lists={taskLists}
    renderRow={renderTask}
    add={{ icon: icons.addTask, label: translate('tasks.add'), onPress: addTask }}
    Empty={EmptyViewTasks}
    events={EVENTS.TASK}
    sources={{ overview: SOURCES.TASK.OVERVIEW, empty: SOURCES.TASK.OVERVIEW_EMPTY }}
    moreChoices={[{ id: null, name: translate('tasks.unassigned') }]}
  />
)
