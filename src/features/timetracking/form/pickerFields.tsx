/*
 * Two form rows, one for a milestone with its project and one for a task, that open a modal picker
 * on press. Both run their picks through useStored first, so the picker gets stored records where
 * the store has them. A choice comes back through the reportTo callback in the route params, while
 * removing goes straight to onChange with null.
 */
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { reportTo, type SelectProps, SelectRow } from '@/forms/select/SelectRow'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { milestoneByIdSelectorFactory } from '@/records/projects/milestones/selectors'
import { projectByIdSelectorFactory } from '@/records/projects/selectors'
import type { Task } from '@/records/types/tasks'
import type { PickedMilestone, Picks } from './values'

/** The picks as the stores hold them, with the names that the pickers show above their lists. */
function useStored({ customer, milestone }: Picks) {
  const stored = useSelector(milestoneByIdSelectorFactory(milestone?.id))
  // Reached through the stored milestone, so it has to come second: a picked milestone may carry
  // only its id.
  const project = useSelector(projectByIdSelectorFactory(stored?.project?.id))
  // Stored fields are spread over the picked ones: { id } gains a name once the store has the
  // milestone and stays { id } until then. A null or undefined milestone passes through as it is.
  return {
    selectedCustomer: useSelector(customerByIdAndTypeSelectorFactory(customer)) ?? customer,
    selectedMilestone: milestone && { ...milestone, ...stored, project },
  }
}

export function SelectProjectAndMilestoneField(
  props: SelectProps<PickedMilestone, PickedMilestone> & Pick<Picks, 'customer'>,
) {
  const { value, onChange, customer, label, clearable } = props
  const selected = useStored({ customer, milestone: value })
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_PROJECT_AND_MILESTONE_SELECT,
      params: { ...selected, clearable, onSelectProjectAndMilestone: reportTo(props) },
    })
  // The project's title takes the place of the label as soon as it is known.
  return (
    <SelectRow
      {...props}
      label={selected.selectedMilestone?.project?.title ?? label}
      text={selected.selectedMilestone?.name}
      onPress={open}
      onRemove={clearable && value && (() => onChange(null))}
    />
  )
}

/** Offers the open tasks of the customer and the milestone. */
export function SelectTaskField(props: SelectProps<Task, Task> & Pick<Picks, 'customer' | 'milestone'>) {
  const { value, onChange, clearable } = props
  const selected = useStored(props)
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_TASKS_SELECT,
      params: { ...selected, selectedTask: value, completed: false, onSelectTask: reportTo(props) },
    })
  return (
    <SelectRow {...props} text={value?.title} onPress={open} onRemove={clearable && value && (() => onChange(null))} />
  )
}
