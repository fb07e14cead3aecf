/*
 * Shows the work order that belongs to a meeting, with its people, customer, hours and state, and
 * opens it on a press. The work order is loaded by id; its users and customer are looked up in the
 * store, so those parts of the row depend on what is there already. The event id plays no part in
 * the load: it only makes the meeting's detail the base route of the screen that opens.
 */
import { StyleSheet } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { pickRecords } from '@/core/kit/pickRecords'
import { detailRouteOf } from '@/core/navigation/openRecord'
import { dispatch } from '@/core/store'
import { getEntityName } from '@/core/users/entityName'
import { selectById as selectUsersById } from '@/core/users/selectors'
import { StateLabel } from '@/extensions/workOrders/StateLabel'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { idsOf } from '@/records/events/helpers'
import type { WorkOrder } from '@/records/types/workOrders'
import { actionCreators } from '@/records/workOrders/actions'
import { WORK_ORDER_STATES } from '@/records/workOrders/states'
import { AvatarStack } from '@/ui/avatars/AvatarStack'
import { NamedAvatar } from '@/ui/avatars/NamedAvatar'
import { Icon } from '@/ui/buttons/ActionIcon'
import { DetailSection } from '@/ui/detail/DetailSection'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { useLoad } from '@/ui/kit/useLoad'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { getFormattedWorkHours } from './workHours'

/** The card of a meeting's work order. It loads that itself. */
export function LinkedWorkOrder({ id, eventId }: { id: string; eventId: string }) {
  // Value and error are independent. A work order that is there stays visible above the failure
  // line, and the spinner shows only while there is neither value nor error.
  const { value: workOrder, error, retry } = useLoad(actionCreators.fetchWorkOrder, { id })
  return (
    <DetailSection>
      {workOrder && <WorkOrderRow workOrder={workOrder} onPress={() => openWorkOrder(workOrder, eventId)} />}
      {error ? <LoadFailedLine error={error} onRetry={retry} /> : !workOrder && <SpinnerRow />}
    </DetailSection>
  )
}

/**
 * The state as last loaded picks the action: a draft goes to the request for drafts, any other
 * state to the one for finalized work orders. Both get the same id and base route, and the opening
 * is tracked before either.
 */
function openWorkOrder({ id, state }: WorkOrder, eventId: string) {
  const base = { id, baseRoute: detailRouteOf({ type: 'meeting', id: eventId }) }
  dispatch(track(EVENTS.WORK_ORDER.OPEN_DETAIL, SOURCES.MEETING.DETAIL))
  dispatch(
    state === WORK_ORDER_STATES.DRAFT
      ? actionCreators.showDraftWorkOrderRequest(base)
      : actionCreators.showFinalizedWorkOrder({ ...base, parentIsOverview: true }),
  )
}

function WorkOrderRow({ workOrder, onPress }: { workOrder: WorkOrder; onPress: () => void }) {
  // A work order without time entries counts as an empty list: no avatars, and a total of zero
  // hours.
  const time = workOrder.time ?? []
  // Gathers the users over all time entries, as the work order has no list of its own here. An
  // entry without users adds nothing.
  const userIds = idsOf(
    time.flatMap((entry) => entry.users ?? []),
    'user',
  )
  const users = pickRecords(useSelector(selectUsersById), userIds)
  // A customer that the store doesn't have is shown with the wording for a deleted one, so the row
  // keeps its subtitle.
  const customer = useSelector(customerByIdAndTypeSelectorFactory(workOrder.customer))
  const customerName = customer ? getEntityName(customer) : translate('work_orders.deleted_customer')
  return (
    <TableCell onPress={onPress}>
      <AvatarStack isLastOnTop style={users.length > 0 && styles.avatars}>
        {users.map(({ id, first_name, last_name }) => (
          <NamedAvatar key={id} id={id} firstName={first_name} lastName={last_name} />
        ))}
      </AvatarStack>
      <TableCell.TitleGroup>
        {workOrder.title ? (
          <TableCell.Title>
            <Body>{workOrder.title}</Body>
          </TableCell.Title>
        ) : null}
        {/* A long name gives way, the hours stay. */}
        <TableCell.Subtitle style={styles.note}>
          <Meta style={styles.name}>{customerName}</Meta>
          <Meta style={styles.hours}>{`\u00a0• ${getFormattedWorkHours(time)}`}</Meta>
        </TableCell.Subtitle>
      </TableCell.TitleGroup>
      <StateLabel state={workOrder.state} />
      {workOrder.state === WORK_ORDER_STATES.FINALIZED ? (
        <TableCell.Title>
          <Icon icon={icons.pdf} color={false} />
        </TableCell.Title>
      ) : (
        <TableCell.Icon icon={icons.chevronRight} />
      )}
    </TableCell>
  )
}

const styles = StyleSheet.create({
  avatars: { marginLeft: Metrics.gridSize },
  note: { flexDirection: 'row' },
  name: { flexShrink: 1 },
  hours: { flexShrink: 0 },
})
