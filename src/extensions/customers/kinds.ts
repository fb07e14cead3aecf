import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { type AnalyticsSource, SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { openRecord } from '@/core/navigation/openRecord'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import type { MappedCompany } from '@/records/companies/types'
import type { MappedContact } from '@/records/contacts/types'
import type { CustomerReference } from '@/records/types/common'
import type { LoadStatus } from '@/ui/kit/useLoad'

/** Under which names what people do with each kind of customer is counted. */
export const analyticsOf = {
  contact: { events: EVENTS.CONTACT, sources: SOURCES.CONTACT },
  company: { events: EVENTS.COMPANY, sources: SOURCES.COMPANY },
} as const

/** Opens the detail, and counts it. */
export function openCustomer({ type, id }: CustomerReference, source: AnalyticsSource) {
  openRecord({ type, id })
  dispatch(track(analyticsOf[type].events.OPEN_DETAIL, source))
}

/**
 * What opens a customer's form, at one of its sections when that is named. Nothing before the detail's own answer has
 * come: what a list left in the store may be old or incomplete, and a save would write it back.
 */
export function editorOf(customer: MappedContact | MappedCompany, { hasLoaded }: LoadStatus) {
  if (!hasLoaded) return undefined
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
