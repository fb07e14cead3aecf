import { creator, type Payload } from '@/core/kit/actions'
import type { ParamsOf } from '@/core/navigation/params'
import type { RouteName } from '@/core/navigation/routes'

export interface ScreenAppears<Params = Record<string, unknown> | undefined> {
  routeName: string
  params: Params
  prevRouteName?: string
}

/** What a worker of `onAppear` gets, with the parameters of its route. */
export type Appearance<Name extends RouteName> = Payload<ScreenAppears<ParamsOf<Name>>>

/** Sent by the navigation shell when another route has become the current one. No slice keeps them. */
export const screenWillAppear = creator<Partial<ScreenAppears> & { routeName: string }>(
  'Brevano/Routing/SCREEN_WILL_APPEAR',
)
/** A write has outdated what the screen in front shows. */
export const screenIsOutdated = creator<{ routeName: string }>('Brevano/Routing/SCREEN_IS_OUTDATED')
export const screenWillDisappear = creator<{ routeName?: string }>('Brevano/Routing/SCREEN_WILL_DISAPPEAR')
