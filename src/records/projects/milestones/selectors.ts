/*
 * Reads milestones from the state, by id or by project. The state keeps ids per project and
 * records by id, so a project's milestones are found in two steps: its ids first, then their
 * records. A project without an entry gives an empty list.
 */
import { createListSelector } from '@/core/kit/listSelector'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import type { Milestone } from '@/records/types/projects'

const selectMilestonesState = (state: RootState) => state.milestones

export const selectById = (state: RootState) => selectMilestonesState(state).get('byId')
export const selectByProjectId = (state: RootState) => selectMilestonesState(state).get('byProjectId')

/** A project's milestones, of one status or of all. */
export const milestonesByProjectIdSelectorFactory = (projectId: string, status?: Milestone['status']) =>
  createListSelector(
    [(state: RootState) => selectByProjectId(state).get(projectId), selectById],
    (ids = [], byId): readonly Milestone[] =>
      pickRecords(byId, ids).filter((milestone) => !status || milestone.status === status),
  )

/**
 * A missing or empty id gives undefined without a lookup.
 */
export const milestoneByIdSelectorFactory = (id: string | null | undefined) => (state: RootState) =>
  id ? selectById(state).get(id) : undefined
