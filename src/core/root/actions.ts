import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'

/** The root component has been taken down: nothing listens any more until it is mounted again. */
export const unmountApplication = creator(
  createDomainActionString({ domain: 'application', action: 'unmount-application' }),
)
