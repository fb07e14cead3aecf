import { Fragment, type ReactElement } from 'react'
import type { RequestActions } from '@/core/kit/requests'
import type { RootState } from '@/core/root/rootState'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import type { Identified } from '@/records/types/common'
import { DetailPlaceholder } from '@/ui/detail/Detail'
import { useHasPermission } from '@/ui/kit/useAccount'
import { useLastKnown } from '@/ui/kit/useLastKnown'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

interface AgendaDetailProps<View, Outcome> {
  id: string
  /** Asked whenever the screen comes to the front. */
  actions: RequestActions<Identified, Outcome>
  selectorFor: (id: string) => (state: RootState) => View | undefined
  /** Draws the `Detail`, once there is something to show. */
  children: (view: View, load: LoadStatus) => ReactElement
}

/** Loads a meeting, a call or a task for those who may use the calendar. */
export function AgendaDetail<View extends Identified, Outcome>(props: AgendaDetailProps<View, Outcome>) {
  const { id, actions, selectorFor, children } = props
  const isPermitted = useHasPermission(PERMISSION_MODULES.CALENDAR)
  const load = useLoad(actions, { id }, { skip: !isPermitted })
  // What has been deleted stays on its screen while that slides away.
  const view = useLastKnown(useSelectorFor(selectorFor, id))
  // The area's flow puts another screen in this one's place.
  if (!isPermitted) return null
  return view?.id === id ? <Fragment key={id}>{children(view, load)}</Fragment> : <DetailPlaceholder load={load} />
}
