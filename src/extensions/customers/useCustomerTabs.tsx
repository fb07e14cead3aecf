/*
 * Builds the tabs for a customer's detail from one record: details, activity, deals and files. The
 * details tab is a function, because the caller supplies its content; the others are ready to use.
 * The permission, deals and files hooks run on every render, whether or not their tab ends up
 * shown. The tabs made here count their selection through a shared helper.
 */
import type { ReactNode } from 'react'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import type { AnalyticsEvent } from '@/core/analytics/events'
import { dispatch } from '@/core/store'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { ActivityTab } from '@/extensions/activity/ActivityTab'
import { analyticsOf } from '@/extensions/customers/kinds'
import { addDeal, DealsTab, useDealsOf } from '@/extensions/deals/DealsTab'
import { useFilesTab } from '@/extensions/files/useFilesTab'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import type { Customer } from '@/records/types/people'
import type { DetailTab } from '@/ui/detail/Detail'
import { useHasPermission } from '@/ui/kit/useAccount'

/** The tabs that the details of contacts and companies both have. One that this user doesn't get is false. */
export function useCustomerTabs(customer: Customer) {
  const hasDeals = useHasPermission(PERMISSION_MODULES.DEALS)
  // On iOS the empty tab has a button of its own.
  const offersNewDeal = useDealsOf(customer).length > 0 || isAndroidLook
  // The id alone isn't enough, as a contact and a company may share one.
  const subject = { type: customer.type, id: customer.id }
  const files = useFilesTab(subject)
  const { events, sources } = analyticsOf[customer.type]
  // Gives a handler for later; a direct dispatch here would count each tab at every render.
  const count = (event: AnalyticsEvent) => () => dispatch(track(event, sources.DETAIL))
  return {
    details: (content: ReactNode): DetailTab => ({
      id: 'details',
      title: translate('tabs.details'),
      content,
      onPress: count(events.SELECTED_DETAILS_TAB),
    }),
    activity: {
      id: 'activity',
      title: translate('tabs.activity'),
      content: <ActivityTab subject={subject} />,
      onPress: count(events.SELECTED_ACTIVITY_TAB),
    },
    deals: hasDeals && {
      id: 'deals',
      title: translate('tabs.deals'),
      content: <DealsTab customer={customer} />,
      action: offersNewDeal
        ? {
            icon: isAndroidLook ? icons.checkmarkBadgedAdd : icons.add,
            label: translate('deal.add'),
            // Wrapped so that no press argument lands in the second parameter of `addDeal`. It
            // then falls back on the source of the tab, not that of the empty view.
            onPress: () => addDeal(customer),
          }
        : undefined,
      onPress: count(events.SELECTED_DEALS_TAB),
    },
    files,
  }
}
