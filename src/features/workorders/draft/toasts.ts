import type { Action } from 'redux'
import { type Flow, put, select } from '@/core/kit/flow'
import { dispatch } from '@/core/store'
import { actionCreators as toasts, newToastTimestamp } from '@/core/toasts/actions'
import type { NewToast } from '@/core/toasts/types'
import { actionCreators } from '@/features/workorders/draft/actions'
import { customerNameOf, selectCurrentWorkOrderId, selectDraft } from '@/features/workorders/draft/selectors'
import type { PartName } from '@/features/workorders/draft/types'
import { allNames } from '@/features/workorders/draft/values'
import { translate } from '@/localisation/translate'
import { selectWorkOrderByIdSelectorFactory } from '@/records/workOrders/selectors'

export const BRIEFLY = { hideAfterTimeout: true, timeoutDuration: 3000 } as const

export const handleShowToast = (title: string): Flow => put(toasts.showToast({ title, isClearable: true, ...BRIEFLY }))

/** Such a toast stays until the user has decided. Most are about what the service doesn't have. */
export const offerRetry = (again: Action, text = translate('alert.retry')): NewToast => ({
  isClearable: true,
  hideAfterTimeout: false,
  isUnsaved: true,
  customActionText: text,
  customAction: () => dispatch(again),
})

// The lasting toasts about what didn't reach the service: a draft has at most one of each kind.

type Kind = 'values' | 'pictures' | 'finalizing' | PartName

/** The timestamps of the toasts. */
const offers = new Map<string, number>()

const keyOf = (id: string, kind: Kind) => `${kind} ${id}`

export const isOffered = (id: string, kind: Kind): boolean => offers.has(keyOf(id, kind))

/** What tells a work order from the one that the user is looking at by now. */
export function* nameOf(id: string): Flow<string> {
  const { title, customer } = {
    ...(yield* select(selectWorkOrderByIdSelectorFactory(id))),
    ...(yield* select(selectDraft, id))?.shown,
  }
  const name = yield* select(customerNameOf, { customer: customer ?? undefined })
  return [title, name].filter(Boolean).join(', ') || translate('work_orders.no_customer')
}

export function* offer(id: string, kind: Kind, title: string, again: Action, text?: string): Flow {
  yield* withdrawOffer(id, kind)
  const timestamp = newToastTimestamp()
  offers.set(keyOf(id, kind), timestamp)
  yield* put(toasts.showToast({ timestamp, title, ...offerRetry(again, text) }))
}

/** Names the draft when another one is open by now. */
export function* offerToSendAgain(id: string, kind: Kind, title: string): Flow {
  const isOpen = id === (yield* select(selectCurrentWorkOrderId))
  yield* offer(id, kind, isOpen ? title : `${yield* nameOf(id)} – ${title}`, actionCreators.sendAgain(id))
}

export function* withdrawOffer(id: string, kind: Kind): Flow {
  const toast = offers.get(keyOf(id, kind))
  offers.delete(keyOf(id, kind))
  if (toast) yield* put(toasts.hideToast(toast))
}

/** Nothing more is sent or offered for a work order that is no draft any more. */
export function* endDraft(id: string, end: 'finalized' | 'gone'): Flow {
  yield* put(actionCreators.endDraft({ id, end }))
  const kinds = ['values', 'pictures', 'finalizing', ...allNames] as const
  for (const kind of kinds) yield* withdrawOffer(id, kind)
}
