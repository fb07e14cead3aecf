import { listOf, where } from '../kit/list'
import { includeFields, method, replyWith, type Group, type Includes } from '../kit/method'
import { dateTime, idOf, maybe, object, optional, text } from '../kit/schema'
import { foldedNames, wordsOf } from '../kit/search'
import type { RecordOf } from '../records/kinds'
import type { Store } from '../state'
import { callOf, customerOf } from './events'
import { remember } from './history'

type Call = RecordOf<'calls'>

const startOf = (call: Call, store: Store) => Date.parse(store.events.get(call.event_id)?.starts_at ?? '')
const include: Includes<Call> = { callOutcome: (call) => [call.outcome] }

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
      user_id: where(text, (id, { store }) => (call: Call) => {
        const event = store.events.get(call.event_id)
        return (
          event?.creator?.id === id || Boolean(event?.attendees.some((one) => one.type === 'user' && one.id === id))
        )
      }),
      term: where(text, (value, { store }) => {
        const words = wordsOf(value)
        return (call: Call) => {
          const event = store.events.get(call.event_id)
          return event !== undefined && words.every((word) => foldedNames(event).includes(word))
        }
      }),
    },
    sorts: { scheduled_at: startOf },
    include,
  }),
  info: method(object({ event_id: text, ...includeFields }), ({ event_id, ...asked }, context) => {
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
      store.calls.change(callOf(event_id, store).id, { completed: true, outcome, outcome_summary })
      const event = store.events.need(event_id)
      remember(store, customerOf(event), { type: 'call', title: event.title, description: outcome_summary })
    },
  ),
}
