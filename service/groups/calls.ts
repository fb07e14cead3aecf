/*
 * Answers lists of calls, details of one call and its completion. A call record keeps the outcome,
 * while title, times and people are on the event its event_id points to, so filters and sorting
 * look that event up. Details and completion are asked for by the event's id, which callOf turns
 * into the call. Completing a call also leaves an entry in the customer's history.
 */
import { listOf, where, type Filter } from '../kit/list'
import { includeFields, method, replyWith, type Group, type Includes } from '../kit/method'
import { dateTime, idOf, maybe, object, optional, text, type Schema } from '../kit/schema'
import type { RecordOf } from '../records/kinds'
import type { Store } from '../store'
import { callOf, customerOf, sharedFilters } from './events'
import { remember } from './history'

type Call = RecordOf<'calls'>

/**
 * The start is read from the event each time, so a moved event moves its call in filters and
 * sorting without a change to the call.
 */
const startOf = (call: Call, store: Store) => Date.parse(store.events.get(call.event_id)?.starts_at ?? '')
const include: Includes<Call> = { callOutcome: (call) => [call.outcome] }

/** Lists of calls and of their events are asked for side by side, and must hold the same ones. */
const ofEvent = (filter: Filter<RecordOf<'events'>>) =>
  where(filter.schema as Schema<string>, (value, context) => {
    // The event's test is built once and then used for each call. A falsy result is handed on as
    // it is, because wrapping it would yield a function that fails when it is run.
    const test = filter.test(value as never, context)
    return (
      test &&
      ((call: Call) => {
        const event = context.store.events.get(call.event_id)
        return event !== undefined && test(event)
      })
    )
  })

export const calls: Group = {
  list: listOf('calls', {
    filters: {
      scheduled_after: where(
        dateTime,
        (time, { store }) =>
          (call: Call) =>
            startOf(call, store) >= Date.parse(time),
      ),
      scheduled_before: where(
        dateTime,
        (time, { store }) =>
          (call: Call) =>
            startOf(call, store) <= Date.parse(time),
      ),
      user_id: ofEvent(sharedFilters.user_id),
      term: ofEvent(sharedFilters.term),
    },
    sorts: { scheduled_at: startOf },
    include,
  }),
  info: method(object({ event_id: text, ...includeFields }), ({ event_id, ...asked }, context) => {
    // replyWith works on lists, so the one call goes in as a list and comes out as the first
    // element.
    const { data, included } = replyWith('calls', [callOf(event_id, context.store)], asked, include, context)
    return { data: data[0], included }
  }),
  complete: method(
    object({
      event_id: text,
      outcome_id: optional(maybe(idOf('callOutcome'))),
      outcome_summary: optional(maybe(text)),
    }),
    ({ event_id, outcome_id: outcome = null, outcome_summary = null }, { store }) => {
      // The change needs the call's own id, not the event's. An outcome or summary that was not
      // sent is passed as null, not left undefined.
      store.calls.change(callOf(event_id, store).id, { completed: true, outcome, outcome_summary })
      // Title and customer are on the event. If it links neither a contact nor a company, remember
      // writes nothing.
      const event = store.events.need(event_id)
      remember(store, customerOf(event), {
        type: 'call',
        title: event.title,
        description: outcome_summary,
        relates_to: { type: 'call', id: event_id },
      })
    },
  ),
}
