/*
 * Checks the timeline of a deal for four ways through a pipeline of the phases A to D. A way is a
 * string of phase ids: its letters become the history, and the last one is the current phase.
 * Phases and deal enter a store through their success actions, so reducers and selector are tested
 * together.
 */
import { createRecordStore } from '@/records/kit/testStore'
import { actionCreators as phases } from '@/features/deals/phases/actions'
import { phaseHistorySelectorFactory } from '@/features/deals/phases/selectors'
import { dealPhasesReducer } from '@/features/deals/phases/slice'
import { actionCreators as deals } from '@/records/deals/actions'

const phase = (id: string) => ({ type: 'dealPhase', id })

// The deal enters one phase a day, from the first of the month on.
test.each([
  ['in its second phase', 'AB', ['A done 1', 'B current 2', 'C todo']],
  ['that skipped a phase', 'AC', ['A done 1', 'B done', 'C current 2']],
  ['that went back', 'ABCB', ['A done 1', 'B current 4', 'C todo']],
  ['in the last phase', 'ABD', ['A todo', 'B todo', 'C todo']],
])('the timeline of a deal %s', (_case, way, expected) => {
  const { dispatch, getState } = createRecordStore({ dealPhases: dealPhasesReducer })
  dispatch(phases.fetchDealPhases.success(['A', 'B', 'C', 'D'].map((id) => ({ id, name: id }))))
  dispatch(
    deals.fetchDeal.success({
      id: 'd',
      title: 'Roof',
      status: 'open',
      quotations: [],
      current_phase: phase(way.slice(-1)),
      phase_history: way
        .split('')
        .map((id, day) => ({ phase: phase(id), started_at: `2020-05-0${day + 1}T10:00:00+00:00` })),
    }),
  )
  const timeline = phaseHistorySelectorFactory('d')(getState())
  expect(
    timeline.map(({ name, phaseState, lastStartedAt }) =>
      `${name} ${phaseState} ${lastStartedAt?.getUTCDate() ?? ''}`.trim(),
    ),
  ).toEqual(expected)
})
