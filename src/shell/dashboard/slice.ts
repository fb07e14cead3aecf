import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { failed, idle, loaded, type Loading, loading } from '@/core/kit/requestState'
import { resetState } from '@/core/session/actions'
import { dateToAPIDate } from '@/localisation/dates'
import { actionCreators, type DayItems } from '@/shell/dashboard/actions'

/** The ids are those of `date`, and absent until they have come. */
export interface DashboardState extends Loading, Partial<DayItems> {
  /** The day shown, with the time of day of its request. The dashboard comes back to it. */
  date: Date
}

const isSameDay = (one: Date, other: Date) => dateToAPIDate(one) === dateToAPIDate(other)

const nothing = slice<DashboardState>({ date: new Date(), ...idle })

export const dashboardModuleReducer = createReducer(
  nothing,
  on(actionCreators.fetchDashboardItems.request, (state, { date }) =>
    patch(isSameDay(state.get('date'), date) ? state : nothing, { ...loading, date }),
  ),
  on(actionCreators.fetchDashboardItems.success, (state, items) => patch(state, { ...loaded, ...items })),
  on(actionCreators.fetchDashboardItems.failure, (state, error) => patch(state, failed(error))),
  // Somebody else signs in, perhaps days after the app was started.
  on(resetState, () => patch(nothing, { date: new Date() })),
)
