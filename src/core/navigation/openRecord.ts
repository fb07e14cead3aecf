/*
 * Turns a record's kind and id into the route of its detail screen and opens that. One table
 * builds the routes, and its keys are also the kinds that a link may name, so a new entry widens
 * both together.
 */
import { navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'

/**
 * `satisfies` checks the entries but keeps their literal keys, which `RecordKind` needs.
 */
const details = {
  contact: (contactId) => ({ routeName: ROUTES.MENU_CONTACTS_DETAIL, params: { contactId } }),
  company: (companyId) => ({ routeName: ROUTES.MENU_COMPANIES_DETAIL, params: { companyId } }),
  // The parameters differ in shape: id '5' gives { calendarEvent: { id: '5' } } here, but {
  // companyId: '5' } for a company.
  meeting: (id) => ({ routeName: ROUTES.MENU_MEETINGS_DETAIL, params: { calendarEvent: { id } } }),
  call: (id) => ({ routeName: ROUTES.MENU_CALLS_DETAIL, params: { calendarEvent: { id } } }),
  task: (id) => ({ routeName: ROUTES.MENU_TASKS_DETAIL, params: { task: { id } } }),
  deal: (dealId) => ({ routeName: ROUTES.MENU_DEALS_DETAIL, params: { dealId } }),
  invoice: (invoiceId) => ({ routeName: ROUTES.MENU_INVOICES_DETAIL, params: { invoiceId } }),
  timeRecord: (id) => ({ routeName: ROUTES.TIME_TRACKING_DETAIL, params: { id } }),
} satisfies Record<string, (id: string) => Route>

export type RecordKind = keyof typeof details

export interface RecordLink {
  readonly type: RecordKind
  readonly id: string
}

export const detailRouteOf = ({ type, id }: RecordLink): Route => details[type](id)

/** Shows a record's detail in the tab that the user is in, on top of what is there: back leads to where they came from. */
export const openRecord = (record: RecordLink): void => navigationService.open(detailRouteOf(record))
