import { Fragment, type ReactElement } from 'react'
import { StyleSheet, View as Box } from 'react-native'
import type { RequestActions } from '@/core/kit/requests'
import type { PermissionModule } from '@/core/users/permissionModules'
import type { Identified } from '@/records/types/common'
import { DetailPlaceholder } from '@/ui/detail/Detail'
import { Spinner } from '@/ui/feedback/Spinner'
import { useHasPermission } from '@/ui/kit/useAccount'
import { type RecordLoad, useRecordLoad } from '@/ui/kit/useRecordLoad'
import { type RecordSelector, useStoredRecord } from '@/ui/kit/useStoredRecord'
import { useWhenRenewed, type WhenRenewed } from '@/ui/kit/useWhenRenewed'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface RecordScreenProps<View, P, R> {
  id: string
  permission: PermissionModule
  /** Asked with `request` whenever the screen comes to the front. */
  actions: RequestActions<P, R>
  request: NoInfer<P>
  selectorFor: RecordSelector<View>
  /** Draws the `Detail`, once there is something to show. A press that opens something from it goes through `whenRenewed`. */
  children: (view: View, load: RecordLoad, whenRenewed: WhenRenewed<View>) => ReactElement
}

/** How every detail opens: it loads its record for those who may see it, and stands in for it until it is there. */
export function RecordScreen<View extends Identified, P, R>(props: RecordScreenProps<View, P, R>) {
  const { id, permission, actions, request, selectorFor, children } = props
  const isPermitted = useHasPermission(permission)
  const load = useRecordLoad(actions, request, { of: [id], skip: !isPermitted })
  const view = useStoredRecord(selectorFor, id)
  const { isWaiting, whenRenewed } = useWhenRenewed(view, load.renewed)
  // The area's flow puts another screen in this one's place. Who loses the permission later needs the way back.
  if (!isPermitted) return <DetailPlaceholder />
  if (view?.id !== id) return <DetailPlaceholder load={load} />
  return (
    <>
      <Fragment key={id}>{children(view, load, whenRenewed)}</Fragment>
      {isWaiting && (
        <Box style={styles.cover}>
          <Spinner color={Tints.mint} style={styles.spinner} />
        </Box>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  // It moves nothing, and lets every touch through: whoever doesn't want to wait goes on.
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  spinner: {
    padding: 2 * Metrics.gridSize,
    borderRadius: 4 * Metrics.gridSize,
    backgroundColor: Tints.neutralLightest,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.3)',
  },
})
