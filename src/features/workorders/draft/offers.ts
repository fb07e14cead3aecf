import type { Action } from 'redux'
import { type Flow, put, select } from '@/core/kit/flow'
import { actionCreators as toasts, newToastTimestamp } from '@/core/toasts/actions'
import { getEntityName } from '@/core/users/entityName'
import { actionCreators } from '@/features/workorders/draft/actions'
import { type Draft, getDraft } from '@/features/workorders/draft/drafts'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import { offerRetry } from '@/features/workorders/draft/toasts'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { selectWorkOrderByIdSelectorFactory } from '@/records/workOrders/selectors'

// The lasting toasts about what didn't reach the service: a draft has at most one of each kind.

type Kind = Parameters<Draft['offers']['get']>[0]

/** What tells a work order from the one that the user is looking at by now. */
export function* nameOf(id: string): Flow<string> {
  const { title, customer } = { ...(yield* select(selectWorkOrderByIdSelectorFactory(id))), ...getDraft(id).values }
  const name = getEntityName(yield* select(customerByIdAndTypeSelectorFactory(customer)))
  return [title, name].filter(Boolean).join(', ') || translate('work_orders.no_customer')
}

export function* offer(draft: Draft, kind: Kind, title: string, again: Action, text?: string): Flow {
  yield* withdrawOffer(draft, kind)
  if (draft.end) return
  const timestamp = newToastTimestamp()
  draft.offers.set(kind, timestamp)
  yield* put(toasts.showToast({ timestamp, title, ...offerRetry(again, text) }))
}

export function* offerToSendAgain(draft: Draft, kind: Kind, title: string): Flow {
  const isOpen = draft.id === (yield* select(selectCurrentWorkOrderId))
  const named = isOpen ? title : `${yield* nameOf(draft.id)} – ${title}`
  yield* offer(draft, kind, named, actionCreators.sendAgain(draft.id))
}

export function* withdrawOffer({ offers }: Draft, kind: Kind): Flow {
  const toast = offers.get(kind)
  offers.delete(kind)
  if (toast) yield* put(toasts.hideToast(toast))
}

/** Nothing more is sent or offered for a work order that is no draft any more. */
export function* endDraft(draft: Draft, end: NonNullable<Draft['end']>): Flow {
  draft.end = end
  for (const kind of draft.offers.keys()) yield* withdrawOffer(draft, kind)
}
