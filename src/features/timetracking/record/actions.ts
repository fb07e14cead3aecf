/*
 * Defines the request that loads one time record by its id and answers with a collection of
 * `TimeRecord`.
 */
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { Identified } from '@/records/types/common'
import type { TimeRecord } from '@/records/types/time'

export const fetchTimeTrackingWithSubject = requestActions<Identified, Collection<TimeRecord>>(
  'brevano/TimeTracking/FETCH_TIME_TRACKING_WITH_SUBJECT',
)
