/*
 * Gives the stored tasks, all by id or a single one, undefined if unknown.
 */
import type { RootState } from '@/core/root/rootState'

const selectTaskModule = (state: RootState) => state.taskModule
export const selectById = (state: RootState) => selectTaskModule(state).get('byId')

export const taskByIdSelectorFactory = (id: string) => (state: RootState) => selectById(state).get(id)
