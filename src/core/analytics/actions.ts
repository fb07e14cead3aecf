/*
 * Defines the two actions that carry analytics through the store: one with the properties of a
 * user, one with an event. `track` packs its arguments into one payload and also carries the
 * action's `type`, so a flow can listen for the same function that screens call.
 */
import type { AnalyticsEvent } from '@/core/analytics/events'
import type { AnalyticsSource } from '@/core/analytics/sources'
import { creator, type Payload } from '@/core/kit/actions'

/**
 * Either named details or a plain list of words.
 */
type Meta = Record<string, unknown> | readonly string[]

export interface Tracked {
  event: AnalyticsEvent
  source?: AnalyticsSource
  meta?: Meta
}

export const initialize = creator<Record<string, unknown>>('brevano/Segment/INITIALIZE')

const trackCreator = creator<Tracked>('brevano/Segment/TRACK')

/** Reports what the user did, and where. Screens dispatch it, flows put it. */
export const track = Object.assign(
  (event: AnalyticsEvent, source?: AnalyticsSource, meta?: Meta): Payload<Tracked> =>
    trackCreator({ event, source, meta }),
  { type: trackCreator.type },
)
