/*
 * Lets the user turn a meeting into a work order. The button only decides whether it may be seen
 * and leaves the press to its parent; the function beside it builds the new work order from the
 * meeting and dispatches the request. Neither calls the other, so a caller can gather extra fields
 * in between.
 */
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { detailRouteOf } from '@/core/navigation/openRecord'
import { dispatch } from '@/core/store'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { differenceInSeconds, isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { findCustomerLink, idsOf } from '@/records/events/helpers'
import type { CalendarEvent } from '@/records/types/calendar'
import { actionCreators } from '@/records/workOrders/actions'
import type { CreateWorkOrder } from '@/records/workOrders/types'
import { LinkButton } from '@/ui/buttons/LinkButton'
import { useFeatureFlag, useHasPermission } from '@/ui/kit/useAccount'
import { Metrics } from '@/ui/tokens/metrics'

/** There only for those who may make one, and for a meeting that has none yet. */
export function AddWorkOrderButton({ links, onPress }: Pick<CalendarEvent, 'links'> & { onPress: () => void }) {
  const isOn = useFeatureFlag(FEATURE_FLAG_KEYS.CREATE_WORK_ORDER_FROM_MEETING)
  const isPermitted = useHasPermission(PERMISSION_MODULES.WORK_ORDERS)
  // Stays below both hooks: React needs the same hooks in the same order on each render, so an
  // earlier return between them would break it.
  if (!isOn || !isPermitted || idsOf(links, 'work_order').length > 0) return null
  return (
    <View style={styles.line}>
      <LinkButton icon={icons.workorderAdd} text={translate('work_orders.add_work_order')} onPress={onPress} />
    </View>
  )
}

/** The meeting's hours become the first hours of the work order, for the colleagues who attend. */
export function startWorkOrder(meeting: CalendarEvent, more?: CreateWorkOrder['workOrder']) {
  const { id, title, starts_at, ends_at, attendees, links } = meeting
  // The end goes first: a meeting from 09:00 to 10:30 gives 5400 seconds.
  const duration = differenceInSeconds(isoToDate(ends_at), isoToDate(starts_at))
  const time = [{ user_ids: idsOf(attendees, 'user'), started_at: starts_at, duration }]
  // `more` is spread last and wins over what the meeting gave. A `customer` in it replaces the
  // linked one, and a `time` replaces the whole entry above instead of adding to it.
  dispatch(
    actionCreators.createWorkOrderRequest({
      baseRoute: detailRouteOf({ type: 'meeting', id }),
      workOrder: { customer: findCustomerLink(links), event_id: id, title, time, ...more },
    }),
  )
}

const styles = StyleSheet.create({
  line: { marginTop: 2 * Metrics.gridSize },
})
