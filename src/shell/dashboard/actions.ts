import { requestActions } from '@/core/kit/requests'

/** What stands on a day: the events by their kind, and the tasks that are due. */
export interface DayItems {
  readonly meetingEventIds: readonly string[]
  readonly callEventIds: readonly string[]
  readonly taskEventIds: readonly string[]
  readonly taskIds: readonly string[]
}

export const actionCreators = {
  /** Takes any moment of the day to show. Its success brings what has come: a failure may follow for the rest. */
  fetchDashboardItems: requestActions<{ date: Date }, Partial<DayItems>>({
    domain: 'dashboard',
    action: 'dashboard-items-fetch',
  }),
}
