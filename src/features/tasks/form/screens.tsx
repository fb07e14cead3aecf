/*
 * Shows the forms in which a task is added or edited. Both keep their fields as `TaskValues`, turn
 * them into the service's fields on submit, and name the project separately when its milestone is
 * still missing. The requests they send are answered by the form's flow, and their state goes to
 * `FormScreen` as its status. Editing also sends what the form started from, so that the two can
 * be compared, and offers a delete.
 */
import { useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { selectCurrentUserId } from '@/core/users/selectors'
import { useAddToAgenda } from '@/extensions/agenda/useAddToAgenda'
import { EditableCustomFields } from '@/extensions/customFields/EditableCustomFields'
import { actionCreators as details } from '@/features/tasks/detail/actions'
import { selectTaskFactory } from '@/features/tasks/detail/selectors'
import { actionCreators } from '@/features/tasks/form/actions'
import { TaskFields } from '@/features/tasks/form/TaskFields'
import {
  getNewValues,
  getStoredValues,
  mapTaskValues,
  mapUpdatedTaskValues,
  projectWithoutMilestone,
  type TaskValues,
} from '@/features/tasks/form/values'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { projectByIdSelectorFactory } from '@/records/projects/selectors'
import { DeleteButton } from '@/ui/buttons/DeleteButton'
import { useFormRecord } from '@/ui/kit/useFormRecord'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export function AddScreen({ task, ...followUp }: ScreenProps<typeof ROUTES.MODALS_TASKS_ADD>) {
  const userId = useSelector(selectCurrentUserId)
  // Worked out once, on the first render: a form left open past midnight keeps the date it opened
  // with, and later renders don't give it new initial values.
  const [initialValues] = useState(() => getNewValues(new Date(), userId, task))
  // What is left of the screen's parameters beside `task` goes to the agenda along with the create
  // request.
  const save = useAddToAgenda(actionCreators.createTask, 'task', followUp)
  return (
    <FormScreen
      title={translate('tasks.add')}
      initialValues={initialValues}
      status={save}
      onSubmit={(values) => save.send({ data: mapTaskValues(values), newProjectId: projectWithoutMilestone(values) })}
    >
      <TaskFields />
      <EditableCustomFields context="todo" />
    </FormScreen>
  )
}

export function EditScreen({ task: opened, onDeleteSuccessful }: ScreenProps<typeof ROUTES.MODALS_TASKS_EDIT>) {
  const dispatch = useDispatch()
  const close = useCloseScreen()
  const { id } = opened
  // The id comes from the task the screen was opened with; what is shown and compared below comes
  // from this record.
  const task = useFormRecord(opened, selectTaskFactory, details.fetchTaskDetail, { id })
  // It may come after the form has opened, and only gives its row a title.
  const project = useSelector(projectByIdSelectorFactory(task.linked.milestone?.project?.id))
  // Closing is left to the request and not done in `submit`, so the form is still there while the
  // save is under way.
  const save = useRequest(actionCreators.updateTask, close)
  const remove = useRequest(actionCreators.deleteTask, () => {
    // The detail goes first: back in front, it would ask for the task.
    onDeleteSuccessful()
    close()
  })

  // The project is put among the links because `getStoredValues` takes its title from there. Until
  // it has loaded the title is undefined, and the link is held by its id.
  const stored = getStoredValues({ ...task, linked: { ...task.linked, project } })
  // Both sides go through the same mapping, so a field that the user left alone comes out equal in
  // `task` and `before`.
  const submit = (values: TaskValues) => {
    save.send({
      task: mapUpdatedTaskValues(id, values),
      before: mapUpdatedTaskValues(id, stored),
      newProjectId: projectWithoutMilestone(values),
    })
    // Sent right after the request, without waiting for its outcome.
    dispatch(track(EVENTS.TASK.EDITED, SOURCES.TASK.FORM, { taskId: id }))
    // Compares only whether there is an assignee: from Ann to nobody counts as removed, from
    // nobody to Ann as filled, and from Ann to Bob as neither.
    if (task.assignee && !values.assignee) dispatch(track(EVENTS.TASK.REMOVED_ASSIGNEE, SOURCES.TASK.FORM))
    if (!task.assignee && values.assignee) dispatch(track(EVENTS.TASK.FILLED_ASSIGNEE, SOURCES.TASK.FORM))
  }
  const title = `'${task.title}'`
  // With time on the task the button explains why it can't be deleted and gets null for its
  // action. The delete flow asks for the time again, as this record may be behind.
  const hasTime = task.timeTrackings.length > 0
  return (
    <FormScreen title={translate('tasks.edit')} stored={stored} status={[save, remove]} onSubmit={submit}>
      <TaskFields />
      <EditableCustomFields context="todo" />
      <DeleteButton
        text={translate('tasks.delete')}
        title={hasTime ? translate('tasks.can_not_delete') : translate('tasks.delete_confirmation_title', { title })}
        subTitle={
          hasTime ? translate('tasks.has_timetrackings') : translate('tasks.delete_confirmation_subtitle', { title })
        }
        onDelete={hasTime ? null : () => remove.send({ id })}
      />
    </FormScreen>
  )
}
