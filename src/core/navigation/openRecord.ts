import { navigationService, openScreens } from '@/core/navigation/navigationService'
import type { Route, RouteParams } from '@/core/navigation/params'
import { type RouteName, ROUTES } from '@/core/navigation/routes'

interface Kind {
  detail: (id: string) => Route
  /** Where a new one is made. */
  form?: RouteName
}

const kinds = {
  contact: {
    detail: (contactId) => ({ routeName: ROUTES.MENU_CONTACTS_DETAIL, params: { contactId } }),
    form: ROUTES.MODALS_CONTACTS_ADD,
  },
  company: {
    detail: (companyId) => ({ routeName: ROUTES.MENU_COMPANIES_DETAIL, params: { companyId } }),
    form: ROUTES.MODALS_COMPANIES_ADD,
  },
  meeting: {
    detail: (id) => ({ routeName: ROUTES.MENU_MEETINGS_DETAIL, params: { calendarEvent: { id } } }),
    form: ROUTES.MODALS_MEETINGS_ADD,
  },
  call: {
    detail: (id) => ({ routeName: ROUTES.MENU_CALLS_DETAIL, params: { calendarEvent: { id } } }),
    form: ROUTES.MODALS_CALLS_ADD,
  },
  task: {
    detail: (id) => ({ routeName: ROUTES.MENU_TASKS_DETAIL, params: { task: { id } } }),
    form: ROUTES.MODALS_TASKS_ADD,
  },
  deal: {
    detail: (dealId) => ({ routeName: ROUTES.MENU_DEALS_DETAIL, params: { dealId } }),
    form: ROUTES.MODALS_DEALS_ADD,
  },
  invoice: { detail: (invoiceId) => ({ routeName: ROUTES.MENU_INVOICES_DETAIL, params: { invoiceId } }) },
  timeRecord: {
    detail: (id) => ({ routeName: ROUTES.TIME_TRACKING_DETAIL, params: { id } }),
    form: ROUTES.MODALS_TIME_TRACKING_ADD,
  },
} satisfies Record<string, Kind>

export type RecordKind = keyof typeof kinds

export interface RecordLink {
  readonly type: RecordKind
  readonly id: string
}

export const detailRouteOf = ({ type, id }: RecordLink): Route => kinds[type].detail(id)

/**
 * Shows a record's detail in the tab that the user is in, on top of what is there: back leads to where they came from.
 * Modals close, since they would hide it. A second press opens no second screen.
 */
export function openRecord({ type, id }: RecordLink): void {
  const { modals } = openScreens()
  navigationService.open(detailRouteOf({ type, id }))
  navigationService.closeModals(modals.length)
}

/**
 * After adding: the form goes, with the quick add that led to it, and the record's detail opens. A form that was opened
 * from another form only closes, because what the user has typed there must stay.
 */
export function openNewRecord(record: RecordLink): void {
  const { form }: Kind = kinds[record.type]
  const modals = openScreens().modals.map(({ name }) => name)
  const below = modals.slice(0, Math.max(form ? modals.lastIndexOf(form) : 0, 0))
  if (below.every((name) => name === ROUTES.MODALS_ADD)) openRecord(record)
  else navigationService.closeModals(modals.length - below.length)
}

/** After deleting: the form goes, with the detail below it. */
export function closeDeletedRecord(): void {
  const { modals, tab } = openScreens()
  const detail = tab?.routes[tab.index]
  if (detail) navigationService.close(detail.key)
  navigationService.closeModals(modals.length)
}

/** The same, and an overview of the menu comes to the front. */
export function leaveDeletedRecord(overview: RouteParams[typeof ROUTES.TABS_MENU]): void {
  closeDeletedRecord()
  navigationService.navigate(ROUTES.TABS_MENU, overview)
}
