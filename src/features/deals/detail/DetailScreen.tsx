/*
 * Shows one deal with its status label, contact bar and tabs for details, phases and files.
 * `RecordScreen` is given the fetch action and the selector, and passes the deal to `LoadedDeal`
 * together with its load state. `LoadedDeal` holds the running status and phase changes, because
 * both the phases tab and the edit button depend on them. Editing goes through `whenRenewed`, and
 * where the user ends up after deleting the deal depends on where the screen was opened from.
 */
import { track } from '@/core/analytics/actions'
import { type AnalyticsEvent, EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { useFilesTab } from '@/extensions/files/useFilesTab'
import { DetailsTab } from '@/features/deals/detail/DetailsTab'
import { PhasesTab } from '@/features/deals/detail/PhasesTab'
import { useDealChanges } from '@/features/deals/detail/useDealChanges'
import { dealPhaseList } from '@/features/deals/phases/selectors'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/deals/actions'
import { dealDetailSelectorFactory } from '@/records/deals/selectors'
import type { DealDetail } from '@/records/deals/types'
import type { DealStatus } from '@/records/types/deals'
import { ContactBar } from '@/ui/contactBar/ContactBar'
import { Detail } from '@/ui/detail/Detail'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'
import { useReferenceList } from '@/ui/kit/useReferenceList'
import { useRenewed } from '@/ui/kit/useRenewed'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'
import { StatusLabel, type StatusLabelType } from '@/ui/labels/StatusLabel'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useLeaveForOverview } from '@/ui/navigation/useLeaveForOverview'

/**
 * The render function only passes things on. The hooks that need a deal live in `LoadedDeal`,
 * since hooks may be called only from a component or another hook.
 */
export const DetailScreen = ({ dealId: id, isFromCustomer }: ScreenProps<typeof ROUTES.MENU_DEALS_DETAIL>) => (
  <RecordScreen
    id={id}
    permission={PERMISSION_MODULES.DEALS}
    actions={actionCreators.fetchDeal}
    request={{ id }}
    selectorFor={dealDetailSelectorFactory}
  >
    {(deal: DealDetail, load, whenRenewed) => (
      <LoadedDeal deal={deal} load={load} whenRenewed={whenRenewed} isFromCustomer={isFromCustomer} />
    )}
  </RecordScreen>
)

interface LoadedDealProps {
  deal: DealDetail
  load: RecordLoad
  whenRenewed: WhenRenewed<DealDetail>
  /**
   * Decides where deleting the deal leads: back by closing this screen if true, otherwise to the
   * deals overview.
   */
  isFromCustomer?: boolean
}

/**
 * A status that is not listed, such as that of an open deal, falls back to violet where the label
 * is made.
 */
const colours: Partial<Record<DealStatus, StatusLabelType>> = { won: 'mint', lost: 'ruby' }

/**
 * Returns a handler, so the event is counted when the tab is pressed and not while the screen
 * renders.
 */
const count = (event: AnalyticsEvent) => () => dispatch(track(event, SOURCES.DEAL.DETAIL))

const overview = { screen: ROUTES.MENU_DEALS, params: { screen: ROUTES.MENU_DEALS_OVERVIEW } } as const

function LoadedDeal({ deal, load, whenRenewed, isFromCustomer }: LoadedDealProps) {
  const close = useCloseScreen()
  const leaveForOverview = useLeaveForOverview(overview)
  const files = useFilesTab({ type: 'deal', id: deal.id })
  // Held here and not in the phases tab, so that the edit button can take running changes into
  // account too.
  const changes = useDealChanges(load)
  // For the label. That they can't be had is told in their tab.
  useReferenceList(dealPhaseList)
  // A change counts as pending until the deal has been read again after it. So with the load idle
  // and a move still under way, this is pending as well, and `edit` is made to depend on both.
  const changed = useRenewed({ ...load, isPending: load.isPending || changes.isPending })
  // The parameter hides the outer `deal` on purpose: the form gets the deal that `whenRenewed`
  // passes in, which can be newer than the one this render was made with.
  const edit = (deal: DealDetail) =>
    navigationService.open({
      routeName: ROUTES.MODALS_DEALS_EDIT,
      params: { deal, onDeleteSuccessful: isFromCustomer ? close : leaveForOverview },
    })
  return (
    <Detail
      load={load}
      title={deal.title}
      subtitle={deal.customerName}
      status={
        deal.dealPhaseName ? <StatusLabel text={deal.dealPhaseName} type={colours[deal.status] ?? 'violet'} /> : null
      }
      bar={
        <ContactBar
          phone={deal.customerPhoneNumber}
          mobile={deal.customerMobileNumber}
          email={deal.customerEmail}
          customer={deal.lead?.customer}
        />
      }
      edit={{ label: translate('deal.edit'), onPress: () => whenRenewed(edit, [changed]) }}
      tabs={[
        {
          id: 'details',
          title: translate('tabs.details'),
          content: <DetailsTab deal={deal} load={load} />,
          onPress: count(EVENTS.DEAL.SELECTED_DETAILS_TAB),
        },
        {
          id: 'phases',
          title: translate('tabs.phases'),
          content: <PhasesTab dealId={deal.id} status={deal.status} changes={changes} />,
          onPress: count(EVENTS.DEAL.SELECTED_PHASES_TAB),
        },
        files,
      ]}
    />
  )
}
