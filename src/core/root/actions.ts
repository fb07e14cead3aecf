import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'

const type = (action: string) => createDomainActionString({ domain: 'application', action })

/** The root component has been taken down: nothing listens any more until it is mounted again. */
export const unmountApplication = creator(type('unmount-application'))

/** Somebody else has signed in: whatever the store holds of the former account starts anew. */
export const forgetAccountData = creator(type('forget-account-data'))
