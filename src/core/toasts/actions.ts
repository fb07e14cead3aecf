import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { NewToast, Toast } from '@/core/toasts/types'

const type = (action: string) => createDomainActionString({ domain: 'toasts', action })

let lastTimestamp = 0

/** The time of now, and never the same twice: toasts that share a timestamp are changed and hidden together. */
export const newToastTimestamp = () => (lastTimestamp = Math.max(Date.now(), lastTimestamp + 1))

export const actionCreators = {
  showToast: creator<NewToast>(type('SHOW_TOAST')),
  /** Takes the timestamp of the toast. */
  hideToast: creator<number>(type('HIDE_TOAST')),
  updateToast: creator<Toast>(type('UPDATE_TOAST')),
}
