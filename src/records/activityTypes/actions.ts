import { requestActions } from '@/core/kit/requests'
import { activityTypes } from '@/core/normalisation/typeTables'
import type { ActivityType } from '@/records/types/calendar'

/** The kinds of calendar events that the app knows, by the names that the service gives them. */
const ACTIVITY_TYPES = activityTypes

export type ActivityTypeName = (typeof ACTIVITY_TYPES)[keyof typeof ACTIVITY_TYPES]

export const actionCreators = {
  fetchActivityTypes: requestActions<object | void, readonly ActivityType[]>({
    domain: 'calendar-events',
    action: 'calendar-events-fetch-activity-types',
  }),
}
