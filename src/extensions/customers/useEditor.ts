import { useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { dispatch } from '@/core/store'
import { analyticsOf } from '@/extensions/customers/kinds'
import { selectCompanyState } from '@/records/companies/selectors'
import type { MappedCompany } from '@/records/companies/types'
import { selectContactState } from '@/records/contacts/selectors'
import type { MappedContact } from '@/records/contacts/types'
import type { LoadStatus } from '@/ui/kit/useLoad'

const selectOutdatedIds = {
  contact: (state: RootState) => selectContactState(state).get('outdatedIds'),
  company: (state: RootState) => selectCompanyState(state).get('outdatedIds'),
}

/**
 * What opens a customer's form, at one of its sections when that is named. Nothing while the stored record may be old,
 * which a save would write back: before the detail's own answer, and after a save until the record has come again.
 */
export function useEditor(customer: MappedContact | MappedCompany, { hasLoaded }: LoadStatus) {
  const isOutdated = useSelector(selectOutdatedIds[customer.type]).has(customer.id)
  if (!hasLoaded || isOutdated) return undefined
  return (scrollAfterMount?: string) => {
    navigationService.DEPRECATED_navigate(
      customer.type === 'contact'
        ? { routeName: ROUTES.MODALS_CONTACTS_EDIT, params: { contact: customer, scrollAfterMount } }
        : { routeName: ROUTES.MODALS_COMPANIES_EDIT, params: { company: customer, scrollAfterMount } },
    )
    const { events, sources } = analyticsOf[customer.type]
    dispatch(track(events.STARTED_EDITING, sources.DETAIL))
  }
}
