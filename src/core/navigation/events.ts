import { creator } from '@/core/kit/actions'

export interface ScreenAppears {
  routeName: string
  params?: Record<string, unknown>
  prevRouteName?: string
}

/** Sent by the navigation shell when another route has become the current one. No slice keeps them. */
export const screenWillAppear = creator<ScreenAppears>('Brevano/Routing/SCREEN_WILL_APPEAR')
export const screenWillDisappear = creator<{ routeName?: string }>('Brevano/Routing/SCREEN_WILL_DISAPPEAR')
