import { Fragment, type ReactElement } from 'react'
import { isStored } from '@/core/kit/records'
import type { RequestActions } from '@/core/kit/requests'
import type { RootState } from '@/core/root/rootState'
import type { PermissionModule } from '@/core/users/permissionModules'
import type { Identified } from '@/records/types/common'
import { DetailPlaceholder } from '@/ui/detail/Detail'
import { useHasPermission } from '@/ui/kit/useAccount'
import { useLastKnown } from '@/ui/kit/useLastKnown'
import { type RecordLoad, useRecordLoad } from '@/ui/kit/useRecordLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

interface RecordScreenProps<View, P, R> {
  id: string
  permission: PermissionModule
  /** Asked with `request` whenever the screen comes to the front. */
  actions: RequestActions<P, R>
  request: NoInfer<P>
  /** Gives nothing, or an empty record, while the store lacks it. */
  selectorFor: (id: string) => (state: RootState) => View | Partial<NoInfer<View>> | undefined
  /** Draws the `Detail`, once there is something to show. */
  children: (view: View, load: RecordLoad) => ReactElement
}

/** How every detail opens: it loads its record for those who may see it, and stands in for it until it is there. */
export function RecordScreen<View extends Identified, P, R>(props: RecordScreenProps<View, P, R>) {
  const { id, permission, actions, request, selectorFor, children } = props
  const isPermitted = useHasPermission(permission)
  const load = useRecordLoad(actions, request, { skip: !isPermitted })
  const stored = useSelectorFor(selectorFor, id)
  // What has been deleted stays on its screen while that slides away.
  const view = useLastKnown(stored && isStored<View>(stored) ? stored : undefined)
  // The area's flow puts another screen in this one's place. Who loses the permission later needs the way back.
  if (!isPermitted) return <DetailPlaceholder />
  return view?.id === id ? <Fragment key={id}>{children(view, load)}</Fragment> : <DetailPlaceholder load={load} />
}
