import type { RootState } from '@/core/root/rootState'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'
import { milestonesByProjectIdSelectorFactory } from '@/records/projects/milestones/selectors'

/** With what a task of a newly chosen project starts. */
export function firstOpenMilestoneSelectorFactory(projectId: string) {
  const selectOpen = milestonesByProjectIdSelectorFactory(projectId, MILESTONE_STATUS.OPEN)
  return (state: RootState) => selectOpen(state)[0]
}
