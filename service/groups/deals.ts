/*
 * Lists deals and takes them from creation through their phases to won or lost. Create and move
 * both set the current phase together with the phase history, which movedTo builds, so that the
 * two agree. Winning and losing touch the status and closing time and leave the phase where it
 * was. Create and update share stored for the remaining fields.
 */
import { ids, isSame, listOf, term, where } from '../kit/list'
import { info, made, method, type Group } from '../kit/method'
import { remove } from '../kit/remove'
import {
  dateTimeText,
  day,
  filled,
  found,
  idOf,
  linked,
  maybe,
  object,
  open,
  optional,
  ref,
  such,
  text,
  type Ref,
  type Values,
} from '../kit/schema'
import { customFieldRows, newId, storedCustomFields } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'
import { money } from '../records/shared'
import type { Store } from '../store'

type Deal = RecordOf<'deals'>

/**
 * Both ends are allowed, so 0 and 1 pass and 1.01 does not. Number.isFinite does not convert, so
 * the text "0.5" is refused, as are null and NaN.
 */
const fraction = such<number>(
  'must be a number from 0 to 1',
  () => 0,
  (value) => Number.isFinite(value) && Number(value) >= 0 && Number(value) <= 1,
)

const fields = {
  estimated_value: optional(maybe(money)),
  estimated_probability: optional(maybe(fraction)),
  estimated_closing_date: optional(maybe(day)),
  responsible_user_id: optional(maybe(idOf('user'))),
  source_id: optional(maybe(idOf('dealSource'))),
  custom_fields: optional(customFieldRows),
}
/**
 * The lead's customer must be a contact or a company.
 */
const lead = open({ customer: found('contact', 'company') })

/**
 * The caller passes before on an update, so that custom fields are worked out against those
 * already kept. Title and lead are not handled here; create and update add them themselves.
 */
const stored = ({ custom_fields, ...input }: Values<typeof fields>, store: Store, before?: Deal) => ({
  ...linked(input),
  custom_fields: storedCustomFields('sale', custom_fields, store, before?.custom_fields),
  updated_at: dateTimeText(Date.now()),
})

/**
 * A deal without a responsible user or phase matches no id.
 */
const byId = (field: 'responsible_user' | 'current_phase') =>
  where(text, (id) => (deal: Deal) => deal[field]?.id === id)

/**
 * Makes the win and lose methods, which differ in the status they write. Neither asks for the
 * current status, so a lost deal can still be won, with a new closing time.
 */
const close = (status: 'won' | 'lost') =>
  method(object({ id: text }), ({ id }, { store }) => {
    store.deals.change(id, { status, closed_at: dateTimeText(Date.now()) })
  })

/** The phase before ends when the next one starts. */
function movedTo(phase: Ref, history: Deal['phase_history'], by: Ref): Deal['phase_history'] {
  // One time serves for the end of the old phase and the start of the new one, so the history has
  // no gap or overlap.
  const time = dateTimeText(Date.now())
  const last = history.at(-1)
  // The last entry is replaced by a copy that has an end, and the given history is not changed. A
  // history of A (ended) and B (running) moved to C becomes A, B (ended now), C. An empty history
  // yields just the new phase.
  return [
    ...history.slice(0, -1),
    ...(last ? [{ ...last, ended_at: time, ended_by: by }] : []),
    { phase, started_at: time, started_by: by },
  ]
}

export const deals: Group = {
  list: listOf('deals', {
    filters: {
      ids,
      term: term((deal: Deal) => [deal.lead?.customer]),
      phase_id: byId('current_phase'),
      responsible_user_id: byId('responsible_user'),
      customer: where(ref('contact', 'company'), (customer) => (deal: Deal) => isSame(deal.lead?.customer, customer)),
    },
    include: { 'lead.customer': (deal) => [deal.lead?.customer] },
  }),
  info: info('deals', { customer: (deal) => [deal.lead?.customer], quotations: (deal) => deal.quotations }),
  create: method(object({ ...fields, title: filled, lead }), ({ title, lead: from, ...input }, { store, me }) => {
    // A new deal starts in the phase that comes first in the store, so the order of phases there
    // matters.
    const phase = { type: 'dealPhase', id: store.dealPhases.all()[0]?.id ?? '' }
    const deal = stored(input, store)
    return made(
      store.deals.put(
        blank('deals', {
          ...deal,
          title,
          lead: from,
          id: newId(),
          current_phase: phase,
          phase_history: movedTo(phase, [], { type: 'user', id: me.id }),
          created_at: deal.updated_at,
        }),
      ),
    )
  }),
  update: method(
    object({ ...fields, id: text, title: optional(filled), lead: optional(maybe(lead)) }),
    ({ id, title, lead: from, ...input }, { store }) => {
      store.deals.change(id, { ...stored(input, store, store.deals.need(id)), title, lead: from })
    },
  ),
  delete: method(object({ id: text }), ({ id }, { store }) => remove(store, 'deal', id)),
  move: method(object({ id: text, phase_id: idOf('dealPhase') }), ({ id, phase_id: phase }, { store, me }) => {
    const deal = store.deals.need(id)
    // Without this, moving a deal to the phase it is in would end that phase and start it again in
    // the history.
    if (isSame(deal.current_phase, phase)) return
    // The first move turns a "new" deal into an "open" one. Any other status stays, so moving a
    // won deal does not reopen it.
    store.deals.change(id, {
      current_phase: phase,
      phase_history: movedTo(phase, deal.phase_history, { type: 'user', id: me.id }),
      status: deal.status === 'new' ? 'open' : deal.status,
    })
  }),
  win: close('won'),
  lose: close('lost'),
}
