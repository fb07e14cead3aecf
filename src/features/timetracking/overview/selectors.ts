/*
 * Reads the overview's state through its get method, and the flag that decides both which overview
 * is shown and whether the flow also loads the days before the current one.
 */
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import type { RootState } from '@/core/root/rootState'

const selectTimeTrackingOverview = (state: RootState) => state.timetracking.overview

export const selectSelectedRecordId = (state: RootState) => selectTimeTrackingOverview(state).get('selectedRecordId')
export const selectIsConfirmResumeModalOpen = (state: RootState) =>
  selectTimeTrackingOverview(state).get('isConfirmResumeModalOpen')

export const selectIsSwipeable = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.SWIPEABLE_OVERVIEW_TIMETRACKING)
