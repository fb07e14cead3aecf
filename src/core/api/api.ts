import { getAccessToken, refreshSession } from '@/core/session/session'
import { settings } from '@/platform/settings'
import { createApi } from './client'

/** The service: `api.<group>.<method>(fields, options)`. Methods can be passed around on their own. */
export const api = createApi({
  origin: settings.serviceOrigin,
  getAccessToken,
  refreshSession,
  fetch: (address, init) => fetch(address, init),
})
