import { createSelector } from 'reselect'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/features/deals/phases/actions'
import { dealByIdSelectorFactory } from '@/records/deals/selectors'
import type { DealPhase } from '@/records/types/deals'

export const selectDealPhases = (state: RootState) => state.dealPhases.get('dealPhases')
const selectIsFetching = (state: RootState) => state.dealPhases.get('isFetching')
const selectErrors = (state: RootState) => state.dealPhases.get('errors')

export interface TimelinePhase extends DealPhase {
  readonly phaseState: 'done' | 'current' | 'todo'
  /** Absent for a phase that the deal has skipped, or has before it. */
  readonly lastStartedAt?: Date
}

/** The pipeline's last phase is no step of the timeline: a deal that is in it has all the others "todo". */
export const phaseHistorySelectorFactory = (dealId: string) =>
  createSelector([selectDealPhases, dealByIdSelectorFactory(dealId)], (phases, deal): readonly TimelinePhase[] => {
    if (!deal) return []
    const steps = phases.slice(0, -1)
    const current = steps.findIndex(({ id }) => id === deal.current_phase?.id)
    return steps.map((step, place) => {
      if (place > current) return { ...step, phaseState: 'todo' }
      const startedAt = deal.phase_history?.filter(({ phase }) => phase.id === step.id).at(-1)?.started_at
      return {
        ...step,
        phaseState: place === current ? 'current' : 'done',
        lastStartedAt: startedAt ? new Date(startedAt) : undefined,
      }
    })
  })

export const dealPhaseList: ReferenceList = {
  ask: () => actionCreators.fetchDealPhases.request(),
  selectHasCome: (state) => state.dealPhases.get('hasCome'),
  selectIsLoading: selectIsFetching,
  selectError: selectErrors,
}
