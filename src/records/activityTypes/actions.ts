import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { ActivityType } from '@/records/types/calendar'

/** The kinds of calendar events that the app knows, by the names that the service gives them. */
export const ACTIVITY_TYPES = { TASK: 'task', MEETING: 'meeting', CALL: 'call' } as const

export type ActivityTypeName = (typeof ACTIVITY_TYPES)[keyof typeof ACTIVITY_TYPES]

const [request, success, failure] = createRequestActionStrings({
  domain: 'calendar-events',
  action: 'calendar-events-fetch-activity-types',
})

export const actionCreators = {
  fetchActivityTypesRequest: creator<object | void>(request),
  fetchActivityTypesSuccess: creator<readonly ActivityType[]>(success),
  fetchActivityTypesFailure: creator<unknown>(failure),
}
