/*
 * Shows a customer's deals and opens the form for a new one. `DealsTab` starts a fetch but draws
 * from the store, through `useDealsOf`, so the load and the rows are joined only in `wholeList`.
 * `addDeal` serves both the empty view here and the action beside the tab, and the source tells
 * the two apart in the counts.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { type AnalyticsSource, SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { DealRow } from '@/extensions/deals/DealRow'
import { isAndroidLook } from '@/platform/device'
import { actionCreators } from '@/records/deals/actions'
import { dealsByCustomerIdSelectorFactory } from '@/records/deals/selectors'
import type { Customer } from '@/records/types/people'
import { EmptyViewDeals } from '@/ui/feedback/emptyViews'
import { useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { wholeList } from '@/ui/pagedList/wholeList'

/**
 * `tab` is the default of `addDeal`; `empty` is for the button in the empty view.
 */
const sources = {
  contact: { tab: SOURCES.DEAL.CONTACT_DEALS_TAB, empty: SOURCES.DEAL.CONTACT_DEALS_TAB_EMPTY },
  company: { tab: SOURCES.DEAL.COMPANY_DEALS_TAB, empty: SOURCES.DEAL.COMPANY_DEALS_TAB_EMPTY },
}

/** Opens the form of a new deal for this customer. */
export function addDeal(lead: Customer, source: AnalyticsSource = sources[lead.type].tab) {
  navigationService.open({ routeName: ROUTES.MODALS_DEALS_ADD, params: { lead } })
  dispatch(track(EVENTS.DEAL.STARTED_ADDING, source))
}

/** As far as they are loaded. A contact and a company may have the same id. */
export const useDealsOf = ({ type, id }: Customer) =>
  useSelectorFor(dealsByCustomerIdSelectorFactory, id).filter(({ lead }) => lead?.customer?.type === type)

/**
 * Outside the component, so it is the same function on each render and the memo of `DealRow` can
 * hold.
 */
const open = (dealId: string) =>
  navigationService.open({ routeName: ROUTES.MENU_DEALS_DETAIL, params: { dealId, isFromCustomer: true } })

/** The deals of a contact or a company. Those that other screens have loaded show at once. */
export function DealsTab({ customer }: { customer: Customer }) {
  const { type, id } = customer
  // The filter names type and id together. For id 5 alone, the deals of contact 5 and of company 5
  // would be mixed.
  const load = useLoad(actionCreators.fetchDeals, { filter: { customer: { type, id } } })
  const deals = useDealsOf(customer)

  // On the Android look the empty view gets null instead of a handler, as the tab's own action is
  // offered there even without deals.
  return (
    <PagedSectionList
      {...wholeList(load, deals)}
      ignoresTabletMode
      renderRow={(deal, place) => <DealRow deal={deal} onPress={open} {...place} />}
      empty={<EmptyViewDeals onButtonPress={isAndroidLook ? null : () => addDeal(customer, sources[type].empty)} />}
    />
  )
}
