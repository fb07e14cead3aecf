/*
 * Keeps milestones by id, with an index of their ids by project. Milestones that were fetched and
 * those that came with something else go through the same `store` function, which updates both in
 * one patch, so the index doesn't lag behind the records.
 */
import { fileUnderOwners, type IdsByOwner, noOwners } from '@/core/kit/owners'
import { type Collection, mergeRecords, noRecords, type RecordsById, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/projects/milestones/actions'
import type { Milestone } from '@/records/types/projects'

export interface MilestonesState {
  isFetching: boolean
  byId: RecordsById<Milestone>
  byProjectId: IdsByOwner
  errors: unknown
}

/**
 * Serves as the reducer for `storeMilestones` and as the first step of a fetch's success. It
 * leaves `isFetching` and `errors` alone, so milestones stored in passing don't end a fetch that
 * is still under way.
 */
function store(state: Slice<MilestonesState>, milestones: Collection<Milestone>) {
  // The filing by project gets the records from both sides of the merge, so the old ones are kept
  // at hand.
  const before = state.get('byId')
  const after = mergeRecords(before, milestones)
  // Milestones may come without their project, whatever the type promises.
  const ownerOf = (milestone: Partial<Milestone>) => milestone.project?.id
  return patch(state, {
    byId: after,
    byProjectId: fileUnderOwners(state.get('byProjectId'), { before, after, ids: toIds(milestones), ownerOf }),
  })
}

export const milestonesReducer = createReducer(
  slice<MilestonesState>({ isFetching: false, byId: noRecords(), byProjectId: noOwners(), errors: null }),
  on(actionCreators.fetchMilestones.request, (state) => patch(state, { isFetching: true, errors: null })),
  on(actionCreators.fetchMilestones.success, (state, milestones) =>
    patch(store(state, milestones), { isFetching: false }),
  ),
  on(actionCreators.fetchMilestones.failure, (state, errors) => patch(state, { isFetching: false, errors })),
  on(actionCreators.storeMilestones, store),
)
