import { getAccessToken, refreshSession } from '@/core/session/session'
import { settings } from '@/platform/settings'
import { transfer } from '@/platform/transfer'
import { createApi } from './client'

/** The service: `api.<group>.<method>(fields, options)`. Methods can be passed around on their own. */
export const api = createApi({
  origin: settings.serviceOrigin,
  getAccessToken,
  refreshSession,
  fetch: transfer,
})
