/*
 * Offers the milestones of one project and hands the chosen one to the caller. `useLoad` gets the
 * action that fetches them, the selector reads them from the store, and two filters then narrow
 * them here: the typed text and the caller's own `filterMilestones`. The milestone already
 * selected is left out of the rows, since it is shown as the pinned row.
 */
import { useMemo, useState } from 'react'
import { useSelector } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { translate } from '@/localisation/translate'
import { ifIdentified, without } from '@/pickers/generic/items'
import { PinnedRow, renderName } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { SelectMilestoneParams } from '@/pickers/params'
import { actionCreators } from '@/records/projects/milestones/actions'
import { milestonesByProjectIdSelectorFactory } from '@/records/projects/milestones/selectors'
import { useLoad } from '@/ui/kit/useLoad'

const selectCallsThemPhases = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.MILESTONE_TO_PHASE)

/** The milestones of one project come all at once, and are searched on the device. */
export function SelectMilestoneModal(props: SelectMilestoneParams) {
  const { project, milestoneStatus, onSelectMilestone, selectedMilestone, isClearable, filterMilestones } = props
  const isPhase = useSelector(selectCallsThemPhases)
  // The status is applied here, to what is stored: the request below names only the project.
  const milestones = useSelector(
    useMemo(() => milestonesByProjectIdSelectorFactory(project.id, milestoneStatus), [project.id, milestoneStatus]),
  )
  const { isPending, error, retry } = useLoad(actionCreators.fetchMilestones, { project_id: project.id })
  const [searchText, setSearchText] = useState('')

  // A missing name counts as empty text. With "des" typed, "Design" stays and a milestone without
  // a name goes; with nothing typed both stay, as each string includes the empty one.
  const data = without(milestones, selectedMilestone)
    .filter(({ name }) => (name ?? '').toLowerCase().includes(searchText.toLowerCase()))
    .filter((milestone) => filterMilestones?.(milestone) ?? true)
  const onSearch = (text: string) => {
    setSearchText(text)
    retry()
  }
  return (
    <SingleSelect
      title={translate(isPhase ? 'general.choose_a_phase' : 'general.choose_a_milestone')}
      tabs={{ milestones: { data, renderItem: renderName, onSearch, isLoading: isPending, error, onRetry: retry } }}
      filter={project.title ?? undefined}
      onSelect={onSelectMilestone}
      selectedItem={ifIdentified(selectedMilestone)}
      renderSelectedItem={({ name }, clear) => (
        <PinnedRow title={name ?? ''} onClear={isClearable ? clear : undefined} />
      )}
    />
  )
}
