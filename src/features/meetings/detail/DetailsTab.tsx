/*
 * Lays out the details tab of a meeting: the linked work order, reports, description, location and
 * customer, and the buttons to add a work order or delete the meeting. The loads and the deletion
 * come from the screen as props, so this tab only shows their state and passes presses back.
 * `startMeetingsWorkOrder` stands apart from the components, because the screen calls it once the
 * meeting has been renewed.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { dispatch } from '@/core/store'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { PartyRow } from '@/extensions/agenda/AttendeesTab'
import type { PeopleLoads } from '@/extensions/agenda/useEventPeople'
import { MeetingReportsSection } from '@/features/meetings/reports/MeetingReportsSection'
import { AddWorkOrderButton, startWorkOrder } from '@/features/meetings/workOrders/AddWorkOrderButton'
import { LinkedWorkOrder } from '@/features/meetings/workOrders/LinkedWorkOrder'
import { translate } from '@/localisation/translate'
import { seesCustomerSelectorFactory } from '@/records/customers/selectors'
import { findCustomerLink, idsOf } from '@/records/events/helpers'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import type { DetailLoad } from '@/ui/detail/Detail'
import { DetailColumnOrEmpty } from '@/ui/detail/DetailColumn'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow, RowButton } from '@/ui/detail/rows'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { useFeatureFlag, useHasPermission } from '@/ui/kit/useAccount'
import { TableCell } from '@/ui/rows/TableCell'
import { LongTextByLines } from '@/ui/text/LongText'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { selectLinksCustomer } from './selectors'
import type { MeetingView } from './types'
import type { Deletion } from './useDeleteMeeting'

interface DetailsTabProps {
  meeting: MeetingView
  /**
   * Loads by type of customer link. They tell why a linked customer isn't there: still loading,
   * failed or gone.
   */
  people: PeopleLoads
  reports: DetailLoad
  deletion: Deletion
  /**
   * The screen renews the meeting first, and then calls `startMeetingsWorkOrder` with it.
   */
  onAddWorkOrder: () => void
  /** Stands above the sections. */
  children: ReactNode
}

/**
 * Uses the store's own `dispatch`, as it runs outside a component and can't use hooks.
 */
export function startMeetingsWorkOrder(meeting: MeetingView) {
  // The button was pressed on an older view of the meeting. If the renewed one turns out to have a
  // work order, nothing is tracked or opened, so that it doesn't get a second.
  if (idsOf(meeting.links, 'work_order').length > 0) return
  dispatch(track(EVENTS.WORK_ORDER.STARTED_ADDING, SOURCES.MEETING.DETAIL))
  // An empty location is left out instead of being sent as ''. The phase is there only if
  // customers can be linked and the meeting's record has come. Otherwise `milestone` is null and
  // the id undefined.
  startWorkOrder(meeting, { location: meeting.location || undefined, milestone_id: meeting.milestone?.id })
}

export function DetailsTab(props: DetailsTabProps) {
  const { meeting, people, reports, deletion, onAddWorkOrder, children } = props
  const seesWorkOrders = useHasPermission(PERMISSION_MODULES.WORK_ORDERS)
  const linksCustomer = useSelector(selectLinksCustomer)
  const canDelete = useFeatureFlag(FEATURE_FLAG_KEYS.CREATE_WORK_ORDER_FROM_MEETING)
  // The first linked work order, or undefined when there is none. Further ones aren't shown.
  const [workOrderId] = idsOf(meeting.links, 'work_order')
  // `children` come first: the notice about attendees and the row of options. While a deletion is
  // pending, its button shows that it is loading and can't be pressed again.
  return (
    <DetailColumnOrEmpty>
      {children}
      {workOrderId && seesWorkOrders ? <LinkedWorkOrder id={workOrderId} eventId={meeting.id} /> : null}
      <MeetingReportsSection eventId={meeting.id} load={reports} />
      <DescriptionAndLocation meeting={meeting} />
      {linksCustomer && <LinkedCustomer meeting={meeting} people={people} />}
      <AddWorkOrderButton links={meeting.links} onPress={onAddWorkOrder} />
      {canDelete && (
        <View style={styles.foot}>
          <PrimaryButton
            text={translate('meeting.delete')}
            icon={deletion.isPending ? undefined : icons.trashFilled}
            backgroundColor={Tints.ruby}
            isLoading={deletion.isPending}
            disabled={deletion.isPending}
            onPress={deletion.ask}
          />
        </View>
      )}
    </DetailColumnOrEmpty>
  )
}

/**
 * Each part is left out when the meeting has no text for it. The location goes into the label of
 * the directions button too, so that a screen reader tells where it leads.
 */
const DescriptionAndLocation = ({ meeting: { description, location } }: { meeting: MeetingView }) => (
  <DetailSection>
    {description && (
      <TableCell>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Meta>{translate('communication.description')}</Meta>
          </TableCell.Title>
          <TableCell.Subtitle>
            <LongTextByLines lines={15}>{description}</LongTextByLines>
          </TableCell.Subtitle>
        </TableCell.TitleGroup>
      </TableCell>
    )}
    {location && (
      <DetailRow label={translate('communication.primary_address')} value={location} numberOfLines={2}>
        <RowButton
          icon={icons.directions}
          label={`${translate('meetings.navigate')}: ${location}`}
          onPress={() => contactPerson(location, ContactType.Location)}
        />
      </DetailRow>
    )}
  </DetailSection>
)

/** A customer counts as deleted only when the service has answered without it. */
function LinkedCustomer({ meeting: { links, customer }, people }: Pick<DetailsTabProps, 'meeting' | 'people'>) {
  // Gives the type and id of the customer, also when the customer itself isn't in the store.
  const link = findCustomerLink(links)
  const isSeen = useSelector(seesCustomerSelectorFactory(link))
  // Without a link there is nothing to tell, and a customer the user may not see isn't mentioned
  // at all, not even as deleted. This stands below the selector, since hooks have to run on every
  // render.
  if (!link || !isSeen) return null
  // The type of the link picks the load that should have brought this customer.
  const { isPending, error, retry } = people[link.type]
  // The order matters. A failed load says nothing about the customer, so it offers a retry, and a
  // pending one shows a spinner. Only when neither holds is the customer taken for deleted.
  const missing = error ? (
    <LoadFailedLine error={error} onRetry={retry} />
  ) : isPending ? (
    <SpinnerRow />
  ) : (
    <DeletedCustomer />
  )
  // A customer that is in the store is shown whatever its load does: after a failed renewal the
  // known one stays, without the line about the failure. `missing` is for when there is none.
  return (
    <DetailSection title={translate('meeting.linked_customer')}>
      {customer ? <PartyRow party={{ ...customer, avatar_url: null }} /> : missing}
    </DetailSection>
  )
}

/**
 * Stands in for a customer that no longer exists, so it has a fixed id for its avatar and nothing
 * to press.
 */
const DeletedCustomer = () => (
  <TableCell>
    <TableCell.Avatar type="generic" id="deleted" />
    <TableCell.Title>
      <Body style={styles.deleted}>{translate('meeting.deleted_customer')}</Body>
    </TableCell.Title>
  </TableCell>
)

const styles = StyleSheet.create({
  foot: { padding: 2 * Metrics.gridSize },
  deleted: { color: Tints.neutralDarkest },
})
