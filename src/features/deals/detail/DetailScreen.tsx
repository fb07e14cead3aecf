import { track } from '@/core/analytics/actions'
import { type AnalyticsEvent, EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { isStored } from '@/core/kit/records'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { useFilesTab } from '@/extensions/files/useFilesTab'
import { DetailsTab } from '@/features/deals/detail/DetailsTab'
import { PhasesTab } from '@/features/deals/detail/PhasesTab'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/deals/actions'
import { dealDetailSelectorFactory } from '@/records/deals/selectors'
import type { DealDetail } from '@/records/deals/types'
import type { DealStatus } from '@/records/types/deals'
import { ContactBar } from '@/ui/contactBar/ContactBar'
import { Detail, DetailPlaceholder } from '@/ui/detail/Detail'
import { useHasPermission } from '@/ui/kit/useAccount'
import { useLastKnown } from '@/ui/kit/useLastKnown'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { StatusLabel, type StatusLabelType } from '@/ui/labels/StatusLabel'

export function DetailScreen({ dealId, onDeleteSuccessful }: ScreenProps<typeof ROUTES.MENU_DEALS_DETAIL>) {
  const isPermitted = useHasPermission(PERMISSION_MODULES.DEALS)
  const load = useLoad(actionCreators.fetchDeal, { id: dealId }, { skip: !isPermitted })
  const stored = useSelectorFor(dealDetailSelectorFactory, dealId)
  // A deleted deal stays as it was while its screen slides away.
  const deal = useLastKnown(isStored(stored) ? stored : undefined)
  // The flow puts another screen in this one's place.
  if (!isPermitted) return null
  if (deal?.id !== dealId) return <DetailPlaceholder load={load} />
  return <LoadedDeal deal={deal} load={load} onDeleteSuccessful={onDeleteSuccessful} />
}

interface LoadedDealProps {
  deal: DealDetail
  load: LoadStatus
  onDeleteSuccessful?: () => void
}

const colours: Partial<Record<DealStatus, StatusLabelType>> = { won: 'mint', lost: 'ruby' }

const count = (event: AnalyticsEvent) => () => dispatch(track(event, SOURCES.DEAL.DETAIL))

function LoadedDeal({ deal, load, onDeleteSuccessful }: LoadedDealProps) {
  const files = useFilesTab({ type: 'deal', id: deal.id })
  const edit = () =>
    navigationService.DEPRECATED_navigate({ routeName: ROUTES.MODALS_DEALS_EDIT, params: { deal, onDeleteSuccessful } })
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
      // Until the deal has come, what the store holds may be old or incomplete, and a save would write it back.
      edit={load.isPending || load.error ? undefined : { label: translate('deal.edit'), onPress: edit }}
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
          content: <PhasesTab dealId={deal.id} status={deal.status} />,
          onPress: count(EVENTS.DEAL.SELECTED_PHASES_TAB),
        },
        files,
      ]}
    />
  )
}
