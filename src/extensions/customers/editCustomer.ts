/*
 * Navigates to the edit form that fits the customer's type, then counts that editing started from
 * the detail.
 */
import { track } from '@/core/analytics/actions'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { analyticsOf } from '@/extensions/customers/kinds'
import type { MappedCompany } from '@/records/companies/types'
import type { MappedContact } from '@/records/contacts/types'

/** Opens a customer's form, at one of its sections when that is named. */
export function editCustomer(customer: MappedContact | MappedCompany, scrollAfterMount?: string) {
  // The two routes expect the record under different names, `contact` or `company`, so route and
  // params are chosen together. Without `scrollAfterMount` the param is passed as undefined.
  navigationService.DEPRECATED_navigate(
    customer.type === 'contact'
      ? { routeName: ROUTES.MODALS_CONTACTS_EDIT, params: { contact: customer, scrollAfterMount } }
      : { routeName: ROUTES.MODALS_COMPANIES_EDIT, params: { company: customer, scrollAfterMount } },
  )
  const { events, sources } = analyticsOf[customer.type]
  dispatch(track(events.STARTED_EDITING, sources.DETAIL))
}
