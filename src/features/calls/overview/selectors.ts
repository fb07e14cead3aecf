import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import type { RootState } from '@/core/root/rootState'
import { eventAgendaSelectors } from '@/extensions/agenda/eventLists'
import { searchCalls, searchCallsDeprecated } from '@/features/calls/overview/actions'
import { selectCallRecordOfEvent } from '@/features/calls/records/selectors'

export const callLists = eventAgendaSelectors((state) => state.callOverview)

const selectListsCallRecords = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.CALLS_LIST_DOMAIN_REFACTOR)

/** The flag may change while the app runs. */
export const selectSearchActions = (state: RootState) =>
  selectListsCallRecords(state) ? searchCalls : searchCallsDeprecated

/** Without the list of call records only calls that were opened would be marked, so then none is. */
export const selectIsShownAsDone = (state: RootState, eventId: string) =>
  Boolean(selectListsCallRecords(state) && selectCallRecordOfEvent(state, eventId)?.completed)
