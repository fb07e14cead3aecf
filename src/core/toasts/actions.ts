import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { NewToast, Toast } from '@/core/toasts/types'

const type = (action: string) => createDomainActionString({ domain: 'toasts', action })

export const actionCreators = {
  showToast: creator<NewToast>(type('SHOW_TOAST')),
  /** Takes the timestamp of the toast. */
  hideToast: creator<number>(type('HIDE_TOAST')),
  updateToast: creator<Toast>(type('UPDATE_TOAST')),
}
