/*
 * Prepares, while a detail renders, a function that opens the matching edit form and counts it.
 * The form also receives a callback for after a delete, which leads to the overview of that kind
 * of customer.
 */
import { track } from '@/core/analytics/actions'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { analyticsOf } from '@/extensions/customers/kinds'
import type { MappedCompany } from '@/records/companies/types'
import type { MappedContact } from '@/records/contacts/types'
import { useLeaveForOverview } from '@/ui/navigation/useLeaveForOverview'

const overviews = {
  contact: { screen: ROUTES.MENU_CONTACTS, params: { screen: ROUTES.MENU_CONTACTS_OVERVIEW } },
  company: { screen: ROUTES.MENU_COMPANIES, params: { screen: ROUTES.MENU_COMPANIES_OVERVIEW } },
} as const

/** For a customer's detail: gives what opens the form, at one of its sections when that is named. */
export function useCustomerForm(type: 'contact' | 'company') {
  // A hook, so it must run during render and not on the press. That is why `type` is asked for up
  // front; it should match the type of the customer passed later, which picks the form.
  const onDeleteSuccessful = useLeaveForOverview(overviews[type])
  return (customer: MappedContact | MappedCompany, scrollAfterMount?: string) => {
    const params = { scrollAfterMount, onDeleteSuccessful }
    navigationService.open(
      customer.type === 'contact'
        ? { routeName: ROUTES.MODALS_CONTACTS_EDIT, params: { ...params, contact: customer } }
        : { routeName: ROUTES.MODALS_COMPANIES_EDIT, params: { ...params, company: customer } },
    )
    // Counted by the customer's own type, like the choice of form.
    const { events, sources } = analyticsOf[customer.type]
    dispatch(track(events.STARTED_EDITING, sources.DETAIL))
  }
}
