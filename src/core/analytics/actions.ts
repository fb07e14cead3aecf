import type { AnalyticsEvent } from '@/core/analytics/events'
import type { AnalyticsSource } from '@/core/analytics/sources'
import { creator, type Payload } from '@/core/kit/actions'

export interface Tracked {
  event: AnalyticsEvent
  source?: AnalyticsSource
  meta?: Record<string, unknown>
}

export const initialize = creator<Record<string, unknown>>('brevano/Segment/INITIALIZE')

const trackCreator = creator<Tracked>('brevano/Segment/TRACK')

/** Reports what the user did, and where. Screens dispatch it, flows put it. */
export const track = Object.assign(
  (event: AnalyticsEvent, source?: AnalyticsSource, meta?: Record<string, unknown>): Payload<Tracked> =>
    trackCreator({ event, source, meta }),
  { type: trackCreator.type },
)
