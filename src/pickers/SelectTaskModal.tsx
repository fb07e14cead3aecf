/*
 * Offers tasks, narrowed by completion, customer, milestone and search term. The two limits that
 * the user can lift live in state; each passes through its own hook, which yields the value for
 * the query and the words for the chip and the empty-list text. `SingleSelect` gets the rows
 * without the selected task, which `Task` draws as the pinned row. The list is reset after a
 * choice as well as on cancel.
 */
import { useCallback, useState } from 'react'
import { useSelector } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { translate } from '@/localisation/translate'
import { ifIdentified, without } from '@/pickers/generic/items'
import { PickerRow, PinnedEnd } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { SelectTaskParams } from '@/pickers/params'
import { metaDataForTaskSelectorFactory, taskList } from '@/pickers/search/selectors'
import { usePickerList } from '@/pickers/search/usePickerList'
import { useCustomerFilter } from '@/pickers/useCustomerFilter'
import { milestoneByIdSelectorFactory } from '@/records/projects/milestones/selectors'
import { projectByMilestoneIdSelectorFactory } from '@/records/projects/selectors'
import type { Task as TaskRecord } from '@/records/types/tasks'
import { HighlightedText } from '@/ui/feedback/HighlightedText'

type Shown = NonNullable<SelectTaskParams['selectedTask']>

const selectCallsThemPhases = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.MILESTONE_TO_PHASE)

export function SelectTaskModal(props: SelectTaskParams) {
  const { onSelectTask, selectedTask, completed = true, selectedCustomer, selectedMilestone } = props
  // Holds both limits together, since the chip clears one at a time. With customer and milestone
  // set, the first press drops the milestone and keeps the customer; the second sets the customer
  // to null.
  const [limits, setLimits] = useState({ customer: selectedCustomer, milestone: ifIdentified(selectedMilestone) })
  const customer = useCustomerFilter(limits.customer)
  const milestone = useMilestoneFilter(limits.milestone)
  const tasks = usePickerList(taskList, (term) => ({
    filter: { completed, milestone_id: milestone?.id, customer: customer.reference, term: term || undefined },
    include: 'milestone,customer,project' as const,
  }))
  const { term } = tasks
  // Changes with the term alone, so rows that compare their renderer are drawn again when the
  // highlight moves and left alone otherwise.
  const renderItem = useCallback((task: TaskRecord) => <Task task={task} searchText={term} />, [term])

  const noResultsText = () => {
    if (term) return translate('timetracking.no_tasks_found_for_searchterm', { searchTerm: term })
    if (milestone) return milestone.noTasksText
    if (customer.name) return translate('timetracking.no_tasks_found_for_customer', { customerName: customer.name })
    return translate('timetracking.no_tasks_found')
  }
  return (
    <SingleSelect<TaskRecord, Shown>
      title={translate('timetracking.choose_task')}
      tabs={{
        tasks: { ...tasks.tab, data: without(tasks.rows, selectedTask), renderItem, noResultsText: noResultsText() },
      }}
      filter={milestone?.name ?? customer.name}
      // The narrower limit goes first.
      onClearFilterPress={() => setLimits({ milestone: undefined, customer: milestone ? limits.customer : null })}
      onSelect={(task) => {
        onSelectTask(task)
        tasks.reset()
      }}
      onCancel={tasks.reset}
      selectedItem={ifIdentified(selectedTask)}
      renderSelectedItem={(task, clear) => <Task task={task} clearAction={clear} />}
    />
  )
}

/** The limit holds, and has its chip, also while the milestone's record isn't loaded. */
function useMilestoneFilter(milestone: SelectTaskParams['selectedMilestone']) {
  // All three hooks run before the early return, because their number must not change when the
  // limit is lifted; hence the optional id and the empty text.
  const isPhase = useSelector(selectCallsThemPhases)
  const stored = useSelector(milestoneByIdSelectorFactory(milestone?.id))
  const projectName = useSelector(projectByMilestoneIdSelectorFactory(milestone?.id ?? ''))?.title
  if (!milestone) return undefined

  // The stored record wins over the caller's. `||` rather than `??` lets an empty name, too, fall
  // back to the general word, so the chip has a text.
  const name = (stored ?? milestone).name || translate(isPhase ? 'timetracking.phase' : 'timetracking.milestone')
  const values = { projectName: projectName ?? translate('timetracking.project') }
  const noTasksText = isPhase
    ? translate('timetracking.no_tasks_found_for_phase', { ...values, phaseName: name })
    : translate('timetracking.no_tasks_found_for_milestone', { ...values, milestoneName: name })
  return { id: milestone.id, name, noTasksText }
}

/**
 * Draws a row of the list and the pinned task alike; `clearAction` is what adds `PinnedEnd` to the
 * latter.
 */
function Task({ task, searchText, clearAction }: { task: Shown; searchText?: string; clearAction?: () => void }) {
  const meta = useSelector(metaDataForTaskSelectorFactory(task.id))
  return (
    <PickerRow title={<HighlightedText text={task.title ?? ''} textToHighlight={searchText} />} subtitle={meta}>
      {clearAction && <PinnedEnd onClear={clearAction} />}
    </PickerRow>
  )
}
