import type { Action } from 'redux'
import { type Flow, put } from '@/core/kit/flow'
import { dispatch } from '@/core/store'
import { actionCreators as toasts } from '@/core/toasts/actions'
import type { NewToast } from '@/core/toasts/types'
import { translate } from '@/localisation/translate'

export const BRIEFLY = { hideAfterTimeout: true, timeoutDuration: 3000 } as const

export const handleShowToast = (title: string): Flow => put(toasts.showToast({ title, isClearable: true, ...BRIEFLY }))

/** Such a toast stays until the user has decided: it holds the only copy of what didn't arrive. */
export const offerRetry = (again: Action): NewToast => ({
  isClearable: true,
  hideAfterTimeout: false,
  customActionText: translate('alert.retry'),
  customAction: () => dispatch(again),
})
