/*
 * Keeps the state of two modals: the one that confirms a resume, with the id of the record
 * concerned, and the one about the running timer. Each action patches its own modal's fields, so
 * neither disturbs the other.
 */
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { idle, type Loading } from '@/core/kit/requestState'
import { actionCreators as actions } from './actions'

export interface OverviewState extends Loading {
  /** The record whose resume waits for the user's word. */
  selectedRecordId: string | null
  isConfirmResumeModalOpen: boolean
  isRunningTimerModalOpen: boolean
}

/**
 * Both the starting state and the patch on closing, so the id goes when the modal does.
 */
const closed = { selectedRecordId: null, isConfirmResumeModalOpen: false }

export const timeTrackingOverviewReducer = createReducer(
  slice<OverviewState>({ ...closed, isRunningTimerModalOpen: false, ...idle }),
  on(actions.openConfirmResumeModal, (state, { id }) =>
    patch(state, { selectedRecordId: id, isConfirmResumeModalOpen: true }),
  ),
  on(actions.closeConfirmResumeModal, (state) => patch(state, closed)),
  on(actions.openRunningTimerModal, (state) => patch(state, { isRunningTimerModalOpen: true })),
  on(actions.closeRunningTimerModal, (state) => patch(state, { isRunningTimerModalOpen: false })),
)
