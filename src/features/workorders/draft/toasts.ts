import type { Action } from 'redux'
import { type Flow, put } from '@/core/kit/flow'
import { dispatch } from '@/core/store'
import { actionCreators as toasts } from '@/core/toasts/actions'
import type { NewToast } from '@/core/toasts/types'
import { translate } from '@/localisation/translate'

export const BRIEFLY = { hideAfterTimeout: true, timeoutDuration: 3000 } as const

export const handleShowToast = (title: string): Flow => put(toasts.showToast({ title, isClearable: true, ...BRIEFLY }))

/** Such a toast stays until the user has decided. */
export const offerRetry = (again: Action, text = translate('alert.retry')): NewToast => ({
  isClearable: true,
  hideAfterTimeout: false,
  customActionText: text,
  customAction: () => dispatch(again),
})
